/*
 * Builds the screen of a labyrinth run: a bar with map name, floor, clock and monster count at the
 * top, and the buttons for trade, next floor, giving up and auto play at the bottom. The labels
 * and buttons are fields because the rest of the class keeps changing them, while the layout
 * itself is put together in one go. CreateLayout also wires the clicks and registers the game-over
 * popup that Lose later takes from the hub.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

public sealed partial class LabyrinthWidget
{
    private readonly Label _mapName = new() { Size = 36f, Grow = 1f, Fit = TextFit.Shrink };
    /// <summary>
    /// CreateLayout hands this label to stageNameText, through which SetStageName writes the floor.
    /// Without that step the null-conditional write would do nothing.
    /// </summary>
    private readonly Label _floorText = new() { Size = 40f, Align = TextAlign.Center, Color = "#5A2A08", Outline = 0f, Fit = TextFit.Shrink };
    /// <summary>
    /// SetTimeText rounds up to whole seconds and writes only when that number changes: 75.2
    /// seconds become 76 and read 1:16.
    /// </summary>
    private readonly Label _remainTimeText = new() { Size = 42f, Color = "butter", Grow = 1f, Align = TextAlign.Center, Outline = 4f };
    /// <summary>
    /// Within this class only BeginFloor and SetText recount, so a death in between shows after a
    /// call to UpdateMonsterCount.
    /// </summary>
    private readonly Label _monsterCountText = new() { Size = 32f, Grow = 1f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    /// <summary>
    /// Holds the pointers that TakeTracer creates on demand and then reuses.
    /// </summary>
    private readonly Control _tracers = new("Tracers") { TakesInput = false };
    private readonly Button _shopMenu = new(kind: ButtonKind.Special) { Name = "Trade", Icon = "shop", Height = 120f };
    private readonly Button _portalMenu = new(kind: ButtonKind.Info) { Name = "Next", Icon = "down", Height = 120f };
    private readonly Button _autoButton = new(kind: ButtonKind.Go) { Icon = "auto", Height = 120f, Width = 306f };

    protected override Control CreateLayout()
    {
        Hub.Add(HudPopup.GameOverPopup, static () => new GameOverPopup());
        (mapNameText, stageNameText) = (_mapName, _floorText);
        _shopMenu.Clicked += OnClickTradePopup;
        // The lambda reads EnterNextFloor at the tap, so the wiring does not depend on the
        // property being set already.
        _portalMenu.Clicked += () => EnterNextFloor();
        _autoButton.Clicked += OnClickAuto;
        // Both start hidden. The approach events show them, and BeginFloor hides them again for
        // each new floor.
        _shopMenu.SetActive(false);
        _portalMenu.SetActive(false);
        var giveUp = Button("UI_Maze_GiveUp", OnClickGiveUp, ButtonKind.Plain, "back");
        (giveUp.Width, giveUp.Height) = (326f, 120f);
        return new SafeArea("Main")
        {
            Ground = TextGround.Picture,
            Children =
            [
                _tracers,
                new Row
                {
                    Anchor = Anchor.Top, Gap = 16f, Height = 88f, Margin = new Edges(24f, 28f, 24f, 0f),
                    Children =
                    [
                        new Plate
                        {
                            Grow = 1f, Corner = 30f, Padding = new Edges(20f, 0f, 16f, 0f),
                            Children =
                            [
                                new Row
                                {
                                    Gap = 14f, ChildAnchor = Anchor.Middle,
                                    Children =
                                    [
                                        new Image("maze") { Width = 66f, Height = 66f }, _mapName,
                                        new Plate("plate.honey") { Width = 86f, Height = 68f, Corner = 24f, Padding = new Edges(8f, 0f, 8f, 4f), Children = [_floorText] },
                                    ],
                                },
                            ],
                        },
                        Counter("clock", _remainTimeText), Counter("skull", _monsterCountText),
                    ],
                },
                new Column
                {
                    Anchor = Anchor.Bottom, Gap = 24f, Margin = new Edges(36f, 0f, 36f, 48f),
                    Children =
                    [
                        new Row { Gap = 36f, Even = true, Height = 120f, Children = [Localized("UI_Maze_Trade", _shopMenu), Localized("UI_Maze_Next", _portalMenu)] },
                        new Row { Children = [giveUp, new Control { Grow = 1f }, Localized("UI_Hud_Auto", _autoButton)] },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// The caller keeps its label and goes on writing to it; this only puts it on a plate beside an
    /// icon.
    /// </summary>
    private static Plate Counter(string icon, Label text) => new()
    {
        Width = 220f, Corner = 30f, Padding = new Edges(18f, 0f),
        Children = [new Row { Gap = 6f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 62f, Height = 62f }, text] }],
    };

    /// <summary>
    /// Nothing watches AutoPlaying here, so whoever changes it must call this too, as OnClickAuto
    /// does.
    /// </summary>
    private void SetAutoButton() => _autoButton.Kind = Player.AutoPlaying ? ButtonKind.Go : ButtonKind.Plain;
}
