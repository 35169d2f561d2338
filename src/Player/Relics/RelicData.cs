using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>A relic of either kind.</summary>
public abstract class RelicData(eDefineRelicType type)
{
    /// <summary>The level that a relic which isn't owned shows.</summary>
    protected const int FirstLevel = 1;

    public eDefineRelicType RelicType { get; } = type;

    public long TID { get; protected set; }

    /// <summary>0 for a relic that is shown but not owned.</summary>
    public int Level { get; protected set; }

    /// <summary>A request about the relic is on its way.</summary>
    public bool IsLock { get; set; }

    /// <summary>Stands for a relic that the player doesn't own, with the values of its first level.</summary>
    public abstract void SetDummy(long groupID);
}

/// <summary>A relic that grows by its own copies, with a chance to fail.</summary>
public sealed class NormalRelicData() : RelicData(eDefineRelicType.Relic)
{
    /// <summary>Spare copies.</summary>
    public long Stack { get; private set; }

    public short Tier => Table?.Tier ?? 0;

    public TableRelic? Table { get; private set; }

    public TableRelicLevel? LevelTable { get; private set; }

    /// <summary>The next step's price in copies; none at the top.</summary>
    public TableReinforceRelic? ReinforceTable { get; private set; }

    public void CopyData(RelicDataPacket? record)
    {
        if (record is null) return;
        Stack = record.Stack;
        if (TID == record.GroupID && Level == record.Level) return;
        SetRows(record.GroupID, record.Level);
        Level = record.Level;
    }

    public override void SetDummy(long groupID)
    {
        Stack = 0;
        SetRows(groupID, FirstLevel);
        Level = 0;
    }

    public void ResetStack() => Stack = 0;

    public bool IsUpgradable() => Level != 0 && ReinforceTable is { } step && Stack >= step.RelicCost;

    private void SetRows(long groupID, int level)
    {
        TID = groupID;
        Table = TableManager.Instance.Get<TableRelic>(groupID);
        LevelTable = TableManager.Instance.Group<RelicLevelDataGroup>()?.FindTable(groupID, level);
        ReinforceTable = TableManager.Instance.Group<ReinforceRelicDataGroup>()?.FindTable(Tier, level);
    }
}

/// <summary>A relic that grows by goods and can be spared from a reset.</summary>
public sealed class AncientRelicData() : RelicData(eDefineRelicType.AncientRelic)
{
    /// <summary>A reset spares it.</summary>
    public bool IsFix { get; private set; }

    public TableAncientRelic? Table { get; private set; }

    public TableAncientRelicLevel? LevelTable { get; private set; }

    /// <summary>The next step's price in goods; none at the top.</summary>
    public TableReinforceAncientRelic? ReinforceTable { get; private set; }

    public void CopyData(AncientRelicDataPacket? record)
    {
        if (record is null) return;
        IsFix = record.IsFix;
        if (TID == record.TID && Level == record.Level) return;
        TID = record.TID;
        Table = TableManager.Instance.Get<TableAncientRelic>(TID);
        SetLevel(record.Level);
    }

    public override void SetDummy(long groupID)
    {
        TID = groupID;
        Table = TableManager.Instance.Get<TableAncientRelic>(groupID);
        SetLevel(FirstLevel);
        Level = 0;
    }

    public void UpdateLevel(int level)
    {
        if (Level != level) SetLevel(level);
    }

    public void SetFix(bool fix) => IsFix = fix;

    private void SetLevel(int level)
    {
        Level = level;
        LevelTable = TableManager.Instance.Group<AncientRelicLevelDataGroup>()?.FindTable(TID, level);
        ReinforceTable = TableManager.Instance.Group<ReinforceAncientRelicDataGroup>()?.FindTable(level);
    }
}
