/*
 * Checks how DataManager and the data it holds answer questions about shops, offers, summons,
 * passes, calendars and rewards. A test first adds the table rows it needs, then hands over server
 * packets, usually passed through Wire, and finally compares the answers. Where a step should set
 * something off, Expect runs it and names what must follow: entries with a leading ">" are
 * requests to the server, others are notices to the game, and no entry means that nothing may
 * happen. Many such steps build on the state left by those before them, so their order matters.
 */
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

/// <summary>Shops, offers, summons, passes and festivals.</summary>
public sealed class ShopTests : IDisposable
{
    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    /// <summary>
    /// Fetched through the singleton each time, like Player, so no test holds on to offer data that
    /// has been replaced.
    /// </summary>
    private static PopUpPackageData Offers => Player.PopUpPackageData;

    [Fact]
    public void Shops_stand_in_order_and_new_packages_are_marked()
    {
        Add(new TableShop { ID = 1, ShopType = eDefineShopType.Default, ShopCategoryType = eDefineShopCategoryType.Package, ShopCategoryOrder = 2 });
        Add(new TableShop { ID = 2, ShopType = eDefineShopType.Default, ShopCategoryOrder = 1 });
        Product(11, shop: 1, order: 5, limit: 1);
        Product(12, shop: 1, order: 3);
        Product(13, shop: 2, order: 1);
        AddOffer(14, eDefinePopUpPackageType.Stage, 50);
        // Turned on so that the missing mark on product 14 below can't be explained by the flag;
        // it is an offer, and those get no mark here.
        TableManager.Instance.Get<TableShopProduct>(14)!.IsNewMarkActive = true;
        var answer = new AnsShopData { ShopDataPackets = [Shop(1, 11, 12, 14), Shop(2, 13), Shop(99)] };
        Player.SetShopData(Wire(answer).ShopDataPackets);

        // Shop 99 has no row added here and comes first, followed by the others by their category
        // order, 1 before 2, and not by the order in the answer.
        Assert.Equal([99, 2, 1], Player.GetShopDataList(eDefineShopType.Default)!.Select(static shop => shop.ShopID));
        Assert.Equal([14, 12, 11], Player.GetShopData(1)!.ProductList.Select(static product => product.ProductID));
        // Product 13 carries the same flag as 11 and 12. What differs is its shop, which isn't of
        // the Package category.
        Assert.Equal((true, true, false, false),
            (Player.ActiveShopNewMark(), Player.ActiveShopNewMark(11), Player.ActiveShopNewMark(13), Player.ActiveShopNewMark(14)));
        // Dismissing the mark is remembered for the single product, so 11 still keeps the overall
        // mark alive.
        Player.BrevansSaveData!.AddShopDisableNewMark(12);
        Assert.False(Player.ActiveShopNewMark(12));
        // The first product is 11, whose limit is 1. Once bought it is used up, and with 12
        // dismissed nothing is left to mark.
        answer.ShopDataPackets[0].ShopProductDataPackets[0].PurchaseCount = 1;
        Player.SetShopData(Wire(answer).ShopDataPackets);
        Assert.False(Player.ActiveShopNewMark());
        // A type without shops gives null and not an empty list, so callers have to check.
        Assert.Null(Player.GetShopDataList(eDefineShopType.VIP));

        // A limit of 0 stands for no limit and sets the limit type to None.
        static void Product(long id, long shop, int order, int limit = 0) => Add(new TableShopProduct
        {
            ID = id, ShopID = shop, ProductOrder = order, IsNewMarkActive = true, PurchaseLimitValue = limit,
            PurchaseLimitType = limit > 0 ? eDefinePurchaseLimitType.Account : eDefinePurchaseLimitType.None,
        });
    }

