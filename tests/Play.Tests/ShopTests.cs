/*
 * Goes shopping with both client and server running: daily parcel, currency shelves, a full bag,
 * weekly rewards and offers that show by themselves. Some tests walk through the shop, purchase
 * and result popups, others send the purchase through Client to reach a state quickly. The shelves
 * fill when the server has answered, so product cells are searched for again until they appear.
 * Goods counted before an action serve as the baseline for what it paid or cost, and the server's
 * clock is moved to reach another day.
 */
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Shop;
using Honeymoor.Game.Features.Economy.Shop.Notices;
using Honeymoor.Game.Features.Economy.Shop.Purchase;
using Honeymoor.Game.Tests;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>A player goes shopping, with both sides of the game.</summary>
public sealed class ShopTests
{
    private const long DailyShop = 16101;
    private const long MorningParcel = 16001;

    /// <summary>
    /// Follows one purchase from the shelf to the result popup, then compares the goods, the day
    /// count and the rewards shown.
    /// </summary>
    [Fact]
    public void The_morning_parcel_is_free_once_a_day()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        hud.OnClickDailyShop();
        var shop = hud.Hub.Get<ShopPopup>(HudPopup.ShopPopup);
        play.Settle();
        // The shelves are still empty when the popup opens; the parcel's cell appears with the
        // answer.
        play.Until(() => Parcel() is not null);
        Assert.Equal((eDefineShopType.Daily, true), (shop.ShopType, hud.Hub.IsOnView(MenuToggle.DailyShop)));
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);

        Parcel()!.Click();
        var purchase = hud.Hub.Get<ShopPurchasePopup>(HudPopup.ShopPurchasePopup);
        Assert.True(purchase.IsActive);
        purchase.OnClickPurchase();

        // Fetched before it has opened, so the wait below looks at IsActive and not at whether it
        // exists.
        var result = hud.Hub.Get<ShopPurchaseResultPopup>(HudPopup.ShopPurchaseResultPopup);
        // Both must have happened: the result is shown, and the parcel on the shelf is masked
        // until the next day.
        play.Until(() => result.IsActive && Parcel() is { IsMasked: true });
        Assert.False(purchase.IsActive);
        Assert.Equal(rubies + 20, Player.BrevansData.GetGoods(eDefineGoods.Ruby));
        Assert.Equal(1, Player.GetShopDataList(eDefineShopType.Daily)![0].CurrentPurchaseDay);
        Assert.Equal(2, result.Object.Below().OfType<RewardCell>().Count(static cell => cell.IsActive));

        // Searches again at each call, as cells fill and change with the answers. Inactive cells
        // don't count, and null means the parcel isn't on the shelf yet.
        ShopProductGridItem? Parcel() =>
            shop.Object.Below().OfType<ShopProductGridItem>().FirstOrDefault(static cell => cell is { IsActive: true, ProductID: MorningParcel });
    }

    [Fact]
    public void The_shelves_stay_full_after_a_story_and_a_purchase()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        hud.OnClickDailyShop();
        var shop = hud.Hub.Get<ShopPopup>(HudPopup.ShopPopup);
        // What the shop asked for when it opened comes meanwhile.
        play.TellStory();
        // The story began right after the shop had sent its questions. If answers that come
        // meanwhile were dropped, the shelves would stay empty and this wait would fail.
        play.Until(() => Products() > 0);
        var products = Products();
        play.TellStory();
        // Bought past the purchase popup, so what is tested is how the open shop takes the answer:
        // same tab, same number of products.
        Assert.True(Client.ReqBuyInShop(DailyShop, MorningParcel, eDefineMetaType.Free, 0, 0, 1));
        play.Settle();
        Assert.Equal((eDefineShopType.Daily, products), (shop.ShopType, Products()));

        // Whoever closes it begins with the first tab again.
        Assert.True(hud.Hub.ClosePopup(HudPopup.ShopPopup, closeAllChild: true));
        hud.Hub.OpenPopup(HudPopup.ShopPopup);
        // The popup object is the same one as before, so its tab must have been set back from the
        // daily shop.
        Assert.Equal(eDefineShopType.Default, shop.ShopType);

        int Products() => shop.Object.Below().OfType<ShopProductGridItem>().Count(static cell => cell.IsActive);
    }

    [Fact]
    public void Coins_from_the_maze_have_a_shelf_of_their_own()
    {
        const long goldenTicket = 16017;
        // Of the 500 coins 100 are left at the end, so the offer costs 400 and brings two tickets.
        using var play = Begin(With(new ReqAdminCommand
        {
            Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.LabyrinthCoin, Variable2 = 500,
        }), isHunting: true);
        play.EnterField();
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        hud.OnClickDefaultShop();
        play.Settle();
        var shop = hud.Hub.Get<ShopPopup>(HudPopup.ShopPopup);
        // The shelf belongs to the tab the default shop opens with, so no other tab is tapped.
        play.Until(() => Ticket() is not null);

        Ticket()!.Click();
        hud.Hub.Get<ShopPurchasePopup>(HudPopup.ShopPurchasePopup).OnClickPurchase();
        play.Until(static () => Player.BrevansData.GetGoods(eDefineGoods.GachaTiket_Hero_PickUp) == 2);
        Assert.Equal(100, Player.BrevansData.GetGoods(eDefineGoods.LabyrinthCoin));

        ShopProductGridItem? Ticket() =>
            shop.Object.Below().OfType<ShopProductGridItem>().FirstOrDefault(static cell => cell is { IsActive: true, ProductID: goldenTicket });
    }

    [Fact]
    public void Whoever_has_no_room_is_told_so_in_the_shop_and_keeps_the_rubies()
    {
        const long silkThread = 16027;
        // With 999 threads there is no room for another, and the 1,000 rubies rule out a lack of
        // money as the reason for the refusal.
        ReqAdminCommand threads = new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RegendCostumeTicket_1, Variable2 = 999 },
            rubies = new() { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 };
        using var play = Begin(With(threads, rubies), isHunting: true);
        play.EnterField();
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        hud.OnClickDefaultShop();
        play.Settle();
        // Read after the seeds have arrived, to show at the end that the refused purchase cost
        // nothing.
        var held = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        EventManager.Instance.DispatchEvent(EventType.TryShopPurchaseItem, Player.GetShopProductData(silkThread)!);
        play.Game.Host.RunSeconds(0.5f);
        var purchase = Screen.Find<ShopPurchasePopup>()!;

        play.Tap(Screen.FindControl<Button>(purchase.Control, static button => button.Under == Texts.Find("UI_Shop_Subtext_1"))!);
        // The message isn't part of the purchase popup, so it is searched for among the roots of
        // the last scene. First throws if there is none.
        var toast = GlobalManager.Instance.GetLastScene()!.Roots.Select(static root => root.GetComponentInChildren<ToastMessage>()).First(static found => found is not null)!;
        play.Until(() => toast.Object.IsActive);
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "shop", "no-room.png"));

        Assert.NotNull(Screen.FindControl<Notice>(toast.Control, static notice => notice.Text.Text == Texts.Find("Error_Text_Bag")));
        // The purchase popup stays open after the refusal, and the rubies are those from before.
        Assert.Equal((true, held), (purchase.IsActive, Player.BrevansData.GetGoods(eDefineGoods.Ruby)));
    }

    /// <summary>
    /// Buys the free parcel on seven days in a row, then claims the rewards of days 3 and 7 from
    /// the cell of day 7.
    /// </summary>
    [Fact]
    public void A_week_of_shopping_pays_twice_whatever_is_tapped_first()
    {
        using var play = Begin();
        for (var day = 1; day <= 7; day++)
        {
            // The first purchase falls on the day the play begins, so the clock moves six times
            // for seven purchases.
            if (day > 1) play.Server.Clock.Advance(TimeSpan.FromDays(1));
            Assert.True(Client.ReqBuyInShop(DailyShop, MorningParcel, eDefineMetaType.Free, 0, 0, 1));
            // The day's purchase must have been counted before the clock moves on; otherwise a day
            // could go missing from the seven.
            play.Until(() => Player.GetShopData(DailyShop)?.CurrentPurchaseDay == day);
            play.Settle();
        }
        // A cell outside any screen, filled with the row of the seventh day, is enough to press
        // its button.
        var seventh = new ShopDailyRewardCell();
        seventh.SetData(TableManager.Instance.Group<DailyShopDataGroup>()!.GetDailyShopList(DailyShop)!.Find(static row => row.RequestPurchaseDay == 7));

        // The same button is pressed twice. The first press pays the reward of day 3, which is
        // still open, and the second that of day 7, so nothing is lost by tapping the last one
        // first.
        foreach (var claimed in (short[])[3, 7])
        {
            seventh.OnClickReward();
            play.Settle();
            Assert.Equal(claimed, Player.GetShopData(DailyShop)!.ReceivedPurchaseDay);
        }
    }

    /// <summary>
    /// Reaches a map rank, waits for the offer that comes with it, buys it and expects the offer to
    /// close.
    /// </summary>
    [Fact]
    public void A_milestone_brings_an_offer_that_goes_when_it_is_bought()
    {
        ReqAdminCommand rank = new() { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 },
            rubies = new() { Type = eAdminCommandType.IncreaseRuby, Variable1 = 1000 };
        using var play = Begin(With(rank, rubies), isHunting: true);
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null);

        // As the celebration of the rank does.
        Player.PopUpPackageData.CheckPackageCondition(eDefinePopUpPackageType.Stage, 0, 19, 20, Player.TotalPurchasePoint);
        play.Until(static () => Screen.Find<ShopProductNoticePopup>() is not null);
        var offer = Screen.Find<ShopProductNoticePopup>()!;
        Assert.Equal(1602301, offer.Current!.ProductID);

        EventManager.Instance.DispatchEvent(EventType.TryShopPurchaseItem, offer.Current);
        Screen.Find<ShopPurchasePopup>()!.OnClickPurchase();
        play.Until(static () => Screen.Find<ShopPurchaseResultPopup>() is not null);
        // The offer isn't closed by the test; the purchase itself must take it away.
        Assert.Null(Screen.Find<ShopProductNoticePopup>());
    }

    /// <summary>New offers show one after the other with all other news, as soon as the player has closed what is open.</summary>
    [Fact]
    public void What_was_bought_before_its_offer_could_show_is_not_offered_any_more()
    {
        // Both products are bought while their offers still wait: the parcel with the screen
        // awake, the other during a story.
        const long parcel = 1602301, frontRow = 16021;
        ReqAdminCommand rank = new() { Type = eAdminCommandType.FieldMapRank, Variable1 = 20 },
            rubies = new() { Type = eAdminCommandType.IncreaseRuby, Variable1 = 5000 };
        using var play = Begin(With(rank, rubies), isHunting: true);
        play.EnterField();
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        // The open shop holds the offers back. It stays open until both products are bought, so
        // neither offer can show before that.
        hud.OnClickDefaultShop();
        play.Settle();
        Player.PopUpPackageData.CheckPackageCondition(eDefinePopUpPackageType.Stage, 0, 19, 20, Player.TotalPurchasePoint);
        // This flag says that an offer is waiting its turn. Without the wait, the parcel might be
        // bought before its offer was even lined up.
        play.Until(static () => Player.PopUpPackageData.ReservePopUpPackageData);
        GameEvents.NoticeRemoveADPackage.Raise(Player.GetShopProductData(frontRow)!);
        Buy(parcel);
        // The field's screen may sleep while an end to all shows is bought.
        play.TellStory(() => Buy(frontRow));
        Assert.NotNull(Player.GetADRemoveData());

        hud.CloseAllPopup();
        // With the shop closed the queue moves on. The flag must fall although no offer is shown,
        // or a bought product would stay in line for good.
        play.Until(static () => !Player.PopUpPackageData.ReservePopUpPackageData);
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Screen.Find<ShopProductNoticePopup>());

        // Takes shop, currency and price from the product's table row, so the request matches what
        // the server expects, and settles before it returns.
        void Buy(long product)
        {
            var row = TableManager.Instance.Get<TableShopProduct>(product)!;
            Assert.True(Client.ReqBuyInShop(row.ShopID, product, row.PurchaseMetaType, row.PurchaseMetaID, row.PurchaseValue, 1));
            play.Settle();
        }
    }
}
