/*
 * Checks how the arena ticket popup behaves when its goods are updated while it is open. Each test
 * takes the popup from ArenaSamples, sets the player's rubies and dispatches GoodsUpdate by hand.
 * One test then looks at the typed number, the other at the colour of the price. Both go through
 * the DataManager and EventManager singletons, so the game has to exist first and is disposed
 * after the test.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Modes.Competitive.Arena;

namespace Honeymoor.Game.Tests.Modes.Competitive.Arena;

public sealed class ArenaTicketPopupTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    /// <summary>The field hunts on meanwhile, and its gold keeps coming in.</summary>
    [Fact]
    public void A_number_is_the_players_own_while_they_type()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Host.Scene.Add(canvas);
        var popup = (ArenaTicketPopup)new ArenaSamples().Screens[typeof(ArenaTicketPopup).FullName!](_game, canvas);
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.Ruby, 100_000);
        var field = popup.Object.Below().OfType<InputField>().Single();
        _game.Host.Run(2);
        field.Focus();
        _game.Runtime.Input.Press(Key.Backspace);
        _game.Host.Run(1);
        _game.Runtime.Input.ReleaseAll();
        EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
        // The update reaches a focused field that has just been emptied. The field has to stay
        // empty and must not get a number back.
        _game.Host.Run(1);
        Assert.Equal("", field.Text);

        // Some keyboards also write wide digits, which are no number.
        _game.Runtime.Input.Push(new TextEvent("５3", IsComposing: false));
        _game.Host.Run(1);
        EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
        Assert.Equal("3", field.Text);
    }

    [Fact]
    public void A_price_that_is_too_high_is_red_until_the_rubies_have_come()
    {
        var canvas = new Control(UIManager.RootCanvasName).With(new Canvas());
        _game.Host.Scene.Add(canvas);
        var popup = new ArenaSamples().Screens[typeof(ArenaTicketPopup).FullName!](_game, canvas);
        Assert.Equal((Tint)"berry", PriceWith(39));
        Assert.Equal((Tint)"value", PriceWith(40));

        // The price is 40, so 39 rubies are one too few and 40 are just enough. Single also
        // demands that one label alone reads 40, even while the player owns 40 rubies.
        Tint? PriceWith(long rubies)
        {
            DataManager.Instance.BrevansData.SetGoods(eDefineGoods.Ruby, rubies);
            EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
            return popup.Object.Below().OfType<Label>().Single(static label => label.Text == "40").Color;
        }
    }

    public void Dispose() => _game.Dispose();
}