    /// <summary>
    /// The first case has dates that would leave no time at all, but they are ignored without
    /// isLimited. The third starts only tomorrow: a product not yet on sale counts as expired just
    /// like one that is over.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 0, false)]
    [InlineData(true, -1, 1, false)]
    [InlineData(true, 1, 2, true)]
    [InlineData(true, -2, -1, true)]
    public void A_product_may_be_sold_for_a_while_only(bool isLimited, int startDays, int endDays, bool isExpired) =>
        Assert.Equal(isExpired, new ShopProductData(
            Wire(new ProductDataPacket { isLimitTime = isLimited, StartDate = Now.AddDays(startDays), EndDate = Now.AddDays(endDays) })).IsExpired);

    /// <summary>Two products grant the same calendar: the second, an offer, follows once the first is used up or was earned.</summary>
    [Fact]
    public void Of_products_with_the_same_calendar_one_is_shown()
    {
        Add(new TableAttendance { ID = 5 });
        // The single order row with Order 3 makes day 3 the last of the calendar.
        Add(new TableAttendanceOrder { ID = 5, AttendanceID = 5, Order = 3 });
        // The calendar sits in the second slot of the package, so it has to be found beyond the
        // first reward.
        Add(new TablePackage { ID = 6, MetaType_1 = eDefineMetaType.Goods, MetaType_2 = eDefineMetaType.Attendance, MetaID_2 = 5 });
        AddOffer(22, eDefinePopUpPackageType.Stage, 1, shopType: eDefineShopType.VIP);
        Add(new TableShopProduct { ID = 21, ProductPackageID = 6, ProductOrder = 1 });
        (TableManager.Instance.Get<TableShopProduct>(22)!.ProductPackageID, TableManager.Instance.Get<TableShopProduct>(22)!.ProductOrder) = (6, 2);
        Player.SetShopData([Shop(7, 22, 21, 23)]);
        // The position counts from zero: product 22 has order 2 of two, hence position 1 and count
        // 2, although the shop lists it first. The row is the one with ID 5, the calendar's, not
        // package 6.
        Assert.Equal((5, 1, 2), (Player.GetShopVipProductCount(22).Row!.ID, Player.GetShopVipProductCount(22).Position,
            Player.GetShopVipProductCount(22).Count));
        AssertShown(true, false);
        // Until the server grants the offer, 22 stays hidden; from here on it is active for a day.
        Offers.SetData([(22, Now.AddDays(1))]);
        AssertShown(true, true);
        // Having the calendar at all, even at step 1 of 3, takes the first product away and leaves
        // the offer.
        Player.AddAttendanceData(new() { TID = 5, Step = 1 });
        AssertShown(false, true);
        Player.AddAttendanceData(new() { TID = 5, Step = 3 });

        // Product 23 has no calendar in common with the others and must stay visible throughout.
        static void AssertShown(bool first, bool second) =>
            Assert.Equal((first, second, true), (Player.DisplayShopVipProduct(21), Player.DisplayShopVipProduct(22), Player.DisplayShopVipProduct(23)));
    }

    [Fact]
    public void Offers_are_asked_for_when_a_milestone_may_have_earned_one()
    {
        AddOffer(31, eDefinePopUpPackageType.Dungeon, 5, 4001);
        AddOffer(32, eDefinePopUpPackageType.Dungeon, 7, 4001);
        // Passes the milestone at 5, but no list of offers has arrived yet, so it can't be known
        // whether one is missing and nothing is asked.
        _game.Expect(() => Step(4, 6));
        _game.Expect(() => Offers.SetData([]));
        // Without a connection the need to ask is remembered. The empty step after reconnecting
        // shows that the request goes out by itself.
        _game.IsConnected = false;
        _game.Expect(() => Step(4, 6));
        _game.IsConnected = true;
        _game.Expect(() => { }, ">CheckPackages");
        _game.Expect(() => Offers.SetData(Wire(new AnsPopUpPackages { List = [(31, Now.AddDays(2)), (99, Now)] }).List));
        Assert.Equal((true, true, 1), (Offers.ReservePopUpPackageData, Offers.PopupShopProductList[0].IsNew, Offers.PopupShopProductList[0].Order));
        // Offer 31 is already held, so passing 5 again asks for nothing. Going from 6 to 7 reaches
        // offer 32, which isn't held; the upper bound counts as reached.
        _game.Expect(() => Step(4, 6));
        _game.Expect(() => Step(6, 7), ">CheckPackages");

        // An offer that comes again lasts as long as the server says now.
        Offers.ReservePopUpPackageData = false;
        Offers.SetData([(31, Now.AddDays(-1))]);
        // The repeated offer moves to order 2 and takes the new end time, which is past, so it is
        // disabled. Being known already, it doesn't raise ReservePopUpPackageData again.
        Assert.Equal((2, Now.AddDays(-1), false),
            (Offers.PopupShopProductList[0].Order, Offers.PopupShopProductList[0].ExpireTime, Offers.CheckProductEnabled(31)));
        Assert.False(Offers.ReservePopUpPackageData);
        Assert.True(Offers.CheckProductEnabled(32));
        // A reset returns to the state before the first list arrived, in which milestones are
        // ignored.
        Offers.ResetData();
        _game.Expect(() => Step(6, 7));

        static void Step(long from, long to) => Offers.CheckPackageCondition(eDefinePopUpPackageType.Dungeon, 4001, from, to, 0);
    }

