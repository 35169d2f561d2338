/*
 * Carries the field and fame rankings, the formation of one ranked player, and the daily reward
 * that belongs to the field ranking. The requests for lists and rewards are empty, while
 * ReqFieldRankerDetail names its player by KID.
 */
namespace Common;

public sealed class ReqFieldRank : EmptyPacket;

public sealed partial class AnsFieldRank : IMessage
{
    public int Rank { get; set; }
    public int FieldRank { get; set; }
    public int HeroGrade { get; set; }
}

public sealed class ReqFieldRanks : EmptyPacket;

public sealed partial class AnsFieldRanks : IMessage
{
    /// <summary>
    /// ProfileTID and ProfileFrameTID are neighbours of one type, as are the last three ints, so a
    /// swapped order compiles without a warning.
    /// </summary>
    public List<(long KID, int Rank, string Name, long ProfileTID, long ProfileFrameTID, int Level, int FieldRank,
        int HeroGrade)> Details { get; set; } = [];
}

public sealed class ReqFameRanks : EmptyPacket;

public sealed partial class AnsFameRanks : IMessage
{
    public List<(long KID, int Rank, string Name, long ProfileTID, long ProfileFrameTID, int Level,
        DateTime ClearTime)> Details { get; set; } = [];
}

public partial class ReqFieldRankerDetail : IMessage
{
    public long KID { get; set; }
}

public sealed partial class AnsFieldRankerDetail : IMessage
{
    /// <summary>
    /// Doesn't travel with the message, so the receiver finds 0 here until its own code fills in
    /// the KID.
    /// </summary>
    [NotSent]
    public long KID { get; set; }

    public FieldFormationDataPacket Detail { get; set; } = new();
}

public sealed class ReqFieldDailyRewardRank : EmptyPacket;

public sealed partial class AnsFieldDailyRewardRank : IMessage
{
    public long Rank { get; set; }

    /// <summary>When the last daily reward was taken.</summary>
    public DateTime RewardTime { get; set; }
}

public sealed class ReqFieldDailyReward : EmptyPacket;

public sealed partial class AnsFieldDailyReward : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
}
