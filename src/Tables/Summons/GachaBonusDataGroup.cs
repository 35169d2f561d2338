namespace Shared.StaticData;

public sealed class GachaBonusDataGroup : StaticDataGroup<TableGachaBonus>
{
    private GroupedIndex<long, TableGachaBonus> byBanner = GroupedIndex<long, TableGachaBonus>.Empty;

    public override void PostProcess(StaticDataContext context) =>
        byBanner = Rows.GroupRows(row => row.GachaID, row => row.GachaCount);

    /// <summary>A banner's milestones, ascending by summons.</summary>
    public List<TableGachaBonus>? GetBonusList(long gachaID) => byBanner.Find(gachaID);

    public TableGachaBonus? GetBonusData(long gachaID, long bonusID) =>
        byBanner.Find(gachaID).FirstWhere(bonusID, static (row, wanted) => row.ID == wanted);
}
