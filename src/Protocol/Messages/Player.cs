/*
 * Carries what a client needs to list, create and enter with a player, and then the changes to
 * that player's profile, name, level, goods and counters. ReqBrevansList looks players up by
 * account, and ReqSelectBrevans enters with one of them. Both selecting and creating lead to
 * AnsSelectBrevans, which holds the whole player.
 */
namespace Common;

/// <summary>A player of an account.</summary>
public sealed partial class BrevansDataPacket : IMessage
{
    /// <summary>
    /// KID picks out one player, as in ReqSelectBrevans. AID is what ReqBrevansList asks by, so
    /// several packets can share one AID.
    /// </summary>
    public long KID { get; set; }
    public long AID { get; set; }
    public string Server { get; set; } = "";
    public string Name { get; set; } = "";

    /// <summary>The portrait.</summary>
    public long TID { get; set; }

    public long Level { get; set; }
    public long Exp { get; set; }
    public long MapTID { get; set; }
    public long MapRank { get; set; }
    public long MasteryLevel { get; set; }
    public DateTime AfkTime { get; set; }
    public short DailyAdsCookRewardOrder { get; set; }

    /// <summary>The last finished tutorial.</summary>
    public long TutorialTID { get; set; }

    public int RelicPickUpLevel { get; set; }
    public int ArenaTopTier { get; set; }
    public int ArenaRewardTier { get; set; }
    public long EquipedPetTID { get; set; }
    public DateTime NameChangeTime { get; set; }
    public DateTime CreateTime { get; set; }
    public int WorldID { get; set; }
    public int TowerLevel { get; set; }

    /// <summary>The frame of the portrait.</summary>
    public long FrameTID { get; set; }
}

public sealed partial class GoodsDataPacket : IMessage
{
    /// <summary>
    /// Typed as the enum here, while RewardResultPacket.Reward keeps goods ids in a long and has to
    /// cast them.
    /// </summary>
    public eDefineGoods TID { get; set; }
    public long Amount { get; set; }

    /// <summary>Seconds until the next one grows back.</summary>
    public int ConditionTime { get; set; }
}

public sealed partial class ReqBrevansList : IMessage
{
    public long AID { get; set; }
}

public sealed partial class AnsBrevansList : IMessage
{
    public List<BrevansDataPacket> BrevansList { get; set; } = [];
}

/// <summary>Answered by <see cref="AnsSelectBrevans"/>.</summary>
public sealed partial class ReqCreateBrevans : IMessage
{
    public string Server { get; set; } = "";
    public string Name { get; set; } = "";
    /// <summary>
    /// An OTP that nobody set is 0 like any int, so this flag tells whether a code was given at
    /// all.
    /// </summary>
    public bool IsOTP { get; set; }
    public int OTP { get; set; }
}

public sealed partial class AnsCreateBrevans : IMessage
{
    public long KID { get; set; }
}

public sealed partial class ReqSelectBrevans : IMessage
{
    public long KID { get; set; }

    /// <summary>True when the world runs already, as after a reconnection.</summary>
    public bool Compact { get; set; }

    public bool IsOTP { get; set; }
    public int OTP { get; set; }
}

public sealed partial class AnsSelectBrevans : IMessage
{
    public BrevansDataPacket Brevans { get; set; } = new();
    /// <summary>
    /// Matches the flag in ReqSelectBrevans, so the receiver can tell a reconnection from a first
    /// entry by the answer alone.
    /// </summary>
    public bool Compact { get; set; }
}

public sealed partial class NtfUpdateBrevan : IMessage
{
    public BrevansDataPacket Brevans { get; set; } = new();
}

/// <summary>Sent unasked when the player gains levels.</summary>
public sealed partial class AnsBrevansLevelUp : IMessage
{
    /// <summary>
    /// The span can be more than one level: a BeforeLevel of 10 and a Level of 13 report three
    /// levels at once, with a single Reward for them.
    /// </summary>
    public long BeforeLevel { get; set; }
    public long Level { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class ReqSaveBrevansProfile : IMessage
{
    public long TID { get; set; }
    public long FrameTID { get; set; }
}

public sealed partial class AnsSaveBrevansProfile : IMessage
{
    public long TID { get; set; }
    public long FrameTID { get; set; }
}

public sealed partial class ReqChangeName : IMessage
{
    public string Name { get; set; } = "";
}

public sealed partial class AnsChangeName : IMessage
{
    public string Name { get; set; } = "";
    /// <summary>
    /// Comes with the new name, so that both Name and NameChangeTime of a held BrevansDataPacket
    /// can be brought up to date.
    /// </summary>
    public DateTime ChangeTime { get; set; }
}

public sealed class ReqTutorialComplete : TIDPacket;

public sealed class AnsTutorialComplete : TIDPacket;

/// <summary>The balances that changed.</summary>
public partial class NtfUpdateGoods : IMessage
{
    /// <summary>
    /// A balance that is missing here hasn't changed, so the receiver must merge the list into what
    /// it holds. AnsGoodsList inherits the property but lists everything, and since it also passes
    /// a type test for NtfUpdateGoods, it has to be tested first where the two are treated
    /// differently.
    /// </summary>
    public List<GoodsDataPacket> GoodsList { get; set; } = [];
}

/// <summary>All balances.</summary>
public sealed class AnsGoodsList : NtfUpdateGoods;

public sealed partial class ReqContentsAccess : IMessage
{
    public eDefineContentsType ContentType { get; set; }
    public long ContentSubType { get; set; }
}

public sealed partial class AnsContentsAccess : IMessage
{
    /// <summary>
    /// True means shut, the opposite sense of the request's name. A new answer starts as false, so
    /// a locked content has to be set.
    /// </summary>
    public bool IsLock { get; set; }
}

public sealed class ReqAccCounts : EmptyPacket;

/// <summary>The player's lifetime counters.</summary>
public sealed partial class AnsAccCounts : IMessage
{
    [As<short>, WideCount]
    public List<(eDefineAccuCountDataType Type, long Count)> AccCounts { get; set; } = [];

    /// <summary>
    /// Empties the list when the hook runs, so that counters from an earlier load don't stay beside
    /// the new ones.
    /// </summary>
    partial void OnLoading() => AccCounts.Clear();
}
