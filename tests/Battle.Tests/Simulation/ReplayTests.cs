/*
 * Plays battles between two line-ups of ten heroes and checks that they can be repeated exactly,
 * from a command log or on a simulator that has been used before. Both tests note the context
 * after each step in a BattleStates, and two such records match when FindDifference returns null.
 * LineUp chooses and places the heroes, and SendArchived passes a log through its saved form.
 */
using Shared.Command;
using Shared.Simulation;

namespace Honeymoor.Battle.Tests.Simulation;

public sealed class ReplayTests
{
    /// <summary>Every hero of the game fights, ten against ten.</summary>
    [Theory]
    [InlineData(0, 10, 1)]
    [InlineData(10, 20, 2)]
    [InlineData(20, 0, 3)]
    [InlineData(26, 6, 4)]
    public void A_log_gives_the_same_battle_again(int firstOwn, int firstEnemy, ulong seed)
    {
        var source = new LocalSimulator(GameData.Tables, seed);
        var states = new BattleStates();
        source.Init(Battlefield.Area, LineUp(firstOwn, -30), null, LineUp(firstEnemy, 30), null);
        states.Note(source.Context);
        while (source.Context.GetWinTeam() == TeamType.None && source.Context.Tick < Context.MAX_TICK)
        {
            source.Update();
            states.Note(source.Context);
        }
        // The replay gets a log that was written and read back, so a command that the archive
        // loses or alters shows up as a difference.
        var log = SendArchived(source.MoveCommandList()!);
        var replay = Replay.Create(GameData.Tables, Battlefield.Area, log);
        var replayedStates = new BattleStates();
        Replay.Begin(replay);
        replayedStates.Note(replay);
        // Runs to the tick at which the source stopped and not to a winner, so a replay that goes
        // astray is still compared.
        while (replay.Tick < source.Context.Tick)
        {
            replay.Update(Context.UPDATE_INTERVAL);
            replayedStates.Note(replay);
        }
        Assert.Null(states.FindDifference(replayedStates));
        Assert.Equal(source.Context.GetWinTeam(), replay.GetWinTeam());
        Assert.True(source.Context.Tick > 200, "a battle that is over at once shows little");
    }

    /// <summary>Nothing of the first battle is left in the objects that the second one uses again.</summary>
    [Fact]
    public void A_used_battlefield_gives_the_same_battle_as_a_new_one()
    {
        var simulator = new LocalSimulator(GameData.Tables, seed: 5);
        var first = Fight(simulator, 0);
        // Other heroes fight in between, so that leftovers in the simulator would not be those of
        // the same battle.
        Fight(simulator, 13);

        Assert.Null(first.FindDifference(Fight(simulator, 0)));
    }

    private static BattleStates Fight(LocalSimulator simulator, int firstHero)
    {
        var states = new BattleStates();
        simulator.Clear();
        // Serials start over, so the combatants of each fight can get the same ones. The seed is
        // given just once, when the simulator is made.
        simulator.Context.ObjectFactory.InitSerial();
        simulator.Init(Battlefield.Area, LineUp(firstHero, -30), null, LineUp(firstHero + 10, 30), null);
        for (var step = 0; step < 400; step++)
        {
            simulator.Update();
            states.Note(simulator.Context);
        }
        return states;
    }

    private static IEnumerable<HeroEntry> LineUp(int first, float x)
    {
        var heroes = GameData.Tables.GetGroup<TableCharacter>()!.GetList().FindAll(row => row.IsHero);
        // Indices wrap around the list of heroes. The second five stand 1.3 times as far out: with
        // x = -30, places 0 to 4 are at -30 and places 5 to 9 at -39, each row spread over z from
        // -16 to 16.
        return Enumerable.Range(0, 10).Select(place =>
            new HeroEntry(heroes[(first + place) % heroes.Count].ID, 80, 3, 0, 0, null, x * (1 + place / 5 * 0.3f), place % 5 * 8 - 16));
    }

    private static Queue<ICommand> SendArchived(Queue<ICommand> log)
    {
        var writer = new MessageWriter();
        CommandArchiveHelper.Save(true, writer, log);
        var received = new Queue<ICommand>();
        CommandArchiveHelper.Load(true, new MessageReader(writer.Written.ToArray()), received);
        return received;
    }
}
