/*
 * Turns time away into rewards. Gather adds a long silence to the AwayTime on the player's entity,
 * Value prices that time by the row for the player's highest rank, and Claim grants the result and
 * sets the time back to zero.
 */
using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>What the heroes gather while the player is gone.</summary>
internal static class AwayReward
{
    /// <summary>Counts the time since the player's last sign of life.</summary>
    public static void Gather(Turn turn)
    {
        var gone = Presence.GetSilence(turn, turn.World.Clock);
        if (gone < Presence.LongestSilence) return;
        // The silence is added whole, then cut: under a cap of 600 minutes, 590 stored and 20 gone
        // give 600.
        turn.Player.Entity = turn.Player.Entity with { AwayTime = Shorter(turn.Player.Entity.AwayTime + gone, Longest(turn)) };
        Presence.Note(turn);
    }

    public static int Minutes(Turn turn) => (int)turn.Player.Entity.AwayTime.TotalMinutes;

    /// <summary>What the time spent away is worth at the best rank; grants nothing.</summary>
    public static IEnumerable<(eDefineMetaType Type, long ID, long Amount)> Value(Turn turn, double factor = 1)
    {
        var rank = Climb.HighestRank(turn);
        var row = turn.World.Rows<TableAFKReward>().FirstOrDefault(row => row.StartRank <= rank && rank <= row.MaxRank);
        // Without a row for the rank, or with an interval of zero that would break the division
        // below, the time is worth nothing; Claim still clears it.
        if (row is not { IntervalMilliSec: > 0 }) return [];
        // Parts of an interval count: 90 minutes at 3,600,000 ms make 1.5, so 10 a line with Count
        // 2 gives 30 before factor and trait. Only the final product is cut to a whole number.
        var intervals = TimeSpan.FromMinutes(Minutes(turn)).TotalMilliseconds / row.IntervalMilliSec;
        return turn.Rewards.Read(row.PackageID)
            .Select(line => (line.Type, line.ID,
                Amount: (long)(line.Amount * row.Count * intervals * factor * Traits.Factor(turn, BonusOf(line.Type, line.ID)))))
            .Where(line => line.Amount > 0);
    }

    /// <summary>Grants the reward and lets the time away start anew.</summary>
    public static RewardResultPacket Claim(Turn turn, double factor = 1)
    {
        var reward = new RewardResultPacket();
        // Value is evaluated lazily; the list fixes every amount before the first grant changes
        // the player.
        foreach (var (type, id, amount) in Value(turn, factor).ToList()) turn.Rewards.Grant(reward, type, id, amount);
        turn.Player.Entity = turn.Player.Entity with { AwayTime = TimeSpan.Zero };
        return reward;
    }

    private static eDefineMasteryType BonusOf(eDefineMetaType type, long id) => (type, (eDefineGoods)id) switch
    {
        (eDefineMetaType.Goods, eDefineGoods.Gold) => eDefineMasteryType.AFKRewardGold,
        (eDefineMetaType.Goods, eDefineGoods.HeroExp) => eDefineMasteryType.AFKRewardHeroExp,
        _ => eDefineMasteryType.None,
    };

    private static TimeSpan Longest(Turn turn) => TimeSpan.FromMinutes(turn.World.Constants.MaxAfkMinute);

    private static TimeSpan Shorter(TimeSpan a, TimeSpan b) => a < b ? a : b;
}
