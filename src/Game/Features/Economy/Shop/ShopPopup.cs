/*
 * Runs the shop's life around its shelves: opening, changing tabs, hearing events and closing.
 * OpenPopup clears the old shelves, asks the server for shop data and picks a tab through
 * SetShopTab, which fills the shelves with what the player data holds at that moment. When fresh
 * data is announced, UpdateEvent refreshes the same tab again. The current tab is None while
 * nothing is chosen, and both opening and closing rely on that.
 */
using Honeymoor.Game.Service;
using Network;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>The shops, one kind at a time, with a tab for each. It asks the server what there is whenever it opens.</summary>
public sealed partial class ShopPopup : BasePopup
{
    private const int PromotionLocation = 5;

    private readonly List<eDefineShopType> _defineShopList;
    private eDefineShopType _currentShopType;
    private double _enableTime;

    public ShopPopup() : this("UI_Hud_Shop", eDefineShopType.Default, eDefineShopType.Daily, eDefineShopType.VIP) { }

    /// <param name="shops">The tabs, in their order. A single one needs none.</param>
    public ShopPopup(string titleTID, params IReadOnlyList<eDefineShopType> shops)
    {
        nameTID = titleTID;
        IsFullScreen = true;
        _defineShopList = [.. shops];
        _pool = CreatePool();
    }

    /// <summary>The tab on show.</summary>
    public eDefineShopType ShopType => _currentShopType;

    protected override bool HearsAsleep => true;

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    public override void OpenPopup()
    {
        if (Object.ActiveSelf) return;
        // The shop may have been told its tab while it waited for another menu to go.
        var shop = _currentShopType == eDefineShopType.None ? _defineShopList[0] : _currentShopType;
        base.OpenPopup();
        ResetProductDatas();
        // On the first opening OnStart sends this request, so here it is only needed once the
        // popup has started.
        if (IsStarted) Client.Owe(Client.ReqShopData);
        // SetShopTab does nothing for the tab already chosen. Without this step the shelves just
        // emptied would stay empty when the same tab is opened again.
        _currentShopType = eDefineShopType.None;
        SetShopTab(shop);
        Runtime.Services.Find<IMarketing>()?.VisitShop();
        ZED5Manager.Instance.ShowPromotionWebView(PromotionLocation);
    }

    public void SetShopTab(eDefineShopType shop)
    {
        if (shop == _currentShopType) return;
        _currentShopType = shop;
        _tabs.SelectSilently(_defineShopList.IndexOf(shop));
        RefreshCurrentProduct(shop);
        RefreshDailyShop();
    }

    /// <summary>The list of all goods folds before the shop closes.</summary>
    public override bool EscapePopup()
    {
        if (!_currencies.IsUnfolded) return base.EscapePopup();
        _currencies.OnTotalCurrencyEnabled(false);
        return false;
    }

    public override void SetText()
    {
        base.SetText();
        ReloadProducts();
        RefreshDailyShop();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.ShopProductUpdate or EventType.PassDataUpdate:
                RefreshDailyShop();
                RefreshCurrentProduct(_currentShopType);
                break;
            // Only the bell and the judges answer here. The shelves change with ShopProductUpdate.
            case EventType.ShopPurchaseComplete:
                PlayPurchase();
                break;
            case EventType.ShopDailyReward:
                RefreshDailyShop();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        Client.Owe(Client.ReqShopData);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Starts the half second that ClearSeenMarks waits before it takes marks away.
        _enableTime = Clock.RealTime;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Without groups the room becomes negative infinity, so window and lamps are both hidden.
        // With a view 1600 high and the last shelf ending at 900, 1600 - 420 - 900 leaves 280:
        // enough for the lamps, not for the window. The arena's room has neither, hence the null
        // checks.
        var shelved = _productGroupList.Count == 0 ? float.PositiveInfinity : _productGroupList[^1].Bounds.Bottom;
        var room = _scroll.Bounds.Height - CounterHeight - shelved;
        _window?.SetActive(room > WindowRoom);
        _lamps?.SetActive(room > LampRoom);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A popup that is still active itself, but was disabled from outside, keeps its tab. One
        // that was really closed forgets it and opens with its first tab next time.
        if (!Object.ActiveSelf) _currentShopType = eDefineShopType.None;
    }
}
