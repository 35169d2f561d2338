/*
 * Sums the costs of relic steps between two levels, using a small table that has no row for level
 * 4.
 */
namespace Honeymoor.Tables.Tests.AncientRelics;

public sealed class AncientRelicCostTests
{
    private readonly ReinforceAncientRelicDataGroup steps = TestTables.Load(
        Step(1, (eDefineGoods.Gold, 100), (eDefineGoods.Ruby, 1)),
        Step(2, (eDefineGoods.Gold, 200)),
        Step(3, (eDefineGoods.Ruby, 2), (eDefineGoods.Gold, 300)),
        Step(5, (eDefineGoods.Gold, 1))).Group<ReinforceAncientRelicDataGroup>()!;

    /// <summary>
    /// The start level counts and the end level doesn't: 1 to 4 takes steps 1, 2 and 3, so Gold is
    /// 100 + 200 + 300. Goods appear in the order they are first met, which puts Ruby first from
    /// level 3.
    /// </summary>
    [Theory]
    [InlineData(1, 4, "Gold 600, Ruby 3")]
    [InlineData(2, 3, "Gold 200")]
    [InlineData(3, 6, "Ruby 2, Gold 301")]
    [InlineData(3, 3, "")]
    [InlineData(4, 1, "")]
    public void Steps_are_summed_by_goods(int from, int to, string total)
    {
        // The second round would show totals that had been added into the loaded rows.
        for (var repeat = 0; repeat < 2; repeat++)
            Assert.Equal(total, string.Join(", ", steps.GetAncientRelicTotalCost(from, to).Select(cost => $"{cost.GoodsType} {cost.GoodsValue}")));
        Assert.Equal(5, steps.GetMaxLevel());
    }

    private static TableReinforceAncientRelic Step(int level, params (eDefineGoods Goods, long Value)[] costs) => new()
    {
        ID = level,
        Level = level,
        AncientRelicCost = [.. costs.Select(cost => new TableReinforceAncientRelic.AncientRelicCostElement
        {
            GoodsType = cost.Goods, GoodsValue = cost.Value,
        })],
    };
}
