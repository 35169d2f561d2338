/*
 * Builds the controls of the boss rush lobby: the standing of the season on top, the queue of
 * lords with its phase ribbon below, and the doors to the popups for rewards, ranking, world score
 * and quick match. The fields here are the state shared with the rest of the class, which writes
 * into them on each reload, so this part sets up little more than sizes and places. The popups are
 * handed to the lobby as children, and the buttons hold their open methods directly.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Honeymoor.Game.Modes.Dungeon.Common;

namespace Honeymoor.Game.Modes.Competitive.Rush;

public sealed partial class BossRushLobbyPopup
{
    private readonly Label _rankText = new() { Size = 36f, Color = "butter" };
    private readonly Label _scoreText = new() { Size = 40f, Grow = 1f, Fit = TextFit.Shrink };
    private readonly BossRushScoreRewardScroller _track = new();
    private readonly LordQueue _queue = new();
    /// <summary>
    /// Has no initialiser because its two callbacks are instance methods, which a field initialiser
    /// cannot refer to; the constructor makes it.
    /// </summary>
    private readonly StepRibbon _steps;
    private readonly TierLabel _nameText = new(tier: 6);
    private readonly BossSkills _skills = new();
    private readonly BattlePower _power = new();
    private readonly BossRushRewardPopup _rewardPopup = new();
    private readonly BossRushWorldScorePopup _worldScorePopup = new();
    private readonly BossRushQuickMatchPopup _quickMatchPopup = new();
    private readonly BossRushQuickResultPopup _quickResultPopup = new();
    private readonly RankingPopup _rankPopup = new(eDefineMapType.BossRush);
    /// <summary>
    /// The lord whose skills and power are on show, kept so that a reload for the same lord skips
    /// that work. Null until a first lord is found.
    /// </summary>
    private TableCharacter? _lord;

    protected override Control CreateLayout()
    {
        var layout = CreateLobby(
            "great-oven",
            Counters(HelpPage),
            new Column { Gap = 14f, Margin = new Edges(24f, 0f), Children = [Standing(), Queue()] },
            [Door("UI_BossRush_Rewards", "gift", _rewardPopup.OpenPopup), Door("UI_Hud_Ranking", "trophy", _rankPopup.OpenPopup)],
            [EntryRow("UI_BossRush_Start", Button("UI_Dungeon_QuickMatch", OnClickQuickMatch, icon: "haste"))],
            [_rewardPopup, _worldScorePopup, _quickMatchPopup, _quickResultPopup, _rankPopup]);
        // Added after the lobby is built, as a child of the whole layout rather than of the queue,
        // whose skill list it belongs to.
        layout.Add(_skills.Tooltip);
        return layout;
    }

    /// <summary>The points of the season, and below them what they open.</summary>
    private Plate Standing() => new()
    {
        Corner = 36f, Padding = new Edges(22f, 10f, 22f, 16f),
        Children =
        [
            new Column
            {
                Gap = 8f,
                Children =
                [
                    new Row
                    {
                        Gap = 16f, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            new Image("trophy") { Width = 54f, Height = 54f }, _rankText, new Control { Width = 20f },
                            new Image("skull") { Width = 54f, Height = 54f }, _scoreText,
                            new RoundButton("info") { Name = "Points", Width = 60f, OnClick = _worldScorePopup.OpenPopup },
                        ],
                    },
                    _track.AsControl(),
                ],
            },
        ],
    };

    private Control Queue()
    {
        // Starts from no preset and zero, since the figure shown here is a lord's and not a
        // party's; the reload overwrites the text through SetPowerText once a lord is known.
        _power.SetData(eDefinePresetType.None, 0);
        var power = _power.AsControl();
        // Lets the skill list take the width that the fixed column of 320 beside it leaves over.
        _skills.List.Grow = 1f;
        return new Control
        {
            Height = 560f, Margin = new Edges(0f, 0f, 0f, -40f),
            Children =
            [
                _queue,
                _steps,
                new Row
                {
                    Anchor = Anchor.Bottom, Gap = 8f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Column
                        {
                            Width = 320f, Gap = 6f,
                            Children = [_nameText, new Plate { Corner = 25f, Height = 56f, Padding = new Edges(14f, 0f), Children = [power] }],
                        },
                        _skills.List,
                    ],
                },
            ],
        };
    }
}
