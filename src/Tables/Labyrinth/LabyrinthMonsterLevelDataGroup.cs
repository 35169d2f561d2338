namespace Shared.StaticData;

public sealed class LabyrinthMonsterLevelDataGroup : StaticDataGroup<TableLabyrinthMonsterLevel>
{
    /// <summary>The band of a group that holds a floor; only its upper end may be open.</summary>
    public TableLabyrinthMonsterLevel? FindTable(long gid, long currentFloor) => Rows.FirstWhere(
        (gid, currentFloor),
        static (row, wanted) => row.GroupID == wanted.gid
            && wanted.currentFloor >= row.MinFloorCount
            && (row.MaxFloorCount >= wanted.currentFloor || row.MaxFloorCount == -1));
}
