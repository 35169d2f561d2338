/*
 * Groups the price options by banner in PostProcess, which must run before GetPriceList can find
 * them.
 */
namespace Shared.StaticData;

public sealed class GachaPriceDataGroup : StaticDataGroup<TableGachaPrice>
{
    private GroupedIndex<long, TableGachaPrice> _byBanner = GroupedIndex<long, TableGachaPrice>.Empty;

    /// <summary>
    /// No sort key is passed, so Order plays no part in the grouping.
    /// </summary>
    public override void PostProcess(StaticDataContext context) => _byBanner = Rows.GroupRows(row => row.GachaID);

    public List<TableGachaPrice>? GetPriceList(long gachaID) => _byBanner.Find(gachaID);
}
