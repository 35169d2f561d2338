using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The calendars. Visits are counted by themselves, so a request for one only finds what is there.</summary>
internal static class AttendanceRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqAttendanceList>((turn, _) => turn.Send(Attendance.List(turn)));
        table.Add<ReqAttendance>((turn, request) => turn.Send(new AnsAttendance
        {
            Data = Attendance.List(turn).List.Find(board => board.TID == request.TID) ?? throw new Refusal(eErrorCode.illigalAttendanceTID_Own),
        }));
    }
}
