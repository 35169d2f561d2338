/*
 * Defines the messages that carry a player's mails and notices between client and server. Lists
 * travel as full data packets, while a request to read or claim a single entry passes only its
 * Guid. Claiming everything at once is answered by AnsRewardMail, which names the mails and holds
 * what they gave. Notices have much the same shape but carry nothing to claim.
 */
namespace Common;

public sealed partial class MailDataPacket : IMessage
{
    public Guid ID { get; set; }

    /// <summary>A row of the mail texts. 1: title and text are those sent along.</summary>
    public long TID { get; set; }

    /// <summary>0 when no package is attached.</summary>
    public long PackageTID { get; set; }

    public string Title { get; set; } = "";
    public string Message { get; set; } = "";

    /// <summary>A value of <see cref="MailStateType"/>.</summary>
    [As<short>]
    public byte State { get; set; }

    public DateTime LimitTime { get; set; }
    public DateTime CreateTime { get; set; }
    /// <summary>
    /// Starts empty rather than null, so a mail without such rewards can be sent as it is.
    /// </summary>
    public List<(long MetaType, long MetaID, long Value)> CustomRewards { get; set; } = [];
}

public sealed partial class NoticeDataPacket : IMessage
{
    public Guid ID { get; set; }
    public long TID { get; set; }
    public string Title { get; set; } = "";
    public string Message { get; set; } = "";

    /// <summary>A value of <see cref="MailStateType"/>.</summary>
    [As<short>]
    public byte State { get; set; }

    public DateTime LimitTime { get; set; }
    public DateTime CreateTime { get; set; }
}

public sealed class ReqMail : EmptyPacket;

public sealed partial class AnsMail : IMessage
{
    public List<MailDataPacket> Mails { get; set; } = [];
}

public sealed partial class NtfAddMail : IMessage
{
    public List<MailDataPacket> Mails { get; set; } = [];
}

public sealed partial class NtfDeleteMail : IMessage
{
    /// <summary>
    /// Holds longs, whereas MailDataPacket.ID and the requests to read or claim use a Guid, so
    /// these values can't be compared with ID.
    /// </summary>
    public List<long> Mails { get; set; } = [];
}

public sealed class NtfNewMail : EmptyPacket;

public sealed partial class ReqReadMail : IMessage
{
    public Guid ID { get; set; }
}

public sealed partial class AnsReadMail : IMessage
{
    public Guid ID { get; set; }
}

public sealed partial class ReqRewardMail : IMessage
{
    public Guid ID { get; set; }
}

/// <summary>Answered by <see cref="AnsRewardMail"/>.</summary>
public sealed class ReqRewardAllMail : EmptyPacket;

public sealed partial class AnsRewardMail : IMessage
{
    public List<Guid> IDs { get; set; } = [];
    /// <summary>
    /// One Reward stands for the whole list of IDs, so it doesn't tell which mail gave what.
    /// </summary>
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqNotice : EmptyPacket;

public sealed partial class AnsNotice : IMessage
{
    public List<NoticeDataPacket> Notice { get; set; } = [];
}

public sealed partial class NtfAddNotice : IMessage
{
    public List<NoticeDataPacket> Notice { get; set; } = [];
}

public sealed class NtfNewNotice : EmptyPacket;

public partial class ReqReadNotice : IMessage
{
    public Guid ID { get; set; }
}

/// <summary>
/// Inherits the ID of the request, so a property added to ReqReadNotice turns up in this answer
/// too.
/// </summary>
public sealed class AnsReadNotice : ReqReadNotice;
