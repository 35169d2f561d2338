/*
 * Carries advertisement reward progress, claims and the removals that expire. Requests without
 * data derive from EmptyPacket, while ReqAdvReward inherits the TID that names what is claimed.
 */
namespace Common;

public sealed partial class AnsAdvs : IMessage
{
    public List<(long TID, int Step, DateTime RewardTime)> List { get; set; } = [];
}

public sealed class ReqAdvReward : TIDPacket;

public sealed partial class AnsAdvReward : IMessage
{
    /// <summary>
    /// These three fields match one entry of AnsAdvs.List, so a receiver can update that entry
    /// alone.
    /// </summary>
    public long TID { get; set; }
    public int Step { get; set; }
    public DateTime RewardTime { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class AnsAdvRemoves : IMessage
{
    public List<(long TID, DateTime ExpireTime)> List { get; set; } = [];
}

public sealed partial class NtfAdvRemoveUpdate : IMessage
{
    /// <summary>
    /// Same pair as an entry of AnsAdvRemoves.List, for a single removal.
    /// </summary>
    public long TID { get; set; }
    public DateTime ExpireTime { get; set; }
}

public sealed class ReqAdWatched : EmptyPacket;

public sealed class AnsAdWatched : EmptyPacket;

public sealed class ReqDailyAdsCookReward : EmptyPacket;

public sealed partial class AnsDailyAdsCookReward : IMessage
{
    public short Order { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}
