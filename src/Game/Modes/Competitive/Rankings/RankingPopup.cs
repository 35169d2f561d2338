namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Who leads in a mode, and what a place there pays.</summary>
public sealed class RankingPopup : BasePopup
{
    private readonly TabBar _tab = new();
    private readonly Control _rankingPanel, _rankingRewardPanel;
    private readonly eDefineMapType _mapType;

    /// <param name="mapType">The mode.</param>
    public RankingPopup(eDefineMapType mapType)
    {
        _mapType = mapType;
        nameTID = "UI_Hud_Ranking";
        IsFullScreen = true;
        _rankingPanel = new RankingPanel(mapType).AsControl();
        _rankingRewardPanel = new RankingRewardPanel(mapType).AsControl();
        _rankingPanel.Grow = _rankingRewardPanel.Grow = 1f;
    }

    /// <summary>It always opens on its first tab.</summary>
    public override void OpenPopup()
    {
        Show(0);
        base.OpenPopup();
    }

    protected override Control CreateLayout()
    {
        _tab.Add(Tab("UI_Ranking_Leaders", "trophy"));
        _tab.Add(Tab("UI_Ranking_Rewards", "gift"));
        _tab.Changed += Show;
        // The boss rush pays for points, not for places.
        _tab.SetActive(_mapType != eDefineMapType.BossRush);
        return Wire(new Page { Content = [_tab, _rankingPanel, _rankingRewardPanel] });
    }

    private void Show(int tab)
    {
        _tab.SelectSilently(tab);
        _rankingPanel.SetActive(tab == 0);
        _rankingRewardPanel.SetActive(tab == 1);
    }
}
