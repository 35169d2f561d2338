using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>A party's way through the hedge maze, and what it is worth at home.</summary>
internal static class Maze
{
    private const int FloorsPerTicket = 10;
    private const long CoinsForTheTry = 10, CoinsPerFloor = 2;

    /// <summary>There is one run at a time, and the last one that was paid.</summary>
    private const long Key = 0, PaidKey = 1;

    public static MazeRun? FindRun(Turn turn) => turn.Player.Mazes.Find(Key);

    /// <summary>A floor as the party finds it.</summary>
    public static MazeRun Enter(int floor) => new(Key, floor, false, [], []);

    /// <summary>Ends the run and pays for its floors.</summary>
    /// <returns>What the run brought; null while there is none.</returns>
    public static AnsLabyrinthReturn? GoHome(Turn turn)
    {
        if (FindRun(turn) is not { } run) return null;
        var result = Describe(run);
        foreach (var line in result.Reward.Rewards) turn.Purse.Add((eDefineGoods)line.TID, line.Amount);
        turn.Player.Mazes.Remove(Key);
        turn.Player.Mazes.Set(run with { ID = PaidKey });
        return result;
    }

    /// <summary>Says once more what the last run has brought, to a player who may not have heard it.</summary>
    public static AnsLabyrinthReturn Repeat(Turn turn) => turn.Player.Mazes.Find(PaidKey) is { } run ? Describe(run) : new();

    private static AnsLabyrinthReturn Describe(MazeRun run)
    {
        var floors = run.IsCleared ? run.Floor : run.Floor - 1;
        var result = new AnsLabyrinthReturn { Score = floors };
        Add(eDefineGoods.LabyrinthCoin, CoinsForTheTry + CoinsPerFloor * floors);
        Add(eDefineGoods.GachaTiket_Hero_PickUp, floors / FloorsPerTicket);
        return result;

        void Add(eDefineGoods goods, long amount)
        {
            if (amount > 0) result.Reward.Rewards.Add(new() { Type = eDefineMetaType.Goods, TID = (long)goods, Amount = amount });
        }
    }
}
