/*
 * Checks the small helpers that switch scene objects on and off: one or several by flags, buttons
 * of which one is on, and objects handed out in turn. Each test reads the result from the objects
 * themselves.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Tests.Framework;

public sealed class StateTests
{
    /// <summary>
    /// The order matters, as the first that fits is chosen; "12" carries two flags and fits either.
    /// </summary>
    private readonly ActivatableObject[] _objects =
    [
        new(ActivatableType.Type1, new SceneObject("1")),
        new(ActivatableType.Type2, new SceneObject("2")),
        new(ActivatableType.Type1 | ActivatableType.Type2, new SceneObject("12")),
        new(ActivatableType.Type3, new SceneObject("3")),
    ];

    private string Shown => string.Join(' ', _objects.Where(entry => entry.Object.ActiveSelf).Select(entry => entry.Object.Name));

    [Theory]
    [InlineData(ActivatableType.Type1, "1")]
    [InlineData(ActivatableType.Type2, "2")]
    [InlineData(ActivatableType.Type2 | ActivatableType.Type3, "2")]
    [InlineData(ActivatableType.Type8, "")]
    public void One_object_shows_the_first_that_fits(ActivatableType type, string shown)
    {
        var one = new ActivateOneObject(_objects);
        one.Clear();
        one.SetActive(3);
        one.SetActive(9);
        // Only this last call decides what is seen. For Type2 with Type3 the objects "2", "12" and
        // "3" would all do, and "2" stands first. The 9 before it must do no harm although there
        // are four objects.
        one.SetActive(type);
        Assert.Equal(shown, Shown);
    }

    [Theory]
    [InlineData(ActivatableType.Type1 | ActivatableType.Type2, "1 2 12")]
    [InlineData(ActivatableType.None, "")]
    public void Several_objects_show_all_that_fit(ActivatableType mask, string shown)
    {
        new ActivateMultipleObject(_objects).SetActive(mask);
        Assert.Equal(shown, Shown);
    }

    [Fact]
    public void In_a_group_one_button_is_on()
    {
        var clicked = new List<long>();
        var buttons = new[] { 1L, 2L, 3L }.Select(id => new OnOffButton(id, new OnOffObject { OnObject = new SceneObject() })).ToArray();
        foreach (var button in buttons) button.OnClick += clicked.Add;
        _ = new OnOffGroup(buttons);

        // These are places in the array, so the taps go to ids 2, 2 and 3. The second tap on a
        // button that is already on reports nothing.
        foreach (var tapped in (int[])[1, 1, 2]) ((IClickTarget)buttons[tapped]).OnClick(null!);
        Assert.Equal([2L, 3L], clicked);
        Assert.Equal([false, false, true], buttons.Select(button => button.Looks.OnObject!.ActiveSelf));
    }

    [Fact]
    public void Objects_in_turn_come_round_again()
    {
        var pool = new SceneObjectPool(new SceneObject("a"), new SceneObject("b"));
        pool.Init();
        // The third request starts again at the first object. A pool without objects gives null.
        Assert.Equal("aba", string.Concat(Enumerable.Range(0, 3).Select(_ => pool.GetObject()!.Name)));
        Assert.Null(new SceneObjectPool().GetObject());
    }
}
