/*
 * Lists a festival's missions and products, pays out finished missions and sells from its shop.
 * Claim and Buy read the row from the tables and call FindRunning for the linked festival before
 * they change anything for that row. The selling itself is left to Shops.Buy.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The missions and the shop of a festival.</summary>
internal static class FestivalRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqCarnivalMissions>((turn, _) => turn.Send(Festivals.ListTasks(turn)));
        table.Add<ReqCarnivalShop>((turn, _) => turn.Send(Festivals.ListProducts(turn)));
        table.Add<ReqCarnivalMissionRewards>(Claim);
        table.Add<ReqCarnivalShopBuy>(Buy);
    }

    private static void Claim(Turn turn, ReqCarnivalMissionRewards request)
    {
        // An ID sent twice is claimed once, and the answer lists it once.
        var answer = new AnsCarnivalMissionRewards { MissionTIDs = [.. request.MissionTIDs.Distinct()] };
        foreach (var id in answer.MissionTIDs)
        {
            var quest = turn.World.Tables.Get<TableEventQuest>(id) ?? throw new Refusal(eErrorCode.IlligalCarnivalMissionTID);
            Festivals.FindRunning(turn, quest.LinkedEventID);
            var task = Festivals.Find(turn, quest);
            // Reaching the count is enough: with a condition of 10, a task at 10 passes and one at
            // 9 is refused.
            if (task.IsRewarded || task.Count < quest.ConditionCount) throw new Refusal(eErrorCode.IlligalCarnivalMissionReward);
            turn.Player.FestivalTasks.Set(task with { IsRewarded = true });
            turn.Rewards.Grant(answer.Reward, quest.Reward);
        }
        // An empty request skips the loop and is refused here.
        if (answer.MissionTIDs.Count == 0) throw new Refusal(eErrorCode.IlligalCarnivalMissionReward);
        turn.Player.FestivalTasks.ForgetNews();
        turn.Answer(answer);
    }

    private static void Buy(Turn turn, ReqCarnivalShopBuy request)
    {
        if (turn.World.Tables.Get<TableEventShopProduct>(request.TID) is not { IsProductActive: true } product)
            throw new Refusal(eErrorCode.NotFoundCarnivalShopProduct);
        Festivals.FindRunning(turn, product.LinkedEventID);
        // Counted before the purchase, so the total below adds this count once: 2 bought before
        // and 3 now give 5.
        var bought = Festivals.CountBought(turn, product);
        var reward = Shops.Buy(turn, product, request.Count);
        turn.Answer(new AnsCarnivalShopBuy { TID = product.ID, Count = request.Count, TotalCount = bought + request.Count, Reward = reward });
    }
}