    [Fact]
    public void Weekends_and_purchases_earn_offers_too()
    {
        // Marks every offer already in the tables as held, so that only the row added below can
        // cause a request. It has to run before that row exists.
        Offers.SetData([.. TableManager.Instance.Rows<TablePopUpPackage>().Select(static row => (row.ID, Now))]);
        // A package whose id isn't that of its product: the offer is held by its own.
        Add(new TableShopProduct
        {
            ID = 900, ShopID = TableManager.Instance.Rows<TableShop>().First(static shop => shop.ShopType == eDefineShopType.PopUpPackage).ID,
        });
        var row = Add(new TablePopUpPackage
        {
            ID = 41, ProductID = 900, PopUpPackageType = (int)eDefinePopUpPackageType.Stage, DetailDataValue = 10, PurchasePointMin = 50,
            PurchasePointMax = 90, WeekendLogin = 1,
        });
        // DetailDataValue is 10, so 9 falls short and 10 is just enough.
        _game.Expect(() => Offers.CheckWeekEndPackageCondition(9));
        _game.Expect(() => Offers.CheckWeekEndPackageCondition(10), ">CheckPackages");
        // 60 points lie within 50 to 90, but no map rank is known yet. Rank 10 on the next line
        // meets the other half of the condition.
        _game.Expect(() => Offers.CheckPurchasePointCondition(60));
        Player.SetMapDataList([new() { TID = 1, Rank = 10 }]);
        _game.Expect(() => Offers.CheckPurchasePointCondition(60), ">CheckPackages");
        // One point above the maximum of 90 rules the offer out, although the rank still fits.
        _game.Expect(() => Offers.CheckPurchasePointCondition(91));
        Offers.SetData([(row.ID, Now)]);
        _game.Expect(() => Offers.CheckPurchasePointCondition(60));
    }

    [Fact]
    public void Counters_ask_the_server_when_an_offer_depends_on_them()
    {
        AddOffer(51, eDefinePopUpPackageType.PetLevelUp, 10);
        Offers.SetData([]);
        // The local count stands at 9, one short of the offer's 10.
        _game.Expect(() => Player.AccuCountData.AddCount(eDefineAccuCountDataType.PetLevelUp, 9));
        // Reaching 10 doesn't ask for the offer directly: the client first asks for the server's
        // counts, and only their answer leads to the package check. The eleventh count sends no
        // second request.
        _game.Expect(() => Player.AccuCountData.AddCount(eDefineAccuCountDataType.PetLevelUp, 1), ">AccCounts");
        _game.Expect(() => Player.AccuCountData.AddCount(eDefineAccuCountDataType.PetLevelUp, 1));
        _game.Expect(() => Player.AccuCountData.Update(Wire(new AnsAccCounts { AccCounts = [(eDefineAccuCountDataType.PetLevelUp, 10)] })), ">CheckPackages");
        // The server's value replaces the local one, which had already reached 11.
        Assert.Equal(10, Player.AccuCountData.GetCount(eDefineAccuCountDataType.PetLevelUp));
    }

