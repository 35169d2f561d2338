/*
 * Arranges the lobby: a bar with rank, best score and reward, below it the painted scene with the
 * ruler, his helper and the buff signs, then doors and buttons. The controls whose content changes
 * are fields, because CreateLayout only places them and ReloadData fills them later from the
 * season's row. The two popups belong to this lobby and are handed to CreateLobby together with
 * the rest.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Competitive.Rankings;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

public sealed partial class ChaosRuinLobbyPopup
{
    private const long HelpPage = 4051;

    private readonly Label _rankingText = new() { Size = 38f, Color = "butter" };
    /// <summary>
    /// Grows into the free width of the row, which pushes the reward cell to the right end.
    /// </summary>
    private readonly Label _highestScoreText = new() { Size = 42f, Grow = 1f };
    private readonly RewardCell _damageRewardIcon = new() { FrameSize = 104f };
    private readonly ChaosRuinBuffs _buffs = new();
    private readonly FigureView _ruler = new() { FigureScale = 1.16f, TakesInput = false };
    /// <summary>
    /// Id and mood are fixed here; ReloadData changes only the ruler's figure with the season.
    /// </summary>
    private readonly FigureView _helper = new("doughboy") { FigureScale = 0.95f, Mood = "happy", TakesInput = false };
    private readonly ChaosRuinBossDetailPopup _detailPopup = new();
    private readonly RankingPopup _rankPopup = new(eDefineMapType.RuinsOfChaos);

    protected override Control CreateLayout()
    {
        const float firstTurn = 168f, turnWay = 248f, turnY = 394f;
        // The party stands on its lower edge.
        var scene = new Painting("chaos-plate") { Margin = new Edges(0f, 0f, 0f, -330f) };
        scene.Put(_ruler, 644f, 948f);
        // Nobody has invited him.
        scene.Put(_helper, 1000f, 1084f);
        // Each item gets a place, needed this week or not, since ChaosRuinBuffs hides the spare
        // ones. With their middles 248 apart, the four stand at 168, 416, 664 and 912.
        for (var i = 0; i < _buffs.Items.Count; i++) scene.Put(_buffs.Items[i], firstTurn + i * turnWay, turnY, new(0.5f, 0.5f));
        scene.TakesInput = true;
        var layout = CreateLobby(
            "chaos-ruins",
            Counters(HelpPage),
            new Column
            {
                Children =
                [
                    new Plate
                    {
                        Corner = 36f, Margin = new Edges(24f, 0f), Padding = new Edges(28f, 6f, 18f, 10f),
                        Children =
                        [
                            new Row
                            {
                                Gap = 18f, ChildAnchor = Anchor.Middle,
                                Children =
                                [
                                    new Image("trophy") { Width = 58f, Height = 58f }, _rankingText, new Control { Width = 30f },
                                    new Image("damage") { Width = 58f, Height = 58f }, _highestScoreText, _damageRewardIcon,
                                ],
                            },
                        ],
                    },
                    scene,
                ],
            },
            [Door("UI_Suppression_Details", "info", OnClickInformation), Door("UI_Hud_Ranking", "trophy", _rankPopup.OpenPopup)],
            [EntryRow("UI_ChaosRuins_Enter", Button("UI_ChaosRuins_Practice", OnClickPracticeMode, icon: "training"))],
            [_detailPopup, _rankPopup]);
        // Added after all that CreateLobby has built, because the note must lie over the signs it
        // explains.
        layout.Add(_buffs.Tooltip);
        return layout;
    }
}
