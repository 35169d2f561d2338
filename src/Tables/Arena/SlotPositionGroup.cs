namespace Shared.StaticData;

/// <summary>Where the formation slots of each side stand on a mode's map.</summary>
public abstract class SlotPositionGroup<T> : StaticDataGroup<T> where T : StaticInfoBase, ISlotPosition
{
    private readonly Dictionary<(TeamType, long), (float X, float Z)> _positions = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _positions.Clear();
        foreach (var row in Rows)
        {
            if (!_positions.TryAdd((row.Team, row.Slot), (row.Position_X, row.Position_Z)))
                context.Warn(row, $"slot {row.Slot} of {row.Team} has a place already; the first one counts");
        }
    }

    /// <summary>The place of a side's slot; the middle when it has none.</summary>
    public (float X, float Z) FindPosition(TeamType teamType, long slot) => _positions.GetValueOrDefault((teamType, slot));
}

public sealed class TableArenaPositionGroup : SlotPositionGroup<TableArenaPosition>;

public sealed class TableBossRushPositionGroup : SlotPositionGroup<TableBossRushPosition>;
