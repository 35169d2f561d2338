using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Who leads in a mode, and what a place there pays. The best three stand on their cake, whatever is shown below it.</summary>
public sealed class RankingPopup : BasePopup
{
    /// <summary>Of a page around its content.</summary>
    private const float PageSide = 24f;

    /// <summary>Reaches below the upper edge of the list on every screen.</summary>
    private const float GroundHeight = 1100f;

    private readonly TabBar _tab = new();
    private readonly Tab _rewardTab;
    private readonly RankingCake _cake = new();
    private readonly GroundBackdrop _ground = new("") { Zoom = 1.13f, Rise = 70f, Height = GroundHeight, HeightShown = GroundHeight, Anchor = Anchor.Top };
    private readonly Control _rankingPanel, _rankingRewardPanel;
    private readonly eDefineMapType _mapType;

    /// <param name="mapType">The mode.</param>
    public RankingPopup(eDefineMapType mapType)
    {
        _mapType = mapType;
        nameTID = "UI_Hud_Ranking";
        IsFullScreen = true;
        _rewardTab = Tab("UI_Ranking_Rewards", "gift");
        _rankingPanel = new RankingPanel(mapType).AsControl();
        _rankingRewardPanel = new RankingRewardPanel(mapType).AsControl();
    }

    /// <summary>It always opens on its first tab.</summary>
    public override void OpenPopup()
    {
        Show(0);
        _cake.Show([]);
        _ground.GroundID = FindGround();
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData() => _rewardTab.HasDot = RankingData.IsRewardDue(_mapType);

    public override void SetText()
    {
        base.SetText();
        _cake.RefreshText();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.Ranking_ReceiveRanks) _cake.Show(RankingData.Instance.GetList(_mapType) ?? []);
        else if (data.Type is EventType.Ranking_ReceiveReward or EventType.Ranking_ReloadReward) ReloadData();
    }

    /// <summary>What stays in sight at the lower edge of a page while its list scrolls.</summary>
    internal static Tray Foot(params IReadOnlyList<Control> content) => new()
    {
        Margin = new Edges(-PageSide, 0f, -PageSide, -PageSide), Padding = new Edges(PageSide, 30f, PageSide, 52f),
        Children = [new Column { Gap = 20f, Children = content }],
    };

    protected override Control CreateLayout()
    {
        _tab.Add(Tab("UI_Ranking_Leaders", "trophy"));
        _tab.Add(_rewardTab);
        _tab.Changed += Show;
        // The boss rush pays for points, not for places.
        _tab.SetActive(_mapType != eDefineMapType.BossRush);
        _cake.Margin = new Edges(-PageSide, 0f);
        return Wire(new Page
        {
            HelpButton = HelpLink.Button(5021),
            Backdrop = new Control { Children = [_ground, new Painting("ranking-light") { Anchor = Anchor.Top }] },
            Content =
            [
                new Column
                {
                    Grow = 1f,
                    Children =
                    [
                        // The cake keeps its place without tabs.
                        new Control { Height = 84f, Children = [_tab] }, _cake,
                        new Tray
                        {
                            Grow = 1f, Margin = new Edges(-PageSide, 0f, -PageSide, -PageSide), Padding = new Edges(PageSide, 34f, PageSide, PageSide),
                            Children = [_rankingPanel, _rankingRewardPanel],
                        },
                    ],
                },
            ],
        });
    }

    private void Show(int tab)
    {
        _tab.SelectSilently(tab);
        _rankingPanel.SetActive(tab == 0);
        _rankingRewardPanel.SetActive(tab == 1);
    }

    /// <summary>Where the mode is fought; on the field that is wherever the player is now.</summary>
    private string FindGround() => _mapType switch
    {
        eDefineMapType.Arena => "teacup-arena",
        eDefineMapType.RuinsOfChaos => "chaos-ruins",
        eDefineMapType.BossRush => "great-oven",
        _ => Path.GetFileName(DataManager.Instance.CurrentMapData?.TableData?.Image) ?? "",
    };
}
