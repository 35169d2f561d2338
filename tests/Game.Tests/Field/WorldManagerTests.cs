/*
 * Checks how WorldManager queues map loads, counts pauses and names servers. Loads are requested
 * with callbacks and advance only as the host runs frames; a load holds back the next until
 * LoadMapComplete is called. The manager is reached through its static instance, so each test
 * builds a fresh game with tables.
 */
using Honeymoor.Game.Field;

namespace Honeymoor.Game.Tests.Field;

public sealed class WorldManagerTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void One_map_is_loaded_after_the_other()
    {
        var log = new List<int>();
        for (var i = 1; i <= 2; i++)
        {
            // The closure needs its own copy: a for loop has a single variable, and both callbacks
            // would otherwise log its final value 3.
            var number = i;
            World.LoadMap(() => log.Add(number));
        }
        // Five frames are more than a load needs to begin, so a log with only 1 shows that the
        // second is waiting.
        _game.Host.Run(5);
        Assert.Equal([1], log);
        World.LoadMapComplete();
        _game.Host.Run(1);
        Assert.Equal([1, 2], log);
    }

    [Fact]
    public void A_map_that_does_not_exist_keeps_nobody_waiting()
    {
        var entered = false;
        // A missing map reports one error and leaves the queue by itself, so the next load enters
        // without LoadMapComplete.
        World.LoadMap(123456);
        World.LoadMap(() => entered = true);
        _game.Host.Run(2);
        Assert.True(entered);
        Assert.Null(World.MapTable);
        Assert.Single(_game.Host.Errors);
    }

    /// <summary>P and p begin and end a pause, S and s a semi-pause, F and f the forced one.</summary>
    [Theory]
    [InlineData("", false, false)]
    [InlineData("p", false, false)]
    [InlineData("PPp", true, false)]
    [InlineData("PPpp", false, false)]
    [InlineData("SS", true, true)]
    [InlineData("SSs", false, false)]
    [InlineData("SP", true, false)]
    [InlineData("Ff", false, false)]
    [InlineData("FP p", true, false)]
    public void Pauses_add_up(string steps, bool pause, bool semiPause)
    {
        // Pauses are counted: PPp leaves one of two, so the world still stands. Semi-pauses are
        // not, as a single s ends both of SS. A full pause after a semi-pause takes its place, and
        // the blank in "FP p" does nothing.
        foreach (var step in steps)
        {
            if (step is 'P' or 'p') World.SetPause(step == 'P');
            if (step is 'S' or 's') World.SetSemiPause(step == 'S');
            if (step is 'F' or 'f') World.SetForcedPause(step == 'F');
        }
        Assert.Equal((pause, semiPause), (World.Pause, World.SemiPause));
    }

    [Theory]
    [InlineData(7, "7")]
    [InlineData(42, "42")]
    [InlineData(1003, "EN3")]
    [InlineData(9905, "995")]
    public void Worlds_are_named_by_their_number(int world, string name) => Assert.Equal(name, WorldManager.GetServerName(world));

    public void Dispose() => _game.Dispose();
}