    [Fact]
    public void Summons_celebrate_their_level_and_list_the_open_banners()
    {
        Add(new TableGacha
        {
            ID = 1, DefineGachaType = eDefineGachaType.Gacha_Hero, GachaOrder = 9, GachaStartDay = Now.AddDays(-1), GachaEndDay = Now.AddDays(1),
        });
        // Its period ended yesterday, so it must be missing from the list despite having the
        // lowest order.
        Add(new TableGacha
        {
            ID = 2, DefineGachaType = eDefineGachaType.Gacha_Hero, GachaOrder = 1, GachaStartDay = Now.AddDays(-1), GachaEndDay = Now.AddDays(-1),
        });
        Add(new TableGacha
        {
            ID = 3, DefineGachaType = eDefineGachaType.Gacha_Hero, GachaOrder = 2, GachaStartDay = Now.AddDays(-1), GachaEndDay = Now.AddDays(1),
        });
        Add(new TableGachaBonus { ID = 8, GachaID = 1 });
        AddOffer(61, eDefinePopUpPackageType.GachaLevel_Hero, 4);
        Offers.SetData([]);
        // The first level received is only a starting point and no rise. Falling to 3 earns
        // nothing either; climbing from 3 to 4 does.
        _game.Expect(() => SetLevel(4));
        _game.Expect(() => SetLevel(3));
        _game.Expect(() => SetLevel(4), ">CheckPackages");
        foreach (var id in (long[])[1, 2, 3, 77]) Player.SetGachaData(Wire(new GachaDataPacket { TID = id }));
        // Banner 2 is over and 77 has no row added here, so 3 with order 2 comes before 1 with
        // order 9.
        Assert.Equal([3, 1], Player.GetGachaTypeData(eDefineGachaType.Gacha_Hero)!.GetAvalidateGachaList().Select(static banner => banner.TID));
        Player.GetGachaData(1)!.RewardedTID = 8;
        Assert.Equal(8, Player.GetGachaData(1)!.BonusTableData!.ID);

        static void SetLevel(int level) => Player.SetGachaTypeData(Wire(new GachaTypePacket { GachaType = eDefineGachaType.Gacha_Hero, Level = level }));
    }

    [Fact]
    public void Costume_summons_open_and_close_by_the_clock()
    {
        Add(new TableGachaCostume { ID = 5, StartDay = Now.AddHours(1), EndDay = Now.AddHours(2) });
        var summons = Player.GachaCostumeData;
        // The clock lands exactly on the start, which already counts as open, and the change is
        // announced.
        _game.Expect(() => Player.SetServerTime(Now.AddHours(1)), "GachaCostumeUpdate");
        summons.AddRewardPackage(5, 70);
        // Summon 6 has no row added here, so its reward isn't counted and the count stays 0.
        summons.AddRewardPackage(6, 70);
        Assert.Equal((true, 1, 0), (summons.IsRewardCompleted(5, 70), summons.GetGachaCount(5), summons.GetGachaCount(6)));
        _game.Expect(() => Player.SetServerTime(Now.AddHours(2)), "GachaCostumeUpdate");
        Assert.DoesNotContain(5, summons.GachaCostumeList);
        // The notice belongs to the moment of change: with the clock left alone, no further one
        // may come.
        _game.Expect(() => { });
    }

    /// <summary>
    /// At 130 levels two steps are reached: with Step1 at 1 one remains to be collected, with 2
    /// none does. Once unlocked, Step2 is measured the same way, so 1 of 2 is due. At 59 levels not
    /// even the first step is reached.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false, 130, true)]
    [InlineData(2, 0, false, 130, false)]
    [InlineData(2, 1, true, 130, true)]
    [InlineData(0, 0, true, 59, false)]
    public void A_pass_calls_when_a_step_is_reached(int step1, int step2, bool unlocked, long levels, bool isDue)
    {
        Player.SetHeroDataList([new() { TID = 1100101, Level = levels }]);
        Player.SetPassData(Wire(new AnsPassList { PassList = [new() { TID = 15101, Step1 = step1, Step2 = step2 }] }).PassList);
        var pass = Player.GetPassData(15101)!;
        pass.RefreshConditionCount();
        // Set by hand between the two refreshes, so that the second one runs with the final state
        // of the pass.
        pass.Unlocked = unlocked;
        pass.RefreshConditionCount();
        Assert.Equal(isDue, pass.IsRewardPossible);
    }

