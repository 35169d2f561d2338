namespace Shared.StaticData;

public sealed class ReinforceAncientRelicDataGroup : StaticDataGroup<TableReinforceAncientRelic>
{
    private Dictionary<int, TableReinforceAncientRelic> byLevel = [];
    private long maxLevel;

    public override void PostProcess(StaticDataContext context)
    {
        byLevel = Rows.MapUniqueRows(row => row.Level);
        maxLevel = byLevel.Keys.DefaultIfEmpty().Max();
        maxLevel = Math.Max(0, maxLevel);
    }

    public TableReinforceAncientRelic? FindTable(int level) => byLevel.GetValueOrDefault(level);

    public long GetMaxLevel() => maxLevel;

    /// <summary>
    /// What the steps from <paramref name="startLevel"/> up to <paramref name="endLevel"/> cost together, one new
    /// entry per goods. Levels without a row cost nothing.
    /// </summary>
    public List<TableReinforceAncientRelic.AncientRelicCostElement> GetAncientRelicTotalCost(int startLevel, int endLevel)
    {
        var total = new List<TableReinforceAncientRelic.AncientRelicCostElement>();
        for (var level = startLevel; level < endLevel; level++)
        {
            foreach (var cost in FindTable(level)?.AncientRelicCost ?? [])
            {
                var sum = total.Find(entry => entry.GoodsType == cost.GoodsType);
                if (sum is null)
                    total.Add(sum = new() { GoodsType = cost.GoodsType });
                sum.GoodsValue += cost.GoodsValue;
            }
        }
        return total;
    }
}
