/*
 * Lays out one timed offer as a column and fills it from the product that GetProductData returns.
 * The constructor arranges the controls once; ReloadData lets the base class do its part first,
 * then adds the two texts, the rewards of the package and the countdown.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>An offer that lasts for a while, with all that is in it.</summary>
public class ShopProductPopupItem : ShopProductItem
{
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap, Color = "white" };
    private readonly Label _productInfoText = new() { Kind = TextKind.Small, Align = TextAlign.Center, Fit = TextFit.Wrap };
    private readonly RewardScroller _scroller = new() { CenterArrange = true };

    public ShopProductPopupItem() : this(showsPicture: true) { }

    protected ShopProductPopupItem(bool showsPicture) : base("Offer")
    {
        (ProductImage.Width, ProductImage.Height) = (170f, 170f);
        NameText.Size = 34f;
        // A subclass that passes false leaves ProductImage out of the column; its size is set
        // above either way.
        IReadOnlyList<SceneObject> head = showsPicture ? [ProductImage, NameText] : [NameText];
        Compose(new Column
        {
            Gap = 12f,
            Children = [.. head, _descriptionText, _productInfoText, _scroller.AsControl(), RemainTimeLabel, LimitBuyText, Price],
        });
    }

    public override void ReloadData()
    {
        base.ReloadData();
        // Without a table row the texts and rewards below keep what they showed before.
        if (GetProductData() is not { TableData: { } row } product) return;
        _descriptionText.Text = product.Describe(row.ProductDesc);
        // Many offers have nothing more to say.
        _productInfoText.SetActive(row.ProductInfoText != row.ProductDesc);
        _productInfoText.Text = product.Describe(row.ProductInfoText);
        _scroller.SetData(row.ProductPackageID);
        // A product that no offer sells starts no countdown here.
        if (product.FindOffer() is { } offer) CountDownSeconds(offer.ExpireTime);
    }
}
