/*
 * Carries the levels of monster research and two sorts of reward. One belongs to a single research
 * and is tracked by a flag, the other to sums of levels and is tracked by a list. Each sort has
 * its own request and answer.
 */
namespace Common;

public sealed partial class MonsterResearchDataPacket : IMessage
{
    public long TID { get; set; }
    public int Level { get; set; }

    /// <summary>Whether the reward of the last level was taken.</summary>
    public bool Reward { get; set; }
}

public sealed partial class MonsterResearchRewardDataPacket : IMessage
{
    public long TID { get; set; }

    /// <summary>The sums of levels whose rewards were taken.</summary>
    public List<int> Levels { get; set; } = [];
}

public sealed partial class AnsMonsterResearches : IMessage
{
    public List<MonsterResearchDataPacket> Researchs { get; set; } = [];
}

public sealed partial class AnsMonsterResearchCompletes : IMessage
{
    public List<MonsterResearchRewardDataPacket> Completes { get; set; } = [];
}

public partial class ReqMonsterResearchLevelUp : IMessage
{
    public List<(long TID, int Level)> List { get; set; } = [];
}

/// <summary>
/// Has the list of the request, so TID and Level pairs go both ways in one form.
/// </summary>
public sealed class AnsMonsterResearchLevelUp : ReqMonsterResearchLevelUp;

public sealed class ReqMonsterResearchReward : TIDPacket;

public sealed partial class AnsMonsterResearchReward : IMessage
{
    public long TID { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed partial class ReqMonsterResearchCompleteReward : IMessage
{
    /// <summary>
    /// TID alone wouldn't name one reward, as MonsterResearchRewardDataPacket can hold several
    /// levels under one TID, so Level goes with it here and in the answer.
    /// </summary>
    public long TID { get; set; }
    public int Level { get; set; }
}

public sealed partial class AnsMonsterResearchCompleteReward : IMessage
{
    public long TID { get; set; }
    public int Level { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}
