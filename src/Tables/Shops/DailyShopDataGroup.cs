/*
 * Indexes the daily shop rows by shop, ordered by purchase day, so that a shop's rewards are found
 * without a scan. PostProcess fills the index, which is empty until then.
 */
namespace Shared.StaticData;

public sealed class DailyShopDataGroup : StaticDataGroup<TableDailyShop>
{
    private GroupedIndex<long, TableDailyShop> _byShop = GroupedIndex<long, TableDailyShop>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byShop = Rows.GroupRows(row => row.ShopID, row => row.RequestPurchaseDay);
    }

    /// <summary>A daily shop's rewards, ascending by purchase day.</summary>
    public List<TableDailyShop>? GetDailyShopList(long shopID) => _byShop.Find(shopID);
}
