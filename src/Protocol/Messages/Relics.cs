/*
 * Carries two kinds of relics: ordinary ones, known by GroupID and held in stacks, and ancient
 * ones, known by TID and without a stack. Each kind has its list, its messages for additions and
 * updates, and its requests to draw and level up. Only ancient relics can be fixed, which keeps
 * them out of a reset.
 */
namespace Common;

public sealed partial class RelicDataPacket : IMessage
{
    public long GroupID { get; set; }
    public int Level { get; set; }
    public long Stack { get; set; }
}

public sealed partial class AncientRelicDataPacket : IMessage
{
    public long TID { get; set; }
    public int Level { get; set; }
    public bool IsFix { get; set; }
}

public partial class AnsRelics : IMessage
{
    public List<RelicDataPacket> Relics { get; set; } = [];
}

public class NtfAddRelic : AnsRelics;

/// <summary>
/// Shares the list of AnsRelics through NtfAddRelic, so type tests must go from this type to its
/// bases, or an update would be handled as an addition.
/// </summary>
public sealed class NtfUpdateRelic : NtfAddRelic;

public partial class ReqRelicLevelUp : IMessage
{
    public long GroupID { get; set; }

    /// <summary>True within a run that levels up all relics.</summary>
    public bool End { get; set; }
}

public sealed partial class AnsRelicLevelUp : IMessage
{
    public long GroupID { get; set; }
    public bool Successed { get; set; }
    public int SuccessedCount { get; set; }
    public int TryCount { get; set; }
}

/// <summary>
/// Inherits End along with GroupID, though End is described for runs of level-ups.
/// </summary>
public sealed class ReqRelicSell : ReqRelicLevelUp;

public sealed partial class AnsRelicSell : IMessage
{
    public long GroupID { get; set; }
    public long SellStack { get; set; }
}

public sealed partial class ReqRelicPickUp : IMessage
{
    public int Count { get; set; }
}

public sealed partial class AnsRelicPickUp : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
}

public partial class AnsAncientRelics : IMessage
{
    public List<AncientRelicDataPacket> Relics { get; set; } = [];
}

public class NtfAddAncientRelic : AnsAncientRelics;

public sealed class NtfUpdateAncientRelic : NtfAddAncientRelic;

public sealed partial class ReqAncientRelicPickUp : IMessage
{
    /// <summary>
    /// The server draws this many relics one after another and refuses a count below 1.
    /// </summary>
    public short count { get; set; }
}

public sealed partial class AnsAncientRelicPickUp : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class ReqAncientRelicLevelUp : IMessage
{
    public long TID { get; set; }

    /// <summary>How many levels to climb.</summary>
    public short Level { get; set; }
}

public sealed partial class AnsAncientRelicLevelUp : IMessage
{
    public long TID { get; set; }

    /// <summary>The level reached.</summary>
    public short Level { get; set; }
}

public sealed class ReqAncientRelicInit : EmptyPacket;

public sealed partial class AnsAncientRelicInit : IMessage
{
    /// <summary>
    /// The ids of the relics taken back. Fixed ones aren't listed, since they stay with the player.
    /// </summary>
    public List<long> Deletes { get; set; } = [];
    public RewardResultPacket Reward { get; set; } = new();
}

public partial class ReqAncientRelicFix : IMessage
{
    public long TID { get; set; }
    public bool IsFix { get; set; }
}

/// <summary>
/// Returns both values of the request, so the client can apply the answer without remembering what
/// it asked.
/// </summary>
public sealed class AnsAncientRelicFix : ReqAncientRelicFix;
