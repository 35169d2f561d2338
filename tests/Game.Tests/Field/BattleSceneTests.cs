/*
 * Plays an arena map in a small scene of its own to check how the world manager enters, leaves and
 * refuses maps. A test registers DuelScene for the map type, loads a map and waits until the HUD
 * has a map name, which Begin brings about once the map is ready. Scene and Hud look the current
 * objects up afresh each time, so they are null while no such scene stands.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.Field;

/// <summary>Fights that are seen elsewhere than on the field.</summary>
public sealed class BattleSceneTests : IDisposable
{
    private const long ArenaMap = 999;

    private readonly TestGame _game = new TestGame().WithTables();

    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void A_mode_brings_its_scene_and_popups_open_in_it_as_on_the_field()
    {
        World.AddScene<DuelScene>("Duel", eDefineMapType.Arena);
        World.LoadMap(ArenaMap);
        // The ground is painted beside the game.
        _game.Until(static () => Hud?.MapName is { Length: > 0 });

        EventManager.Instance.DispatchEvent(EventType.ShowBuffList);
        _game.Host.Run(2);
        Assert.True(UIManager.Instance.RootCanvas!.GetComponentInChildren<BuffListPopup>()!.IsActive);
        Assert.Empty(_game.Host.Errors);
    }

    [Fact]
    public void A_map_that_no_scene_plays_keeps_nobody_waiting()
    {
        const long nowhere = 998;
        var entered = false;
        World.LoadMap(nowhere);
        // This overload takes a callback. It must still be called although the load before it
        // found no scene, and that failed load leaves exactly one error.
        World.LoadMap(() => entered = true);
        _game.Host.Run(2);
        Assert.True(entered);
        Assert.Single(_game.Host.Errors);
    }

    /// <param name="isPainted">The ground stands; else it is still being painted.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_map_that_is_left_while_it_is_entered_keeps_nobody_waiting(bool isPainted)
    {
        World.AddScene<DuelScene>("Duel", eDefineMapType.Arena);
        World.LoadMap(ArenaMap);
        // Unpainted, the wait ends as soon as a map object exists. Painted, it goes on until the
        // background has moved out from under the map object.
        _game.Until(() => Scene?.MapObject is { } map && (!isPainted || map.Background!.Object.Parent != map.Object));
        EventManager.Instance.DispatchEvent(EventType.ExitMap);
        // The same map is entered again right after the exit, with no frame between, so what is
        // left of the first entry must not disturb the second.
        World.LoadMap(ArenaMap);
        _game.Until(static () => Hud?.MapName is { Length: > 0 });
        Assert.Empty(_game.Host.Errors);
    }

    public void Dispose() => _game.Dispose();

    private static DuelScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<DuelScene>();

    private static DuelHud? Hud => UIManager.Instance.RootCanvas?.GetComponentInChildren<DuelHud>();

    private sealed class DuelScene : BattleScene
    {
        /// <summary>
        /// One control is shared: the HUD gets it for its popups, and the layout holds it beside
        /// the HUD.
        /// </summary>
        private readonly Control _popups = new("Popups");
        private readonly DuelHud _hud;

        public DuelScene()
        {
            _hud = new DuelHud(_popups);
        }

        protected override Control CreateLayout() => new() { Children = [_hud.AsControl(), _popups] };

        protected override void Begin(BaseMap map, TableMap row)
        {
            // Fails if a map that was left in the meantime still reaches this point.
            Assert.False(map.IsDestroyed);
            SetLoadingPopupEnabled(false);
            _hud.SetMapObject(map, isEntered: true);
        }
    }

    private sealed class DuelHud(Control popups) : HudWidget(popups)
    {
        private readonly Label _name = new();

        public string MapName => _name.Text;

        protected override IEnumerable<Action<HudWidget>> Features => HudFeatures.Fight;

        protected override Control CreateLayout()
        {
            // Hands the label to the base widget, which writes the name there. MapName reads the
            // same label, and the tests wait on it.
            mapNameText = _name;
            return new Control { Children = [_name] };
        }
    }
}
