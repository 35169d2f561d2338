/*
 * Carries the boss rush exchange: the player's own standing, entry with a preset, sweeps, the
 * world reward and the ranking. Requests with nothing to say derive from EmptyPacket, the one that
 * names a reward row from TIDPacket, and ranker details reuse the field ranker's request and
 * formation. The types hold data and no logic.
 */
namespace Common;

public sealed partial class BossRushDataPacket : IMessage
{
    public long SeasonTID { get; set; }
    public long Phase { get; set; }
    public long LatestScore { get; set; }
    public long TotalScore { get; set; }
    public long WorldScore { get; set; }
    public long BestPhase { get; set; }
    public long BestScore { get; set; }

    /// <summary>The last world reward that was taken.</summary>
    public long ScoreRewardTID { get; set; }

    /// <summary>
    /// The default is the smallest TimeSpan, not zero, so an unset time sorts before any real one.
    /// Test for MinValue before comparing for a faster clear.
    /// </summary>
    public TimeSpan LatestClearTime { get; set; } = TimeSpan.MinValue;
    public TimeSpan BestClearTime { get; set; } = TimeSpan.MinValue;
}

public sealed class ReqBossRush : EmptyPacket;

public sealed partial class AnsBossRush : IMessage
{
    public BossRushDataPacket Data { get; set; } = new();
    public long Rank { get; set; }
}

public sealed partial class ReqBossRushEnter : IMessage
{
    public short PresetNumber { get; set; }
}

public sealed partial class ReqBossRushSweep : IMessage
{
    public int Count { get; set; }
}

public sealed class ReqBossRushWorldReward : TIDPacket;

public sealed partial class AnsBossRushWorldReward : IMessage
{
    public long TID { get; set; }
    public long WorldScore { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqBossRushRanks : EmptyPacket;

public sealed partial class AnsBossRushRanks : IMessage
{
    public List<(long KID, int Rank, string Name, long ProfileTID, long ProfileFrameTID, int Level, int Extra,
        long Score)> Details { get; set; } = [];
}

public sealed class ReqBossRushRankerDetail : ReqFieldRankerDetail;

public sealed class AnsBossRushRankerDetail : FieldFormationDataPacket;
