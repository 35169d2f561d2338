/*
 * Carries attendance boards, each with its step and time span, as a full list, as the answer to
 * one check-in, and as notices. Answer and update hold a whole AttendanceDataPacket, so a receiver
 * can replace its entry by TID.
 */
namespace Common;

public sealed partial class AttendanceDataPacket : IMessage
{
    public long TID { get; set; }
    public int Step { get; set; }
    public DateTime StartTime { get; set; }
    public DateTime ExpireTime { get; set; }
}

public sealed class ReqAttendanceList : EmptyPacket;

public sealed partial class AnsAttendanceList : IMessage
{
    public List<AttendanceDataPacket> List { get; set; } = [];
}

public sealed class ReqAttendance : TIDPacket;

public sealed partial class AnsAttendance : IMessage
{
    public AttendanceDataPacket Data { get; set; } = new();
}

public sealed partial class NtfAttendanceUpdate : IMessage
{
    public AttendanceDataPacket Attendance { get; set; } = new();
}

public sealed partial class NtfAttendanceReward : IMessage
{
    /// <summary>
    /// Names only the board and step, not the reward's contents.
    /// </summary>
    public long TID { get; set; }
    public int Step { get; set; }
}
