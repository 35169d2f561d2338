/*
 * Carries the chaos ruins season: whether it is open, the player's rank and score, entry with a
 * preset, the season reward and the ranking. Both the season and the detail answer bring TID and
 * State, so either can refresh the open or closed state.
 */
namespace Common;

public sealed class ReqChaosRuinsSeason : EmptyPacket;

public sealed partial class AnsChaosRuinsSeason : IMessage
{
    public long TID { get; set; }

    /// <summary>1 open, 2 closed.</summary>
    [As<int>]
    public byte State { get; set; }
}

public sealed class ReqChaosRuinsDetail : EmptyPacket;

public sealed partial class AnsChaosRuinsDetail : IMessage
{
    public long TID { get; set; }

    /// <summary>1 open, 2 closed.</summary>
    [As<int>]
    public byte State { get; set; }

    public long Rank { get; set; }
    public long Score { get; set; }
}

public sealed partial class ReqChaosRuinsEnter : IMessage
{
    public short PresetNumber { get; set; }
}

public sealed class AnsChaosRuinsEnter : EmptyPacket;

public sealed class ReqChaosRuinsReward : TIDPacket;

public sealed partial class AnsChaosRuinsReward : IMessage
{
    public long TID { get; set; }
    /// <summary>
    /// Read together with Rate: rank 3 among 300 ranked players is a Rate of 0.01.
    /// </summary>
    public long Rank { get; set; }
    public long Score { get; set; }

    /// <summary>The place as a share of all ranked players: 0.01 is the first percent.</summary>
    public double Rate { get; set; }
}

public sealed class ReqChaosRuinsRanks : EmptyPacket;

public sealed partial class AnsChaosRuinsRanks : IMessage
{
    public long TotalRanks { get; set; }
    /// <summary>
    /// Unlike the boss rush ranking, this tuple has no Extra between Level and Score, so the two
    /// lists are different types.
    /// </summary>
    public List<(long KID, int Rank, string Name, long ProfileTID, long ProfileFrameTID, int Level,
        long Score)> Details { get; set; } = [];
}

public sealed class ReqChaosRuinsRankerDetail : ReqFieldRankerDetail;

public sealed class AnsChaosRuinsRankerDetail : FieldFormationDataPacket;
