/*
 * Builds the controls that the rest of ArenaWidget fills and switches. CreateLayout sets up the
 * head, with a panel for each player around the clock and the map name below it, and CreateTray
 * the hero cells and the buttons. The skip button and the replay panel share a row, and
 * SetUserInfo shows one or the other, depending on whether the match is a replay.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes.Competitive.Arena;

public sealed partial class ArenaWidget
{
    /// <summary>The front row stands outside.</summary>
    private const int CellsPerRow = 5;

    private readonly ArenaUserPanel _mine = new(isMine: true);
    private readonly ArenaUserPanel _enemy = new(isMine: false);
    private readonly Label _timeText = new() { Size = 50f, Align = TextAlign.Center, Color = "#5A2A08", Outline = 0f, Anchor = Anchor.Bottom };

    private readonly PartyCells _myCells = new(isMine: true, CellsPerRow);
    private readonly PartyCells _enemyCells = new(isMine: false, CellsPerRow);
    private readonly Button _skipButton = new(kind: ButtonKind.Go) { Icon = "haste", Height = 112f };
    private readonly Row _replayPanel = new() { Gap = 12f, ChildAnchor = Anchor.Middle };
    private readonly Label _speedText = new() { Size = 40f, Align = TextAlign.Center, Grow = 1f };
    private readonly ArenaQuitPopup _quitPopup = new();
    /// <summary>
    /// Null until CreateLayout has run, hence the null check where SetUserInfo opens it.
    /// </summary>
    private BattleTray? _tray;

    protected override Control CreateLayout()
    {
        var name = new Label { Size = 28f, Align = TextAlign.Center, Fit = TextFit.Shrink };
        // SetMapName writes to the label through this member, so it must point to the one placed
        // in the head below.
        mapNameText = name;
        // Must come before CreateTray, which spreads these buttons into its row. Each lambda keeps
        // its own num: the button that reads 1 calls OnClickCamera(0).
        CameraButtons = [.. Enumerable.Range(0, 3)
            .Select(num => new PlateButton($"{num + 1}") { Form = PlateButtonForm.Sign, Surface = "plate.raised", Grow = 1f, OnClick = () => OnClickCamera(num) })];
        // Wired here because a field initializer can't refer to a method of the instance.
        _skipButton.Clicked += OnClickSkip;
        // The popup goes into the layer given to the constructor, not into this layout. That field
        // is set only after the base constructor has returned, so the layout mustn't be built
        // before then.
        _popupLayer.Place(_quitPopup);
        return new SafeArea
        {
            Children =
            [
                new Control
                {
                    // Less the upper padding of 18, 222 remain: 152 for the clock at the top, 50
                    // for the name at the bottom, and 20 between them.
                    Anchor = Anchor.Top, Height = 240f, Padding = new Edges(18f, 18f, 18f, 0f),
                    Children =
                    [
                        _mine.View, _enemy.View,
                        new Plate("plate.honey")
                        {
                            Anchor = Anchor.TopCenter, Width = 156f, Height = 152f, Corner = 54f, Padding = new Edges(8f, 10f, 8f, 6f),
                            Children = [new Image("clock") { Width = 62f, Height = 62f, Anchor = Anchor.TopCenter }, _timeText],
                        },
                        new Plate { Anchor = Anchor.BottomCenter, Width = 260f, Height = 50f, Corner = 18f, Padding = new Edges(14f, 2f, 14f, 6f), Children = [name] },
                    ],
                },
                _tray = CreateTray(),
            ],
        };
    }

    private BattleTray CreateTray()
    {
        // One picture serves both directions, mirrored for slower. The buttons step through Speeds
        // and stop at its ends.
        _replayPanel.Add(new RoundButton("next") { IsMirrored = true, OnClick = OnClickSpeedDown });
        _replayPanel.Add(_speedText);
        _replayPanel.Add(new RoundButton("next") { OnClick = OnClickSpeedUp });
        _replayPanel.Add(Button("UI_Arena_Quit", OnClickQuit, ButtonKind.Danger));
        return new BattleTray(
            new Row { Gap = 16f, Even = true, Children = [_myCells, _enemyCells] },
            new Row
            {
                Gap = 26f, Even = true, ChildAnchor = Anchor.Middle,
                Children =
                [
                    new Plate
                    {
                        Height = 108f, Padding = new Edges(26f, 14f, 18f, 18f),
                        Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("camera") { Width = 56f }, .. CameraButtons] }],
                    },
                    Localized("UI_Battle_Skip", _skipButton), _replayPanel,
                ],
            });
    }
}
