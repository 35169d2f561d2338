/*
 * Carries a labyrinth run, floor by floor. LabyrinthDataPacket gives the standing and says whether
 * a run is waiting, and LabyrinthContinueDataPacket holds the state needed to resume one. During a
 * run a clear brings the trader's offers and a reward, buying and using items have their own
 * pairs, and a next-floor request moves on. The return answer gives the score and the reward.
 */
namespace Common;

public sealed partial class LabyrinthDataPacket : IMessage
{
    public long TID { get; set; }
    public double Score { get; set; }
    public int Rank { get; set; }

    [As<short>]
    public byte Reward { get; set; }

    /// <summary>Whether a run waits to be continued.</summary>
    public bool IsContinue { get; set; }
}

/// <summary>A run in progress.</summary>
public sealed partial class LabyrinthContinueDataPacket : IMessage
{
    public long TID { get; set; }
    public long Coin { get; set; }
    public long Fatigue { get; set; }
    public short ContinueCount { get; set; }
    public int Floor { get; set; }
    public long TraderTID { get; set; }
    /// <summary>
    /// TID alone does not identify an entry, as Type says which kind of thing it refers to; look
    /// entries up by both.
    /// </summary>
    public List<(eDefineMetaType Type, long TID, long Count)> Inventory { get; set; } = [];
    public List<long> Perks { get; set; } = [];

    /// <summary>
    /// As&lt;short&gt; stands on the list, but the byte it can concern is State, the one byte in
    /// the tuple.
    /// </summary>
    [As<short>]
    public List<(long TID, short Value, byte State)> Heroes { get; set; } = [];

    [As<short>]
    public List<(long TID, long Value, byte State)> Buys { get; set; } = [];
}

public sealed class ReqLabyrinthDetail : EmptyPacket;

public sealed partial class AnsLabyrinthDetail : IMessage
{
    public LabyrinthDataPacket Data { get; set; } = new();
}

public sealed partial class NtfLabyrinthContinue : IMessage
{
    public LabyrinthContinueDataPacket Data { get; set; } = new();
}

public sealed class ReqLabyrinthClear : EmptyPacket;

public sealed partial class AnsLabyrinthClear : IMessage
{
    public long TraderTID { get; set; }

    /// <summary>What the trader offers. The hero counts only where one is for hire.</summary>
    public List<(long TID, long HeroTID)> Buys { get; set; } = [];

    public long BoxTID { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqLabyrinthBuy : TIDValuePacket;

public sealed class AnsLabyrinthBuy : TIDValuePacket;

public partial class ReqLabyrinthUse : IMessage
{
    public eDefineMetaType Type { get; set; }
    public long TID { get; set; }
    public long Count { get; set; }
}

/// <summary>
/// Echoes the request's Type, TID and Count, so the receiver can find the inventory entry without
/// remembering what it sent.
/// </summary>
public sealed class AnsLabyrinthUse : ReqLabyrinthUse;

public sealed class ReqLabyrinthNextFloor : EmptyPacket;

public sealed partial class AnsLabyrinthNextFloor : IMessage
{
    /// <summary>
    /// A long here, though the continue packet keeps Floor as an int.
    /// </summary>
    public long Floor { get; set; }
}

public sealed partial class ReqLabyrinthReturn : IMessage
{
    /// <summary>
    /// Names things by type and TID without a count, unlike the Inventory entries, so an entry
    /// cannot ask for part of a stack.
    /// </summary>
    public List<(eDefineMetaType Type, long TID)> Types { get; set; } = [];
}

public sealed partial class AnsLabyrinthReturn : IMessage
{
    public double Score { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class ReqLabyrinthRanks : IMessage
{
    public int Rank { get; set; }
}

public sealed partial class AnsLabyrinthRanks : IMessage
{
    /// <summary>
    /// The rows have no KID, so they cannot be tied to a player id.
    /// </summary>
    public List<(int Rank, string Name, double Score)> Details { get; set; } = [];
}
