/*
 * Digs up relics, levels them with spare copies and sells copies of those at the top level. AddTo
 * enters the three handlers in the request table; each checks its request, throws a Refusal when
 * it can't be met, and otherwise changes the player's state and ends with turn.Answer. Digging and
 * levelling both finish through RaiseSummonLevel, because relic levels decide RelicLevel, and
 * RelicLevel picks the price and the pool of the next dig.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Relics are dug up, raised with their own copies and, once at the top, sold.</summary>
internal static class RelicRequests
{
    /// <summary>
    /// Success rates are parts of 1000: the draw gives 0 to 999, so a rate of 1000 can't miss, 250
    /// works one time in four and 0 never does.
    /// </summary>
    private const int AlwaysWorks = 1000;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqRelicPickUp>(PickUp);
        table.Add<ReqRelicLevelUp>(LevelUp);
        table.Add<ReqRelicSell>(Sell);
    }

    private static void PickUp(Turn turn, ReqRelicPickUp request)
    {
        var constants = turn.World.Constants;
        // The row is read once, so price and pool level stay the same for the whole request;
        // RelicLevel is raised only after the loop.
        if (request.Count < 1 || request.Count > constants.RelicAllGachaMaxValue
            || turn.World.Group<RelicGachaDataGroup>().FindTable(turn.Player.Entity.RelicLevel) is not { } row)
            throw new Refusal(eErrorCode.OverRelicGachaResult);
        var answer = new AnsRelicPickUp();
        var count = 0;
        // The ground may run empty on the way; what isn't dug up costs nothing.
        for (; count < request.Count; count++)
        {
            // The pool is filtered again before each dig, since the grant just made may have
            // brought a relic to its stack limit.
            var pool = turn.World.Group<RelicGachaPoolDataGroup>().GetList(row.Level).FindAll(entry => IsWanted(turn, entry));
            if (pool.Count == 0) break;
            turn.Purse.Pay(row.PriceGoodsType, row.PriceValue, eErrorCode.IlligalRelicLevelUpCost);
            turn.Rewards.Grant(answer.Reward, pool[turn.World.Random.Next(pool.Count)].PackageID);
        }
        if (count == 0) throw new Refusal(eErrorCode.EmptyRelicGachaResult);
        RaiseSummonLevel(turn);
        turn.Quests.Count(eDefineConditionType.RelicSummon, 0, count);
        turn.Answer(answer);
    }

    private static void LevelUp(Turn turn, ReqRelicLevelUp request)
    {
        var relic = Find(turn, request.GroupID);
        var tier = TierOf(turn, relic);
        var steps = turn.World.Group<ReinforceRelicDataGroup>();
        var answer = new AnsRelicLevelUp { GroupID = relic.ID };
        // Without End the body runs once; with End it repeats until the top level, a missing step
        // or too few copies stops it. The tries change just the local record, which is stored once
        // after the loop.
        do
        {
            if (relic.Level >= steps.GetMaxLevel(tier) || steps.FindTable(tier, relic.Level) is not { } step || relic.Stack < step.RelicCost)
                break;
            answer.TryCount++;
            // With a RelicCost of 5 a success takes 5 copies and a miss takes (5 + 1) / 2 = 3, so
            // odd costs are rounded up and a cost of 1 still loses its copy.
            if (turn.World.Random.Next(AlwaysWorks) < step.SuccessRate)
            {
                answer.SuccessedCount++;
                relic = relic with { Level = relic.Level + 1, Stack = relic.Stack - step.RelicCost };
            }
            else
            {
                // A miss costs half of the copies.
                relic = relic with { Stack = relic.Stack - (step.RelicCost + 1) / 2 };
            }
        }
        while (request.End);
        // No try means the very first check failed, so nothing has changed yet and the level tells
        // which error fits.
        if (answer.TryCount == 0)
            throw new Refusal(relic.Level >= steps.GetMaxLevel(tier) ? eErrorCode.IlligalRelicMaxLevel : eErrorCode.IlligalRelicLevelUpCost);
        answer.Successed = answer.SuccessedCount > 0;
        turn.Player.Relics.Set(relic);
        RaiseSummonLevel(turn);
        turn.Quests.Count(eDefineConditionType.LevelUpTryArtifact, relic.ID, answer.TryCount);
        turn.Quests.Count(eDefineConditionType.LevelUpArtifact, relic.ID, answer.SuccessedCount, relic.Level);
        turn.Answer(answer);
    }

    private static void Sell(Turn turn, ReqRelicSell request)
    {
        var relic = Find(turn, request.GroupID);
        var tier = TierOf(turn, relic);
        var steps = turn.World.Group<ReinforceRelicDataGroup>();
        // Below the top the copies are still of use.
        if (relic.Level < steps.GetMaxLevel(tier) || relic.Stack == 0 || steps.FindTable(tier, relic.Level) is not { } step)
            throw new Refusal(eErrorCode.IlligalRelicReinforce);
        var (goods, price) = ((eDefineGoods)step.SellPriceType, step.SellPriceValue * relic.Stack);
        turn.Rewards.CheckRoom(eDefineMetaType.Goods, (long)goods, price);
        turn.Purse.Add(goods, price);
        turn.Player.Relics.Set(relic with { Stack = 0 });
        // This is still the record from before the sale, so Stack is the number of copies sold,
        // not 0.
        turn.Answer(new AnsRelicSell { GroupID = relic.ID, SellStack = relic.Stack });
    }

    /// <summary>Relics of which the player has more than enough aren't dug up any more.</summary>
    private static bool IsWanted(Turn turn, TableRelicGachaPool entry) => turn.Rewards.Read(entry.PackageID).All(line =>
        line.Type != eDefineMetaType.Relic || turn.Player.Relics.Find(line.ID) is not { } relic
        || (relic.Stack < turn.World.Constants.RelicStackLimitGacha
            && relic.Level < turn.World.Group<ReinforceRelicDataGroup>().GetMaxLevel(TierOf(turn, relic))));

    /// <summary>The levels of the relics of its own tier raise the level of the relic summon.</summary>
    private static void RaiseSummonLevel(Turn turn)
    {
        // Climbs as many levels as the relics allow and never goes down. If level 1 has a
        // LevelUpCount of 10, tier 1 relics of levels 4 and 6 lift it to 2, where tier 2 relics
        // are summed against the next row. A LevelUpCount of 0 or a missing next row ends the
        // climb.
        var rows = turn.World.Group<RelicGachaDataGroup>();
        var level = turn.Player.Entity.RelicLevel;
        while (rows.FindTable(level) is { LevelUpCount: > 0 } row && rows.FindTable(level + 1) is not null
            && turn.Player.Relics.All.Where(relic => TierOf(turn, relic) == level).Sum(relic => relic.Level) >= row.LevelUpCount)
            level++;
        turn.Player.Entity = turn.Player.Entity with { RelicLevel = level };
    }

    private static Relic Find(Turn turn, long id) => turn.Player.Relics.Find(id) ?? throw new Refusal(eErrorCode.IlligalRelicGroupIDOwn);

    /// <summary>
    /// A relic without a table row counts as tier 0.
    /// </summary>
    private static short TierOf(Turn turn, Relic relic) => turn.World.Tables.Get<TableRelic>(relic.ID)?.Tier ?? 0;
}
