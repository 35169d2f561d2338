namespace Shared.StaticData;

public sealed class CutSceneDataGroup : StaticDataGroup<TableCutScene>
{
    /// <summary>A new list of a cut scene's steps: the row id decides, then the order.</summary>
    public List<TableCutScene> FindTableListByGID(long gid) =>
        [.. Rows.Where(row => row.GroupID == gid).OrderBy(row => row.ID).ThenBy(row => row.Order)];
}
