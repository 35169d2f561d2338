using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>A pet: one of the player's own, or one that a list shows beside them.</summary>
public sealed class PetData
{
    /// <summary>A pet that the player doesn't own.</summary>
    public PetData(long tID) => SetRows(tID);

    public long TID { get; private set; }

    public TablePet? Table { get; private set; }

    /// <summary>0 for a pet that isn't owned.</summary>
    public long Level { get; private set; }

    /// <summary>The highest level at the present grade.</summary>
    public long MaxLevel => GradeTable?.MaxLevel ?? 0;

    public int Grade { get; private set; }

    public int MaxGrade { get; private set; }

    /// <summary>Spare copies.</summary>
    public long Count { get; private set; }

    public TablePetLevel? LevelTable { get; private set; }

    public TablePetGrade? GradeTable { get; private set; }

    public bool IsEmpty => Level == 0 && Count == 0;

    public bool IsEquipped => DataManager.Instance.BrevansData.EquipedPetTID == TID;

    public void CopyData(PetDataPacket record)
    {
        Level = record.Level;
        Grade = record.Grade;
        Count = record.Stack;
        SetRows(record.TID);
    }

    public void UpdateLevel(long level)
    {
        Level = level;
        LevelTable = Table is null ? null : TableManager.Instance.Group<PetLevelDataGroup>()?.FindTable(Table.Tier, level);
    }

    public void UpdateGrade(int grade)
    {
        Grade = grade;
        GradeTable = Table is null ? null : TableManager.Instance.Group<PetGradeDataGroup>()?.FindTable(Table.Tier, grade);
    }

    public bool IsLevelUpEnabled() => Level != 0 && LevelTable is { } step && DataManager.Instance.BrevansData.GetGoods(eDefineGoods.PetExp) >= step.PetCostExp;

    public bool IsGradeUpEnabled() => Level != 0 && Grade < MaxGrade && GradeTable is { PetCostGrade: > 0 } step && Count >= step.PetCostGrade;

    /// <summary>Whether there are copies that no grade needs any more.</summary>
    public bool IsDecomposeEnabled() => Level != 0 && Grade >= MaxGrade && GradeTable is not null && Count > 0;

    private void SetRows(long tID)
    {
        TID = tID;
        Table = TableManager.Instance.Get<TablePet>(tID);
        MaxGrade = Table is null ? 0 : TableManager.Instance.Group<PetGradeDataGroup>()?.GetMaxGrade(Table.Tier) ?? 0;
        UpdateLevel(Level);
        UpdateGrade(Grade);
    }
}