    /// <summary>
    /// Without UseDate the past ExpireTime is ignored and the steps decide: 2 of 3 goes on, 3 of 3
    /// is over unless IsRewarded still holds it in the list. With UseDate the date alone ends it,
    /// even at step 1.
    /// </summary>
    [Theory]
    [InlineData(false, 2, false, false)]
    [InlineData(false, 3, false, true)]
    [InlineData(false, 3, true, false)]
    [InlineData(true, 1, true, true)]
    public void Calendars_end_with_their_dates_or_their_days(bool isPast, int step, bool isRewarded, bool isExpired)
    {
        Add(new TableAttendance { ID = 5, UseDate = isPast, Group = 3 });
        Add(new TableAttendance { ID = 6, Group = 3 });
        Add(new TableAttendanceOrder { ID = 5, AttendanceID = 5, Order = 3 });
        // Both calendars belong to group 3. Adding 5 afterwards pushes 6 out, which is why 6 is
        // null and at most one is counted below.
        Player.AddAttendanceData(new() { TID = 6 });
        Player.AddAttendanceData(Wire(new AttendanceDataPacket { TID = 5, Step = step, StartTime = Now.AddDays(-2), ExpireTime = Now.AddDays(-1) }));
        Player.GetAttendanceData(5)!.IsRewarded = isRewarded;
        Assert.Null(Player.GetAttendanceData(6));
        Assert.Equal(isExpired ? 0 : 1, Player.GetValidateAttendanceDataList().Count);
    }

    [Fact]
    public void Advertisements_can_be_bought_off()
    {
        Assert.True(Player.IsAdRewardable(101));
        Player.SetAdvData(101, 99, Now);
        Assert.False(Player.IsAdRewardable(101));
        // The row with the lowest count is used, and its product is put on sale so that there is
        // something to recommend.
        var watch = TableManager.Instance.Rows<TableWatchAD>().MinBy(static row => row.WatchADCount)!;
        Player.SetShopData([Shop(7, watch.ProductID)]);
        // One short of the threshold: the next call that counts completes it. While advertisements
        // are removed the call has no effect; after the reset it brings the notice, and the one
        // after that stays silent.
        Player.WatchADCount = watch.WatchADCount - 1;
        Player.SetRemoveADData(TableManager.Instance.Rows<TableADRemove>()[0].ID, Now.AddDays(1));
        Assert.True(Player.IsADRemoveEnabled);
        _game.Expect(Player.OnAdRemovePackageRecommandCondition);
        Player.ResetADRemoveData();
        _game.Expect(Player.OnAdRemovePackageRecommandCondition, "NoticeRemoveADPackage(ShopProductData)");
        _game.Expect(Player.OnAdRemovePackageRecommandCondition);
    }

    [Fact]
    public void Festivals_call_for_rewards_and_purchases()
    {
        var carnival = Player.GetCarnivalData(17101);
        // The festival's data is kept after the first request, so what is set on it here is seen
        // by later callers.
        Assert.Same(carnival, Player.GetCarnivalData(17101));
        // Progress is 20 both times. Only the last argument differs: 1 leaves nothing to collect,
        // 0 leaves a reward open.
        carnival.SetMissionData(1710102, 20, 1);
        Assert.False(carnival.HasRewardableMission());
        carnival.SetMissionData(1710102, 20, 0);
        Assert.True(carnival.HasRewardableMission());
        Assert.Equal([1710102], carnival.GetRewardableMissionList());

        Assert.False(carnival.HasAvaliablePurchaseProduct());
        Player.BrevansData.SetGoods(eDefineGoods.EventCoin, 1000);
        Assert.True(carnival.HasAvaliablePurchaseProduct());
        // Every product is bought up to its limit, so nothing can be purchased even though the
        // coins are still there.
        foreach (var row in TableManager.Instance.Rows<TableEventShopProduct>()) carnival.SetShopProductData(row.ID, row.PurchaseLimitValue);
        Assert.False(carnival.HasAvaliablePurchaseProduct());
    }

