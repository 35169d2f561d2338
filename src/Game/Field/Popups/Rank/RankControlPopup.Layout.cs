/*
 * Builds the rank chooser: the map picture with its arrows, the strip of ranks, the jump buttons,
 * the monsters and the replay switch. The world map and the monster tooltip are child popups
 * placed beside the dialog. Taps go to the handlers in the other half of the class, which writes
 * the results back into the fields kept here.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Popups;

public sealed partial class RankControlPopup
{
    private readonly RankControlScroller _scroller = new();
    private readonly Image _mapImage = new() { Stretches = true };
    private readonly Label _mapNameText = new() { Kind = TextKind.Head, Align = TextAlign.Center, Outline = 5f };
    private readonly Label _mapRankRangeText = new() { Align = TextAlign.Center, Outline = 4f, Color = "butter" };
    private readonly RoundButton _prevMapButton = new("next") { IsMirrored = true, Anchor = Anchor.BottomLeft, Margin = 16f };
    private readonly RoundButton _nextMapButton = new("next") { Anchor = Anchor.BottomRight, Margin = 16f };
    /// <summary>
    /// One row of the grid. ShowMonsters leaves out whatever comes after the fifth, and as
    /// FindMonsters puts the boss first, the boss keeps its place.
    /// </summary>
    private readonly RankControlMonsterCell[] _monsters = [.. Enumerable.Range(0, 5).Select(static _ => new RankControlMonsterCell())];
    /// <summary>
    /// Stored the moment it is flipped, without waiting for the confirm button.
    /// </summary>
    private readonly Toggle _replayToggle = new() { Anchor = Anchor.Center, OnChange = static isOn => DataManager.Instance.ForcedPlayDialogEvent = isOn };
    private readonly WorldMapPopup _worldMap = new();
    private readonly MonsterToolTipPopup _monsterToolTipPopup = new();
    /// <summary>
    /// Null until CreateLayout has run, so UpdateSelectMapRank must not be called earlier.
    /// </summary>
    private Button _confirmButton = null!;

    protected override Control CreateLayout()
    {
        _prevMapButton.Clicked += OnClickPrevMap;
        _nextMapButton.Clicked += OnClickNextMap;
        _confirmButton = ConfirmButton();
        confirmTID = "UI_RankControl_Go";
        // When the world map raises Left, this popup closes as well.
        _worldMap.Left += () => ClosePopup();
        RegistChildPopup(_worldMap);
        for (var i = 0; i < _monsters.Length; i++)
        {
            // A copy for each turn. A for loop has one variable for all its turns, so a lambda
            // that held i itself would pass 5, past the end of the array, from each cell.
            var index = i;
            _monsters[i].OnPick = () => OnClickMonster(index);
        }
        // OnClickMonster marks the cell, and the mark is taken away here when the explanation
        // closes.
        _monsterToolTipPopup.OnClosed += () => SelectMonster(-1);
        RegistChildPopup(_monsterToolTipPopup);
        var dialog = Wire(new Dialog
        {
            HelpButton = HelpLink.Button(1031),
            Content =
            [
                MapView(),
                _scroller.AsControl(),
                new Row
                {
                    Gap = 16f, Even = true,
                    Children =
                    [
                        Button("UI_RankControl_First", OnClickFirst, ButtonKind.Plain), Button("UI_RankControl_Current", OnClickCurrent, ButtonKind.Plain),
                        Button("UI_RankControl_Last", OnClickLast, ButtonKind.Plain),
                    ],
                },
                Text("UI_RankControl_Monsters", TextKind.Label),
                new Grid { Columns = 5, ColumnGap = 16f, Children = _monsters },
                ReplayChoice(),
            ],
            Buttons = [_confirmButton],
        });
        return new Control { Children = [dialog, _worldMap.AsControl(), _monsterToolTipPopup.AsControl()] };
    }

    /// <summary>
    /// The side margins of 110 keep the map's name and ranks clear of the two arrows in the bottom
    /// corners.
    /// </summary>
    private Control MapView() => new()
    {
        Height = 290f, ClipsChildren = true, ClipCorner = 30f, Ground = TextGround.Picture,
        Children =
        [
            _mapImage,
            new Column { Anchor = Anchor.Bottom, Margin = new Edges(110f, 0f, 110f, 20f), Children = [_mapNameText, _mapRankRangeText] },
            _prevMapButton,
            _nextMapButton,
            new RoundButton("contents") { Anchor = Anchor.TopRight, Margin = 16f, OnClick = _worldMap.OpenPopup },
        ],
    };

    private Plate ReplayChoice()
    {
        var text = Text("UI_RankControl_Replay", TextKind.Body);
        text.Grow = 1f;
        return new Plate("well.row")
        {
            Padding = new Edges(26f, 12f), Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [text, _replayToggle] }],
        };
    }
}
