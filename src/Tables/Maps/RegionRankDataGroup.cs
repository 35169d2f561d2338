namespace Shared.StaticData;

public sealed class RegionRankDataGroup : StaticDataGroup<TableRegionRank>
{
    /// <summary>A new list of the bands of a spawn point's group, in the order in which the field tries them.</summary>
    public List<TableRegionRank> FindTableByGID(long gid) =>
        [.. Rows.Where(row => row.GroupID == gid).OrderBy(row => row.ID).ThenBy(row => row.RankMax)];

    /// <summary>
    /// A new list of a map's bands of a kind of unit that end at or above a rank, nearest first; the first one holds
    /// the rank.
    /// </summary>
    public List<TableRegionRank> FindTable(long mapID, short unitType, long rankMax) =>
        [.. Rows.Where(row => row.MapID == mapID && row.UnitType == unitType && row.RankMax >= rankMax).OrderBy(row => row.RankMax)];
}
