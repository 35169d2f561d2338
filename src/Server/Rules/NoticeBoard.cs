using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>News of the game. Each day on which a player comes hangs up one more, and it keeps the date of that day.</summary>
internal static class NoticeBoard
{
    public static void HangUpNext(Turn turn)
    {
        var next = turn.World.Rows<TableMail>()
            .FirstOrDefault(row => row.MailType == (int)eDefineMailType.MailType_Notice && turn.Player.Notices.Find(row.ID) is null);
        if (next is not null) turn.Player.Notices.Set(new Notice(next.ID, turn.Now));
    }

    public static AnsNotice List(Turn turn) => new() { Notice = [.. Hanging(turn).Select(notice => ToPacket(turn, notice))] };

    public static void Read(Turn turn, Guid id)
    {
        if (Hanging(turn).FirstOrDefault(notice => Letters.ToGuid(notice.ID) == id) is { IsRead: false } notice)
            turn.Player.Notices.Set(notice with { IsRead = true });
    }

    /// <summary>Points to the board while something on it is unread.</summary>
    public static void Announce(Turn turn)
    {
        if (Hanging(turn).Any(static notice => !notice.IsRead)) turn.Send(new NtfNewNotice());
    }

    private static IEnumerable<Notice> Hanging(Turn turn) =>
        turn.Player.Notices.All.Where(notice => Letters.EndOf(turn, notice.ID, notice.Time) > turn.Now);

    private static NoticeDataPacket ToPacket(Turn turn, Notice notice) => new()
    {
        ID = Letters.ToGuid(notice.ID),
        TID = notice.ID,
        State = (byte)(notice.IsRead ? 1 : 0),
        CreateTime = notice.Time,
        LimitTime = Letters.EndOf(turn, notice.ID, notice.Time),
    };
}
