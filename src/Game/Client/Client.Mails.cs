namespace Network;

/// <summary>Mail and notices.</summary>
public sealed partial class Client
{
    /// <summary>The letters that the box held when the server was last asked for all.</summary>
    private List<Guid> _heldMails = [];

    public bool ReqMail()
    {
        if (!Send(new ReqMail())) return false;
        _heldMails = Player.MailDataList.ConvertAll(static mail => mail.ID);
        return true;
    }

    public bool ReqReadMail(Guid id) => Send(new ReqReadMail { ID = id });

    public bool ReqRewardMail(Guid id) => Send(new ReqRewardMail { ID = id });

    public bool ReqRewardAllMail() => Send(new ReqRewardAllMail());

    public bool ReqNotice() => Send(new ReqNotice());

    public bool ReqReadNotice(Guid id) => Send(new ReqReadNotice { ID = id });

    /// <summary>The server lists all letters that aren't claimed. One that it no longer has was claimed, and the answer to that got lost.</summary>
    private void AnsMail(AnsMail message)
    {
        Player.AddMailList(message.Mails);
        Player.SetMailState([.. _heldMails.Except(message.Mails.Select(static mail => mail.ID))], MailStateType.Reward);
        _heldMails = [];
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
