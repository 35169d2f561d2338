namespace Common;

/// <summary>What a summon brought, one pack for each draw.</summary>
public sealed partial class GachaRewardResultPacket : IMessage
{
    /// <summary>The first reward of a pack is what was drawn; a second one is extra.</summary>
    public List<List<RewardResultPacket.Reward>> RewardPacks { get; set; } = [];

    public int RewardCount => RewardPacks.Count;
}
