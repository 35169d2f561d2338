/*
 * Holds one product and an amount, keeps the buttons in step with what is left and what the player
 * can pay, and sends the purchase. SetData has to come first: without a product row the clicks do
 * nothing and the texts stay as they are. The amount buttons go through SetAmount to
 * RefreshAmount, which also runs when the player's goods change. A purchase goes from
 * OnClickPurchase through Pay to Request, and the popup then waits for an event before it closes.
 */
using System.Globalization;
using Honeymoor.Game.Features.Economy.Shows;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Shop.Purchase;

/// <summary>Asks once more before a product is bought, and how many of it. It stays until the server has answered.</summary>
public sealed partial class ShopPurchasePopup : BasePopup
{
    private ShopProductData? _shopProductData;
    /// <summary>
    /// Never below 1. It can exceed GetMaxAmountCount when goods or stock shrink; for a product
    /// sold in numbers the purchase button is then off.
    /// </summary>
    private int _amountCount = 1;
    /// <summary>
    /// The latest purchase handed to the client; Request looks at it to refuse a second one.
    /// </summary>
    private OwedRequest? _request;

    public int AmountCount => _amountCount;

    public bool CanPurchase => _purchaseButton.IsEnabled;

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private TableShopProduct? Row => _shopProductData?.TableData;

    public void SetData(ShopProductData? product)
    {
        _shopProductData = product;
        // Has to be reset before SetText, or the amount chosen for the previous product would be
        // shown and priced for this one.
        _amountCount = 1;
        if (product?.TableData is not { } row) return;
        nameTID = row.ProductName ?? "";
        _amountObj.SetActive(row.IsMultiPurchase);
        _scroller.SetData(row.ProductPackageID);
        _limitBuyText.SetActive(row.PurchaseLimitType != eDefinePurchaseLimitType.None);
        // Rubies and gold stand at the top of the field.
        var isUnusual = row.PurchaseMetaType == eDefineMetaType.Goods && (eDefineGoods)row.PurchaseMetaID is not (eDefineGoods.Ruby or eDefineGoods.Gold);
        _additionalGoods.Object.SetActive(isUnusual);
        if (isUnusual) _additionalGoods.SetData((eDefineGoods)row.PurchaseMetaID);
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        if (_shopProductData is not { TableData: { } row } product) return;
        _productInfoText.Text = product.Describe(row.ProductInfoText);
        _limitBuyText.Text = product.LimitText();
        RefreshAmount();
    }

    /// <summary>The most that can be bought at once, by what is left and by what the player can pay.</summary>
    public int GetMaxAmountCount()
    {
        if (_shopProductData is not { TableData: { } row } product) return 0;
        var limit = row.GetLeft(product.PurchaseCount);
        // Only whole purchases count: with 250 goods, a price of 100 and 5 left, the division
        // gives 2 and the result is 2. The smaller value is taken before the cast, so a balance
        // beyond the range of int does no harm. A price of zero skips the division.
        return row.PurchaseMetaType == eDefineMetaType.Goods && row.PurchaseValue > 0 ? (int)Math.Min(limit, GetGoods(row) / row.PurchaseValue) : limit;
    }

    /// <summary>
    /// The upper end is capped here, because SetAmount guards only the lower one.
    /// </summary>
    public void OnClickIncreaseAmount() => SetAmount(Math.Min(_amountCount + 1, GetMaxAmountCount()));

    /// <summary>
    /// At 1 this passes 0, which SetAmount turns back into 1.
    /// </summary>
    public void OnClickDecreaseAmount() => SetAmount(_amountCount - 1);

    public void OnClickMinAmount() => SetAmount(1);

    /// <summary>
    /// If the player can't pay for even one, the maximum is 0; the amount becomes 1 and the
    /// purchase button stays off.
    /// </summary>
    public void OnClickMaxAmount() => SetAmount(GetMaxAmountCount());

