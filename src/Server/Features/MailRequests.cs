/*
 * Shows the mailbox and the notice board, marks letters and notices as read, and hands out what
 * letters hold. The rules lie in Letters and NoticeBoard; the handlers here find the letter, turn
 * failure into a Refusal and send the answer.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The mailbox, and the notice board.</summary>
internal static class MailRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqMail>((turn, _) => turn.Send(Letters.List(turn)));
        table.Add<ReqReadMail>(Read);
        table.Add<ReqRewardMail>(Open);
        table.Add<ReqRewardAllMail>(OpenAll);
        table.Add<ReqNotice>((turn, _) => turn.Send(NoticeBoard.List(turn)));
        table.Add<ReqReadNotice>(ReadNotice);
    }

    private static void Read(Turn turn, ReqReadMail request)
    {
        var letter = Letters.Find(turn, request.ID) ?? throw new Refusal(eErrorCode.IlligalMailID);
        // Marks the letter only; its contents are handed out by Open and OpenAll.
        turn.Player.Letters.Set(letter with { IsRead = true });
        turn.Send(new AnsReadMail { ID = request.ID });
    }

    private static void ReadNotice(Turn turn, ReqReadNotice request)
    {
        NoticeBoard.Read(turn, request.ID);
        turn.Send(new AnsReadNotice { ID = request.ID });
    }

    private static void Open(Turn turn, ReqRewardMail request)
    {
        var answer = new AnsRewardMail();
        // An unknown letter and one that Letters.Open turns down get the same refusal.
        if (Letters.Find(turn, request.ID) is not { } letter || !Letters.Open(turn, letter, answer))
            throw new Refusal(eErrorCode.IlligalMailID);
        turn.Answer(answer);
    }

    private static void OpenAll(Turn turn, ReqRewardAllMail request)
    {
        var answer = new AnsRewardMail();
        // Goes through a copy of the list, as opening may change the letters. Results are ignored,
        // so a letter that can't be opened doesn't stop the rest, and an empty mailbox gets an
        // empty answer.
        foreach (var letter in turn.Player.Letters.All.ToList()) Letters.Open(turn, letter, answer);
        turn.Answer(answer);
    }
}
