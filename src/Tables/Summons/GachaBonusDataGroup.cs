/*
 * Groups the milestones by banner in PostProcess, so that both lookups search one banner's rows
 * only.
 */
namespace Shared.StaticData;

public sealed class GachaBonusDataGroup : StaticDataGroup<TableGachaBonus>
{
    /// <summary>
    /// Stays empty until PostProcess has run, so earlier lookups find nothing.
    /// </summary>
    private GroupedIndex<long, TableGachaBonus> _byBanner = GroupedIndex<long, TableGachaBonus>.Empty;

    public override void PostProcess(StaticDataContext context) =>
        _byBanner = Rows.GroupRows(row => row.GachaID, row => row.GachaCount);

    /// <summary>A banner's milestones, ascending by summons.</summary>
    public List<TableGachaBonus>? GetBonusList(long gachaID) => _byBanner.Find(gachaID);

    /// <summary>
    /// A bonus that belongs to another banner gives null, even if its ID exists.
    /// </summary>
    public TableGachaBonus? GetBonusData(long gachaID, long bonusID) =>
        _byBanner.Find(gachaID).FirstWhere(bonusID, static (row, wanted) => row.ID == wanted);
}
