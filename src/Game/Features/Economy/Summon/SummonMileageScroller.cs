using System.Globalization;
using Common;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Player;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>What a banner gives for the goods that its summons bring, the best first.</summary>
public sealed class SummonMileageScroller : Scroller
{
    private readonly List<TableGachaExchangeShop> _itemList = [];
    private eDefineGoods _mileageGoodsType;

    public SummonMileageScroller()
    {
        CellSize = 156f;
    }

    public Action<TableGachaExchangeShop>? OnClickOffer { get; set; }

    public void SetData(long gachaTID)
    {
        if (TableManager.Instance.Get<TableGacha>(gachaTID) is not { } banner || TableManager.Instance.Group<GachaExchangeShopDataGroup>() is not { } shop)
            return;
        _mileageGoodsType = (eDefineGoods)banner.MileageGoodsID;
        if (shop.GetShopList(gachaTID) is { } offers)
        {
            _itemList.Clear();
            _itemList.AddRange(offers.OrderByDescending(static offer => SummonOffer.Of(offer)?.Look.Tier ?? 0));
        }
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.GoodsUpdate) RefreshActiveCellViews();
    }

    public override int GetNumberOfCells() => _itemList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (SummonMileageCellView)ListView.TakeCell(SummonMileageCellView.Template);
        cell.OnClickOffer = OnClickOffer;
        cell.SetData(_itemList[index], _mileageGoodsType);
        return cell;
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

    private SummonMileageCellView()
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

    public static CellTemplate Template { get; } = new(static () => new SummonMileageCellView().Control);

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
        if (_offer is null || SummonOffer.Of(_offer) is not { } offer) return;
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
