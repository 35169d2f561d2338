/*
 * Carries quests with their progress, the completion bonuses of each quest type, and the claims on
 * both. QuestDataPacket describes a quest wherever its full state is sent, and requests name
 * quests by TID. Some messages derive from others only to reuse their lists.
 */
namespace Common;

public sealed partial class QuestDataPacket : IMessage
{
    public long TID { get; set; }
    public long Current { get; set; }

    /// <summary>1 once the reward was taken.</summary>
    public short State { get; set; }
}

public sealed partial class MissionCompleteDataPacket : IMessage
{
    public eDefineQuestType Type { get; set; }

    /// <summary>A state other than 0 means that the bonus was taken.</summary>
    [As<short>]
    public List<(long TID, byte State)> Completes { get; set; } = [];
}

public sealed partial class ReqQuest : IMessage
{
    /// <summary>
    /// A string here, although the player's KID is a long in BrevansDataPacket, so it has to be
    /// converted before the two are compared.
    /// </summary>
    public string KID { get; set; } = "";
}

public partial class AnsQuest : IMessage
{
    public List<QuestDataPacket> Quests { get; set; } = [];
}

public sealed partial class ReqUpdateQuest : IMessage
{
    public List<(long TID, long Count)> TIDs { get; set; } = [];
}

public sealed class AnsUpdateQuest : AnsQuest;

public sealed partial class ReqRewardQuest : IMessage
{
    public List<long> TIDs { get; set; } = [];
}

public sealed partial class AnsRewardQuest : IMessage
{
    /// <summary>How many times each reward was granted.</summary>
    public List<(long TID, int Count)> TIDs { get; set; } = [];
}

public partial class NtfAddQuest : IMessage
{
    public List<QuestDataPacket> Quests { get; set; } = [];
}

/// <summary>
/// Repeats whole quests rather than ids. It is also an NtfAddQuest, so a type test for that one
/// would take a deletion for an addition unless this type is tested first.
/// </summary>
public sealed class NtfDeleteQuest : NtfAddQuest;

public sealed partial class AnsMissionCompletes : IMessage
{
    public List<MissionCompleteDataPacket> Completes { get; set; } = [];
}

public sealed class ReqMissionCompleteReward : TIDPacket;

public sealed partial class AnsMissionCompleteReward : IMessage
{
    public long TID { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public partial class ReqRewardMissionAll : IMessage
{
    public List<long> MissionTIDs { get; set; } = [];
    /// <summary>
    /// Both lists hold plain longs, so only the list tells a mission from a completion bonus, and
    /// mixing them up would still compile.
    /// </summary>
    public List<long> MissionCompleteTIDs { get; set; } = [];
}

public sealed class AnsRewardMissionAll : ReqRewardMissionAll;

public sealed partial class NtfMissionReset : IMessage
{
    [As<long>]
    public List<eDefineQuestType> Types { get; set; } = [];
}
