using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>A product of an event's own shop, which keeps the records itself.</summary>
public sealed class CarnivalEventShopProductItem : ShopProductGridItem
{
    private ShopProductData? _shopProductData;

    public override void SetData(ShopProductData? product)
    {
        _shopProductData = product;
        ReloadData();
    }

    public override ShopProductData? GetProductData() => _shopProductData;
}
