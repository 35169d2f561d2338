/*
 * Looks up the days of an attendance board through an index by AttendanceID, which stays empty
 * until PostProcess fills it.
 */
namespace Shared.StaticData;

public sealed class AttendanceOrderDataGroup : StaticDataGroup<TableAttendanceOrder>
{
    private GroupedIndex<long, TableAttendanceOrder> _byBoard = GroupedIndex<long, TableAttendanceOrder>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byBoard = Rows.GroupRows(row => row.AttendanceID, row => row.Order);
    }

    /// <summary>A board's days in order.</summary>
    public List<TableAttendanceOrder>? FindDatas(long attendanceID) => _byBoard.Find(attendanceID);

    /// <summary>
    /// Matches the Order value, not the list position: with days 1, 2 and 4, asking for 4 gives the
    /// third entry.
    /// </summary>
    public TableAttendanceOrder? FindData(long attendanceID, int order) =>
        _byBoard.Find(attendanceID).FirstWhere(order, static (row, wanted) => row.Order == wanted);
}
