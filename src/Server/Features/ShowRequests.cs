using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Rewards for puppet shows, one step after the other and all anew each day.</summary>
internal static class ShowRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqAdvReward>(Reward);
        table.Add<ReqAdWatched>((turn, _) =>
        {
            turn.Count(eDefineAccuCountDataType.SpecialConditionADCount, 1);
            turn.Send(new AnsAdWatched());
        });
    }

    private static void Reward(Turn turn, ReqAdvReward request)
    {
        var step = (turn.Player.Shows.Find(request.TID)?.Step ?? 0) + 1;
        if (turn.World.Group<AdRewardDataGroup>().FindData(request.TID, step) is not { } row)
            throw new Refusal(eErrorCode.IlligalAdvRewardStep);
        turn.Player.Shows.Set(new Ladder(request.TID, step, turn.Now));
        var reward = turn.Rewards.Grant(row.PackageID);
        turn.Quests.Count(eDefineConditionType.WatchAD, request.TID, 1);
        turn.TellNews();
        turn.Send(new AnsAdvReward { TID = request.TID, Step = step, RewardTime = turn.Now, Reward = reward });
    }
}
