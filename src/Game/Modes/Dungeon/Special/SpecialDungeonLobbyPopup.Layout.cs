/*
 * Builds the lobby's controls and puts the opposing band on its stage. CreateLayout connects the
 * buttons, sets the figure views at their places and hands the whole to CreateLobby; ShowBand,
 * called from ReloadData, then only fills or hides those views. The two share an index: _band[i]
 * stands at Places[i], and place 0 is the middle one.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Dungeon.Special;

public sealed partial class SpecialDungeonLobbyPopup
{
    private const long HelpPage = 4081;
    private const float FigureHeight = 200f, FigureWidth = 190f;

    /// <summary>Where the band stands on the stage.</summary>
    private static readonly (float X, float Y)[] Places = [(540f, 474f), (390f, 460f), (690f, 460f), (262f, 474f), (818f, 474f)];

    private readonly Label _levelText = new() { Size = 42f, Align = TextAlign.Center, Outline = 4f, OutlineColor = "#5A2A08", Color = "white", Fit = TextFit.Shrink };
    /// <summary>
    /// One view is made for each entry of Places, so the two always have the same length.
    /// </summary>
    private readonly FigureView[] _band = [.. Places.Select(static _ => new FigureView { Mood = "sleepy", TakesInput = false })];
    private readonly Label _enemyCountText = new() { Size = 38f, Outline = 3f };
    private readonly BattlePower _enemyPower = new();
    private readonly RewardCell _clearReward = new() { FrameSize = 100f };
    private readonly Label _clearRateText = new() { Size = 30f, Color = "butter", Fit = TextFit.Shrink };
    private readonly Label _restText = new() { Kind = TextKind.Small, Size = 25f, Fit = TextFit.Shrink };
    private readonly Button _rewardButton = new() { Icon = "chest", Width = 410f };
    private readonly Button _enterButton = new(kind: ButtonKind.Primary) { Name = "Enter", Icon = "special" };
    /// <summary>
    /// Shares its spot with the enter button. RefreshEntry shows one of them and hides the other.
    /// </summary>
    private readonly Plate _clearMark = new("plate.menu") { Corner = 48f, Children = [new Image("check") { Width = 86f, Height = 86f, Anchor = Anchor.Center }] };

    protected override Control CreateLayout()
    {
        // The handlers are added with +=, so running this method twice on the same popup would
        // make one click act twice.
        _enterButton.Clicked += OnClickConfirm;
        _rewardButton.Clicked += OnClickReward;
        var stage = new Painting("rehearsal-stage") { Corner = 44f, Margin = new Edges(24f, 0f) };
        // Neighbours stand 150 or 128 apart while a figure may be 190 wide, so they can overlap.
        // Counting down puts the middle one, index 0, on the stage last.
        for (var i = _band.Length - 1; i >= 0; i--) stage.Put(_band[i], Places[i].X, Places[i].Y);
        return CreateLobby(
            "evening-tree",
            [HelpLink.Button(HelpPage)],
            new Column
            {
                Children =
                [
                    stage,
                    new Plate("plate.honey")
                    {
                        Anchor = Anchor.TopCenter, Width = 336f, Height = 76f, Corner = 24f, Margin = new Edges(0f, -48f, 0f, 8f), Padding = new Edges(16f, 0f, 16f, 4f),
                        Children = [_levelText],
                    },
                    new Plate
                    {
                        Corner = 36f, Margin = new Edges(24f, 0f), Padding = new Edges(28f, 26f, 18f, 14f),
                        Children =
                        [
                            new Row
                            {
                                Gap = 18f, ChildAnchor = Anchor.Middle,
                                Children =
                                [
                                    new Image("skull") { Width = 50f, Height = 50f }, _enemyCountText, _enemyPower.AsControl(),
                                    new RoundButton("info") { Width = 72f, OnClick = OnClickEnemiesInfo },
                                    new Column { Grow = 1f, Gap = 2f, Children = [_clearRateText, _restText] }, _clearReward,
                                ],
                            },
                        ],
                    },
                ],
            },
            [],
            [
                new Row
                {
                    Gap = 24f, Height = 150f,
                    Children =
                    [
                        Localized("UI_SpecialDungeon_Reward_1", _rewardButton),
                        new Control { Grow = 1f, Children = [Localized("UI_SpecialDungeon_Enter_1", _enterButton), _clearMark] },
                    ],
                },
            ],
            [_enemyPopup, _rewardPopup]);
    }

    /// <summary>
    /// Sorting by the test in descending order brings the DungeonBoss to index 0 and so to the
    /// middle. The sort is stable, so the others keep their order, and without a match the first
    /// opponent stands in the middle.
    /// </summary>
    private void ShowBand(TableDungeonLevel level)
    {
        // Its leader stands in the middle.
        var band = Opponent.Of(level).OrderByDescending(one => one.TID == level.DungeonBoss).ToArray();
        // Runs over the views and not over the band, so that views left from a larger band are
        // hidden: three opponents leave views 3 and 4 off. Opponents after the fifth aren't shown,
        // though the count beside the skull includes them.
        for (var i = 0; i < _band.Length; i++)
        {
            var row = i < band.Length ? band[i].Row : null;
            _band[i].SetActive(row is not null);
            // Figures to the left of the middle, with X below 540, face right; the middle one and
            // those beyond it don't.
            _band[i].FacesRight = Places[i].X < Places[0].X;
            if (row is not null) _band[i].Show(row, FigureHeight, FigureWidth);
        }
    }
}
