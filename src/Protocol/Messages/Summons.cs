/*
 * Carries the state of the gachas and the requests to draw from them and to claim what they add.
 * Progress is kept twice, per gacha in GachaDataPacket and per type in GachaTypePacket, and
 * updates send both. Draws, level rewards, bonuses, exchanges and costumes each have their own
 * request and answer.
 */
namespace Common;

public sealed partial class GachaTypePacket : IMessage
{
    public eDefineGachaType GachaType { get; set; }
    public int Level { get; set; }
    public long Exp { get; set; }
    /// <summary>
    /// Kept apart from Level because a level can be reached before its reward is claimed: Level 5
    /// with RewardedLevel 3 means that claims lag behind.
    /// </summary>
    public int RewardedLevel { get; set; }
    public int FreeCount { get; set; }
}

public sealed partial class GachaDataPacket : IMessage
{
    public long TID { get; set; }
    public long RewardedTID { get; set; }
    public long Exp { get; set; }
    public DateTime StartDay { get; set; }
    /// <summary>
    /// Starts at the latest possible date, so a gacha without an end passes a check for now &lt;
    /// EndDay and needs no extra flag.
    /// </summary>
    public DateTime EndDay { get; set; } = DateTime.MaxValue;
}

public partial class AnsGachaList : IMessage
{
    public List<GachaDataPacket> GachaList { get; set; } = [];
    public List<GachaTypePacket> GachaTypeList { get; set; } = [];
}

public sealed class NtfUpdateGacha2 : AnsGachaList;

public sealed partial class NtfUpdateGacha : IMessage
{
    /// <summary>
    /// Both halves start as new packets, not null, so null can't be used to tell that one of them
    /// wasn't set.
    /// </summary>
    public GachaDataPacket Gacha { get; set; } = new();
    public GachaTypePacket GachaType { get; set; } = new();
}

public sealed class ReqGachaPickUp : TIDPacket;

public sealed partial class AnsGachaPickUp : IMessage
{
    public long TID { get; set; }
    /// <summary>
    /// A type of its own, unlike the RewardResultPacket of the other answers here, so code that
    /// handles those can't be assumed to fit.
    /// </summary>
    public GachaRewardResultPacket Reward { get; set; } = new();
}

public sealed partial class ReqGachaLevelReward : IMessage
{
    public eDefineGachaType GachaType { get; set; }
    public int Level { get; set; }
}

public sealed partial class AnsGachaLevelReward : IMessage
{
    public eDefineGachaType GachaType { get; set; }
    public int RewardedLevel { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqGachaBonusReward : TIDPacket;

public sealed partial class AnsGachaBonusReward : IMessage
{
    public long RewardedTID { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqGachaExchange : TIDPacket;

public sealed partial class AnsGachaExchange : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqGachaCostume : TIDPacket;

public sealed partial class AnsGachaCostume : IMessage
{
    public long TID { get; set; }
    public long PackageID { get; set; }
    public int GachaNumber { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}
