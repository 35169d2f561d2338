using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.Features.Economy.Shop;
using Network;

namespace Honeymoor.Game.Features.Economy.Passes;

/// <summary>The season's passes: each a stalk of rewards that grows with the player, and a second row of them that is bought.</summary>
public sealed partial class SeasonPassPopup : BasePopup
{
    private readonly List<ShopProductData> _products = [];
    private OwedRequest? _claim;

    /// <summary>How far the player was when the steps were shown.</summary>
    private int _shownCount;

    public SeasonPassPopup()
    {
        nameTID = "UI_Hud_SeasonPass";
        IsFullScreen = true;
        _tabScroller.OnSelect = OnSelectedTab;
    }

    public PassData? SelectedPassData { get; private set; }

    private static Client Client => NetworkManager.Instance.Client;

    private static DataManager Player => DataManager.Instance;

    public override void OpenPopup()
    {
        if (Object.ActiveSelf) return;
        _tabScroller.ResetSelection();
        SelectedPassData = null;
        base.OpenPopup();
        ReloadData();
        Client.Owe(static () => Client.ReqPassList());
    }

    public override void ReloadData()
    {
        base.ReloadData();
        _tabScroller.ReloadData();
    }

    public override void SetText()
    {
        base.SetText();
        RefreshPass();
    }

    /// <summary>Claims everything that the player has reached, in both rows if both are open.</summary>
    public void OnClickAllReward()
    {
        if (_claim is { IsUnderWay: true } || SelectedPassData is not { } selected) return;
        // Whatever is answered meanwhile may have brought a part of it.
        _claim = Client.Owe(() => Player.GetPassData(selected.TID) is { } pass && pass.ReachedStep is var reached && pass.HasRewardUpTo(reached)
            && Client.ReqPassReward(pass.TID, Math.Max(pass.Step1, reached), pass.Unlocked ? Math.Max(pass.Step2, reached) : pass.Step2, pass.Unlocked));
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.PassDataUpdate:
                ReloadData();
                break;
            case EventType.PassRewarded:
                RefreshPass();
                break;
            case EventType.ShopProductUpdate:
                RefreshOffers();
                break;
            case EventType.BrevansUpdate or EventType.HeroUpdate:
                FollowPlayer();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The player may have climbed while the field slept.
        if (HasStarted) FollowPlayer();
    }

    /// <summary>Shows how far the player has come since, and leaves the list where it stands.</summary>
    private void FollowPlayer()
    {
        _tabScroller.RefreshTabs();
        if (SelectedPassData is not { } pass || pass.ConditionCheckCount == _shownCount) return;
        _shownCount = pass.ConditionCheckCount;
        RefreshPass();
        _listScroller.RefreshActiveCellViews();
    }

    private void OnSelectedTab(PassData? data)
    {
        var isShown = data is not null && data.TID == SelectedPassData?.TID;
        SelectedPassData = data;
        data?.RefreshConditionCount();
        _shownCount = data?.ConditionCheckCount ?? 0;
        RefreshPass();
        _listScroller.SetData(data, keepPosition: isShown);
    }

    private void RefreshPass()
    {
        if (SelectedPassData is not { TableData: { } row } pass) return;
        nameTID = row.TitleTID;
        nameText?.Text = Texts.Find(row.TitleTID);
        _descriptionText.Text = Texts.Find(row.DescTID);
        UIAssetHelper.LoadImageFromPath(_passImage, row.PassImage);
        _conditionNameText.Text = Texts.Find(row.ConditionTID);
        _conditionCountText.Text = pass.ConditionCheckCount.ToString("N0", Texts.Culture);
        _allRewardButton.IsEnabled = _allRewardButton.HasDot = pass.HasRewardUpTo(pass.ReachedStep);
        RefreshOffers();
    }

    /// <summary>The second row while it is closed, and what else the shop of the passes sells.</summary>
    private void RefreshOffers()
    {
        // While the shops load anew there are none.
        if (Player.GetShopDataList(eDefineShopType.Pass) is { Count: > 0 } shops)
        {
            _products.Clear();
            _products.AddRange(shops.SelectMany(static shop => shop.ProductList).Where(static product => product.TableData is not null));
        }
        var rows = TableManager.Instance.Rows<TablePass>();
        var others = _products.FindAll(product => !rows.Any(row => row.ProductID == product.ProductID));
        while (_offers.Count < others.Count)
        {
            _offers.Add(new PassOffer(ButtonKind.Plain));
            _offerRow.Add(_offers[^1].Button);
        }
        for (var i = 0; i < _offers.Count; i++) _offers[i].Show(others.ElementAtOrDefault(i), "");
        _secondRow.Show(
            SelectedPassData is { Unlocked: false, TableData: { } row } ? _products.Find(product => product.ProductID == row.ProductID) : null,
            "UI_SeasonPass_SecondRow");
        _secondRow.Button.SiblingIndex = int.MaxValue;
    }

    /// <summary>A button that leads to the purchase of one thing.</summary>
    private sealed class PassOffer
    {
        private ShopProductData? _product;

        public PassOffer(ButtonKind kind)
        {
            Button = new Button(kind: kind) { Height = 96f, OnClick = Buy };
        }

        public Button Button { get; }

        /// <param name="nameTID">Empty for the product's own name.</param>
        public void Show(ShopProductData? product, string nameTID)
        {
            _product = product;
            Button.SetActive(product is not null);
            if (product?.TableData is not { } row) return;
            Button.Text = Texts.Find(nameTID.Length > 0 ? nameTID : row.ProductName ?? "");
            Button.Icon = ProductPrice.IconFor(row);
            Button.Under = ProductPrice.TextFor(row, 1);
            // It still answers taps, to say why it is grey.
            Button.ShownState = product.IsAvailable() ? null : SurfaceState.Disabled;
        }

        private void Buy()
        {
            if (_product is { IsSoldOut: true }) ToastMessage.Show(ShopProducts.SoldOutTID);
            else if (_product is not null) GameEvents.TryShopPurchaseItem.Raise(_product);
        }
    }
}
