using System.Globalization;
using Honeymoor.Game.Features.Economy.Shop.Notices;
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>The two buttons of the shop on the field: an end to all advertisements, and offers that last for a while.</summary>
internal sealed class OfferButtons
{
    private readonly PopupHub _hub;
    private readonly List<PopUpPackageElement> _shown = [];

    private readonly OfferMark _saleMark = new();

    /// <summary>Beside the number of offers, which has the corner.</summary>
    private readonly OfferMark _packageMark = new() { Width = 152f, Offset = new(-52f, 10f) };

    private TimeSpan _adRemoveRemainTime = TimeSpan.MinValue;
    private TimeSpan _packageExposedRemainTime = TimeSpan.MinValue;
    private bool _hasWeekendOffer;
    private long _shownSecond;

    public OfferButtons(PopupHub hub)
    {
        _hub = hub;
        ADRemove.Clicked += OpenADRemoval;
        Packages.Clicked += OpenPackages;
        ADRemove.Add(_saleMark);
        Packages.Add(_packageMark);
        ADRemove.SetActive(false);
        Packages.SetActive(false);
    }

    public RoundButton ADRemove { get; } = new("video");

    public RoundButton Packages { get; } = new("chest");

    /// <summary>An end to advertisements is to be offered once, when no menu is open.</summary>
    public bool ReserveShowRemoveADPackage { get; set; }

    /// <summary>The product that the offer shows.</summary>
    public ShopProductData? RemoveADProductData { get; set; }

    private static DataManager Player => DataManager.Instance;

    private static PopUpPackageData Offers => Player.PopUpPackageData;

    private static DateTime Now => Player.CurrentServerTime;

    /// <summary>Whoever has bought an end to advertisements isn't offered one unasked.</summary>
    private static bool IsRemovalWanted => Player.GetADRemoveData() is null;

    /// <summary>A benefit that has run out is offered again.</summary>
    public void Reset()
    {
        ReserveShowRemoveADPackage = false;
        RemoveADProductData = null;
        if (Player.GetADRemoveData() is null && Player.IsADRemoveEnabled && FindUsualRemoval() is { } product)
        {
            (ReserveShowRemoveADPackage, RemoveADProductData) = (true, product);
            Player.IsADRemoveEnabled = false;
        }
        Refresh();
    }

    /// <summary>While an offer runs, its time does, second by second.</summary>
    public void OnFrame()
    {
        if (Offers.PopupShopProductList.Count == 0 && Offers.VIPShopProductList.Count == 0 && !_saleMark.ActiveSelf) return;
        var second = Now.Ticks / TimeSpan.TicksPerSecond;
        if (second == _shownSecond) return;
        _shownSecond = second;
        Refresh();
    }

    public void Refresh()
    {
        var removal = FindRemoval();
        ADRemove.SetActive(removal is not null);
        _saleMark.Show(removal?.Until is null ? "" : Texts.Find("UI_Hud_Offer_Sale"));
        ShowTime(ADRemove, removal?.Until, "UI_Hud_ADRemove", ref _adRemoveRemainTime);
        CollectPackages();
        var ends = DateTime.MaxValue;
        var isFree = false;
        var weekend = 0;
        foreach (var offer in _shown)
        {
            if (offer.ExpireTime < ends) ends = offer.ExpireTime;
            isFree |= offer.TableData!.ProductTable?.PurchaseMetaType == eDefineMetaType.Free;
            if (weekend == 0 && Player.BrevansSaveData?.HasPackageWeekendLoginOpened(offer.TID) == false) weekend = offer.TableData.WeekendLogin;
        }
        _hasWeekendOffer = weekend > 0 && !isFree && !Player.ShowAllPopupPackage;
        _packageMark.Show(isFree ? Texts.Find("UI_Hud_Offer_Free") : _hasWeekendOffer ? Texts.Format("UI_Hud_Offer_Weekend", weekend) : "");
        Packages.SetActive(_shown.Count > 0);
        Packages.HasDot = _shown.Count > 0;
        Packages.DotText = _shown.Count.ToString(CultureInfo.InvariantCulture);
        Packages.Kind = isFree || _hasWeekendOffer ? ButtonKind.Primary : ButtonKind.Special;
        ShowTime(Packages, _shown.Count > 0 ? ends : null, "", ref _packageExposedRemainTime);
    }

    /// <summary>Shows what has just become an offer, unasked and once.</summary>
    public void ShowReserved()
    {
        if (Offers.ReserveVIPPackageData)
        {
            if (IsRemovalWanted && Offers.VIPShopProductList.Find(static offer => offer is { Order: 1, IsNew: true }) is { } offer
                && FindProduct(offer) is { } product)
                Show(HudPopup.ADRemoveProductNoticePopup, [product]);
            Offers.ReserveVIPPackageData = ReserveShowRemoveADPackage = false;
        }
        else if (ReserveShowRemoveADPackage)
        {
            if (IsRemovalWanted && RemoveADProductData is not null) Show(HudPopup.ADRemoveProductNoticePopup, [RemoveADProductData]);
            ReserveShowRemoveADPackage = false;
        }
        if (!Offers.ReservePopUpPackageData) return;
        OpenPackages();
        Offers.ReservePopUpPackageData = false;
    }

