using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Rewards for puppet shows, one step after the other.</summary>
internal static class ShowRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqAdvReward>((turn, request) => turn.Answer(Reward(turn, request.TID)));
        table.Add<ReqDailyAdsCookReward>((turn, _) =>
        {
            var show = Reward(turn, turn.World.Constants.ADRewardID_DailyCook);
            turn.Answer(new AnsDailyAdsCookReward { Order = (short)show.Step, Reward = show.Reward });
        });
        table.Add<ReqAdWatched>((turn, _) =>
        {
            turn.Count(eDefineAccuCountDataType.SpecialConditionADCount, 1);
            turn.Send(new AnsAdWatched());
        });
    }

    /// <summary>Grants the next step of a row of shows.</summary>
    private static AnsAdvReward Reward(Turn turn, long id)
    {
        var step = (turn.Player.Shows.Find(id)?.Step ?? 0) + 1;
        if (turn.World.Group<AdRewardDataGroup>().FindData(id, step) is not { } row)
            throw new Refusal(eErrorCode.IlligalAdvRewardStep);
        turn.Player.Shows.Set(new Ladder(id, step, turn.Now));
        var reward = turn.Rewards.Grant(row.PackageID);
        // What missions call a show is a dish of the kitchen.
        if (id == turn.World.Constants.ADRewardID_DailyCook) turn.Quests.Count(eDefineConditionType.WatchAD, id, 1);
        return new AnsAdvReward { TID = id, Step = step, RewardTime = turn.Now, Reward = reward };
    }
}
