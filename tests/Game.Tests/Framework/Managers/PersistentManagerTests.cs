/*
 * Checks that a game has one set of managers, which outlives scene changes and wins over later
 * copies, and that the next game starts with new ones. The tests create their TestGame themselves,
 * because one of them needs two in a row.
 */
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PersistentManagerTests
{
    [Fact]
    public void The_first_managers_stay_and_a_later_copy_vanishes_whole()
    {
        using var game = new TestGame();
        var first = GlobalManager.Instance;
        first.Started = true;

        // Carries two managers, so the test shows that the whole object goes and not just one
        // component.
        var copy = new SceneObject("Copy");
        copy.AddComponent<GlobalManager>();
        copy.AddComponent<EventManager>();
        game.Host.Scene.Add(copy);
        game.Runtime.Scenes.Load("Empty");
        game.Host.Run(2);

        Assert.True(copy.IsDestroyed);
        Assert.Same(first, GlobalManager.Instance);
        Assert.True(GlobalManager.Instance.Started);
        Assert.Same(first.Object, EventManager.Instance.Object);
        Assert.Empty(game.Host.Errors);
    }

    [Fact]
    public void A_new_game_gets_managers_of_its_own()
    {
        GlobalManager old;
        using (var game = new TestGame())
        {
            old = GlobalManager.Instance;
            old.Started = true;
        }
        // Disposing the game has to clear the static instance, or the next game would carry on
        // with Started still true.
        Assert.Null(GlobalManager.InstanceOrNone);

        using var next = new TestGame();
        Assert.NotSame(old, GlobalManager.Instance);
        Assert.False(GlobalManager.Instance.Started);
    }
}
