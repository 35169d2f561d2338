/*
 * Checks the rune popup: how its two lists share the height, how dragging and wearing change the
 * number of runes left, and that an idle frame allocates nothing. Open prepares the scene, the
 * player from RuneOwner and the popup in that order, and lets 0.6 seconds pass so that tests start
 * from a settled screen. CountLeft is the central figure: a rune's stack less the copies that
 * heroes wear or that are being dragged.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui.Lists;
using Honeymoor.Game.Features.Heroes.Runes;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Features.Heroes.Runes;

public sealed class RunePopupTests
{
    /// <summary>
    /// One hero and as many as there are mark the extremes; int.MaxValue simply means no limit in
    /// RuneOwner.
    /// </summary>
    [Theory]
    [InlineData(1, 960)]
    [InlineData(int.MaxValue, 960)]
    [InlineData(int.MaxValue, 1200)]
    public void Heroes_and_runes_share_the_height_whatever_there_is(int heroes, int height)
    {
        using var game = new TestGame(540, height).WithTables();
        var view = Open(game, heroes);
        var lists = view.Control.Below().OfType<ListView>().ToList();
        Assert.Equal(2, lists.Count);
        Assert.Equal(lists[0].Bounds.Height, lists[1].Bounds.Height, 1f);
        // All that there are can be reached without moving the other list.
        Assert.True(lists[1].Bounds.Height > 3 * RuneCell.CellHeight, "There is hardly any room.");
        Assert.True(lists[1].CanvasBounds.Bottom < game.Runtime.Screen.Height, "The runes lie below the window.");
    }

    [Fact]
    public void A_rune_let_go_beside_the_heroes_flies_back_into_the_drawer()
    {
        using var game = new TestGame().WithTables();
        var view = Open(game, heroes: 12);
        var rune = DataManager.Instance.RuneInventory[6];
        var cell = view.Control.Below().OfType<RuneCell>().First(cell => cell.Data == rune);
        // The point lies inside the cell and is converted, because pointer events carry canvas
        // positions.
        var place = cell.ToCanvas(new SKPoint(90f, 80f));
        Push(PointerAction.Down, place.X, place.Y);
        // Holding still for this long is what turns the press into a drag.
        game.Host.RunSeconds(0.6f);
        Assert.True(view.IsAnyDragged);
        Push(PointerAction.Move, 900f, 60f);
        // The copy under the pointer already counts as taken, before anybody wears it.
        Assert.Equal(rune.Stack - 1, view.CountLeft(rune));
        Push(PointerAction.Up, 900f, 60f);
        Assert.False(view.IsEquipping);
        // Time for the rune to fly back; afterwards the count must be whole again.
        game.Host.RunSeconds(0.3f);
        Assert.Equal(rune.Stack, view.CountLeft(rune));

        void Push(PointerAction action, float x, float y)
        {
            // A frame runs after each event so that the popup has handled it before the next
            // assertion.
            game.Runtime.Input.Push(new PointerEvent(action, 0, x, y));
            game.Host.Run(1);
        }
    }

    [Fact]
    public void What_heroes_wear_is_not_in_the_drawer_for_others()
    {
        using var game = new TestGame().WithTables();
        var view = Open(game, heroes: 12);
        // RuneOwner gives the first rune a stack of 1, so a single wearer uses it up: 1 - 1 = 0.
        var only = DataManager.Instance.RuneInventory.First(static rune => rune.Stack == 1);
        Assert.Equal(1, view.CountLeft(only));
        DataManager.Instance.HeroDataList[1].RuneID = only.TID;
        Assert.Equal(0, view.CountLeft(only));
        // The same clicks lead on to choosing a hero when a copy is left; here they must have no
        // effect.
        view.OnClickRune(only);
        view.OnClickInfo();
        Assert.False(view.IsEquipping, "Somebody else shall wear a rune that isn't there.");
    }

    [Fact]
    public void The_screen_leaves_no_garbage_while_it_waits()
    {
        using var game = new TestGame().WithTables();
        Open(game, int.MaxValue).OnClickRune(DataManager.Instance.RuneInventory[3]);
        // Four seconds of drawn frames let animations end and one-time allocations happen first,
        // so the measured frame shows only what waiting costs.
        for (var i = 0; i < 400; i++) game.Host.Run(1, 0.01f, draw: true);
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(1, 0.001f, draw: true)));
    }

    private static RunePopup Open(TestGame game, int heroes)
    {
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        // The player must be filled before the popup opens, as its lists are built from this data.
        RuneOwner.Enter(heroes);
        var view = UIManager.Instance.RootCanvas!.Place<RunePopup>();
        view.OpenPopup();
        game.Host.RunSeconds(0.6f, 0.05f);
        return view;
    }

    private sealed class EmptyScene : BaseScene;
}
