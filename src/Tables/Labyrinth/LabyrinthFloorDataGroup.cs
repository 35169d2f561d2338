/*
 * Groups the floor rows by GroupID in PostProcess; until that has run, look-ups find null.
 */
namespace Shared.StaticData;

public sealed class LabyrinthFloorDataGroup : StaticDataGroup<TableLabyrinthFloor>
{
    private GroupedIndex<long, TableLabyrinthFloor> _byGroup = GroupedIndex<long, TableLabyrinthFloor>.Empty;

    public override void PostProcess(StaticDataContext context) => _byGroup = Rows.GroupRows(row => row.GroupID);

    /// <summary>
    /// Ignores FloorMin and FloorMax, so rows for other floors come too.
    /// </summary>
    public List<TableLabyrinthFloor>? GetDataListByGID(long groupID) => _byGroup.Find(groupID);
}
