namespace Common;

public partial class ReqAfkReward : IMessage;

/// <summary>Asks what a claim would bring.</summary>
public sealed class ReqAfkPrevReward : ReqAfkReward;

/// <summary>Claims the larger reward after an advertisement.</summary>
public sealed class ReqAfkAdvReward : EmptyPacket;

public partial class AnsAfkReward : IMessage
{
    /// <summary>Minutes away that the reward covers.</summary>
    public int AfkMin { get; set; }

    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class AnsAfkPrevReward : AnsAfkReward;

public sealed class AnsAfkAdvReward : AnsAfkReward;
