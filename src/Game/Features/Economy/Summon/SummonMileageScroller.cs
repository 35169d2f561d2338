/*
 * Lists a banner's exchange offers from the highest tier down and starts at the first one the
 * player can pay for. SetData keeps the offers and their goods type, Load sorts them, and Show
 * fills a cell with a row. A tap travels from the cell's price button through OnClickOffer to the
 * handler set on the scroller. SummonOffer turns a shop row into the hero or pet in its package,
 * and both the sorting and the cells rely on it.
 */
using System.Globalization;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>What a banner gives for the goods that its summons bring, the best first.</summary>
public sealed class SummonMileageScroller : RowScroller<TableGachaExchangeShop, SummonMileageCellView>
{
    private List<TableGachaExchangeShop> _offers = [];
    private eDefineGoods _mileageGoodsType;

    public SummonMileageScroller() : base(static () => new SummonMileageCellView())
    {
        CellSize = 156f;
    }

    public Action<TableGachaExchangeShop>? OnClickOffer { get; set; }

    public void SetData(long gachaTID)
    {
        // Without the banner or the shop group, the former offers and goods type stay in place and
        // nothing is reloaded.
        if (TableManager.Instance.Get<TableGacha>(gachaTID) is not { } banner || TableManager.Instance.Group<GachaExchangeShopDataGroup>() is not { } shop)
            return;
        _mileageGoodsType = (eDefineGoods)banner.MileageGoodsID;
        _offers = shop.GetShopList(gachaTID) ?? _offers;
        ReloadData();
    }

    /// <summary>Begins past what is still too dear.</summary>
    public override void ReloadData(bool keepPosition)
    {
        base.ReloadData(keepPosition);
        // The jump is left out when the position should be kept, so that a refresh doesn't pull
        // the list away from under the player, and while the list is inactive.
        if (keepPosition || !Object.IsActive) return;
        var held = DataManager.Instance.BrevansData.GetGoods(_mileageGoodsType);
        // With prices 300, 200 and 100 and 200 held, this gives 1, and the list jumps past the
        // first row. It gives 0 when the first offer can be paid for and -1 when none can; in both
        // cases no jump is needed.
        var first = DataList.ToList().FindIndex(offer => offer.ExchangeGoodsPrice <= held);
        if (first > 0) ListView.JumpTo(first);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // A new balance changes how prices look, not which offers exist, so refreshing the active
        // cells is enough and the list keeps its position.
        if (data.Type == EventType.GoodsUpdate) RefreshActiveCellViews();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Only now the list knows its rows, and where to begin.
        ReloadData(keepPosition: false);
    }

    /// <summary>
    /// The sort is stable: offers of the same tier keep the order of the shop list. An offer that
    /// can't be resolved, or has no tier, counts as 0.
    /// </summary>
    protected override IEnumerable<TableGachaExchangeShop> Load() => _offers.OrderByDescending(static offer => SummonOffer.Of(offer)?.Look.Tier ?? 0);

    protected override void Show(SummonMileageCellView cell, TableGachaExchangeShop data)
    {
        // Cells are created without a handler, so it is handed over with the data each time a cell
        // is filled.
        cell.OnClickOffer = OnClickOffer;
        cell.SetData(data, _mileageGoodsType);
    }
}

/// <summary>An offer with its name, tier and price.</summary>
public sealed class SummonMileageCellView : ListCell
{
    private readonly RewardCell _portraitImage = new() { FrameSize = 120f };
    private readonly Label _nameText = new() { Size = 34f };
    private readonly TierLabel _gradeText = new() { Anchor = Anchor.MiddleLeft, Height = 50f };
    private readonly Button _priceButton = new(kind: ButtonKind.Go) { Width = 220f, Height = 92f };
    private TableGachaExchangeShop? _offer;
    private eDefineGoods _goodsType;

    public SummonMileageCellView()
    {
        _priceButton.Clicked += OnClickPurchase;
        new Plate("well.row")
        {
            Padding = new Edges(18f, 12f),
            Children = [new Row
            {
                Gap = 20f, ChildAnchor = Anchor.Middle,
                Children = [_portraitImage, new Column { Grow = 1f, Gap = 6f, Gather = 0.5f, Children = [_nameText, _gradeText] }, _priceButton],
            }],
        }.AddComponent(this);
    }

    public Action<TableGachaExchangeShop>? OnClickOffer { get; set; }

    public void SetData(TableGachaExchangeShop exchangeData, eDefineGoods goodsType)
    {
        (_offer, _goodsType) = (exchangeData, goodsType);
        _priceButton.Icon = IconGoods.IconOf(goodsType);
        _priceButton.Text = exchangeData.ExchangeGoodsPrice.ToString(CultureInfo.InvariantCulture);
        Refresh();
    }

    public override void Refresh()
    {
        // Refresh may run before SetData has given the cell an offer, and an offer may not
        // resolve. The cell then keeps the look it has.
        if (_offer is null || SummonOffer.Of(_offer) is not { } offer) return;
        // The balance decides the button's kind and nothing else here. SummonMileageExchangePopup
        // compares it with the price again before it sends a request.
        _priceButton.Kind = DataManager.Instance.BrevansData.GetGoods(_goodsType) >= _offer.ExchangeGoodsPrice ? ButtonKind.Go : ButtonKind.Plain;
        _portraitImage.SetDataWithoutCount(offer.Type, offer.ID);
        _nameText.Text = Texts.Find(offer.Look.Name);
        _gradeText.ShowTier(offer.Look.Tier ?? 0);
    }

    private void OnClickPurchase()
    {
        if (_offer is not null) OnClickOffer?.Invoke(_offer);
    }
}

/// <summary>What an offer gives.</summary>
internal readonly record struct SummonOffer(eDefineMetaType Type, long ID, RewardLook Look)
{
    /// <summary>None when its package or the thing in it is unknown.</summary>
    public static SummonOffer? Of(TableGachaExchangeShop offer) =>
        TableManager.Instance.Get<TablePackage>(offer.PackageID) is { } package && RewardLook.Find(package.GetMetaType(0), package.GetMetaID(0)) is { } look
            ? new SummonOffer(package.GetMetaType(0), package.GetMetaID(0), look) : null;
}
