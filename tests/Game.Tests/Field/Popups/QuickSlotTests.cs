/*
 * Checks how the quick slot replaces a potion that has run out, and how the two toggles of its
 * selection popup depend on each other. The settings live in the player's data: tests write them
 * there, place the view, run frames and read them back. The canvas joins the scene in the
 * constructor, so views placed on it take part in those frames.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class QuickSlotTests : IDisposable
{
    private const long Soup = 2101;
    private const long BigSoup = 2102;
    private const long EndlessSoup = 2103;

    private readonly PlayerGame _game = new();
    private readonly Control _canvas = new Control(UIManager.RootCanvasName).With(new Canvas());

    public QuickSlotTests()
    {
        _game.Game.Host.Scene.Add(_canvas);
    }

    /// <summary>
    /// With automatic use on, priority 0 moves on to BigSoup and priority 1 to EndlessSoup. With it
    /// off the slot is emptied, which is item number 0.
    /// </summary>
    [Theory]
    [InlineData(true, 0, BigSoup)]
    [InlineData(true, 1, EndlessSoup)]
    [InlineData(false, 0, 0)]
    public void A_used_up_potion_makes_room(bool isAutomatic, int priority, long expected)
    {
        var player = PlayerGame.Player;
        player.InitItems();
        // Soup has a stack of 0 and the others 3, so only the registered potion is used up.
        player.UpdateItems([.. new[] { Soup, BigSoup, EndlessSoup }.Select(static id => new ItemDataPacket { TID = id, Stack = id == Soup ? 0 : 3 })]);
        (player.QuickSlotRegistItemTID, player.QuickSlotAutoUse, player.QuickSlotAutoUsePriority) = (Soup, isAutomatic, priority);
        _canvas.Place<QuickSlot>();
        _game.RunFrame(2);
        Assert.Equal(expected, player.QuickSlotRegistItemTID);
    }

    [Fact]
    public void The_choice_waits_for_the_items_to_be_known()
    {
        // No items are initialised here, so an absent potion does not yet count as used up and the
        // registration must stay.
        PlayerGame.Player.QuickSlotRegistItemTID = Soup;
        _canvas.Place<QuickSlot>();
        _game.RunFrame(2);
        Assert.Equal(Soup, PlayerGame.Player.QuickSlotRegistItemTID);
    }

    [Fact]
    public void Only_a_switched_on_slot_can_wait_for_bosses()
    {
        var player = PlayerGame.Player;
        player.QuickSlotAutoUse = false;
        var popup = _canvas.Place<QuickSlotSelectPopup>();
        popup.OpenPopup();
        _game.RunFrame();
        // The toggles are told apart only by their place in the tree: the first is automatic use,
        // the last the limit to bosses.
        var (automatic, onlyBoss) = (Toggles(popup.Control).First(), Toggles(popup.Control).Last());
        Assert.False(onlyBoss.IsEnabled);
        automatic.Click();
        onlyBoss.Click();
        Assert.True(player is { QuickSlotAutoUse: true, QuickSlotAutoUseOnlyBoss: true });
        // Switching automatic use off also clears the limit to bosses.
        automatic.Click();
        Assert.True(player is { QuickSlotAutoUse: false, QuickSlotAutoUseOnlyBoss: false });
    }

    public void Dispose()
    {
        Assert.Empty(_game.Game.Host.Errors);
        _game.Dispose();
    }

    /// <summary>
    /// Searches depth first, in the order of the children, and does not look inside a toggle that
    /// it has found.
    /// </summary>
    private static IEnumerable<Engine.Ui.Kit.Toggle> Toggles(Engine.SceneObject parent) =>
        parent.Children.SelectMany(static child => child is Engine.Ui.Kit.Toggle toggle ? [toggle] : Toggles(child));
}
