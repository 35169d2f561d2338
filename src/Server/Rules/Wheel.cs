/*
 * Spin takes the price, draws the gold or normal wheel, picks a weighted slot from the day's
 * group, and collects its package and any milestone packages in one answer. Describe reads the
 * same group and count without changing them. The count is kept in one Ladder record of the
 * player, while the group is worked out from the date.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The wheel of fortune. One spin in a few is on the golden wheel, and many spins bring something extra.</summary>
internal static class Wheel
{
    private const int Always = 10000;

    /// <summary>All wheels count their spins together.</summary>
    private const long Key = 0;

    public static AnsGetRouletteInfo Describe(Turn turn) => new() { RouletteGroupId = GroupOf(turn), TotalPlayCount = CountOf(turn) };

    public static AnsPlayRouletteResult Spin(Turn turn)
    {
        var constants = turn.World.Constants;
        turn.Purse.Pay(constants.RouletteCostGoodsID, constants.RouletteCostCount, eErrorCode.IlligalRouletteNotEnoughGoods);
        // Next gives 0 to 9999, so the chance counts in ten-thousandths: 500 means 5%.
        var type = turn.World.Random.Next(Always) < constants.RouletteGoldPercent ? eDefineRouletteType.Gold : eDefineRouletteType.Normal;
        var slots = turn.World.Group<TableRouletteRewardGroup>().FindGroupData(type, GroupOf(turn));
        if (slots is null || Summons.PickByWeight(turn.World.Random, slots, slot => slot.Percent) is not { } won)
            throw new Refusal(eErrorCode.IlligalRouletteNotFoundReward);
        var count = CountOf(turn) + 1;
        turn.Player.Wheels.Set(new Ladder(Key, count, turn.Now));
        var answer = new AnsPlayRouletteResult
        {
            RouletteGroupId = GroupOf(turn),
            TotalPlayCount = count,
            RouletteType = type,
            ResultRouletteRewardID = won.ID,
        };
        turn.Rewards.Grant(answer.Reward, won.RewardPackageID);
        // Compares with the count after this spin, so a milestone of 10 pays on the tenth spin
        // only.
        foreach (var milestone in turn.World.Rows<TableRoulettePlayCount>().Where(milestone => milestone.Count == count))
            turn.Rewards.Grant(answer.Reward, milestone.CountRewardPackageID);
        return answer;
    }

    /// <summary>The wheels take turns, a day each.</summary>
    private static long GroupOf(Turn turn)
    {
        var groups = turn.World.Rows<TableRouletteReward>().Select(slot => slot.Group).Distinct().ToList();
        // Days since year 1 modulo the number of groups: with three, day 739000 leaves 1, the
        // second group.
        return groups.Count == 0 ? 0 : groups[(int)(turn.Now.Date.Ticks / TimeSpan.TicksPerDay % groups.Count)];
    }

    private static int CountOf(Turn turn) => turn.Player.Wheels.Find(Key)?.Step ?? 0;
}
