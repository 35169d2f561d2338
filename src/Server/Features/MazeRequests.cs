using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>
/// The hedge maze, floor by floor. The game fights; the server knows the floor, what stands on it and what the way back is
/// worth.
/// </summary>
internal static class MazeRequests
{
    private const int FloorsPerTrader = 5;
    private const int FloorsPerTicket = 10;
    private const long CoinsForTheTry = 10, CoinsPerFloor = 2;

    /// <summary>There is one run at a time.</summary>
    private const long Key = 0;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqLabyrinthDetail>((turn, _) => turn.Send(new AnsLabyrinthDetail
        {
            Data = { Score = turn.Player.Entity.MazeFloor, Rank = 1, IsContinue = turn.Player.Mazes.Find(Key) is not null },
        }));
        // Neighbours don't go in there.
        table.Add<ReqLabyrinthRanks>((turn, _) => turn.Send(new AnsLabyrinthRanks
        {
            Details = [(1, turn.Player.Entity.Name, turn.Player.Entity.MazeFloor)],
        }));
        table.Add<ReqLabyrinthClear>(Clear);
        table.Add<ReqLabyrinthBuy>(Buy);
        table.Add<ReqLabyrinthNextFloor>(GoOn);
        table.Add<ReqLabyrinthReturn>(Return);
    }

    /// <summary>Enters the maze on its first floor.</summary>
    public static void Begin(Turn turn, TableMap map)
    {
        turn.Purse.Pay(eDefineGoods.LabyrinthTicket, 1, eErrorCode.IlligalLabyrinthTicket);
        turn.Player.Mazes.Set(new MazeRun(Key, 1, false, [], []));
        turn.Player.Entity = turn.Player.Entity with { MapID = map.ID, IsClimbing = false };
        turn.Quests.Count(eDefineConditionType.ChallengeLabyrinth, map.ID, 1);
    }

    private static void Clear(Turn turn, ReqLabyrinthClear request)
    {
        var run = Find(turn);
        if (run.IsCleared) throw new Refusal(eErrorCode.IlligalLabyrinthClear);
        var answer = new AnsLabyrinthClear();
        var boxes = turn.World.Group<LabyrinthBoxDataGroup>().GetBoxList(run.Floor);
        if (Summons.PickByWeight(turn.World.Random, boxes, box => box.BoxPoportion) is { } box)
        {
            answer.BoxTID = box.ID;
            Open(turn, answer.Reward, box);
        }
        var traders = turn.World.Rows<TableLabyrinthTrader>().Where(trader => FloorBand.Holds(trader.FloorMin, trader.FloorMax, run.Floor)).ToList();
        if (run.Floor % FloorsPerTrader == 0 && Summons.PickByWeight(turn.World.Random, traders, trader => trader.TraderPoportion) is { } met)
        {
            answer.TraderTID = met.ID;
            answer.Buys.AddRange(turn.World.Rows<TableLabyrinthTraderItem>()
                .Where(item => met.TraderItemGroup.Contains(item.TraderItemGroup)).Select(item => (item.ID, 0L)));
        }
        turn.Player.Mazes.Set(run with { IsCleared = true, Offers = [.. answer.Buys.Select(offer => offer.TID)], Bought = [] });
        turn.Player.Entity = turn.Player.Entity with { MazeFloor = Math.Max(turn.Player.Entity.MazeFloor, run.Floor) };
        turn.TellNews();
        turn.Send(answer);
    }

    private static void Open(Turn turn, RewardResultPacket reward, TableLabyrinthBox box)
    {
        foreach (var group in box.RewardGroupID)
        {
            var contents = turn.World.Rows<TableLabyrinthBoxReward>().Where(content => content.RewardGroup == group).ToList();
            if (Summons.PickByWeight(turn.World.Random, contents, content => content.RewardPoportion) is not { } won) continue;
            var amount = turn.World.Random.Next(won.RewardMinValue, Math.Max(won.RewardMinValue, won.RewardMaxValue) + 1);
            turn.Rewards.Grant(reward, won.RewardType, won.RewardID, amount);
        }
    }

    private static void Buy(Turn turn, ReqLabyrinthBuy request)
    {
        var run = Find(turn);
        if (!run.Offers.Contains(request.TID) || turn.World.Tables.Get<TableLabyrinthTraderItem>(request.TID) is not { } item)
            throw new Refusal(eErrorCode.IlligalLabyrinthTraderItem);
        if (run.Bought.Contains(item.ID)) throw new Refusal(eErrorCode.IlligalLabyrinthBuysOwn);
        turn.Purse.Pay(item.LabyrinthPriceType, item.PriceValue, eErrorCode.IlligalLabyrinthPriceValue);
        turn.Rewards.Grant(new RewardResultPacket(), item.TraderItemType, item.TraderItemID, item.TraderItemValue);
        turn.Player.Mazes.Set(run with { Bought = [.. run.Bought, item.ID] });
        turn.TellNews();
        turn.Send(new AnsLabyrinthBuy { TID = item.ID });
    }

    private static void GoOn(Turn turn, ReqLabyrinthNextFloor request)
    {
        var run = Find(turn);
        if (!run.IsCleared) throw new Refusal(eErrorCode.IlligalLabyrinthClear);
        turn.Player.Mazes.Set(new MazeRun(Key, run.Floor + 1, false, [], []));
        turn.Send(new AnsLabyrinthNextFloor { Floor = run.Floor + 1 });
    }

    private static void Return(Turn turn, ReqLabyrinthReturn request)
    {
        var run = Find(turn);
        var floors = run.IsCleared ? run.Floor : run.Floor - 1;
        var answer = new AnsLabyrinthReturn { Score = floors };
        turn.Rewards.Grant(answer.Reward, eDefineMetaType.Goods, (long)eDefineGoods.LabyrinthCoin, CoinsForTheTry + CoinsPerFloor * floors);
        turn.Rewards.Grant(answer.Reward, eDefineMetaType.Goods, (long)eDefineGoods.GachaTiket_Hero_PickUp, floors / FloorsPerTicket);
        turn.Player.Mazes.Remove(Key);
        turn.TellNews();
        turn.Send(answer);
    }

    private static MazeRun Find(Turn turn) => turn.Player.Mazes.Find(Key) ?? throw new Refusal(eErrorCode.IlligalLabyrinthEnable);
}
