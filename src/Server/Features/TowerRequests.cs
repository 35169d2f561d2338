/*
 * Takes the game's report of a cleared tower floor, moves the player up by one and grants that
 * floor's reward.
 */
using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Features;

/// <summary>The tower, whose fights the game runs by itself and reports.</summary>
internal static class TowerRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqTowerClear>(Clear);

    private static void Clear(Turn turn, ReqTowerClear request)
    {
        var entity = turn.Player.Entity;
        // TowerFloor is the floor to be cleared next: at 5 a report of 5 stores 6, so the same
        // report sent again is refused.
        if (request.Level != entity.TowerFloor || turn.World.Rows<TableTowerFloor>().FirstOrDefault(row => row.Floor == request.Level) is not { } floor)
            throw new Refusal(eErrorCode.IlligalTowerClearCondition);
        turn.Player.Entity = entity with { TowerFloor = floor.Floor + 1 };
        var reward = turn.Rewards.Grant(floor.RewardPackageID);
        turn.Answer(new AnsTowerClear { Level = floor.Floor + 1, Reward = reward });
    }
}
