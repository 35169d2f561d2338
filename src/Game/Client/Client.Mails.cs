namespace Network;

/// <summary>Mail and notices.</summary>
public sealed partial class Client
{
    public bool ReqMail() => Send(new ReqMail());

    public bool ReqReadMail(Guid id) => Send(new ReqReadMail { ID = id });

    public bool ReqRewardMail(Guid id) => Send(new ReqRewardMail { ID = id });

    public bool ReqRewardAllMail() => Send(new ReqRewardAllMail());

    public bool ReqNotice() => Send(new ReqNotice());

    public bool ReqReadNotice(Guid id) => Send(new ReqReadNotice { ID = id });

    private void AnsMail(AnsMail message) => AddMails(message.Mails);

    private void NtfAddMail(NtfAddMail message) => AddMails(message.Mails);

    private static void AddMails(List<MailDataPacket> mails)
    {
        Player.AddMailList(mails);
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
