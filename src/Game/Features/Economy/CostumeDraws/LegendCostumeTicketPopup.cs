/*
 * Offers the tickets that the player lacks for a draw, limited by what the shop product has left.
 * OpenPopup stores the banner, which leads to the product, and the cost, which names the ticket
 * and the amount needed. Held, Missing and Offered are worked out from the player's data on each
 * read, so the texts, the button and the request follow the present state. Updates of goods or
 * shop products write the texts again, and a confirmed purchase goes out through the network
 * client.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Shop;
using Network;

namespace Honeymoor.Game.Features.Economy.CostumeDraws;

/// <summary>Sells what is missing for the next draw, as far as the shop still has it.</summary>
public sealed class LegendCostumeTicketPopup : BasePopup
{
    private readonly Label _notEnoughText = new() { Kind = TextKind.Body, Size = 34f, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Image _credit = new() { Width = 76f, Height = 76f };
    private readonly Label _creditText = new() { Size = 46f };
    private readonly Label _ticketCautionText = new() { Kind = TextKind.Small, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly Label _limitText = new() { Kind = TextKind.Small, Align = TextAlign.Center };
    private readonly Button _priceButton = new(kind: ButtonKind.Primary) { Height = 120f };
    private TableGachaCostume? _banner;
    private TableGachaCostumeCost? _cost;
    /// <summary>
    /// The last purchase handed to the client, kept so that a second tap can tell whether it is
    /// still under way.
    /// </summary>
    private OwedRequest? _purchase;

    public LegendCostumeTicketPopup()
    {
        nameTID = "UI_GachaCostume_Purchase_Title";
    }

    private TableShopProduct? Product => TableManager.Instance.Get<TableShopProduct>(_banner?.ProductID ?? 0);

    private long Held => _cost is null ? 0 : DataManager.Instance.BrevansData.GetGoods((eDefineGoods)_cost.PriceGoodsID);

    /// <summary>
    /// With a cost of 10 and 7 held this is 3. It is 0 when enough is held or no cost is set, never
    /// negative.
    /// </summary>
    private int Missing => (int)Math.Max(0, (_cost?.PriceGoodsValue ?? 0) - Held);

    /// <summary>
    /// The smaller of what is missing and what the shop has left: 3 missing with 2 left offers 2. A
    /// product without purchase data counts as bought 0 times, and no product at all offers 0.
    /// </summary>
    private int Offered => Math.Min(Missing, Product?.GetLeft(DataManager.Instance.GetShopProductData(Product.ID)?.PurchaseCount ?? 0) ?? 0);

    public void OpenPopup(TableGachaCostume? banner, TableGachaCostumeCost? cost)
    {
        if (banner is null) return;
        (_banner, _cost) = (banner, cost);
        base.OpenPopup();
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        if (_cost is not { } cost) return;
        _credit.Icon = IconGoods.IconOf((eDefineGoods)cost.PriceGoodsID);
        _creditText.Text = string.Create(CultureInfo.InvariantCulture, $"{Held}/{cost.PriceGoodsValue}");
        if (Product is not { } product) return;
        var goods = Texts.Find(TableManager.Instance.Get<TableGoods>(cost.PriceGoodsID)?.GoodsName ?? "");
        // What is sold out shows what it would cost.
        var count = Math.Max(1, Offered);
        // Tested on Offered itself, since count is at least 1 even when nothing can be bought.
        _priceButton.IsEnabled = Offered > 0;
        _priceButton.Text = Texts.Format("UI_GachaCostume_Purchase_Confirm", goods, count);
        _priceButton.Icon = IconGoods.IconOf((eDefineGoods)product.PurchaseMetaID);
        // Multiplied as long, so that a high price times the count doesn't overflow an int.
        var price = (long)product.PurchaseValue * count;
        // This changes only the colours; whether the button is enabled depends on Offered alone.
        var isTooDear = DataManager.Instance.BrevansData.GetGoods((eDefineGoods)product.PurchaseMetaID) < price;
        // Red can't be read on honey.
        _priceButton.Kind = isTooDear ? ButtonKind.Violet : ButtonKind.Primary;
        _priceButton.Under = string.Create(Texts.Culture, $"<color=#{(isTooDear ? "ec8f8f" : "ffffff")}>{price:N0}</color>");
        // Names the whole shortage, while the button names the part that the shop can supply.
        _notEnoughText.Text = Texts.Format("UI_GachaCostume_Purchase_Desc", goods, Missing);
        _ticketCautionText.Text = Texts.Format("UI_GachaCostume_Purchase_Notice", goods);
        _limitText.Text = DataManager.Instance.GetShopProductData(product.ID)?.LimitText() ?? "";
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.GoodsUpdate or EventType.ShopProductUpdate) SetText();
    }

    public override void OnClickConfirm()
    {
        var client = NetworkManager.Instance.Client;
        if (_purchase is { IsUnderWay: true } || Product is not { } product || Offered < 1) return;
        // The client may call this later than the tap. Offered is read anew then, so tickets
        // gained in the meantime lower the amount, and false is returned without a request if none
        // are needed any more.
        _purchase = client.Owe(() => Offered > 0 && client.ReqBuyInShop(
            product.ShopID, product.ID, product.PurchaseMetaType, product.PurchaseMetaID, product.PurchaseValue, Offered));
        // Runs right after the purchase is handed over, without waiting for its answer.
        base.OnClickConfirm();
    }

    protected override Control CreateLayout()
    {
        _priceButton.Clicked += OnClickConfirm;
        return Wire(new Dialog
        {
            Content =
            [
                _notEnoughText,
                new Row { Anchor = Anchor.TopCenter, Gap = 16f, ChildAnchor = Anchor.Center, Children = [_credit, _creditText] },
                _ticketCautionText, _limitText,
            ],
            Buttons = [_priceButton],
        });
    }
}
