namespace Honeymoor.Game.Player;

/// <summary>The archive of mail, and the notices that were read, by player. Its members are named as in the file.</summary>
public sealed class MailSaveData
{
    public Dictionary<long, List<MailData>> BrevansMailDataListDict = [];
    public Dictionary<long, List<Guid>> NoticeReadListDic = [];

    public List<MailData> GetMailDataList() => Get(BrevansMailDataListDict);

    public List<Guid> GetNoticeList() => Get(NoticeReadListDic);

    public void AddMailData(MailData mail)
    {
        var list = GetMailDataList();
        if (!list.Contains(mail)) list.Add(mail);
    }

    private static List<T> Get<T>(Dictionary<long, List<T>> lists)
    {
        var player = DataManager.Instance.BrevansID;
        if (!lists.TryGetValue(player, out var list)) lists.Add(player, list = []);
        return list;
    }
}
