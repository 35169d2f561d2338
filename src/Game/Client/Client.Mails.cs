namespace Network;

/// <summary>Mail and notices.</summary>
public sealed partial class Client
{
    /// <summary>Letters that were claimed without an answer so far.</summary>
    private readonly List<Guid> _claimedMails = [];

    /// <summary>Letters whose claim was still unanswered when the server was last asked for its letters.</summary>
    private readonly List<Guid> _doubtfulMails = [];

    public bool ReqMail()
    {
        if (!Send(new ReqMail())) return false;
        _doubtfulMails.AddRange(_claimedMails);
        _claimedMails.Clear();
        return true;
    }

    public bool ReqReadMail(Guid id) => Send(new ReqReadMail { ID = id });

    public bool ReqRewardMail(Guid id) => Claim(new ReqRewardMail { ID = id }, [id]);

    public bool ReqRewardAllMail() => Claim(new ReqRewardAllMail(), Player.MailDataList.Select(static mail => mail.ID));

    public bool ReqNotice() => Send(new ReqNotice());

    public bool ReqReadNotice(Guid id) => Send(new ReqReadNotice { ID = id });

    private bool Claim(IMessage request, IEnumerable<Guid> ids)
    {
        if (!Send(request)) return false;
        _claimedMails.AddRange(ids);
        return true;
    }

    /// <summary>A claimed letter that the server no longer has was paid, and the answer to that got lost. Others may be left out and are still there.</summary>
    private void AnsMail(AnsMail message)
    {
        Player.AddMailList(message.Mails);
        Player.SetMailState([.. _doubtfulMails.Except(message.Mails.Select(static mail => mail.ID))], MailStateType.Reward);
        _doubtfulMails.Clear();
        Raise(EventType.MailUpdate);
    }

    private void NtfAddMail(NtfAddMail message)
    {
        Player.AddMailList(message.Mails);
        Raise(EventType.MailUpdate);
    }

    private void NtfNewMail(NtfNewMail message)
    {
        Player.HasNewMail = true;
        Raise(EventType.MailUpdate);
    }

    private void AnsReadMail(AnsReadMail message)
    {
        Player.SetMailState(message.ID, MailStateType.Read);
        Raise(EventType.MailUpdate);
    }

    private void AnsRewardMail(AnsRewardMail message)
    {
        _claimedMails.Clear();
        Player.SetMailState(message.IDs, MailStateType.Reward);
        GameEvents.MailReward.Raise(new RewardData(message.Reward));
        Marketing?.ReceiveRewards(message.Reward.Rewards);
    }

    private void AnsNotice(AnsNotice message) => AddNotices(message.Notice, areAll: true);

    private void NtfAddNotice(NtfAddNotice message) => AddNotices(message.Notice, areAll: false);

    private static void AddNotices(List<NoticeDataPacket> notices, bool areAll)
    {
        Player.AddNoticeList(notices, areAll);
        Raise(EventType.NoticeUpdate);
    }

    private void NtfNewNotice(NtfNewNotice message)
    {
        Player.HasNewNotice = true;
        Raise(EventType.NoticeUpdate);
    }
}
