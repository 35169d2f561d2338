/*
 * Keeps a Ladder on the player for each calendar begun: Step is the last day claimed, Time the
 * moment it was stored. Boards picks the calendars open now, and Find stands in step 0 for one
 * without a record. A return calendar opens only through its record, so WelcomeBack has to run
 * before List or Visit can take it in. Visit then moves each open calendar one step, grants that
 * day and queues the messages.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The calendars that reward a visit a day. A missed day moves nothing.</summary>
internal static class Attendance
{
    public static AnsAttendanceList List(Turn turn)
    {
        var answer = new AnsAttendanceList();
        foreach (var board in Boards(turn)) answer.List.Add(ToPacket(turn, Find(turn, board)));
        return answer;
    }

    /// <summary>Begins the calendars for players who were away for long. Who is in the middle of one goes on with it.</summary>
    public static void WelcomeBack(Turn turn)
    {
        foreach (var board in turn.World.Rows<TableAttendance>().Where(static board => board.AttendanceType == eDefineAttendanceType.Return))
        {
            var days = turn.World.Group<AttendanceOrderDataGroup>().FindDatas(board.ID);
            // The last entry's Order counts as the calendar's length. With a length of 7, steps 0
            // to 6 are left alone; a missing record or step 7 starts at 0.
            if (days is not null && (turn.Player.Calendars.Find(board.ID) is not { } visits || visits.Step >= days[^1].Order))
                turn.Player.Calendars.Set(new Ladder(board.ID, 0, turn.Now));
        }
    }

    /// <summary>Grants today's reward of every calendar, once.</summary>
    public static void Visit(Turn turn)
    {
        foreach (var board in Boards(turn))
        {
            var visits = Find(turn, board);
            // Step 0 passes even when its Time is today, because WelcomeBack stamps the moment it
            // begins a calendar.
            if (visits.Step > 0 && visits.Time.Date >= turn.Now.Date) continue;
            var days = turn.World.Group<AttendanceOrderDataGroup>().FindDatas(board.ID);
            if (days is null) continue;
            if (visits.Step >= days[^1].Order)
            {
                // A row that names itself as next repeats: after step 7 of 7 it drops to 0, and
                // this same visit claims day 1. Others stay finished.
                if (board.ChangeNextID != board.ID) continue;
                visits = visits with { Step = 0 };
            }
            // A calendar that begins may be new to a game in play.
            if (visits.Step == 0) turn.Send(new NtfAttendanceUpdate { Attendance = ToPacket(turn, visits) });
            visits = new Ladder(board.ID, visits.Step + 1, turn.Now);
            turn.Player.Calendars.Set(visits);
            if (days.Find(day => day.Order == visits.Step) is { } today) turn.Rewards.Grant(today.AttendanceReward);
            turn.TellNews();
            turn.Send(new NtfAttendanceReward { TID = board.ID, Step = visits.Step });
        }
    }

    private static IEnumerable<TableAttendance> Boards(Turn turn) => turn.World.Rows<TableAttendance>().Where(board =>
        (board.AttendanceType == eDefineAttendanceType.Normal
            || (board.AttendanceType == eDefineAttendanceType.Return && turn.Player.Calendars.Find(board.ID) is not null))
        && (!board.UseDate || (board.StartDate <= turn.Now && turn.Now <= board.EndDate)));

    private static Ladder Find(Turn turn, TableAttendance board) => turn.Player.Calendars.Find(board.ID) ?? new Ladder(board.ID, 0, turn.Now);

    private static AttendanceDataPacket ToPacket(Turn turn, Ladder visits) => new()
    {
        TID = visits.ID,
        Step = visits.Step,
        StartTime = turn.Player.Entity.CreateTime,
        ExpireTime = DateTime.MaxValue,
    };
}
