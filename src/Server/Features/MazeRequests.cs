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
    private const int WaresPerVisit = 3;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqLabyrinthDetail>((turn, _) => turn.Send(new AnsLabyrinthDetail
        {
            Data = { Score = turn.Player.Entity.MazeFloor, Rank = 1, IsContinue = Maze.FindRun(turn) is not null },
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

    /// <summary>Enters the maze on its first floor. A hasty second request finds the party there already and costs nothing.</summary>
    public static void Begin(Turn turn, TableMap map)
    {
        if (Maze.FindRun(turn) is not { Floor: 1, IsCleared: false })
        {
            turn.Purse.Pay(eDefineGoods.LabyrinthTicket, 1, eErrorCode.IlligalLabyrinthTicket);
            Maze.GoHome(turn);
            turn.Player.Mazes.Set(Maze.Enter(1));
            turn.Quests.Count(eDefineConditionType.ChallengeLabyrinth, map.ID, 1);
        }
        // Who comes straight from a victory goes back to the rank behind it.
        var entity = turn.Player.Entity;
        turn.Player.Entity = entity with { MapID = map.ID, Rank = entity.IsClimbing ? Climb.HighestRank(turn) : entity.Rank, IsClimbing = false };
        // The game builds the first room by it, so it comes before the map.
        turn.Send(new AnsLabyrinthNextFloor { Floor = 1 });
    }

    /// <summary>A repeated report names who is there once more, without a second box.</summary>
    private static void Clear(Turn turn, ReqLabyrinthClear request)
    {
        var (run, answer) = (Find(turn), new AnsLabyrinthClear());
        if (!run.IsCleared)
        {
            var boxes = turn.World.Group<LabyrinthBoxDataGroup>().GetBoxList(run.Floor);
            if (Summons.PickByWeight(turn.World.Random, boxes, box => box.BoxPoportion) is { } box)
            {
                answer.BoxTID = box.ID;
                Open(turn, answer.Reward, box);
            }
            run = MeetTrader(turn, run with { IsCleared = true });
            turn.Player.Mazes.Set(run);
            turn.Player.Entity = turn.Player.Entity with { MazeFloor = Math.Max(turn.Player.Entity.MazeFloor, run.Floor) };
        }
        answer.TraderTID = run.TraderID;
        answer.Buys.AddRange(run.Offers.Except(run.Bought).Select(id => (id, IsHire(turn, id) ? run.HeroID : 0)));
        turn.Answer(answer);
    }

    private static MazeRun MeetTrader(Turn turn, MazeRun run)
    {
        var traders = turn.World.Rows<TableLabyrinthTrader>().Where(trader => FloorBand.Holds(trader.FloorMin, trader.FloorMax, run.Floor)).ToList();
        if (run.Floor % FloorsPerTrader != 0 || Summons.PickByWeight(turn.World.Random, traders, trader => trader.TraderPoportion) is not { } met) return run;
        var hero = FindHelper(turn);
        return run with { TraderID = met.ID, HeroID = hero, Offers = [.. PickWares(turn, met, hasHelper: hero != 0)] };
    }

    /// <summary>Some of what a trader sells, by weight. Whoever wants to help comes along as well.</summary>
    private static IEnumerable<long> PickWares(Turn turn, TableLabyrinthTrader trader, bool hasHelper)
    {
        var wares = turn.World.Rows<TableLabyrinthTraderItem>().Where(item => trader.TraderItemGroup.Contains(item.TraderItemGroup)).ToList();
        var left = wares.FindAll(item => !IsHire(turn, item.ID));
        for (var i = 0; i < WaresPerVisit && Summons.PickByWeight(turn.World.Random, left, static item => item.TraderItemPoportion) is { } ware; i++)
            left.Remove(ware);
        return wares.Where(item => IsHire(turn, item.ID) ? hasHelper : !left.Contains(item)).Select(static item => item.ID);
    }

    /// <summary>One of the player's heroes who stayed at home, while the party has room.</summary>
    private static long FindHelper(Turn turn)
    {
        var party = FormationBook.Get(turn.Player, eDefinePresetType.PresetLabyrinth, 0).Heroes;
        var free = turn.Player.Heroes.All.Where(hero => party.All(place => place.Hero != hero.ID)).ToList();
        return party.Count >= turn.World.Constants.FormationHeroCount || free.Count == 0 ? 0 : free[turn.World.Random.Next(0, free.Count)].ID;
    }

    private static bool IsHire(Turn turn, long ware) =>
        turn.World.Tables.Get<TableLabyrinthTraderItem>(ware) is { TraderItemType: eDefineMetaType.LabyrinthHero };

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
        turn.Rewards.CheckRoom(item.TraderItemType, item.TraderItemID, item.TraderItemValue);
        turn.Purse.Pay(item.LabyrinthPriceType, item.PriceValue, eErrorCode.IlligalLabyrinthPriceValue);
        // A hero who is hired belongs to the player already; the game takes him into its party.
        if (!IsHire(turn, item.ID)) turn.Rewards.Grant(new RewardResultPacket(), item.TraderItemType, item.TraderItemID, item.TraderItemValue);
        turn.Player.Mazes.Set(run with { Bought = [.. run.Bought, item.ID] });
        turn.Answer(new AnsLabyrinthBuy { TID = item.ID });
    }

    private static void GoOn(Turn turn, ReqLabyrinthNextFloor request)
    {
        var run = Find(turn);
        // Whoever asks again is on the next floor already.
        if (run.IsCleared) turn.Player.Mazes.Set(run = Maze.Enter(run.Floor + 1));
        turn.Send(new AnsLabyrinthNextFloor { Floor = run.Floor });
    }

    /// <summary>Whoever asks again has been paid, and hears what it was.</summary>
    private static void Return(Turn turn, ReqLabyrinthReturn request) => turn.Answer(Maze.GoHome(turn) ?? Maze.Repeat(turn));

    private static MazeRun Find(Turn turn) => Maze.FindRun(turn) ?? throw new Refusal(eErrorCode.IlligalLabyrinthEnable);
}
