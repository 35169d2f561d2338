namespace Shared.StaticData;

public sealed class LabyrinthFloorDataGroup : StaticDataGroup<TableLabyrinthFloor>
{
    private GroupedIndex<long, TableLabyrinthFloor> byGroup = GroupedIndex<long, TableLabyrinthFloor>.Empty;

    public override void PostProcess(StaticDataContext context) => byGroup = Rows.GroupRows(row => row.GroupID);

    public List<TableLabyrinthFloor>? GetDataListByGID(long groupID) => byGroup.Find(groupID);
}
