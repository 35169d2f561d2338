namespace Shared.StaticData;

public sealed class GachaExchangeShopDataGroup : StaticDataGroup<TableGachaExchangeShop>
{
    private GroupedIndex<long, TableGachaExchangeShop> byBanner = GroupedIndex<long, TableGachaExchangeShop>.Empty;

    public override void PostProcess(StaticDataContext context) => byBanner = Rows.GroupRows(row => row.GachaID);

    public List<TableGachaExchangeShop>? GetShopList(long gachaID) => byBanner.Find(gachaID);
}
