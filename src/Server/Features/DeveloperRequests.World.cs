using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

// Time, neighbours, others' matches and the server itself.
internal static partial class DeveloperRequests
{
    private const int MostBoasts = 20;

    private static void WarpTime(Turn turn, ReqAdminCommand command)
    {
        var (year, month, day, hour, minute) = (command.Variable1, command.Variable2, command.Variable3, command.Variable4, command.Variable5);
        if (year is < 2000 or > 2200 || month is < 1 or > 12 || day < 1 || day > DateTime.DaysInMonth((int)year, (int)month) || hour is < 0 or > 23
            || minute is < 0 or > 59)
            throw new Refusal(eErrorCode.Failed);
        turn.World.SetClock(turn, new DateTime((int)year, (int)month, (int)day, (int)hour, (int)minute, 0));
    }

    /// <summary>A neighbour settles though his lord may still stand.</summary>
    private static void SettleNeighbour(Turn turn, ReqAdminCommand command)
    {
        if (!Neighbours.Settle(turn, command.Variable1)) throw new Refusal(eErrorCode.IlligalFieldNpcTIDOwn);
    }

    /// <summary>All neighbours have something again.</summary>
    private static void WakeNeighbours(Turn turn, ReqAdminCommand command)
    {
        foreach (var visit in turn.Player.Neighbours.All.ToList()) turn.Player.Neighbours.Set(visit with { EndTime = default });
        turn.Send(new AnsFieldNpcs { Npcs = Neighbours.List(turn) });
    }

    /// <summary>Everybody whom the player meets in the arena from now on; 0 lets chance decide again.</summary>
    private static void ChooseEnemy(Turn turn, ReqAdminCommand command)
    {
        if (command.Variable1 != 0 && !Arena.Neighbours(turn, eDefineArenaType.Arena).Any(neighbour => -neighbour.ID == command.Variable1))
            throw new Refusal(eErrorCode.IlligalPlayer);
        turn.Session.ArenaEnemyID = command.Variable1;
    }

    /// <summary>The victories and defeats of all levels together; the server keeps no others.</summary>
    private static void ViewClears(Turn turn, ReqAdminCommand command)
    {
        var run = turn.Player.Dungeons.Find(command.Variable1) ?? new Dungeon(command.Variable1);
        (command.Variable3, command.Variable4) = (run.Clears, run.Defeats);
    }

    private static void ResetClears(Turn turn, ReqAdminCommand command)
    {
        if (turn.Player.Dungeons.Find(command.Variable1) is { } run) turn.Player.Dungeons.Set(run with { Clears = 0, Defeats = 0 });
    }

    private static void Boast(Turn turn, ReqAdminCommand command)
    {
        if (turn.World.Tables.Get<TableBoasting>(command.Variable1) is not { } row) throw new Refusal(eErrorCode.Failed);
        for (var i = 0; i < Math.Clamp(command.Variable2, 1, MostBoasts); i++)
            ChatLog.TellWorld(turn, ChatLog.MakeBoast(row.ID, turn.Player.ID, turn.Player.Entity.Name, turn.Now));
    }

    private static void Chat(Turn turn, ReqAdminCommand command) => ChatLog.TellWorld(turn, new ChatDataPacket
    {
        World = (int)command.Variable1, KID = turn.Player.ID, Name = turn.Player.Entity.Name, ProfileTID = turn.Player.Entity.PortraitID,
        ProfileFrameTID = turn.Player.Entity.FrameID, Message = "Test", ChatTime = turn.Now,
    });

    /// <summary>The players who are known here, and the server's time as year, month, day, hour and minute in a row.</summary>
    private static void DescribeServer(Turn turn, ReqAdminCommand command)
    {
        var now = turn.Now;
        (command.Variable1, command.Variable2) =
            (turn.World.Players().Count, (((now.Year * 100L + now.Month) * 100 + now.Day) * 100 + now.Hour) * 100 + now.Minute);
    }

    /// <summary>Lets one side of a prepared line-up fight the other side of another one.</summary>
    private static void Simulate(Turn turn, ReqAdminCommand command)
    {
        var simulator = Fights.Prepare(turn);
        simulator.InitTestMatch(command.Variable1, command.Variable2);
        var result = new TestCommandPacket { LastPacket = true, WinTeam = simulator.RunToEnd() };
        Fights.MoveLog(simulator, result.Commands);
        turn.Send(result);
        command.Variable3 = (long)result.WinTeam;
    }

    private static void RefuseLater(Turn turn, ReqAdminCommand command)
    {
        var id = turn.Player.ID;
        _ = turn.World.TellLater(
            new AnsNak { Type = nameof(ReqAdminCommand), Error = eErrorCode.Failed }, player => player.ID == id, TimeSpan.FromSeconds(Math.Clamp(command.Variable1, 0, 600)));
    }
}
