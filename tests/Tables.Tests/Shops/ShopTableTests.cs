/*
 * Checks the lookups that decide what a shop offers: popup packages reached by progress, the daily
 * schedule for a date, the purchases left of a product, and the row for a number of watched ads.
 * The cases sit mostly on the edges of ranges, where a changed comparison would show first.
 */
namespace Honeymoor.Tables.Tests.Shops;

public sealed class ShopTableTests
{
    /// <summary>
    /// The start of the step is excluded and its end included: from 10 to 20 reaches only the offer
    /// at 20. Points count up to and including the maximum of 100. Offer 4 never shows, as its
    /// product belongs to a shop that isn't of the popup type.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 5, "2")]
    [InlineData(9, 30, 5, "1 2 3")]
    [InlineData(20, 20, 5, "")]
    [InlineData(9, 10, 0, "1")]
    [InlineData(9, 10, 100, "1")]
    [InlineData(9, 10, 101, "")]
    [InlineData(30, 40, 5, "")]
    public void A_step_of_progress_triggers_the_offers_it_reaches(long from, long to, long points, string offers)
    {
        var context = TestTables.Load(
            new TableShop { ID = 1, ShopType = eDefineShopType.PopUpPackage }, new TableShop { ID = 2, ShopType = eDefineShopType.Default },
            new TableShopProduct { ID = 1, ShopID = 1 }, new TableShopProduct { ID = 2, ShopID = 1 }, new TableShopProduct { ID = 3, ShopID = 1 },
            new TableShopProduct { ID = 4, ShopID = 2 },
            Offer(3, 30), Offer(1, 10), Offer(2, 20), Offer(4, 40));
        var popups = context.Group<PopUpPackageDataGroup>()!;

        // A known type with nothing reached gives an empty list, whereas a type without any offers
        // gives null.
        Assert.Equal(offers, string.Join(' ', popups.FindData(eDefinePopUpPackageType.Stage, 0, from, to, points)!.Ids()));
        Assert.Null(popups.FindData(eDefinePopUpPackageType.Dungeon, 0, from, to, points));
    }

    /// <summary>
    /// Both ends belong to a period. Day 5 lies in both, 1 to 5 and 4 to 9, and the first one wins;
    /// day 6 is left to the second.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 1L)]
    [InlineData(5, 1L)]
    [InlineData(6, 2L)]
    [InlineData(10, null)]
    public void The_first_period_that_holds_the_day_counts(int day, long? schedule)
    {
        var start = new DateTime(2026, 1, 1);
        var schedules = TestTables.Load(Period(1, 1, 5), Period(2, 4, 9)).Group<DailyShopScheduleDataGroup>()!;
        Assert.Equal(schedule, schedules.FindSchedule(1, start.AddDays(day))?.ID);

        TableDailyShopSchedule Period(long id, int first, int last) =>
            new() { ID = id, ShopID = 1, DailyShopStartDay = start.AddDays(first), DailyShopEndDay = start.AddDays(last) };
    }

    /// <summary>
    /// With a limit of 3, two bought leave 1, and four bought leave 0 rather than -1. Without a
    /// limit the count bought is ignored, and the result is MultiPurchaseLimit, or 1 if only single
    /// purchases are allowed.
    /// </summary>
    [Theory]
    [InlineData(eDefinePurchaseLimitType.Daily, true, 2, 1)]
    [InlineData(eDefinePurchaseLimitType.Daily, true, 4, 0)]
    [InlineData(eDefinePurchaseLimitType.None, true, 4, 10)]
    [InlineData(eDefinePurchaseLimitType.None, false, 4, 1)]
    public void Only_products_with_a_limit_run_out(eDefinePurchaseLimitType limit, bool isMany, int bought, int left)
    {
        var product = new TableShopProduct { PurchaseLimitType = limit, PurchaseLimitValue = 3, IsMultiPurchase = isMany, MultiPurchaseLimit = 10 };
        Assert.Equal(left, product.GetLeft(bought));
    }

    /// <summary>
    /// The nearest row is the one with the smallest count not below the request: 15 leads to 20.
    /// Above the highest count, the highest row is taken, so 31 gives the row for 30. Of the two
    /// rows for 10, the first listed is found.
    /// </summary>
    [Theory]
    [InlineData(5, 2L, null)]
    [InlineData(10, 2L, 2L)]
    [InlineData(15, 3L, null)]
    [InlineData(31, 1L, null)]
    public void Watch_counts_find_their_row_or_the_next(int count, long nearest, long? exact)
    {
        var counts = TestTables.Load(
            new TableWatchAD { ID = 1, WatchADCount = 30 }, new TableWatchAD { ID = 2, WatchADCount = 10 },
            new TableWatchAD { ID = 3, WatchADCount = 20 }, new TableWatchAD { ID = 4, WatchADCount = 10 }).Group<WatchADDataGroup>()!;
        Assert.Equal((nearest, exact), (counts.FindNearestData(count)?.ID, counts.FindData(count)?.ID));
    }

    /// <summary>
    /// The product number serves as the ID of the offer too, which lets the test read the offers
    /// found as product numbers.
    /// </summary>
    private static TablePopUpPackage Offer(long product, long threshold) => new()
    {
        ID = product, ProductID = product, PopUpPackageType = (int)eDefinePopUpPackageType.Stage, DetailDataValue = threshold, PurchasePointMax = 100,
    };
}
