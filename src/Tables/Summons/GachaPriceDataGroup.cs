namespace Shared.StaticData;

public sealed class GachaPriceDataGroup : StaticDataGroup<TableGachaPrice>
{
    private GroupedIndex<long, TableGachaPrice> byBanner = GroupedIndex<long, TableGachaPrice>.Empty;

    public override void PostProcess(StaticDataContext context) => byBanner = Rows.GroupRows(row => row.GachaID);

    public List<TableGachaPrice>? GetPriceList(long gachaID) => byBanner.Find(gachaID);
}
