/*
 * Handles one draw of a costume summon. The number of packages already drawn picks both the price
 * and the pool, so each draw moves the player one row further until no row is left and the request
 * is refused.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The summon of one very good coat. Each draw has its own price and pool, and the last is sure to bring it to whoever doesn't own it.</summary>
internal static class CostumeSummonRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqGachaCostume>(Draw);

    private static void Draw(Turn turn, ReqGachaCostume request)
    {
        if (turn.World.Tables.Get<TableGachaCostume>(request.TID) is not { } summon) throw new Refusal(eErrorCode.IlligalGachaCostumeTID);
        if (!summon.IsOpen(turn.Now)) throw new Refusal(eErrorCode.IlligalGachaCostumeDate);
        var draws = CostumeSummons.Find(turn, summon);
        // Zero before the first draw, so the tables count from 0, while the answer's GachaNumber
        // counts from 1.
        var count = draws.Packages.Count;
        if (turn.World.Group<GachaCostumeCostDataGroup>().FindData(summon.ID, count) is not { } price
            || turn.World.Group<GachaCostumeRewardDataGroup>().FindData(summon.ID, count) is not { } pool)
            throw new Refusal(eErrorCode.IlligalGachaCostumeNumber);
        turn.Purse.Pay((eDefineGoods)price.PriceGoodsID, price.PriceGoodsValue, eErrorCode.IlligalGoodsPrice);
        // Packages that count as drawn leave the pool before the weights are compared, so the rest
        // share the whole chance.
        var left = pool.FindAll(entry => !CostumeSummons.IsDrawn(turn, draws, entry.PackageID));
        if (Summons.PickByWeight(turn.World.Random, left, entry => entry.RateValue) is not { } won)
            throw new Refusal(eErrorCode.IlligalGachaCostumeRewardTID);
        // This longer list is what moves the next draw to its own price and pool.
        turn.Player.CostumeDraws.Set(draws with { Packages = [.. draws.Packages, won.PackageID] });
        var answer = new AnsGachaCostume { TID = summon.ID, PackageID = won.PackageID, GachaNumber = count + 1, Reward = turn.Rewards.Grant(won.PackageID) };
        turn.Answer(answer);
    }
}
