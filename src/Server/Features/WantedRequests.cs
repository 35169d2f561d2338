/*
 * Calls wanted monsters for a price and pays the reward when they are beaten. Call stores the
 * called level in CalledLevel, and Reward accepts a normal win only if it matches that level, then
 * clears it. A quick match needs no call: it pays the price itself and takes any level up to the
 * best one beaten. That best level is shared by the wanted monsters.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Wanted monsters are called onto the field, level by level, and pay when they are beaten.</summary>
internal static class WantedRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqSummonMonster>(Call);
        table.Add<ReqSummonMonsterReward>(Reward);
    }

    private static void Call(Turn turn, ReqSummonMonster request)
    {
        var row = FindRow(turn, request.TID);
        // With a best level of 4 and a maximum of 10, levels 1 to 5 can be called; with a best
        // level of 10 the maximum holds it at 10.
        if (request.Value < 1 || request.Value > Math.Min(NextLevel(turn), turn.World.Constants.EventSummonMaxLevel)) throw new Refusal(eErrorCode.IlligalMapSummonUnlockRank);
        turn.Purse.Pay((eDefineGoods)row.MetaID, row.Value, eErrorCode.IlligalMapSummonCount);
        // A new call for the same monster replaces the level called before.
        turn.Player.Wanted.Set(Find(turn, row.ID) with { CalledLevel = (short)request.Value });
        turn.Quests.Count(eDefineConditionType.ChallengeEventSummon, row.ID, 1);
        turn.Answer(new AnsSummonMonster { TID = row.ID, Value = request.Value });
    }

    private static void Reward(Turn turn, ReqSummonMonsterReward request)
    {
        var row = FindRow(turn, request.TID);
        var wanted = Find(turn, row.ID);
        // The requested count matters for quick matches alone; a fought win is worth one reward.
        var count = request.IsQuickMatch ? request.Count : 1;
        if (count < 1) throw new Refusal(eErrorCode.IlligalMapSummonRewardCount);
        if (request.IsQuickMatch)
        {
            // What was beaten once gives in without a fight.
            if (request.Level < 1 || request.Level > BestLevel(turn)) throw new Refusal(eErrorCode.IlligalMapSummonUnlockRank);
            turn.Purse.Pay((eDefineGoods)row.MetaID, row.Value * count, eErrorCode.IlligalMapSummonCount);
        }
        else if (wanted.CalledLevel == 0 || wanted.CalledLevel != request.Level)
        {
            throw new Refusal(eErrorCode.IlligalMapSummonTIDOwn);
        }
        else
        {
            // Clearing CalledLevel makes one call good for one reward. The maximum keeps the best
            // level when a lower one was beaten.
            wanted = wanted with { Level = Math.Max(wanted.Level, request.Level), CalledLevel = 0 };
            turn.Player.Wanted.Set(wanted);
        }
        var package = turn.World.Rows<TableEventSummonLevel>()
            .FirstOrDefault(level => level.EventSummonID == row.ID && level.EventSummonLevel == request.Level)?.EventSummonReward;
        var reward = turn.Rewards.Grant(package ?? throw new Refusal(eErrorCode.IlligalMapSummonRewardPackage), count);
        turn.Quests.Count(eDefineConditionType.EventSummonClear, row.ID, count);
        // NextLevel is read after the win was stored, so a new best level already counts.
        turn.Answer(new AnsSummonMonsterReward { TID = row.ID, Level = NextLevel(turn), Reward = reward, IsQuickMatch = request.IsQuickMatch });
    }

    /// <summary>All wanted monsters share one ladder of levels.</summary>
    private static int BestLevel(Turn turn) => turn.Player.Wanted.All.Select(wanted => (int)wanted.Level).DefaultIfEmpty().Max();

    /// <summary>One more than was beaten, also above the last level: the game takes the one below for beaten.</summary>
    private static int NextLevel(Turn turn) => BestLevel(turn) + 1;

    /// <summary>
    /// MetaID is used as a kind of goods by the callers, so rows of another MetaType are refused
    /// here.
    /// </summary>
    private static TableEventSummon FindRow(Turn turn, long id) =>
        turn.World.Tables.Get<TableEventSummon>(id) is { MetaType: eDefineMetaType.Goods } row ? row : throw new Refusal(eErrorCode.IlligalMapSummonTID);

    /// <summary>
    /// A record made here isn't stored until the caller sets it.
    /// </summary>
    private static Wanted Find(Turn turn, long id) => turn.Player.Wanted.Find(id) ?? new Wanted(id);
}
