using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>A party's way through the hedge maze, and what it is worth at home.</summary>
internal static class Maze
{
    private const int FloorsPerTicket = 10;
    private const long CoinsForTheTry = 10, CoinsPerFloor = 2;

    /// <summary>There is one run at a time.</summary>
    private const long Key = 0;

    public static MazeRun? FindRun(Turn turn) => turn.Player.Mazes.Find(Key);

    /// <summary>A floor as the party finds it.</summary>
    public static MazeRun Enter(int floor) => new(Key, floor, false, [], []);

    /// <summary>Ends the run and pays for its floors.</summary>
    /// <returns>What the run brought; null while there is none.</returns>
    public static AnsLabyrinthReturn? GoHome(Turn turn)
    {
        if (FindRun(turn) is not { } run) return null;
        var floors = run.IsCleared ? run.Floor : run.Floor - 1;
        var result = new AnsLabyrinthReturn { Score = floors };
        turn.Rewards.Grant(result.Reward, eDefineMetaType.Goods, (long)eDefineGoods.LabyrinthCoin, CoinsForTheTry + CoinsPerFloor * floors);
        turn.Rewards.Grant(result.Reward, eDefineMetaType.Goods, (long)eDefineGoods.GachaTiket_Hero_PickUp, floors / FloorsPerTicket);
        turn.Player.Mazes.Remove(Key);
        return result;
    }
}
