/*
 * Tests what the shop's popups and cells show and allow as purchases, money and time change. The
 * constructor makes a game with tables, enters the sample player and loads an empty scene, so each
 * test starts with a canvas to place things on. A test then changes the player through
 * SampleShops.Send, SetGoods or SetServerTime, and the screen has to follow on setup, on an event
 * or within a few frames. xUnit creates the class anew for each test and disposes it afterwards,
 * so the game isn't shared.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.Shop;
using Honeymoor.Game.Features.Economy.Shop.Currencies;
using Honeymoor.Game.Features.Economy.Shop.Notices;
using Honeymoor.Game.Features.Economy.Shop.Purchase;
using Shared.StaticData;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Features.Economy.Shop;

public sealed class ShopTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    public ShopTests()
    {
        // Loading comes first, so that what Enter writes lies on top of it.
        DataManager.Instance.LoadData();
        SampleShops.Enter();
        BaseScene.Register<StreetScene>(_game.Runtime, nameof(StreetScene));
        GlobalManager.Instance.LoadScene(nameof(StreetScene));
        _game.Host.Run(2);
    }

    private static Control Canvas => UIManager.Instance.RootCanvas!;

    /// <summary>
    /// One costs 300 and the limit is six. 1,000 rubies pay for three, so 900; with five bought one
    /// is left; 9,000 would pay for 30, but six are left, so 1,800. With 299 none can be bought,
    /// yet the amount stays at 1 and the price at 300.
    /// </summary>
    [Theory]
    [InlineData(1_000, 0, 3, "900")]
    [InlineData(1_000, 5, 1, "300")]
    [InlineData(9_000, 0, 6, "1,800")]
    [InlineData(299, 0, 0, "300")]
    public void As_many_are_sold_at_once_as_are_left_and_can_be_paid(long rubies, int bought, int most, string price)
    {
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.Ruby, rubies);
        SampleShops.Send(new Dictionary<long, int> { [SampleShops.SilkThread] = bought });
        var popup = Canvas.Place<ShopPurchasePopup>();
        popup.SetData(SampleShops.Product(SampleShops.SilkThread));
        popup.OpenPopup();

        // The increase after the maximum, like the decrease after the minimum below, must have no
        // effect.
        popup.OnClickMaxAmount();
        popup.OnClickIncreaseAmount();

        Assert.Equal((most, Math.Max(1, most), most > 0), (popup.GetMaxAmountCount(), popup.AmountCount, popup.CanPurchase));
        Assert.Equal(price, popup.Object.Below().OfType<Button>().Single(static button => button.Name == "Purchase").Text);
        popup.OnClickMinAmount();
        popup.OnClickDecreaseAmount();
        Assert.Equal(1, popup.AmountCount);
    }

    [Fact]
    public void Shelves_stay_until_a_product_leaves_them_for_good()
    {
        // Nothing in the general shop can be bought only once.
        Add(new TableShopProduct
        {
            ID = 77, ShopID = 16102, ProductName = "Shop_Name_16007", PurchaseLimitType = eDefinePurchaseLimitType.Account, PurchaseLimitValue = 2,
            PurchaseMetaType = eDefineMetaType.Free,
        });
        SampleShops.Send(new Dictionary<long, int>());
        var popup = Canvas.Place<ShopPopup>();
        popup.OpenPopup();
        _game.Host.Run(2);
        var cells = Cells(popup);
        Assert.Contains(cells, static cell => cell is { ProductID: 77, HasDot: true });

        // SilkThread is sold out at six but keeps its cell behind a mask, and 77 has one of two
        // left. Comparing with the earlier list also requires the cells to be in the same order.
        Receive(new() { [77] = 1, [SampleShops.SilkThread] = 6 });
        Assert.Equal(cells, Cells(popup));
        Assert.True(cells.Single(static cell => cell.ProductID == SampleShops.SilkThread).IsMasked);

        // Two reaches the account limit of product 77, so exactly this cell goes. SilkThread isn't
        // named and is sent with 0 bought again.
        Receive(new() { [77] = 2 });
        Assert.DoesNotContain(Cells(popup), static cell => cell.ProductID == 77);
        Assert.Equal(cells.Count - 1, Cells(popup).Count);

        static void Receive(Dictionary<long, int> bought)
        {
            SampleShops.Send(bought);
            EventManager.Instance.DispatchEvent(EventType.ShopProductUpdate);
        }
    }

    /// <summary>A tap leads to the purchase, or says why there is none.</summary>
    [Theory]
    [InlineData(0, 20, "TryShopPurchaseItem")]
    [InlineData(1, 20, "")]
    [InlineData(0, -1, "ShopProductExpired")]
    public void Only_what_is_still_for_sale_can_be_chosen(int bought, int hoursLeft, string raised)
    {
        SampleShops.Send(new Dictionary<long, int> { [SampleShops.WallBreaker] = bought });
        DataManager.Instance.PopUpPackageData.SetData([(SampleShops.WallBreaker, SampleShops.Now.AddHours(hoursLeft))]);
        var cell = new ShopProductPopupItem();
        Canvas.Add(cell);
        cell.SetData(SampleShops.Product(SampleShops.WallBreaker));
        var events = _game.RecordEvents();

        cell.Click();

        // Each line is cut at its first bracket to leave the event's name. SingleOrDefault gives
        // null when neither was raised, which becomes "", and throws when more than one was.
        Assert.Equal(raised, events.Select(static line => line.Split('(')[0])
            .SingleOrDefault(static name => name is "TryShopPurchaseItem" or "ShopProductExpired") ?? "");
    }

    /// <summary>Days that are paid for block the next purchase, but for the last of them where two products take turns.</summary>
    [Theory]
    [InlineData(10, ActivatableType.Type2)]
    [InlineData(2, ActivatableType.Type1 | ActivatableType.Type5)]
    [InlineData(-1, ActivatableType.Type1)]
    public void Daily_rewards_can_be_prolonged_before_they_end(int daysLeft, ActivatableType status)
    {
        // Two days left are within the ExpireDay of 3 and can be prolonged, ten are not, and -1
        // means the days ran out yesterday.
        Add(new TableAttendance { ID = 5, ExpireDay = 3, UseDate = true });
        Add(new TablePackage
        {
            ID = 6, MetaType_1 = eDefineMetaType.Goods, MetaID_1 = 1, Value_1 = 300, MetaType_2 = eDefineMetaType.Attendance, MetaID_2 = 5,
        });
        foreach (var id in (long[])[81, 82])
            Add(new TableShopProduct { ID = id, ShopID = 16106, ProductPackageID = 6, PurchaseMetaType = eDefineMetaType.Goods, PurchaseMetaID = 1 });
        // The answer sent by the constructor didn't know 81 and 82, so it is sent again now that
        // their rows exist.
        SampleShops.Send(new Dictionary<long, int>());
        DataManager.Instance.AddAttendanceData(new AttendanceDataPacket
        {
            TID = 5, StartTime = SampleShops.Now.AddDays(-20), ExpireTime = SampleShops.Now.AddDays(daysLeft),
        });
        var cell = new ShopProductPackageItem();
        Canvas.Add(cell);
        cell.SetData(SampleShops.Product(81));
        var events = _game.RecordEvents();

        cell.Click();

        Assert.Equal(status, cell.Status);
        Assert.Equal(status != ActivatableType.Type2, events.Exists(static line => line.StartsWith("TryShopPurchaseItem", StringComparison.Ordinal)));

        // Math.Max keeps the clock from going back in the case of -1, where the days are already
        // over; for 10 it moves ten days and a second ahead.
        DataManager.Instance.SetServerTime(SampleShops.Now.AddDays(Math.Max(0, daysLeft)).AddSeconds(1));
        _game.Host.Run(2);
        Assert.True(cell.Status.HasFlag(ActivatableType.Type1));
    }

    /// <summary>
    /// Type1 is a reward already received, Type3 one that is due and Type2 one not reached yet.
    /// With 15 days of shopping and 7 rewarded, two are behind, the third is due and two are ahead.
    /// </summary>
    [Theory]
    [InlineData(15, 7, "1 1 3 2 2")]
    [InlineData(2, 0, "2 2 2 2 2")]
    [InlineData(40, 28, "1 1 1 1 1")]
    public void Days_of_shopping_are_rewarded_once(short currentDay, short receivedDay, string states)
    {
        SampleShops.Send(new Dictionary<long, int>(), currentDay, receivedDay);

        var shown = TableManager.Instance.Group<DailyShopDataGroup>()!.GetDailyShopList(SampleShops.DailyShop)!.Select(static row =>
        {
            var cell = new ShopDailyRewardCell();
            cell.SetData(row);
            return cell.Status switch { ActivatableType.Type1 => 1, ActivatableType.Type2 => 2, ActivatableType.Type3 => 3, _ => 0 };
        });

        Assert.Equal(states, string.Join(' ', shown));
    }

    [Fact]
    public void Offers_leave_the_notice_when_they_are_bought()
    {
        var notice = Canvas.Place<ShopProductNoticePopup>();
        notice.SetData([SampleShops.Product(SampleShops.WallBreaker), SampleShops.Product(SampleShops.NewFriend)]);
        notice.OpenPopup();
        _game.Host.Run(2);
        notice.OnClickPrevProduct();
        Assert.Equal(SampleShops.NewFriend, notice.Current?.ProductID);
        // 12345 is neither of the two offers; the counts further down hold only if it isn't added
        // to them.
        notice.SetData(12345L);
        notice.OnClickPopupList();
        Assert.False(notice.EscapePopup());

        Buy(SampleShops.NewFriend);
        Assert.Equal((true, SampleShops.WallBreaker, 1), (notice.IsActive, notice.Current?.ProductID, notice.Products.Count));
        Buy(SampleShops.WallBreaker);
        Assert.False(notice.IsActive);

        // Only the event is sent and no purchase count changes, so the notice has to go by the
        // product ID in it.
        static void Buy(long product) => EventManager.Instance.DispatchEvent(EventType.ShopPurchaseComplete, product, new RewardData());
    }

    [Fact]
    public void Offers_leave_the_notice_when_their_time_is_over()
    {
        var notice = Canvas.Place<ShopProductNoticePopup>();
        notice.SetData([SampleShops.Product(SampleShops.WallBreaker), SampleShops.Product(SampleShops.NewFriend)]);
        notice.OpenPopup();
        _game.Host.Run(2);

        // This is one second past WallBreaker's 20 hours, and no event is sent: the notice has to
        // see by itself, while frames run, that the time is over.
        DataManager.Instance.SetServerTime(SampleShops.Now.AddHours(20).AddSeconds(1));
        _game.Host.Run(2);
        Assert.Equal((true, SampleShops.NewFriend, 1), (notice.IsActive, notice.Current?.ProductID, notice.Products.Count));
        DataManager.Instance.SetServerTime(SampleShops.Now.AddDays(2).AddSeconds(1));
        _game.Host.Run(2);
        Assert.False(notice.IsActive);
    }

    /// <summary>
    /// 1,500 minus 500 charged leaves 1000, written without a separator. A million is still written
    /// out, while 2,500,000 is shortened to 2.50M.
    /// </summary>
    [Theory]
    [InlineData(1_500, 500, "1000")]
    [InlineData(1_000_000, 0, "1000000")]
    [InlineData(2_500_000, 0, "2.50M")]
    public void Free_rubies_are_listed_without_the_sealed_ones(long total, long charged, string shown)
    {
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.Ruby, total);
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.ChargedRuby, charged);
        var cell = new TotalCurrencyListCell();
        Canvas.Add(cell.Control);

        cell.SetData(TableManager.Instance.Get<TableGoods>((long)eDefineGoods.Ruby));

        Assert.Equal(shown, cell.Amount);
    }

    [Fact]
    public void The_list_of_goods_counts_experience_at_once()
    {
        var list = new TotalCurrencyScroller();
        Canvas.Place(list);
        list.ReloadData();
        _game.Host.Run(2);
        // No frame runs between the update and the check, so the label has to change within the
        // update.
        DataManager.Instance.UpdateBrevansData(new BrevansDataPacket { Exp = 77 });
        Assert.Contains(list.Object.Below().OfType<Label>(), static label => label.Text == "77");
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Hidden cells are left out, and the result is a list of its own that stays as it was when the
    /// shelves change later.
    /// </summary>
    private static List<ShopProductItem> Cells(ShopPopup popup) => [.. popup.Object.Below().OfType<ShopProductItem>().Where(static cell => cell.IsActive)];

    private sealed class StreetScene : BaseScene;
}
