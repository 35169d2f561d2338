/*
 * Makes the shop's popups known to the hub and ties them to the events that open them. Join
 * registers a factory for each popup id, then subscribes handlers that fetch a popup by its id,
 * fill it and open it. The type asked for in a handler has to match the one its id was registered
 * with.
 */
using Honeymoor.Game.Features.Economy.Shop.Currencies;
using Honeymoor.Game.Features.Economy.Shop.Notices;
using Honeymoor.Game.Features.Economy.Shop.Purchase;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The shops on the field's screen.</summary>
internal static class ShopScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        // The entry is worked out from the tab at the time of asking, so the menu can follow a
        // change of tabs within the same popup.
        hub.Add(HudPopup.ShopPopup, static () => new ShopPopup(), () => EntryOf(hub.Get<ShopPopup>(HudPopup.ShopPopup).ShopType));
        // The same class as the main shop under another id, with a single tab.
        hub.Add(HudPopup.PvpShopPopup, static () => new ShopPopup("UI_Common_Arena_1", eDefineShopType.Arena));
        hub.Add(HudPopup.ShopPurchasePopup, static () => new ShopPurchasePopup());
        hub.Add(HudPopup.ShopPurchaseResultPopup, static () => new ShopPurchaseResultPopup());
        hub.Add(HudPopup.ShopDailyRewardPopup, static () => new ShopDailyRewardPopup());
        // This id and the next share a class, but each has a factory of its own.
        hub.Add(HudPopup.ADRemoveProductNoticePopup, static () => new ShopProductNoticePopup());
        hub.Add(HudPopup.PopUpPackageNoticePopup, static () => new ShopProductNoticePopup());
        hub.Add(HudPopup.TotalRubyInformationPopup, static () => new TotalRubyInformationPopup());

        hud.On(EventType.ShowArenaShop, _ => hub.OpenUnlessOpen<ShopPopup>(HudPopup.PvpShopPopup)?.SetShopTab(eDefineShopType.Arena));
        hud.On(EventType.ShowTotalRubyInformation, _ => hub.OpenUnlessOpen<TotalRubyInformationPopup>(HudPopup.TotalRubyInformationPopup));
        hud.On(GameEvents.TryShopPurchaseItem, product => Show<ShopPurchasePopup>(HudPopup.ShopPurchasePopup, popup => popup.SetData(product)));
        hud.On(GameEvents.ShopPurchaseComplete,
            (product, reward) => Show<ShopPurchaseResultPopup>(HudPopup.ShopPurchaseResultPopup, popup => popup.SetData(product, reward)));
        hud.On(GameEvents.ShopDailyReward, (day, reward) => Show<ShopDailyRewardPopup>(HudPopup.ShopDailyRewardPopup, popup => popup.SetData(day, reward)));

        void Show<T>(HudPopup id, Action<T> fill) where T : BasePopup
        {
            var popup = hub.Get<T>(id);
            // Filled before it is opened, so that OpenPopup already finds the data of this event
            // and not that of the last one.
            fill(popup);
            popup.OpenPopup();
        }
    }

    /// <summary>
    /// Kinds without an entry of their own fall back to the shop's, and so does None, which the
    /// popup reports while it is closed.
    /// </summary>
    private static MenuToggle EntryOf(eDefineShopType shop) => shop switch
    {
        eDefineShopType.Daily => MenuToggle.DailyShop,
        eDefineShopType.VIP => MenuToggle.MonthlyShop,
        _ => MenuToggle.Shop,
    };
}
