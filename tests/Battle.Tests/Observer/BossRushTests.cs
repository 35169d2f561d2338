/*
 * Fights a small boss rush built from hand-made table rows, then plays its saved commands again
 * and compares both runs bit by bit. CreateRush puts the rows into the Battlefield and returns a
 * simulator on its tables, which InitBossRush must set up before the first update. The test steps
 * the live battle to its end, noting the states after every update, and then steps the replay to
 * the same tick.
 */
using Honeymoor.Battle.Tests.Simulation;
using Shared.Command;
using Shared.Simulation;

namespace Honeymoor.Battle.Tests.Observer;

public sealed class BossRushTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so rows added in one test are absent in the other.
    /// </summary>
    private readonly Battlefield _field = new();

    /// <summary>The waves enter in the same tick of a replay, so the whole battle is the same to the last bit.</summary>
    [Fact]
    public void Waves_follow_each_other_also_in_a_replay()
    {
        var hero = _field.AddKind(changeStats: stats => (stats.Health, stats.Attack) = (100000, 400));
        var simulator = CreateRush(phases: [1, 1, 2, 3, 3]);
        Assert.True(simulator.InitBossRush(1, [new HeroEntry(hero.ID, 1, 0, 0, 0, null, -20, 0)], null));

        var phases = new List<int>();
        var states = new BattleStates();
        while (simulator.Context.GetWinTeam() == TeamType.None && simulator.Context.Tick < Context.MAX_TICK)
        {
            simulator.Update();
            states.Note(simulator.Context);
            // LastOrDefault gives 0 for the empty list, so a phase 0 would not be noted; any other
            // phase is noted when it changes.
            if (simulator.Context.Phase != phases.LastOrDefault())
            {
                phases.Add(simulator.Context.Phase);
                Assert.Equal(1, simulator.Context.BossHpRatio);
            }
        }
        Assert.Equal([1, 2, 3], phases);
        Assert.Equal((TeamType.Team1, 0), (simulator.Context.GetWinTeam(), simulator.Context.BossHpRatio));
        // Five monsters in three phases give two commands: one for each change of phase, none for
        // the first.
        Assert.Equal(2, simulator.SavedCommands!.Count(command => command is BossSpawnCommand));

        var replay = Replay.Create(_field.Tables, Battlefield.Area, simulator.SavedCommands!);
        var replayedStates = new BattleStates();
        Replay.Begin(replay);
        // Both runs must note equally many ticks, since FindDifference also compares the counts.
        while (replay.Tick < simulator.Context.Tick)
        {
            replay.Update(Context.UPDATE_INTERVAL);
            replayedStates.Note(replay);
        }
        Assert.Null(states.FindDifference(replayedStates));
        Assert.Equal(TeamType.Team1, replay.GetWinTeam());
    }

    [Fact]
    public void Without_its_rows_there_is_no_rush()
    {
        Assert.False(new LocalSimulator(_field.Tables).InitBossRush(1, [], null));
    }

    private LocalSimulator CreateRush(int[] phases)
    {
        var boss = _field.AddKind();
        _field.Add(new TableBossRushSeason { ID = 1, BossRushID = 1 });
        _field.Add(new TableBossRush
        {
            ID = 1,
            MonsterGID = 1,
            LocationLimitValue_X_Min = Battlefield.Area.Left,
            LocationLimitValue_X_Max = Battlefield.Area.Right,
            LocationLimitValue_Y_Min = Battlefield.Area.Bottom,
            LocationLimitValue_Y_Max = Battlefield.Area.Top,
        });
        _field.Add(new TableBossRushPosition { ID = 1, Team = TeamType.Team3, Slot = 7, Position_X = 20, Position_Z = 5 });
        // PositionID 7 matches the Slot of the position row, not its ID 1, and all monsters share
        // it.
        _field.Add([.. phases.Select((phase, index) =>
            new TableBossRushMonster { ID = index, GroupID = 1, Phase = phase, MonsterID = boss.ID, PositionID = 7 })]);
        return new LocalSimulator(_field.Tables, seed: 3);
    }
}
