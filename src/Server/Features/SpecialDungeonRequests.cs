/*
 * Lets the player fight the special dungeon at the level reached so far, with the fight simulated
 * here to its end. Enter checks dungeon, opening time and wait, lines up the heroes, runs the
 * simulator and then stores either the next level or a defeat with its wait. RetryTimeOf serves
 * both the check at the start and the time reported in the result.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>The special dungeon, which opens for some days and whose fights the server runs.</summary>
internal static class SpecialDungeonRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqDungeonEnter>(Enter);

    /// <summary>From when on the player may try again. Only a defeat is followed by a wait.</summary>
    public static DateTime RetryTimeOf(Turn turn, long dungeonID) =>
        turn.Player.CoolTimes.Find(-dungeonID) is { } wait && wait.EndTime > turn.Now ? wait.EndTime : turn.Now;

    private static void Enter(Turn turn, ReqDungeonEnter request)
    {
        if (turn.World.Tables.Get<TableDungeon>(request.DungeonTID) is not { DungeonType: eDefineDungeonType.Dungeon_Special } dungeon)
            throw new Refusal(eErrorCode.IlligalDungeonTID);
        if (turn.Now < dungeon.StartTime || turn.Now > dungeon.EndTime) throw new Refusal(eErrorCode.IlligalDungeonEnable);
        // RetryTimeOf gives the present time when there is no wait, so only a strictly later time
        // means that the player must still wait.
        if (RetryTimeOf(turn, dungeon.ID) > turn.Now)
            throw new Refusal(eErrorCode.IlligalDungeonBattleCoolTime);
        var run = turn.Player.Dungeons.Find(dungeon.ID) ?? new Dungeon(dungeon.ID);
        var places = turn.World.Group<SpecialDungeonPositionDataGroup>();
        // A slot without a row in the position table is placed at 0, 0.
        var heroes = Fights.LineUp(turn, eDefinePresetType.PresetSpecialDungeon, request.PresetNumber, slot =>
            places.FindData(dungeon.Position_Group, (byte)ISlotPosition.OwnSide, slot) is { } place ? (place.Position_X, place.Position_Z) : default);
        var simulator = Fights.Prepare(turn);
        // A level that can't be set up is refused here, before a defeat or a wait is stored.
        if (!simulator.InitSpecialDungeon(dungeon.ID, run.Level, heroes, Strength.Of(turn.World, turn.Player)))
            throw new Refusal(eErrorCode.IlligalDungeonEmptyLevel);
        simulator.RunToEnd(Fights.StepsIn(dungeon.DungeonBattleTime));
        // Whoever runs out of time has lost, however much health is left.
        var isCleared = simulator.Context.GetWinTeam() == TeamType.Team1;
        // The wait is kept under the negated dungeon ID, the same key that RetryTimeOf reads. It
        // has to be set before the result is built, or RetryTime would miss it.
        if (!isCleared) turn.Player.CoolTimes.Set(new Lasting(-dungeon.ID, turn.Now.AddSeconds(dungeon.BattleCoolTime)));
        turn.Player.Dungeons.Set(isCleared ? run with { Level = run.Level + 1, Clears = run.Clears + 1 } : run with { Defeats = run.Defeats + 1 });
        // The local run is the record from before the fight: a win at level 4 reports PlayLevel 4
        // and Level 5, a defeat reports 4 for both.
        var result = new NtfDungeonResult
        {
            DungeonType = dungeon.DungeonType,
            DungeonTID = dungeon.ID,
            PlayLevel = run.Level,
            Level = isCleared ? run.Level + 1 : run.Level,
            IsClear = isCleared,
            RetryTime = RetryTimeOf(turn, dungeon.ID),
            Archived = true,
        };
        Fights.MoveLog(simulator, result.Commands);
        turn.Send(result);
    }
}
