/*
 * Builds the controls over a dungeon fight: names, camera buttons, buffs and boss gauges at the
 * top, the meter button, party and the buttons for auto play and quitting at the bottom.
 * CreateLayout also hands its two labels to mapNameText and stageNameText, through which
 * SetMapName fills them. The gauges and the auto button stay in fields because the fight's
 * routines and OnClickAuto change them later. Whether auto play is on is kept in DataManager; the
 * button only mirrors it.
 */
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

public sealed partial class DungeonWidget
{
    /// <summary>
    /// InitializeWidget hides them, and PlayBattle shows them once the fight is released, after the
    /// boss's introduction has started.
    /// </summary>
    private readonly BossGauges _bossGauges = new();
    private readonly Label _mapName = new() { Size = 38f, Grow = 1f, Outline = 4f };
    private readonly Label _stageName = new() { Size = 34f, Color = "butter", Outline = 4f };
    private readonly Button _autoButton = new(kind: ButtonKind.Go) { Icon = "auto", Height = 84f, Grow = 1f };

    protected override Control CreateLayout()
    {
        // Lose checks and opens the popup under this key, so it has to be registered before a
        // fight can be lost.
        Hub.Add(HudPopup.GameOverPopup, static () => new GameOverPopup());
        (mapNameText, stageNameText) = (_mapName, _stageName);
        // Must be subscribed just once: OnClickAuto flips the setting, so a second subscription
        // would flip it straight back and the button would seem dead.
        _autoButton.Clicked += OnClickAuto;
        // Comes before the tree is built, because the spread of CameraButtons below reads the
        // buttons at that moment; one added later would be missing from the row.
        AddCameraButtons();
        return new SafeArea("Main")
        {
            Ground = TextGround.Picture,
            Children =
            [
                new Column
                {
                    Anchor = Anchor.Top, Margin = new Edges(16f, 14f, 24f, 18f), Gap = 16f,
                    Children =
                    [
                        new Row
                        {
                            Gap = 12f, Height = 84f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                new Plate
                                {
                                    // The plate grows into the width that the camera buttons
                                    // leave, and inside it the map name grows while the stage name
                                    // doesn't, so the level stays at the right end.
                                    Grow = 1f, Height = 84f, Corner = 30f, Padding = new Edges(26f, 0f),
                                    Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_mapName, _stageName] }],
                                },
                                new Image("camera") { Width = 46f }, .. CameraButtons,
                            ],
                        },
                        new Control { Height = 62f, Children = [new BuffPanel().AsControl()] },
                        _bossGauges,
                    ],
                },
                new Column
                {
                    Anchor = Anchor.Bottom, Gap = 18f,
                    Children =
                    [
                        new Row { Margin = new Edges(24f, 0f), Gather = 1f, Children = [MeterButton] },
                        new Tray
                        {
                            Padding = new Edges(22f, 26f, 22f, 24f),
                            Children =
                            [
                                new Column
                                {
                                    Gap = 24f,
                                    Children =
                                    [
                                        new PartyPanel(eDefinePresetType.PresetDungeon).AsControl(),
                                        new Row
                                        {
                                            Gap = 18f, Even = true,
                                            Children =
                                            [
                                                Localized("UI_Hud_Auto", _autoButton),
                                                Button("UI_Dungeon_Quit", OnClickQuit, ButtonKind.Violet, "back"),
                                            ],
                                        },
                                    ],
                                },
                            ],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Has to be called after each change of DungeonAutoPlaying, since nothing here watches it. At
    /// the start of a run with auto play off, InitializeWidget lets OnClickAuto turn it on, and the
    /// button ends up as Go.
    /// </summary>
    private void SetAutoButton() => _autoButton.Kind = Player.DungeonAutoPlaying ? ButtonKind.Go : ButtonKind.Plain;
}
