namespace Shared.StaticData;

public sealed class PortraitDataGroup : StaticDataGroup<TablePortrait>
{
    /// <summary>A new list of a talk's lines: the row id decides, then the order.</summary>
    public List<TablePortrait> FindTableListByGID(long gid) =>
        [.. Rows.Where(row => row.GroupID == gid).OrderBy(row => row.ID).ThenBy(row => row.Order)];
}
