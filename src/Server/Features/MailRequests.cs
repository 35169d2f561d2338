using Common;
using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Features;

/// <summary>The mailbox and the notice board. On a server of one's own nobody writes, so both stay empty.</summary>
internal static class MailRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqMail>((turn, _) => turn.Send(new AnsMail()));
        table.Add<ReqRewardAllMail>((turn, _) => turn.Send(new AnsRewardMail()));
        table.Add<ReqRewardMail>((_, _) => throw new Refusal(eErrorCode.IlligalMailID));
        table.Add<ReqReadMail>((_, _) => throw new Refusal(eErrorCode.IlligalMailID));
        table.Add<ReqNotice>((turn, _) => turn.Send(new AnsNotice()));
    }
}
