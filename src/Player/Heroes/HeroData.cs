using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>A hero: one of the player's own, or another player's as a screen shows it.</summary>
public sealed class HeroData
{
    private eHeroStatus _status = eHeroStatus.Alive;

    public HeroData(HeroDataPacket? record = null) => CopyData(record);

    /// <summary>The server's name for the record.</summary>
    public string UID { get; set; } = "";

    public long TID { get; set; } = -1;

    public long Level { get; set; }

    /// <summary>Spare copies, which pay for grades.</summary>
    public long Stack { get; set; }

    public long CostumeID { get; set; }

    public long RuneID { get; set; }

    public int Grade { get; set; }

    public DateTime CreateTime { get; set; }

    public TableCharacter? CharacterTable => TableManager.Instance.Get<TableCharacter>(TID);

    /// <summary>Takes the server's word for everything but life and death, which the field decides.</summary>
    public void CopyData(HeroDataPacket? record)
    {
        if (record is null) return;
        UID = record.UID;
        TID = record.TID;
        Level = record.Level;
        Grade = record.Grade;
        Stack = record.Stack;
        CostumeID = record.CostumeID;
        RuneID = record.RuneID;
        CreateTime = record.CreateTime;
    }

    /// <summary>Whether there are copies enough for the next grade.</summary>
    public bool IsUpgradable()
    {
        if (Level == 0 || CharacterTable is not { } character || TableManager.Instance.Group<HeroGradeDataGroup>() is not { } grades) return false;
        return grades.FindTable(character.Tier, Grade) is { HeroCost: > 0 } row && Grade != grades.GetMaxGrade(character.Tier) && Stack >= row.HeroCost;
    }

    /// <summary>Heroes fall on the field only; anywhere else each of them is alive.</summary>
    public eHeroStatus GetStatus() => IsOnField ? _status : eHeroStatus.Alive;

    public void SetStatus(eHeroStatus status)
    {
        if (IsOnField) _status = status;
    }

    private static bool IsOnField => DataManager.Instance.World?.MapTable is { MapType: eDefineMapType.Field };
}