    private void OpenADRemoval()
    {
        if (FindRemoval() is { Product: { } product }) Show(HudPopup.ADRemoveProductNoticePopup, [product]);
    }

    private void OpenPackages()
    {
        CollectPackages();
        // A new one may have been bought in the shop, or have run out, before its turn came.
        if (_shown.Count == 0) return;
        IEnumerable<PopUpPackageElement> offers = _shown;
        if (Offers.ReservePopUpPackageData)
            offers = _shown.OrderBy(static offer => offer.Order).ThenByDescending(offer => _hasWeekendOffer ? offer.TableData!.WeekendLogin : 0)
                .ThenBy(static offer => offer.ExpireTime);
        else if (_hasWeekendOffer) offers = _shown.OrderByDescending(static offer => offer.TableData!.WeekendLogin);
        Show(HudPopup.PopUpPackageNoticePopup, [.. offers.Select(static offer => FindProduct(offer) ?? MakeProduct(offer))]);
        if (!_hasWeekendOffer) return;
        foreach (var offer in _shown.Where(static offer => offer.TableData!.WeekendLogin > 0)) Player.BrevansSaveData?.AddPackageWeekendLoginOpened(offer.TID);
        Player.SaveData();
    }

    private void Show(HudPopup popup, IReadOnlyList<ShopProductData> products)
    {
        var notice = _hub.Get<ShopProductNoticePopup>(popup);
        notice.SetData(products);
        notice.OpenPopup();
    }

    /// <summary>The product that ends advertisements for the player now, and until when it is a bargain.</summary>
    private static (ShopProductData? Product, DateTime? Until)? FindRemoval()
    {
        if (Player.GetADRemoveData() is null)
        {
            foreach (var offer in Offers.VIPShopProductList)
            {
                if (FindProduct(offer) is { } product) return (product, offer.ExpireTime);
            }
            return FindUsualRemoval() is { } usual ? (usual, null) : null;
        }
        return Player.GetADRemoveSaleData() is null
            ? null
            : (Player.GetShopProductData(TableManager.Instance.Constants.AdRemoveNoticeSaleProductID), Player.RemoveADExpireTime);
    }

    /// <summary>The more advertisements were watched, the longer the rest that is offered.</summary>
    private static ShopProductData? FindUsualRemoval() =>
        TableManager.Instance.Group<WatchADDataGroup>()?.FindNearestData(Player.WatchADCount) is { } row ? Player.GetShopProductData(row.ProductID) : null;

    /// <summary>What an offer sells, if it still runs and wasn't bought.</summary>
    private static ShopProductData? FindProduct(PopUpPackageElement offer) =>
        offer.TableData is { } row && !offer.IsExpired && Player.GetShopProductData(row.ProductID) is { PurchaseCount: 0 } product ? product : null;

    /// <summary>What an offer would sell to somebody who has just earned it.</summary>
    private static ShopProductData MakeProduct(PopUpPackageElement offer) => new(new ProductDataPacket
    {
        ProductID = offer.TableData!.ProductID, ShopID = offer.TableData.ProductTable?.ShopID ?? 0, isLimitTime = true, StartDate = Now, EndDate = offer.ExpireTime,
    });

    private void CollectPackages()
    {
        _shown.Clear();
        if (Player.ShowAllPopupPackage)
        {
            _shown.AddRange(TableManager.Instance.Rows<TablePopUpPackage>().Where(static row => row.ProductTable is not null)
                .Select(static row => new PopUpPackageElement { TID = row.ID, TableData = row, ExpireTime = Now.AddDays(1) }));
            return;
        }
        foreach (var offer in Offers.PopupShopProductList)
        {
            if (FindProduct(offer) is not null) _shown.Add(offer);
        }
    }

    /// <summary>Hours, minutes and seconds; the hours may be many.</summary>
    /// <param name="usual">The text of an offer that doesn't end.</param>
    private static void ShowTime(RoundButton button, DateTime? until, string usual, ref TimeSpan shown)
    {
        if (until is null)
        {
            shown = TimeSpan.MinValue;
            button.Caption = Texts.Find(usual);
            return;
        }
        var left = TimeSpan.FromSeconds(Math.Max(0, Math.Floor((until.Value - Now).TotalSeconds)));
        if (left == shown) return;
        shown = left;
        button.Caption = Texts.Format("UI_Shop_PopUpPackage_Time_1", Two((int)left.TotalHours), Two(left.Minutes), Two(left.Seconds));

        static string Two(int number) => number.ToString("00", CultureInfo.InvariantCulture);
    }
}
