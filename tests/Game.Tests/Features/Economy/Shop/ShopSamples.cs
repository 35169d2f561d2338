/*
 * Builds a player with a history in the shop and registers the shop's popups with that player.
 * SampleShops.Enter fills the hunting player, sets the clock to Now, hands out goods and calls
 * Send, which answers for each shop in the table with its products and purchase counts. ShopTests
 * calls Send again to change what has been bought, and Product looks up the result. The tables
 * have to be loaded before all this, since Send reads shops and products from them.
 */
using Honeymoor.Game.Features.Economy.Shop;
using Honeymoor.Game.Features.Economy.Shop.Currencies;
using Honeymoor.Game.Features.Economy.Shop.Notices;
using Honeymoor.Game.Features.Economy.Shop.Purchase;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Features.Economy.Shop;

/// <summary>A player who has been to the shop before, and everything that is sold.</summary>
internal static class SampleShops
{
    public const long DailyShop = 16101;
    public const long DailyParcel = 16001;
    public const long RelicBag = 16004;
    public const long SilkThread = 16027;
    public const long NoShows = 16021;
    public const long WallBreaker = 1602301;
    public const long NewFriend = 1602401;

    private static DataManager Player => DataManager.Instance;

    /// <summary>
    /// The clock is fixed so that the time left on an offer is the same on each run; deadlines are
    /// given relative to it.
    /// </summary>
    public static DateTime Now { get; } = new(2026, 12, 22, 18, 0, 0);

    public static void Enter(short currentDay = 15, short receivedDay = 7)
    {
        // Fill comes first, so the time and the amounts set below are the ones that remain.
        HuntingPlayer.Fill(rank: 34);
        Player.SetServerTime(Now);
        foreach (var (goods, amount) in new[] { (eDefineGoods.Ruby, 4_850L), (eDefineGoods.Gold, 1_230_000L), (eDefineGoods.GladiatorToken,
            320L), (eDefineGoods.LabyrinthCoin, 640L), (eDefineGoods.GoldCapsule, 3L) })
        {
            Player.BrevansData.SetGoods(goods, amount);
        }
        // Products not named here are sent with a count of 0, and a shop without a product list
        // gets an empty one. By default there are 15 days of shopping, 7 of them rewarded.
        Send(new Dictionary<long, int> { [16003] = 1, [16006] = 4 }, currentDay, receivedDay);
        // The two ends lie apart so that one offer can run out while the other stays: ShopTests
        // moves to 20 hours and a second, then to two days and a second.
        Player.PopUpPackageData.SetData([(WallBreaker, Now.AddHours(20)), (NewFriend, Now.AddDays(2))]);
    }

    /// <summary>The server's answer about all shops.</summary>
    /// <param name="bought">How often the player has bought what.</param>
    public static void Send(IReadOnlyDictionary<long, int> bought, short currentDay = 15, short receivedDay = 7) => Player.SetShopData(
    [
        .. TableManager.Instance.Rows<TableShop>().Select(shop => new ShopDataPacket
        {
            ShopID = shop.ID, ShopType = shop.ShopType, RefreshTime = shop.RefreshTime, NextRefreshDateTime = Now.Date.AddDays(1),
            CurrentPurchaseDay = currentDay, ReceivedPurchaseDay = receivedDay,
            ShopProductDataPackets = [.. (TableManager.Instance.Group<ShopProductDataGroup>()!.GetProductList(shop.ID)
                ?? []).Select(row => new ProductDataPacket { ProductID = row.ID, ShopID = shop.ID, PurchaseCount = bought.GetValueOrDefault(row.ID) })],
        }),
    ]);

    public static ShopProductData Product(long id) => Player.GetShopProductData(id)!;
}

public sealed class ShopSamples : ScreenSamples
{
    public ShopSamples() : base(static () => SampleShops.Enter())
    {
        Add<ShopPopup>(view =>
        {
            view.OpenPopup();
            view.SetShopTab(eDefineShopType.Daily);
        });
        Add<ShopPopup>("General", static view => view.OpenPopup());
        // This shop takes arguments in its constructor, hence the function that builds and places
        // it.
        Add("Arena", static canvas => canvas.Place(new ShopPopup("UI_Common_Arena_1", eDefineShopType.Arena)), static (_, view) => view.OpenPopup());
        Add<ShopPurchasePopup>(view =>
        {
            view.SetData(SampleShops.Product(SampleShops.RelicBag));
            view.OpenPopup();
            view.OnClickIncreaseAmount();
        });
        Add<ShopPurchaseResultPopup>(view =>
        {
            view.SetData(SampleShops.WallBreaker, RewardData.CreateByPackageID(SampleShops.Product(SampleShops.WallBreaker).TableData!.ProductPackageID));
            view.OpenPopup();
        });
        Add<ShopDailyRewardPopup>(view =>
        {
            view.SetData(14, RewardData.CreateByPackageID(SampleShops.Product(SampleShops.DailyParcel).TableData!.ProductPackageID));
            view.OpenPopup();
        });
        Add<ShopProductNoticePopup>(view =>
        {
            view.SetData([SampleShops.Product(SampleShops.WallBreaker), SampleShops.Product(SampleShops.NewFriend)]);
            view.OpenPopup();
        });
        Add<ShopProductNoticeListPopup>(view =>
        {
            // NoShows gets no deadline from Enter, unlike the other two.
            view.SetData([SampleShops.Product(SampleShops.WallBreaker), SampleShops.Product(SampleShops.NewFriend), SampleShops.Product(SampleShops.NoShows)]);
            view.OpenPopup();
        });
        Add<TotalCurrencyPanel>((game, view) =>
        {
            game.Host.Run(2);
            view.OnTotalCurrencyEnabled(true);
        });
        Add<TotalRubyInformationPopup>(view =>
        {
            // With 500 of the 4,850 rubies charged, 4,350 are left as free ones.
            DataManager.Instance.BrevansData.SetGoods(eDefineGoods.ChargedRuby, 500);
            view.OpenPopup();
        });
    }
}
