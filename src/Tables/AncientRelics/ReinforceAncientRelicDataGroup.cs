namespace Shared.StaticData;

public sealed class ReinforceAncientRelicDataGroup : StaticDataGroup<TableReinforceAncientRelic>
{
    private Dictionary<int, TableReinforceAncientRelic> _byLevel = [];
    private AncientRelicGachaCostDataGroup? _summons;
    private long _maxLevel;

    public override void PostProcess(StaticDataContext context)
    {
        _byLevel = Rows.MapUniqueRows(row => row.Level);
        _maxLevel = _byLevel.Keys.DefaultIfEmpty().Max();
        _maxLevel = Math.Max(0, _maxLevel);
        _summons = context.Group<AncientRelicGachaCostDataGroup>();
    }

    public TableReinforceAncientRelic? FindTable(int level) => _byLevel.GetValueOrDefault(level);

    public long GetMaxLevel() => _maxLevel;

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
                if (sum is null) total.Add(sum = new() { GoodsType = cost.GoodsType });
                sum.GoodsValue += cost.GoodsValue;
            }
        }
        return total;
    }

    /// <summary>
    /// What comes back for relics of those levels to a player who holds that many in all: the prices of the last summons,
    /// which were the dearest, and what the levels cost.
    /// </summary>
    public OrderedDictionary<eDefineGoods, long> GetRefund(int held, IEnumerable<int> levels)
    {
        var refund = new OrderedDictionary<eDefineGoods, long>();
        foreach (var level in levels)
        {
            if (_summons?.GetTableByConditionQuantity(--held) is { } summon) Add(summon.GoodsType, summon.GoodsValue);
            foreach (var cost in GetAncientRelicTotalCost(1, level)) Add(cost.GoodsType, cost.GoodsValue);
        }
        return refund;

        void Add(eDefineGoods goods, long amount) => refund[goods] = refund.GetValueOrDefault(goods) + amount;
    }
}
