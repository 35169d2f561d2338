using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Puppet shows whose reward was taken: a new day begins them anew, but the kitchen rests for some hours after its last dish.</summary>
internal static class Shows
{
    /// <summary>What a new day begins anew.</summary>
    public static void BeginDay(Turn turn)
    {
        var kitchen = turn.World.Constants.ADRewardID_DailyCook;
        foreach (var show in turn.Player.Shows.All.Where(show => show.ID != kitchen).ToList()) turn.Player.Shows.Remove(show.ID);
    }

    /// <returns>Whether the kitchen has rested and begins anew.</returns>
    public static bool OpenKitchen(Turn turn)
    {
        var constants = turn.World.Constants;
        if (turn.Player.Shows.Find(constants.ADRewardID_DailyCook) is not { } dishes) return false;
        var isRested = turn.Now >= dishes.Time.AddHours(constants.ResetTimeDailyCook) || Period.IsAhead(dishes.Time, turn.Now);
        if (isRested) turn.Player.Shows.Remove(dishes.ID);
        return isRested;
    }

    /// <summary>Whoever sits in the front row gets the dishes without coming for them, and they count as cooked.</summary>
    public static void Serve(Turn turn)
    {
        if (!turn.Player.ShowFreeTimes.All.Any(time => time.EndTime >= turn.Now)) return;
        var kitchen = turn.World.Constants.ADRewardID_DailyCook;
        var done = turn.Player.Shows.Find(kitchen)?.Step ?? 0;
        var left = (turn.World.Group<AdRewardDataGroup>().FindData(kitchen) ?? []).FindAll(dish => dish.Order > done);
        if (left.Count == 0) return;
        var answer = new AnsAdvReward { TID = kitchen, Step = left[^1].Order, RewardTime = turn.Now };
        foreach (var dish in left) turn.Rewards.Grant(answer.Reward, dish.PackageID);
        turn.Player.Shows.Set(new Ladder(kitchen, answer.Step, turn.Now));
        turn.Quests.Count(eDefineConditionType.WatchAD, kitchen, left.Count);
        turn.Answer(answer);
    }

    public static AnsAdvs List(Turn turn) => new() { List = [.. turn.Player.Shows.All.Select(show => (show.ID, show.Step, show.Time))] };
}
