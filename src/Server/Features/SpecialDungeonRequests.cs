using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>The special dungeon, which opens for some days and whose fights the server runs.</summary>
internal static class SpecialDungeonRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqDungeonEnter>(Enter);

    private static void Enter(Turn turn, ReqDungeonEnter request)
    {
        if (turn.World.Tables.Get<TableDungeon>(request.DungeonTID) is not { DungeonType: eDefineDungeonType.Dungeon_Special } dungeon)
            throw new Refusal(eErrorCode.IlligalDungeonTID);
        if (turn.Now < dungeon.StartTime || turn.Now > dungeon.EndTime) throw new Refusal(eErrorCode.IlligalDungeonEnable);
        if (turn.Player.CoolTimes.Find(-dungeon.ID) is { } wait && wait.EndTime > turn.Now)
            throw new Refusal(eErrorCode.IlligalDungeonBattleCoolTime);
        var run = turn.Player.Dungeons.Find(dungeon.ID) ?? new Dungeon(dungeon.ID);
        var places = turn.World.Group<SpecialDungeonPositionDataGroup>();
        var heroes = Fights.LineUp(turn, eDefinePresetType.PresetSpecialDungeon, request.PresetNumber, slot =>
            places.FindData(dungeon.Position_Group, (byte)Fights.OwnPlaces, slot) is { } place ? (place.Position_X, place.Position_Z) : default);
        var simulator = Fights.Prepare(turn);
        if (!simulator.InitSpecialDungeon(dungeon.ID, run.Level, heroes, Strength.Of(turn.World, turn.Player)))
            throw new Refusal(eErrorCode.IlligalDungeonEmptyLevel);
        var isCleared = simulator.RunToEnd(Fights.StepsIn(dungeon.DungeonBattleTime)) == TeamType.Team1;

        var retry = turn.Now.AddSeconds(dungeon.BattleCoolTime);
        turn.Player.CoolTimes.Set(new Lasting(-dungeon.ID, retry));
        if (isCleared) turn.Player.Dungeons.Set(run with { Level = run.Level + 1 });
        var result = new NtfDungeonResult
        {
            DungeonType = dungeon.DungeonType,
            DungeonTID = dungeon.ID,
            PlayLevel = run.Level,
            Level = isCleared ? run.Level + 1 : run.Level,
            IsClear = isCleared,
            RetryTime = retry,
            Archived = true,
        };
        Fights.MoveLog(simulator, result.Commands);
        turn.Send(result);
    }
}