    public void OnClickPurchase()
    {
        if (_shopProductData is not { TableData: { } row } product) return;
        // A product can end in two ways. If it has expired itself, fresh shop data is requested;
        // if only the offer data no longer allows it, ShopProductExpired is raised with its ID.
        if (product.IsExpired)
        {
            ToastMessage.Show("UI_Shop_Warning_4");
            Client.Owe(Client.ReqShopData);
            ClosePopup();
        }
        else if (!Player.PopUpPackageData.CheckProductEnabled(product.ProductID))
        {
            ToastMessage.Show("UI_Shop_Warning_4");
            GameEvents.ShopProductExpired.Raise(product.ProductID);
            ClosePopup();
        }
        else
        {
            Pay(product, row);
        }
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            // The event is not compared with the product shown: any completed purchase closes the
            // popup.
            case EventType.ShopPurchaseComplete or EventType.CarnivalProductPurchased:
                ClosePopup();
                break;
            case EventType.CarnivalEventExpired when _shopProductData?.IsEventProduct == true:
                ClosePopup();
                break;
            case EventType.GoodsUpdate:
                RefreshAmount();
                break;
            // Event products, and products for which no newer data is found, fall through to the
            // base class instead.
            case EventType.ShopProductUpdate when _shopProductData is { IsEventProduct: false } shown && Player.GetShopProductData(shown.ProductID) is { } newest:
                // The product may have been bought while the connection was lost.
                _shopProductData = newest;
                // The chosen amount is kept. SetText ends in RefreshAmount, which checks it
                // against the new stock.
                if (newest.IsSoldOut) ClosePopup();
                else SetText();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    private static long GetGoods(TableShopProduct row) => Player.BrevansData.GetGoods((eDefineGoods)row.PurchaseMetaID);

    private void Pay(ShopProductData product, TableShopProduct row)
    {
        switch (row.PurchaseMetaType)
        {
            case eDefineMetaType.Free:
                Request(product, row);
                break;
            // The request is sent only from the callback of the show. If no row is found for the
            // show, no case matches and nothing happens.
            case eDefineMetaType.AD when TableManager.Instance.Group<AdRewardDataGroup>()?.FindData(row.PurchaseMetaID, 1) is { } show:
                AdManager.Instance.ShowRewardVideo(_ => Request(product, row), null, show.ADRewardGroupID, show.Order, show.Your_placement_name);
                break;
            case eDefineMetaType.Goods when GetGoods(row) < row.PurchaseValue:
                ToastMessage.Show("UI_Shop_Warning_1");
                break;
            case eDefineMetaType.Goods:
                Request(product, row);
                break;
        }
    }

    /// <summary>Buys once, however often the button is pressed before the answer.</summary>
    private void Request(ShopProductData product, TableShopProduct row)
    {
        if (_request is { IsUnderWay: true }) return;
        // Taken now, because the lambda would otherwise read the field when it runs, and the
        // player may have changed the amount by then.
        var amount = _amountCount;
        _request = Client.Owe(() => product.IsEventProduct
            ? Client.ReqCarnivalShopBuy(product.ProductID, amount)
            : Client.ReqBuyInShop(row.ShopID, row.ID, row.PurchaseMetaType, row.PurchaseMetaID, row.PurchaseValue, amount));
    }

    private void SetAmount(int amount)
    {
        // Products that are not sold in numbers stay at the 1 that SetData gave them.
        if (Row is not { IsMultiPurchase: true }) return;
        _amountCount = Math.Max(1, amount);
        RefreshAmount();
    }

    private void RefreshAmount()
    {
        if (Row is not { } row) return;
        var most = GetMaxAmountCount();
        _amountText.Text = _amountCount.ToString(CultureInfo.InvariantCulture);
        _minButton.IsEnabled = _decreaseButton.IsEnabled = row.IsMultiPurchase && _amountCount > 1;
        _maxButton.IsEnabled = _increaseButton.IsEnabled = row.IsMultiPurchase && _amountCount < most;
        _purchaseButton.Icon = ProductPrice.IconFor(row);
        _purchaseButton.Text = row.PurchaseMetaType == eDefineMetaType.AD ? Texts.Find("UI_Common_WatchAD_1") : ProductPrice.TextFor(row, _amountCount);
        _purchaseButton.Under = row.PurchaseMetaType == eDefineMetaType.Goods ? Texts.Find("UI_Shop_Subtext_1") : "";
        // Only products sold in numbers are checked against the maximum. The price is multiplied
        // as long, since 3 times 1,000,000,000 would not fit an int.
        _purchaseButton.IsEnabled = (!row.IsMultiPurchase || most >= _amountCount)
            && (row.PurchaseMetaType != eDefineMetaType.Goods || GetGoods(row) >= (long)row.PurchaseValue * _amountCount);
    }
}