    [Fact]
    public void Rewards_add_up_and_are_shown_in_order()
    {
        var item = TableManager.Instance.Rows<TableItem>()[0].ID;
        var bundle = new RewardData();
        bundle.Add(Wire(new RewardResultPacket
        {
            Rewards =
            [
                Reward(eDefineMetaType.Item, item, 20_000),
                Reward(eDefineMetaType.Goods, 2, 100),
                Reward(eDefineMetaType.Hero, 1100101, 1),
                Reward(eDefineMetaType.Goods, 1, 5),
                Reward(eDefineMetaType.Goods, 2, 50),
                Reward(eDefineMetaType.Hero, 1100201, 3),
            ],
        }));
        // Equal rewards are merged, 100 + 50 = 150, and then sorted: goods, heroes, items. The
        // heroes don't follow their IDs.
        Assert.Equal([(1, 5), (2, 150), (1100201, 3), (1100101, 1), (item, 20_000)], Show(bundle.ToList()));
        // Skips the two goods and two heroes. The item's 20,000 is split into lines of at most
        // 9999: 9999 + 9999 + 2.
        Assert.Equal([9999, 9999, 2], bundle.ToSeperateList(RewardData.COMMON_SEPERATE_COUNT).Skip(4).Select(static line => line.GetAmount()));
        Assert.Equal((20_000, 150), (bundle.GetAmount(eDefineMetaType.Item, item), bundle.GetGoods(eDefineGoods.Gold)));

        // One cell more than there are rewards. Its old content must disappear, or a reused cell
        // would show a reward from before.
        Cell[] cells = [new(), new(), new(), new(), new(), new() { Shown = "old" }];
        bundle.FillTo(cells);
        // Cells aren't sorted like ToList: here types stand in the order in which they first
        // arrived, and so do the entries within a type.
        Assert.Equal([$"Item {item} 20000", "Goods 2 150", "Goods 1 5", "Hero 1100101 1", "Hero 1100201 3", ""], cells.Select(static cell => cell.Shown));
        // The second slot is left empty. Reading stops there, so the 8 in the third slot never
        // becomes a reward.
        Add(new TablePackage
        {
            ID = 5, MetaType_1 = eDefineMetaType.Goods, MetaID_1 = 1, Value_1 = 7, MetaType_3 = eDefineMetaType.Goods, MetaID_3 = 2, Value_3 = 8,
        });
        Assert.Equal([(1, 7)], Show(RewardData.CreateByPackageID(5)!.ToList()));

        static RewardResultPacket.Reward Reward(eDefineMetaType type, long id, long amount) => new() { Type = type, TID = id, Amount = amount };
        static (long, long)[] Show(List<IRewardDataElement> lines) => [.. lines.Select(static line => (line.TID, line.GetAmount()))];
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A shop of that id; 7 is one for VIPs.</summary>
    private static ShopDataPacket Shop(long id, params List<long> products) => new()
    {
        ShopID = id,
        ShopType = id == 7 ? eDefineShopType.VIP : eDefineShopType.Default,
        ShopProductDataPackets = products.ConvertAll(product => new ProductDataPacket { ProductID = product, ShopID = id }),
    };

    /// <summary>
    /// Records what it is told to show as text. Hiding clears the text, so an empty string stands
    /// for a hidden cell, while showing leaves it as it is.
    /// </summary>
    private sealed class Cell : IRewardCell
    {
        public string Shown { get; set; } = "";

        public void SetData(eDefineMetaType metaType, long tID, long amount) => Shown = $"{metaType} {tID} {amount}";

        public void SetActive(bool active) => Shown = active ? Shown : "";
    }
}
