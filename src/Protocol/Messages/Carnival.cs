/*
 * Carries the carnival event's missions and shop. A client reads missions and products with empty
 * requests, then claims several missions at once or buys a count of one product, and both answers
 * bring a RewardResultPacket.
 */
namespace Common;

public sealed class ReqCarnivalMissions : EmptyPacket;

public sealed partial class AnsCarnivalMissions : IMessage
{
    public List<(long TID, int Count, short State)> Missions { get; set; } = [];
}

public sealed partial class NtfUpdateCarnivalMissions : IMessage
{
    /// <summary>
    /// Matches the tuple of AnsCarnivalMissions field for field; code that reads both needs a
    /// change to one made in the other.
    /// </summary>
    public List<(long TID, int Count, short State)> Missions { get; set; } = [];
}

public sealed partial class ReqCarnivalMissionRewards : IMessage
{
    public List<long> MissionTIDs { get; set; } = [];
}

public sealed partial class AnsCarnivalMissionRewards : IMessage
{
    public List<long> MissionTIDs { get; set; } = [];
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class ReqCarnivalShop : EmptyPacket;

public sealed partial class AnsCarnivalShop : IMessage
{
    public List<(long TID, int Count)> Products { get; set; } = [];
}

public sealed partial class ReqCarnivalShopBuy : IMessage
{
    public long TID { get; set; }
    public int Count { get; set; }
}

public sealed partial class AnsCarnivalShopBuy : IMessage
{
    public long TID { get; set; }
    public int Count { get; set; }
    public int TotalCount { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
}
