/*
 * Indexes the shop products by shop, sorted by ProductOrder. PostProcess must run before
 * GetProductList, which reads only the index and finds nothing while that is empty.
 */
namespace Shared.StaticData;

public sealed class ShopProductDataGroup : StaticDataGroup<TableShopProduct>
{
    private GroupedIndex<long, TableShopProduct> _byShop = GroupedIndex<long, TableShopProduct>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byShop = Rows.GroupRows(row => row.ShopID, row => row.ProductOrder);
    }

    /// <summary>A shop's products in display order.</summary>
    public List<TableShopProduct>? GetProductList(long shopID) => _byShop.Find(shopID);
}
