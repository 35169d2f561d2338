/*
 * Places panels in a scene and checks that they follow the language and the player's goods. Data
 * is changed first, in the text table or the TestPlayer behind IPlayerState, and then an event is
 * dispatched that tells the panels to read it again. Dispose fails a test if the host collected
 * errors.
 */
using System.Globalization;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PanelTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly TestPlayer _player = new();

    public PanelTests() => _game.Runtime.Services.Add<IPlayerState>(_player);

    [Fact]
    public void What_was_out_of_sight_comes_back_in_the_new_language()
    {
        TestTexts.Add(("UI_Word", "house"));
        var panel = _game.Host.Scene.AddNew("Here").Place<SomePanel>();
        _game.Host.Run(1);
        Assert.Equal("house", panel.Word?.Text);

        panel.Object.SetActive(false);
        // The panel is hidden while the words are exchanged and the event goes out. It has to
        // catch up when it is shown, since no frame runs before the text is read.
        TableManager.Instance.TextTableData.ClearTable();
        TestTexts.Add(("UI_Word", "Haus"));
        EventManager.Instance.DispatchEvent(EventType.Language);
        panel.Object.SetActive(true);
        Assert.Equal("Haus", panel.Word?.Text);
    }

    [Fact]
    public void The_power_of_a_party_is_written_as_the_language_does()
    {
        var power = _game.Host.Scene.AddNew("Here").Place<BattlePower>();
        _game.Host.Run(1);
        var label = power.Object.Below().OfType<Label>().Single();
        Assert.Equal("1,234", label.Text);
        // An invariant culture with a point between groups, so the result doesn't depend on the
        // machine's own settings.
        TableManager.Instance.TextTableData.Culture = new CultureInfo("") { NumberFormat = { NumberGroupSeparator = "." } };
        EventManager.Instance.DispatchEvent(EventType.Language);
        Assert.Equal("1.234", label.Text);
    }

    [Theory]
    [InlineData(100, 100, false, true)]
    [InlineData(99, 100, false, false)]
    [InlineData(100, 100, true, false)]
    public void A_cost_opens_its_button_only_when_it_can_be_paid(long held, long cost, bool forbidden, bool open)
    {
        var buy = new Button("Buy");
        var text = _game.Host.Scene.AddNew("Here").Place(new CostText(eDefineGoods.Gold));
        // The button isn't asked directly: the text switches it through its toggles.
        text.Toggles.Add(new OnOffObject { Button = buy });
        text.SetCost(cost);
        text.ForceOff = forbidden;
        _game.Host.Run(1);

        _player.Goods[eDefineGoods.Gold] = held;
        // Changing the amount raises nothing by itself. On the event the text compares again: 100
        // of 100 is enough, 99 isn't, and ForceOff wins over an amount that would do.
        EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);

        Assert.Equal(open, buy.IsEnabled);
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private sealed class SomePanel : BasePanel
    {
        /// <summary>
        /// Null until the layout has been created.
        /// </summary>
        public Label? Word { get; private set; }

        protected override Control CreateLayout() => Word = Text("UI_Word");
    }
}
