namespace Honeymoor.Game.Player;

/// <summary>Mail and notices. Mail whose rewards were taken moves into this device's archive, where the player can still read it.</summary>
public sealed partial class DataManager
{
    /// <summary>The newest first.</summary>
    public List<MailData> MailDataList { get; } = [];

    public List<NoticeData> NoticeDataList { get; } = [];

    /// <summary>Advertisements that were read as mail in this run, by day and group of rewards.</summary>
    public List<(long AdvClientID, long AdvRewardGroupID)> ReadAdvMailList { get; } = [];

    public bool HasNewMail { get; set; }

    public bool HasNewNotice { get; set; }

    /// <summary>Puts the newest first. What came at the same moment always has the same order.</summary>
    public static int SortMail(BaseMailData a, BaseMailData b)
    {
        var order = b.CreateTime.CompareTo(a.CreateTime);
        return order != 0 ? order : a.ID.CompareTo(b.ID);
    }

    public void AddMailList(IReadOnlyList<MailDataPacket?> packets)
    {
        foreach (var packet in packets)
        {
            if (packet is null) continue;
            var mail = MailDataList.Find(held => held.ID == packet.ID);
            if (mail is null) MailDataList.Add(mail = new MailData());
            mail.CopyFrom(packet);
        }
        MailDataList.Sort(SortMail);
        CheckMailExpire();
    }

    /// <param name="areAll">Nothing else hangs on the board, so what was withdrawn needn't be remembered as read.</param>
    public void AddNoticeList(IReadOnlyList<NoticeDataPacket?> packets, bool areAll)
    {
        foreach (var packet in packets)
        {
            if (packet is null) continue;
            var notice = NoticeDataList.Find(held => held.ID == packet.ID);
            if (notice is null) NoticeDataList.Add(notice = new NoticeData());
            notice.CopyFrom(packet);
        }
        NoticeDataList.Sort(SortMail);
        if (MailSaveData?.GetNoticeList() is not { } read) return;
        foreach (var notice in NoticeDataList)
        {
            if (read.Contains(notice.ID)) notice.State = MailStateType.Read;
        }
        if (areAll) read.RemoveAll(id => !NoticeDataList.Exists(notice => notice.ID == id));
    }

    public void SetMailState(IReadOnlyList<Guid> ids, MailStateType state)
    {
        foreach (var id in ids) SetMailState(id, state);
    }

    /// <summary>Mail whose reward was taken moves into the archive.</summary>
    public void SetMailState(Guid id, MailStateType state)
    {
        if (MailDataList.FindLast(held => held.ID == id) is not { } mail) return;
        mail.State = state;
        if (state != MailStateType.Reward) return;
        MailDataList.Remove(mail);
        SaveMail(mail);
    }

    /// <summary>Puts mail into the archive, once.</summary>
    public void SaveMail(MailData mail)
    {
        if (MailSaveData is not { } archive) return;
        var list = archive.GetMailDataList();
        if (list.Exists(held => held.ID == mail.ID)) return;
        archive.AddMailData(mail);
        list.Sort(SortMail);
        CheckMailExpire();
        SaveMail();
    }

    /// <summary>Stores the archive at the end of the frame.</summary>
    public void SaveMail() => _mailFile.Reserve();

    public void DeleteMail(Guid id)
    {
        if (MailSaveData?.GetMailDataList() is not { } list || list.FindLast(mail => mail.ID == id) is not { } mail) return;
        list.Remove(mail);
        SaveMail();
    }

    public void DeleteAllMail()
    {
        if (MailSaveData?.GetMailDataList().RemoveAll(static mail => mail.State == MailStateType.Reward) > 0) SaveMail();
    }

    public void CheckMailExpire()
    {
        if (MailSaveData is null) return;
        var removed = MailDataList.RemoveAll(static mail => mail.IsExpired()) + MailSaveData.GetMailDataList().RemoveAll(static mail => mail.IsExpired());
        if (removed > 0) SaveMail();
    }

    /// <summary>How long the player can still open it.</summary>
    public string GetMailExpireText(BaseMailData mail)
    {
        if (!mail.IsLimited()) return Texts.Find("UI_Mail_ExipireDay_4");
        var left = mail.LimitTime - CurrentServerTime;
        if (left < TimeSpan.Zero) return Texts.Find("UI_Mail_ExipireDay_5");
        if (left.TotalDays >= 1) return Texts.Format("UI_Mail_ExipireDay_1", left.Days);
        return left.TotalHours >= 1 ? Texts.Format("UI_Mail_ExipireDay_2", left.Hours) : Texts.Format("UI_Mail_ExipireDay_3", left.Minutes);
    }

    /// <summary>For developers: lets the archived mail live longer, or shorter.</summary>
    public void AddMailLimitDays(double days) => MailSaveData?.GetMailDataList().ForEach(mail => mail.LimitTime = mail.LimitTime.AddDays(days));

    /// <summary>The day, which names the advertisements that come as mail.</summary>
    public long GenerateAdvMailID()
    {
        var today = CurrentServerTime;
        return today.Year * 10000 + today.Month * 100 + today.Day;
    }
}
