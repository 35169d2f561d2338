/*
 * Handles kills, cleared ranks and moves between maps on the field. Drop rewards each reported
 * monster, and Clear settles the rank the player stands on. Enter either begins a maze or moves
 * the player to a rank that is open, and then tells the game the new entity. Progress lies in the
 * entity's Rank, BeatenRank and IsClimbing, which Clear and the Climb rules share.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>Hunting and climbing on the field.</summary>
internal static class FieldRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqDrop>(Drop);
        table.Add<ReqClearMap>(Clear);
        table.Add<ReqEnterMap>(Enter);
        table.Add<ReqMaps>((turn, _) => turn.Send(new AnsMaps { Maps = Climb.ReachedMaps(turn) }));
        table.Add<ReqLeaveMap>((turn, _) => turn.Send(new AnsLeaveMap()));
        table.Add<ReqFieldNpcInteraction>((turn, request) =>
        {
            // The serial is copied back so that the game can match the answer to its request.
            var answer = Neighbours.Visit(turn, request.TID);
            answer.Serial = request.Serial;
            turn.Send(answer);
        });
        table.Add<ReqRevive>((turn, request) => turn.Send(new AnsRevive { TIDs = request.TIDs }));
    }

    private static void Drop(Turn turn, ReqDrop request)
    {
        LoginRequests.CheckKey(turn, request);
        var answer = new AnsDrop();
        foreach (var (serial, id) in request.Drops)
        {
            // An ID that isn't a monster keeps this empty reward, yet is still noted and answered
            // under its serial.
            var reward = new RewardResultPacket();
            if (turn.World.Tables.Get<TableCharacter>(id) is { IsMonster: true } monster)
            {
                reward = Hunt.Fell(turn, monster);
                turn.Quests.Count(eDefineConditionType.KillSpecificMonster, id, 1);
                turn.Quests.Count(eDefineConditionType.KillTypeMonster, (long)monster.Type, 1);
            }
            Payments.Note(turn, serial, id, reward);
            answer.Drops.Add((serial, id, false, reward));
        }
        turn.Send(answer);
    }

    private static void Clear(Turn turn, ReqClearMap request)
    {
        var entity = turn.Player.Entity;
        // First means one above the best and not yet climbing: with 9 beaten, rank 10 counts and
        // rank 5 doesn't.
        var answer = new AnsClearMap { Rank = entity.Rank, IsFirst = !entity.IsClimbing && entity.Rank == entity.BeatenRank + 1 };
        if (answer.IsFirst)
        {
            // The party may be in the maze by now.
            var map = turn.World.Group<MapDataGroup>().GetTableByRegionRank(entity.Rank);
            // Both ends of the rank range count. Without a map or a matching row the rank is still
            // beaten, just without a reward.
            var reward = turn.World.Rows<TableRankReward>()
                .FirstOrDefault(row => row.MapID == map?.ID && row.RankMin <= entity.Rank && entity.Rank <= row.RankMax);
            // Raising the beaten rank and setting IsClimbing both keep a repeated report of this
            // rank from counting as first.
            turn.Player.Entity = entity with { BeatenRank = entity.Rank, IsClimbing = true };
            if (reward is not null) answer.Reward = turn.Rewards.Grant(reward.Reward);
        }
        turn.Send(answer);
        // The answer goes out for repeated clears too, but new neighbours and boasts come only
        // with a first one.
        if (!answer.IsFirst) return;
        Neighbours.Welcome(turn, answer.Rank);
        Boasts.OfRank(turn, answer.Rank);
    }

    private static void Enter(Turn turn, ReqEnterMap request)
    {
        if (turn.World.Tables.Get<TableMap>(request.TID) is not { MapType: eDefineMapType.Field or eDefineMapType.Labyrinth } map)
            throw new Refusal(eErrorCode.IlligalMapTID);
        // A labyrinth ignores the requested rank. On a field the rank must lie within the map and
        // not above the highest open one, and the map must have been reached.
        if (map.MapType == eDefineMapType.Labyrinth) MazeRequests.Begin(turn, map);
        else if (request.Rank >= map.StartRank && request.Rank <= map.MaxRank && request.Rank <= Climb.HighestRank(turn) && Climb.IsReached(turn, map))
            Climb.MoveTo(turn, request.Rank);
        else throw new Refusal(eErrorCode.IlligalMapRank);
        turn.Send(new AnsEnterMap());
        turn.TellEntity();
    }
}
