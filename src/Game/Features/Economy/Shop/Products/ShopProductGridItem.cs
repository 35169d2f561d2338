/*
 * Sizes the inherited name and picture and stacks them with time, limit and price by Compose; the
 * base class fills them.
 */
namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>A product among others of its size.</summary>
public sealed class ShopProductGridItem : ShopProductItem
{
    public ShopProductGridItem() : base("Product")
    {
        NameText.Height = 82f;
        (ProductImage.Width, ProductImage.Height) = (132f, 132f);
        Compose(new Column { Gap = 10f, Children = [NameText, LitImage(), RemainTimeLabel, LimitBuyText, Price] });
    }
}
