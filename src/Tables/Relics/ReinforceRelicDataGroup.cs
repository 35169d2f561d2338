namespace Shared.StaticData;

public sealed class ReinforceRelicDataGroup : StaticDataGroup<TableReinforceRelic>
{
    private readonly Dictionary<short, int> maxLevels = [];
    private GroupedIndex<short, TableReinforceRelic> byTier = GroupedIndex<short, TableReinforceRelic>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        byTier = Rows.GroupRows(row => row.Tier);
        maxLevels.Clear();
        foreach (var tier in byTier.Keys)
            maxLevels.Add(tier, Math.Max(0, byTier.Find(tier)!.Max(row => row.Level)));
    }

    public TableReinforceRelic? FindTable(short tier, int level) =>
        byTier.Find(tier).FirstWhere(level, static (row, wanted) => row.Level == wanted);

    public long GetMaxLevel(short tier) => maxLevels.GetValueOrDefault(tier);
}
