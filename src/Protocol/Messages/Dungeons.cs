namespace Common;

public sealed partial class DungeonPassDataPacket : IMessage
{
    public long TID { get; set; }

    /// <summary>The last level taken on the first track.</summary>
    public short Step1 { get; set; }

    /// <summary>The last level taken on the second track.</summary>
    public short Step2 { get; set; }

    /// <summary>The level at which the second track was opened; 0 while it is locked.</summary>
    public short UnlockedStep2 { get; set; }
}

public sealed partial class ReqTowerClear : IMessage
{
    public int Level { get; set; }
    public long BattlePower { get; set; }
    public BattleReportPacket Report { get; set; } = new();
}

public sealed partial class AnsTowerClear : IMessage
{
    public int Level { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class AnsDungeon : IMessage
{
    public List<(long TID, int Level, int Step1, int Step2, int UnlockedStep2,
        DateTime Time)> Dungeons { get; set; } = [];
}

public partial class ReqDungeonClear : IMessage
{
    public long TID { get; set; }
    public short Level { get; set; }
    public int Count { get; set; }

    /// <summary>True when the clears were not fought.</summary>
    public bool IsQuickMatch { get; set; }

    public BattleReportPacket Report { get; set; } = new();
}

public partial class AnsDungeonClear : IMessage
{
    public long TID { get; set; }
    public int Level { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
    public bool IsQuickMatch { get; set; }
}

public sealed partial class ReqDungeonEnter : IMessage
{
    public long DungeonTID { get; set; }
    public short PresetNumber { get; set; }
}

public partial class ReqDungeonPassUnlock : IMessage
{
    public long DungeonTID { get; set; }
    public short UnlockStep { get; set; }
}

public sealed class AnsDungeonPassUnlock : ReqDungeonPassUnlock;

/// <summary>One of the two steps names the level to claim up to; the other is 0.</summary>
public sealed partial class ReqDungeonPassReward : IMessage
{
    public DungeonPassDataPacket Data { get; set; } = new();

    // The server alone says where the second track is open.
    partial void OnSaving() => Data.UnlockedStep2 = 0;
}

public sealed partial class AnsDungeonPassReward : IMessage
{
    public DungeonPassDataPacket Data { get; set; } = new();
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqDungeonInfo : TIDPacket;

public sealed partial class AnsDungeonInfo : IMessage
{
    public DungeonPassDataPacket Data { get; set; } = new();
    public DateTime RetryTime { get; set; }
    public int ClearCount { get; set; }
    public int FailedCount { get; set; }
}
