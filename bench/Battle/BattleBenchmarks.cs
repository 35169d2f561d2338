/*
 * Times whole battles in the simulator. Setup reads the game tables and keeps the command log of
 * one battle of ten against ten. Each benchmark then either fights a new battle through Fight or
 * replays that log, and both ways end in Run, which brings them to the same last tick, so their
 * times can be compared.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Shared;
using Shared.Command;
using Shared.Simulation;
using Shared.StaticData;
using Shared.Util;

namespace Honeymoor.Bench.Battle;

/// <summary>
/// Full-length battles of 4,800 ticks, that is 120 seconds, in which nobody falls. Two line-ups should take less than
/// 60 ms, 2,000 times faster than they play; twice the combatants at most 3 times as long; a replay no longer than
/// its source.
/// </summary>
[MemoryDiagnoser]
public class BattleBenchmarks
{
    private static readonly Rect Area = new(Top: 100, Bottom: -100, Left: -100, Right: 100);

    private readonly StaticDataContext _tables = new();
    private Queue<ICommand> _log = [];

    [GlobalSetup]
    public void Setup()
    {
        _tables.Replace(new ContentFolder(Path.Combine(AppContext.BaseDirectory, "content")).ReadGameTables());
        _log = Fight(10);
    }

    [Benchmark(Baseline = true)]
    public Queue<ICommand> TenAgainstTen() => Fight(10);

    [Benchmark]
    public Queue<ICommand> TwentyAgainstTwenty() => Fight(20);

    [Benchmark]
    public long ReplayOfTen()
    {
        var replay = Replay.Create(_tables, Area, _log);
        Replay.Begin(replay);
        Run(replay);
        // BenchmarkDotNet consumes what a benchmark returns, so the work can't be optimised away.
        return replay.Tick;
    }

    private Queue<ICommand> Fight(int size)
    {
        // With a fixed seed each call starts from the same chances.
        var simulator = new LocalSimulator(_tables, seed: 1);
        simulator.Prepare(Area);
        // Needs at least twenty heroes, since the index below runs from 0 to 19 at either size.
        var heroes = _tables.GetGroup<TableCharacter>()!.GetList().FindAll(row => row.IsHero);
        (eDefineStatType, float)[] enduring = [(eDefineStatType.Health, 10000)];
        for (var place = 0; place < 2 * size; place++)
        {
            var team = place < size ? TeamType.Team1 : TeamType.Team2;
            // Sides face each other 60 apart, in rows 8 apart. Ten a side stand at -40 to 32 and
            // twenty at -80 to 72, within Area.
            var position = new Vector3(place < size ? -30 : 30, 0, place % size * 8 - 4 * size);
            simulator.Context.AddCharacter(
                team, heroes[place % 20].ID, 50, 0, 0, 0, position, statCelibrate: enduring);
        }
        simulator.Begin(delaySkills: true);
        Run(simulator.Context);
        return simulator.MoveCommandList()!;
    }

    /// <summary>
    /// Only the tick count ends the loop, not a victory, so each battle has the same length.
    /// </summary>
    private static void Run(Context context)
    {
        while (context.Tick < Context.MAX_TICK) context.Update(Context.UPDATE_INTERVAL);
    }
}
