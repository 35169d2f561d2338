/*
 * Groups the exchange offers by banner; PostProcess must run before GetShopList, because the index
 * starts out empty.
 */
namespace Shared.StaticData;

public sealed class GachaExchangeShopDataGroup : StaticDataGroup<TableGachaExchangeShop>
{
    private GroupedIndex<long, TableGachaExchangeShop> _byBanner = GroupedIndex<long, TableGachaExchangeShop>.Empty;

    public override void PostProcess(StaticDataContext context) => _byBanner = Rows.GroupRows(row => row.GachaID);

    public List<TableGachaExchangeShop>? GetShopList(long gachaID) => _byBanner.Find(gachaID);
}
