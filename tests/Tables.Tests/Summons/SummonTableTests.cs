/*
 * Checks how the summon and potential tables answer lookups once loaded. Most tests build a few
 * rows with the helpers at the end, let TestTables.Load group and post-process them, and compare
 * the ids or rates that come back. The test of end dates asks the rows themselves, without a
 * context.
 */
namespace Honeymoor.Tables.Tests.Summons;

public sealed class SummonTableTests
{
    [Fact]
    public void Chances_are_found_by_set_and_level_and_sorted_by_tier()
    {
        var rates = TestTables.Load(Rate(1, 1, 3), Rate(2, 1, 1), Rate(3, 1, 2), Rate(4, 2, 1), Rate(5, 1, 1)).Group<GachaTierRateDataGroup>()!;
        // Rows 2 and 5 share tier 1 and stay in the order they were loaded; row 4 is left out for
        // its key 2.
        Assert.Equal([2, 5, 3, 1], rates.FindListByGachaLevelID(1, 1).Ids());
        Assert.Null(rates.FindListByGachaLevelID(1, 2));
    }

    [Fact]
    public void Draws_of_a_costume_summon_are_found_by_number_whatever_the_order_of_rows()
    {
        var context = TestTables.Load(Draw(1, 7, 2, 30), Draw(2, 7, 1, 10), Draw(3, 8, 1, 5), Draw(4, 7, 2, 20), Draw(5, 7, 0, 99),
            Draw(6, 7, 4, 1, legend: true));
        var draws = context.Group<GachaCostumeRewardDataGroup>()!;

        // Rows number draws from 1 but FindData counts from 0, so number 2 is asked for as 1. Row
        // 5 with its number 0 fits nowhere and only leaves the warning below.
        Assert.Equal([2], draws.FindData(7, 0).Ids());
        Assert.Equal([1, 4], draws.FindData(7, 1).Ids());
        Assert.Equal([3], draws.FindData(8, 0).Ids());
        Assert.Null(draws.FindData(7, 4));
        Assert.Null(draws.FindData(9, 0));
        // The second draw has 30 + 20 = 50. The count is the highest number, 4, although no row
        // has number 3.
        Assert.Equal((50L, 0L, 4, 0), (draws.FindMaxRate(7, 1), draws.FindMaxRate(7, -1), draws.FindGachaMaxCount(7), draws.FindGachaMaxCount(9)));
        Assert.Equal((6, null), (draws.FindCostumeData(7)?.ID, draws.FindCostumeData(8)?.ID));
        Assert.Contains("TableGachaCostumeReward 5", Assert.Single(context.Warnings));
    }

    [Fact]
    public void A_guest_stays_through_the_last_instant_and_a_coat_up_to_it()
    {
        var end = new DateTime(2026, 1, 15);
        Assert.Equal((true, false), (new TableGacha { GachaEndDay = end }.IsOpen(end), new TableGachaCostume { EndDay = end }.IsOpen(end)));
    }

    [Fact]
    public void Potential_options_get_their_probability()
    {
        var options = TestTables.Load(Option(1, 1, 6000), Option(2, 1, 3000), Option(3, 2, 1000)).Group<TableHeroPotentialPowerGroup>()!;
        // Tier 1 holds 6000 + 3000 of 10000, so 0.9.
        Assert.Equal([(eDefineTier.Tier_2, 0.1f), (eDefineTier.Tier_1, 0.9f)], options.TierGroup.Select(tier => (tier.Tier, MathF.Round(tier.Rate, 5))));
        Assert.Equal([1, 2], options.TierGroup[1].Options.Ids());
        // A total of zero must give 0, not the NaN of 0 / 0.
        Assert.Equal(0, TestTables.Load(Option(1, 1, 0)).Get<TableHeroPotentialPower>(1)!.Rate);
    }

    private static TableGachaTierRate Rate(long id, short key, int tier) =>
        new() { ID = id, TierRateKey = key, GachaLevel = 1, DefineTier = (eDefineTier)tier };

    private static TableGachaCostumeReward Draw(long id, long summon, short number, int rate, bool legend = false) =>
        new() { ID = id, GachaCostumeID = summon, GachaNumber = number, ViewRateValue = rate, LegendCostume = legend };

    private static TableHeroPotentialPower Option(long id, int tier, int rate) => new() { ID = id, Tier = tier, RateValue = rate };
}
