namespace Shared.StaticData;

/// <summary>The enemy formations of the tower, and their combat power once a screen has worked it out.</summary>
public sealed class TableTowerEnemyGroupGroup : StaticDataGroup<TableTowerEnemyGroup>
{
    private readonly Dictionary<long, OrderedDictionary<int, TableTowerEnemyGroup>> _formations = [];
    private readonly Dictionary<(long, int), long> _powers = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _formations.Clear();
        _powers.Clear();
        foreach (var row in Rows)
        {
            if (!_formations.TryGetValue(row.GroupID, out var slots)) _formations.Add(row.GroupID, slots = []);
            if (!slots.TryAdd(row.Slot, row))
                context.Warn(row, $"slot {row.Slot} of formation {row.GroupID} is taken; the first enemy counts");
        }
    }

    /// <summary>The enemies of a formation by slot, in the order of their rows.</summary>
    public OrderedDictionary<int, TableTowerEnemyGroup>? FindData(long gid) => _formations.GetValueOrDefault(gid);

    /// <summary>The kept power of a formation on a floor, since enemies fight at the floor's level; 0 when none is kept.</summary>
    public long GetPower(long gid, int floor) => _powers.GetValueOrDefault((gid, floor));

    public void SetPower(long gid, int floor, long power) => _powers[(gid, floor)] = power;
}
