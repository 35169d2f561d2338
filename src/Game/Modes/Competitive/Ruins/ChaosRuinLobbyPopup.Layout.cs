using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

public sealed partial class ChaosRuinLobbyPopup
{
    private readonly IconGoods _counter = new();
    private readonly Label _remainSeasonTimeText = new() { Size = 27f, Color = "cream", Outline = 3.4f, OutlineColor = "night" };
    private readonly Label _rankingText = new() { Size = 38f, Color = "butter" };
    private readonly Label _highestScoreText = new() { Size = 42f, Grow = 1f };
    private readonly RewardCell _damageRewardIcon = new() { FrameSize = 104f };
    private readonly ChaosRuinBuffItem[] _buffIcons = [new(), new(), new(), new()];
    private readonly FigureView _ruler = new() { FigureScale = 1.16f, TakesInput = false };
    private readonly Button _enterButton = new(kind: ButtonKind.Primary) { Icon = "ruins-pass" };
    private readonly Button _videoButton = new(kind: ButtonKind.Primary) { Icon = "video" };

    protected override Control CreateLayout()
    {
        const float firstTurn = 168f, turnWay = 248f, turnY = 394f;
        _enterButton.Clicked += OnClickEnter;
        _videoButton.Clicked += OnClickShowAdv;
        // The party stands on its lower edge.
        var scene = new Painting("chaos-plate") { Margin = new Edges(0f, 0f, 0f, -170f) };
        scene.Put(_ruler, 644f, 948f);
        for (var i = 0; i < _buffIcons.Length; i++) scene.Put(_buffIcons[i], firstTurn + i * turnWay, turnY, new(0.5f, 0.5f));
        scene.TakesInput = true;
        return CreateLobby(
            "chaos-ruins",
            [HelpLink.Button(4051), _counter.AsControl()],
            new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 34f, Height = 34f }, _remainSeasonTimeText] },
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
            [
                new Row
                {
                    Gap = 24f, Height = 150f, Even = true,
                    Children =
                    [
                        Button("UI_ChaosRuins_Practice", OnClickPracticeMode, icon: "training"),
                        Localized("UI_ChaosRuins_Enter", _enterButton), Localized("UI_Common_WatchAD_1", _videoButton),
                    ],
                },
            ],
            []);
    }
}
