/*
 * Carries the outcome of a battle, with reward or rank where the mode has them, beside the log of
 * its commands. Each message creates its own log and offers no setter for it, so a sender fills it
 * in place. The four result messages also pass their Archived flag on to the log, while the test
 * packet leaves the log's flag alone.
 */
using Shared.Command;

namespace Common;

/// <summary>An arena fight that the server has run.</summary>
public sealed partial class NtfArenaResult : IMessage
{
    public eDefineArenaType Type { get; set; }
    public long EnemyProfile { get; set; }
    public long EnemyProfileFrame { get; set; }
    public long EnemyLevel { get; set; }
    public string EnemyName { get; set; } = "";
    public int EnemyRank { get; set; }
    public double EnemyScore { get; set; }
    public int ResultType { get; set; }
    public int Rank { get; set; }
    public double Score { get; set; }
    public double BeforeScore { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
    /// <summary>
    /// Sets the log's flag first and then its own field, so both hold the same value after each
    /// assignment. Change it here and not on the log, or the message and its log disagree.
    /// </summary>
    public bool Archived { get; set => field = Commands.Archived = value; }
    /// <summary>
    /// Exists before Archived can be assigned, even in an object initializer, because property
    /// initializers run first.
    /// </summary>
    public CommandLog Commands { get; } = [];
    public int ArenaDailyArenaToken { get; set; }
}

public sealed partial class NtfBossRushResult : IMessage
{
    public BossRushDataPacket Data { get; set; } = new();
    public long RewardID { get; set; }

    /// <summary>Taken without a fight: the log is empty.</summary>
    public bool IsSweep { get; set; }
    public bool Archived { get; set => field = Commands.Archived = value; }
    public long Rank { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
    public CommandLog Commands { get; } = [];
}

public sealed partial class NtfChaosRuinsResult : IMessage
{
    public long TID { get; set; }
    public int Rank { get; set; }
    public long Score { get; set; }
    public long BeforeScore { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
    public bool Archived { get; set => field = Commands.Archived = value; }
    public CommandLog Commands { get; } = [];
}

public sealed partial class NtfDungeonResult : IMessage
{
    public eDefineDungeonType DungeonType { get; set; }
    public long DungeonTID { get; set; }
    public int PlayLevel { get; set; }
    public int Level { get; set; }
    public bool IsClear { get; set; }
    public DateTime RetryTime { get; set; }
    public bool Archived { get; set => field = Commands.Archived = value; }
    public CommandLog Commands { get; } = [];
}

/// <summary>A piece of a battle that developers let the server run; its log is always plain.</summary>
public sealed partial class TestCommandPacket : IMessage
{
    public CommandLog Commands { get; } = [];
    public bool LastPacket { get; set; }
    /// <summary>
    /// Stays None until a winner is set.
    /// </summary>
    [As<short>] public TeamType WinTeam { get; set; } = TeamType.None;
}
