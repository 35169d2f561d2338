/*
 * Carries arena standings, entry, rankings, tier rewards and season changes. Requests for
 * standings, entry and rankings name the board by eDefineArenaType. ArenaDataPacket is the shared
 * record of a standing, used both for the current state and for the season change.
 */
namespace Common;

public sealed partial class ArenaDataPacket : IMessage
{
    public long TID { get; set; }
    public int Win { get; set; }
    public int Lose { get; set; }
    public int Draw { get; set; }
    public double Score { get; set; }
    public int Rank { get; set; }
}

public sealed partial class ReqArenaDetail : IMessage
{
    public eDefineArenaType Type { get; set; }
}

public sealed partial class AnsArenaDetail : IMessage
{
    /// <summary>
    /// Unlike AnsArenaRanks, this answer does not repeat the requested board type.
    /// </summary>
    public ArenaDataPacket Arena { get; set; } = new();
    public int ArenaDailyArenaToken { get; set; }
}

public sealed partial class ReqArenaEnter : IMessage
{
    public eDefineArenaType Type { get; set; }
    public short PresetNumber { get; set; }
    public int Count { get; set; }
}

public sealed class AnsArenaEnter : EmptyPacket;

/// <summary>A season was settled and the next one runs.</summary>
public sealed partial class NtfArenaRewardInfo : IMessage
{
    /// <summary>
    /// Both standings travel together, so the settled result can be shown while the new one
    /// replaces it.
    /// </summary>
    public ArenaDataPacket PrevArena { get; set; } = new();
    public ArenaDataPacket CurrentArena { get; set; } = new();
}

public sealed partial class ReqArenaRanks : IMessage
{
    public eDefineArenaType Type { get; set; }
}

public sealed partial class AnsArenaRanks : IMessage
{
    public eDefineArenaType Type { get; set; }
    public List<(long KID, int Rank, string Name, long ProfileTID, long ProfileFrameTID, int Level,
        double Score)> Details { get; set; } = [];
}

public sealed partial class ReqArenaTierReward : IMessage
{
    /// <summary>
    /// A plain int rather than eDefineArenaTier, so comparing it with that enum needs a cast.
    /// </summary>
    public int Tier { get; set; }
}

public sealed partial class AnsArenaTierReward : IMessage
{
    public int Tier { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

/// <summary>
/// Takes its fields from the field ranker request, so a change there alters this message too.
/// </summary>
public sealed class ReqArenaRankerDetail : ReqFieldRankerDetail;

public sealed partial class AnsArenaRankerDetail : IMessage
{
    /// <summary>
    /// Left out of the sent data, so after reading it stays 0 until the receiver sets it.
    /// </summary>
    [NotSent]
    public long KID { get; set; }

    public ArenaFormationDataPacket Detail { get; set; } = new();
}
