/*
 * Handles the requests to draw, level up, fix and reset ancient relics. AddTo registers one
 * handler per request type, and each handler works through the Turn, which gives it the tables,
 * the player's relics, the purse and the rewards. A broken rule ends the handler with a Refusal,
 * so the answer is sent last, once the checks, payments and changes are done.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Ancient relics: each once, dearer with every one that is held, and given back all together.</summary>
internal static class AncientRelicRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqAncientRelicPickUp>(PickUp);
        table.Add<ReqAncientRelicLevelUp>(LevelUp);
        table.Add<ReqAncientRelicFix>(Fix);
        table.Add<ReqAncientRelicInit>(Reset);
    }

    /// <summary>
    /// Buys relics one by one, because each grant changes both the pool and the next price. With 2
    /// held, a count of 3 and one relic per package, prices are looked up for 2, 3 and 4.
    /// </summary>
    private static void PickUp(Turn turn, ReqAncientRelicPickUp request)
    {
        var answer = new AnsAncientRelicPickUp();
        for (var i = 0; i < request.count; i++)
        {
            var pool = turn.World.Rows<TableAncientRelicGachaPool>().Where(entry => IsNew(turn, entry)).ToList();
            var held = turn.Player.AncientRelics.All.Count;
            // One refusal covers two cases: nothing new is left to draw, or the table has no price
            // for the number held.
            if (pool.Count == 0 || turn.World.Group<AncientRelicGachaCostDataGroup>().GetTableByConditionQuantity(held) is not { } price)
                throw new Refusal(eErrorCode.OverRelicGachaResult);
            turn.Purse.Pay(price.GoodsType, price.GoodsValue, eErrorCode.IlligalRelicLevelUpCost);
            turn.Rewards.Grant(answer.Reward, pool[turn.World.Random.Next(pool.Count)].PackageID);
        }
        // A count below 1 never enters the loop, so nothing has been paid or granted at this
        // point.
        if (request.count < 1) throw new Refusal(eErrorCode.EmptyRelicGachaResult);
        turn.Answer(answer);
    }

    /// <summary>Adds as many levels as are asked for.</summary>
    private static void LevelUp(Turn turn, ReqAncientRelicLevelUp request)
    {
        var relic = Find(turn, request.TID);
        var steps = turn.World.Group<ReinforceAncientRelicDataGroup>();
        var level = relic.Level + request.Level;
        // A level without a row is past the end: level 4 and a request for 3 need a row for 7.
        // Requests below 1 would leave the level as it is or lower it.
        if (request.Level < 1 || turn.World.Group<AncientRelicLevelDataGroup>().FindTable(relic.ID, level) is null)
            throw new Refusal(eErrorCode.IlligalRelicMaxLevel);
        foreach (var cost in steps.GetAncientRelicTotalCost(relic.Level, level))
            turn.Purse.Pay(cost.GoodsType, cost.GoodsValue, eErrorCode.IlligalRelicLevelUpCost);
        turn.Player.AncientRelics.Set(relic with { Level = level });
        turn.Answer(new AnsAncientRelicLevelUp { TID = relic.ID, Level = (short)level });
    }

    private static void Fix(Turn turn, ReqAncientRelicFix request)
    {
        turn.Player.AncientRelics.Set(Find(turn, request.TID) with { IsFixed = request.IsFix });
        turn.Answer(new AnsAncientRelicFix { TID = request.TID, IsFix = request.IsFix });
    }

    /// <summary>Takes back every relic that isn't fixed and returns what it and its levels cost.</summary>
    private static void Reset(Turn turn, ReqAncientRelicInit request)
    {
        var loose = turn.Player.AncientRelics.All.Where(relic => !relic.IsFixed).ToList();
        if (loose.Count == 0) throw new Refusal(eErrorCode.EmptyAncientInit);
        // The reset is priced by the relics that stay: of 5 held with 2 fixed, 3 are loose and the
        // price is that for 2.
        var fixedCount = turn.Player.AncientRelics.All.Count - loose.Count;
        if (turn.World.Group<AncientRelicResetCostDataGroup>().GetTableByConditionQuantity(fixedCount) is not { } price)
            throw new Refusal(eErrorCode.IlligalAncientInitCost);
        turn.Purse.Pay(price.GoodsType, price.GoodsValue, eErrorCode.IlligalAncientInitCost);
        var answer = new AnsAncientRelicInit { Deletes = loose.ConvertAll(relic => relic.ID) };
        var levels = turn.World.Group<ReinforceAncientRelicDataGroup>();
        // Must run before the relics are removed, as the refund starts from the full number held,
        // 5 in that example, and not from the 2 that remain.
        foreach (var (goods, amount) in levels.GetRefund(turn.Player.AncientRelics.All.Count, loose.Select(relic => relic.Level)))
            turn.Rewards.Grant(answer.Reward, eDefineMetaType.Goods, (long)goods, amount);
        foreach (var relic in loose) turn.Player.AncientRelics.Remove(relic.ID);
        turn.Answer(answer);
    }

    /// <summary>
    /// A package is ruled out by any ancient relic in it that the player holds. Other kinds of
    /// lines don't count, so a package without ancient relics passes.
    /// </summary>
    private static bool IsNew(Turn turn, TableAncientRelicGachaPool entry) => turn.Rewards.Read(entry.PackageID)
        .All(line => line.Type != eDefineMetaType.AncientRelic || turn.Player.AncientRelics.Find(line.ID) is null);

    /// <summary>
    /// Refuses an id that the player doesn't hold, so callers need no null check.
    /// </summary>
    private static Relic Find(Turn turn, long id) => turn.Player.AncientRelics.Find(id) ?? throw new Refusal(eErrorCode.IlligalRelicGroupIDOwn);
}
