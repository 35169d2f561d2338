namespace Common;

/// <summary>
/// The rewards of the deaths that a <see cref="ReqDrop"/> named. Whoever comes back after a lost connection gets the latest
/// ones once more, before being in play, as their answers may be lost with it.
/// </summary>
public sealed class AnsDrop : IMessage
{
    /// <summary>So many deaths are repeated at most.</summary>
    public const int MostRepeated = 64;

    private const int ShortestDrop = sizeof(int) + sizeof(long) + sizeof(bool);

    /// <summary>What every death of the batch yields.</summary>
    public RewardResultPacket DefaultReward { get; set; } = new();

    /// <summary>
    /// Entries marked as shared hold <see cref="DefaultReward"/> itself. To send, the others hold what comes on top of
    /// it; once read, they hold the sum.
    /// </summary>
    public List<(int Serial, long TID, bool IsShared, RewardResultPacket Reward)> Drops { get; set; } = [];

    public void Load(MessageReader reader)
    {
        DefaultReward.Load(reader);
        for (var left = reader.ReadCount(ShortestDrop); left > 0; left--)
        {
            var serial = reader.ReadInt32();
            var id = reader.ReadInt64();
            var isShared = reader.ReadBool();
            var reward = DefaultReward;
            if (!isShared)
            {
                reward = new RewardResultPacket();
                reward.Load(reader);
                reward.Rewards.AddRange(DefaultReward.Rewards);
            }
            Drops.Add((serial, id, isShared, reward));
        }
    }

    public void Save(MessageWriter writer)
    {
        DefaultReward.Save(writer);
        writer.WriteCount(Drops.Count);
        foreach (var (serial, id, isShared, reward) in Drops)
        {
            writer.WriteInt32(serial);
            writer.WriteInt64(id);
            writer.WriteBool(isShared);
            if (!isShared) reward.Save(writer);
        }
    }
}
