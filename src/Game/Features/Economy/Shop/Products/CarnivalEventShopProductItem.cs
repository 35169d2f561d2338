namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>A product on the stall of a festival. It is in no shop, so it shows the record that it was given.</summary>
public sealed class CarnivalEventShopProductItem : ShopProductItem, IDataCell<ShopProductData>
{
    public const float CellHeight = 346f;

    public CarnivalEventShopProductItem() : base("Product")
    {
        Height = CellHeight;
        NameText.Height = 68f;
        (ProductImage.Width, ProductImage.Height) = (126f, 126f);
        Compose(new Column { Gap = 6f, Children = [NameText, LitImage(), LimitBuyText, Price] });
    }
}
