/*
 * Carries the state of the roulette, a play with its reward, and the change of the board. All
 * requests are empty, so the client sends no choice of its own.
 */
namespace Common;

public sealed class ReqGetRouletteInfo : EmptyPacket;

public sealed partial class AnsGetRouletteInfo : IMessage
{
    public long RouletteGroupId { get; set; }
    public int TotalPlayCount { get; set; }
}

public sealed class ReqPlayRoulette : EmptyPacket;

public sealed partial class AnsPlayRouletteResult : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
    /// <summary>
    /// The same pair as in AnsGetRouletteInfo, so a play also refreshes the group and the count.
    /// </summary>
    public long RouletteGroupId { get; set; }
    public int TotalPlayCount { get; set; }

    [As<short>]
    public eDefineRouletteType RouletteType { get; set; }

    public long ResultRouletteRewardID { get; set; }
}

public sealed class ReqChangeRouletteBoard : EmptyPacket;

public sealed partial class AnsChangeRouletteBoard : IMessage
{
    public long RouletteGroupId { get; set; }
    public int TotalPlayCount { get; set; }
}
