using Common;
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;
using Shared.StaticData.Infos;

namespace Honeymoor.Server.Features;

/// <summary>The reward that a rank on the field brings each day.</summary>
internal static class RankingRequests
{
    /// <summary>Its place among the rewards that are given once a day.</summary>
    private const long FieldReward = (long)eDefineMapType.Field;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqFieldDailyRewardRank>((turn, _) => turn.Send(new AnsFieldDailyRewardRank
        {
            Rank = Climb.HighestRank(turn),
            RewardTime = turn.Player.DailyRewards.Find(FieldReward)?.EndTime ?? default,
        }));
        table.Add<ReqFieldDailyReward>(Claim);
    }

    private static void Claim(Turn turn, ReqFieldDailyReward request)
    {
        if (turn.Player.DailyRewards.Find(FieldReward)?.EndTime.Date >= turn.Now.Date)
            throw new Refusal(eErrorCode.IlligalMapDailyRewardTime);
        var rank = Climb.HighestRank(turn);
        if (turn.World.Rows<TableFieldRankReward>().LastOrDefault(step => step.RequireFieldRank <= rank) is not { } step)
            throw new Refusal(eErrorCode.IlligalFieldRewardRequire);
        turn.Player.DailyRewards.Set(new Lasting(FieldReward, turn.Now));
        var reward = turn.Rewards.Grant(step.Reward);
        turn.TellNews();
        turn.Send(new AnsFieldDailyReward { Reward = reward });
    }
}
