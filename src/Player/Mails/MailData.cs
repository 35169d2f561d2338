using System.Globalization;

namespace Honeymoor.Game.Player;

/// <summary>What mail and notices share. Kept in a file, so the members are named as there.</summary>
public abstract class BaseMailData
{
    /// <summary>The row of mail that brings its own texts.</summary>
    private const long OwnTextsTID = 1;

    /// <summary>From this many days on, mail doesn't end.</summary>
    private const int EndlessDays = 9999;

    public Guid ID { get; set; }

    public long TID { get; set; }

    public DateTime LimitTime { get; set; }

    public DateTime CreateTime { get; set; }

    public MailStateType State { get; set; }

    public string Title { get; set; } = "";

    public string Message { get; set; } = "";

    public bool UsingCustomTitleAndMessage => TID == OwnTextsTID;

    /// <summary>Whether it ends at all.</summary>
    public bool IsLimited() => UsingCustomTitleAndMessage
        ? (LimitTime - DataManager.Instance.CurrentServerTime).TotalDays < EndlessDays
        : TableManager.Instance.Get<TableMail>(TID) is { ExpireDay: < EndlessDays };

    public bool IsExpired() => LimitTime < DataManager.Instance.CurrentServerTime && IsLimited();

    public string FindTitle() => UsingCustomTitleAndMessage ? Title : Texts.Find(TableManager.Instance.Get<TableMail>(TID)?.MailName ?? "");

    public string FindMessage() => UsingCustomTitleAndMessage ? Message : Texts.Find(TableManager.Instance.Get<TableMail>(TID)?.MailDesc ?? "");

    public string FormatDate() => CreateTime.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);

    public virtual eDefineMailType GetMailType() => eDefineMailType.None;
}

/// <summary>Something that the game wants the player to know.</summary>
public sealed class NoticeData : BaseMailData
{
    public void CopyFrom(NoticeDataPacket? packet)
    {
        if (packet is null) return;
        ID = packet.ID;
        TID = packet.TID;
        LimitTime = packet.LimitTime;
        CreateTime = packet.CreateTime;
        State = (MailStateType)packet.State;
        Title = packet.Title;
        Message = packet.Message;
    }
}

/// <summary>Mail with rewards: a package, or a list of its own.</summary>
public sealed class MailData : BaseMailData
{
    public long PackageTID { get; set; }

    /// <summary>The day of an advertisement, which the game turns into mail by itself.</summary>
    public long AdvClientID { get; set; }

    public int AdvRewardGroupID { get; set; }

    public bool UsingCustomReward => CustomRewards.Count > 0;

    public List<CustomMailRewardData> CustomRewards { get; set; } = [];

    public sealed class CustomMailRewardData
    {
        public eDefineMetaType metaType { get; set; }

        public long metaID { get; set; }

        public long value { get; set; }
    }

    /// <summary>Takes the server's word; a copy without rewards keeps those that are known.</summary>
    public void CopyFrom(MailDataPacket? packet)
    {
        if (packet is null) return;
        ID = packet.ID;
        TID = packet.TID;
        PackageTID = packet.PackageTID;
        LimitTime = packet.LimitTime;
        CreateTime = packet.CreateTime;
        State = (MailStateType)packet.State;
        if (packet.CustomRewards.Count > 0)
            CustomRewards = packet.CustomRewards.ConvertAll(static reward => new CustomMailRewardData
            {
                metaType = (eDefineMetaType)reward.MetaType, metaID = reward.MetaID, value = reward.Value,
            });
        Title = packet.Title;
        Message = packet.Message;
    }

    public override eDefineMailType GetMailType() => (eDefineMailType)(TableManager.Instance.Get<TableMail>(TID)?.MailType ?? 0);
}
