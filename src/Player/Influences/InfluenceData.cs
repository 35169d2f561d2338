using Shared.Actor;

namespace Honeymoor.Game.Player;

/// <summary>One stat line of an influence panel, bought with gold. The battle on the field keeps it and hears of every level.</summary>
public sealed class InfluenceData : IInfluence
{
    private InfluenceData(long tID, eDefineStatType type, eDefineCalculationType calculationType)
    {
        TID = tID;
        StatType = type;
        CalculationType = calculationType;
        TableData = TableManager.Instance.Get<TableInfluence>(tID)?.TableData.Find(element => element.StatusType == type);
    }

    /// <summary>The panel.</summary>
    public long TID { get; }

    public eDefineStatType StatType { get; }

    public eDefineCalculationType CalculationType { get; }

    public TableInfluence.InfluenceTableElement? TableData { get; }

    public Action<IInfluence>? OnLevelChanged { get; set; }

    public int Level
    {
        get;
        set
        {
            field = value;
            OnLevelChanged?.Invoke(this);
        }
    }

    /// <summary>The level that was asked for last; the server may not have answered yet.</summary>
    public int AskedLevel
    {
        get => Math.Max(field, Level);
        set;
    }

    public bool IsMaxLevel => Level >= (TableData?.MaxLV ?? 0);

    public float ApplyStat => (TableData?.IncreaseStatusQnt ?? 0) * Level;

    public long NextCost => TableData is null ? 0 : CalculateCost(TableData.FirstReinforceCost, TableData.CostRate, Level);

    public static InfluenceData Create(long influenceTID, eDefineStatType type, eDefineCalculationType calculationType, int level) =>
        new(influenceTID, type, calculationType) { Level = level };

    public static long CalculateCost(long firstReinforceCost, int costRate, int level) =>
        TableInfluence.CalculateCost(firstReinforceCost, costRate, level);
}
