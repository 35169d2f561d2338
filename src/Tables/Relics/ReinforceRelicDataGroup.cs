/*
 * Indexes the reinforce rows by tier once they are loaded; until PostProcess has run, the index
 * and the highest levels are empty.
 */
namespace Shared.StaticData;

public sealed class ReinforceRelicDataGroup : StaticDataGroup<TableReinforceRelic>
{
    private readonly Dictionary<short, int> _maxLevels = [];
    private GroupedIndex<short, TableReinforceRelic> _byTier = GroupedIndex<short, TableReinforceRelic>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byTier = Rows.GroupRows(row => row.Tier);
        // Emptied first because Add throws on a tier left from an earlier run.
        _maxLevels.Clear();
        foreach (var tier in _byTier.Keys) _maxLevels.Add(tier, Math.Max(0, _byTier.Find(tier)!.Max(row => row.Level)));
    }

    public TableReinforceRelic? FindTable(short tier, int level) =>
        _byTier.Find(tier).FirstWhere(level, static (row, wanted) => row.Level == wanted);

    /// <summary>
    /// A tier without rows gives 0, the same as a tier whose highest level is 0.
    /// </summary>
    public long GetMaxLevel(short tier) => _maxLevels.GetValueOrDefault(tier);
}
