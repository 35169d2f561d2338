using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>What the arena pays: each week and each season by letter, and once for every league that is reached.</summary>
public sealed class ArenaRankingRewardPopup : BasePopup
{
    private const int SeasonTab = 1, LeagueTab = 2;

    private readonly TabBar _tab = new();
    private readonly Tab _leagueTab;
    private readonly Control[] _panels =
    [
        new ArenaRankingRewardScroller(eDefineArenaRewardType.ArenaReward_Weekly).AsControl(),
        new ArenaRankingRewardScroller(eDefineArenaRewardType.ArenaReward_Season).AsControl(),
        new RankingRewardPanel(eDefineMapType.Arena).AsControl(),
    ];

    public ArenaRankingRewardPopup()
    {
        nameTID = "UI_Arena_Rewards";
        IsFullScreen = true;
        _leagueTab = Tab("UI_Arena_Reward_Title_3");
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        Show(SeasonTab);
        ReloadData();
    }

    public override void ReloadData() => _leagueTab.HasDot = ArenaTiers.HasReward();

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.Ranking_ReceiveReward) ReloadData();
    }

    protected override Control CreateLayout()
    {
        _tab.Add(Tab("UI_Arena_Reward_Title_1"));
        _tab.Add(Tab("UI_Arena_Reward_Title_2"));
        _tab.Add(_leagueTab);
        _tab.Changed += Show;
        foreach (var panel in _panels) panel.Grow = 1f;
        return Wire(new Page { Content = [_tab, .. _panels] });
    }

    private void Show(int tab)
    {
        _tab.SelectSilently(tab);
        for (var i = 0; i <= LeagueTab; i++) _panels[i].SetActive(i == tab);
    }
}

/// <summary>What each league gets.</summary>
public sealed class ArenaRankingRewardScroller : RowScroller<TableArenaReward, ArenaRankingRewardCellView>
{
    private readonly eDefineArenaRewardType _rewardType;

    public ArenaRankingRewardScroller(eDefineArenaRewardType rewardType) : base(static () => new ArenaRankingRewardCellView())
    {
        _rewardType = rewardType;
        CellSize = ArenaRankingRewardCellView.RowHeight;
    }

    protected override IEnumerable<TableArenaReward> Load() => TableManager.Instance.Group<TableArenaRewardGroup>()?.GetTableByType(_rewardType) ?? [];
}

public sealed class ArenaRankingRewardCellView : Control, IDataCell<TableArenaReward>
{
    public const float RowHeight = 166f;

    private const int MostRewards = 3;

    private readonly Slot _icon = new() { Width = 118f, TakesInput = false };
    private readonly Label _tierText = new() { Size = 36f, Fit = TextFit.Shrink };
    private readonly Label _scoreText = new() { Size = 28f, Color = "haze", Fit = TextFit.Shrink };
    private readonly Label _rankText = new() { Size = 28f, Color = "haze", Fit = TextFit.Shrink };
    private readonly RewardCell[] _rewardCells = [.. Enumerable.Range(0, MostRewards).Select(static _ => new RewardCell { FrameSize = 112f })];

    public ArenaRankingRewardCellView() : base("Row")
    {
        Add(new Plate("plate.raised")
        {
            Corner = 36f, Padding = new Edges(20f, 10f, 20f, 16f),
            Children =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children = [_icon, new Column { Grow = 1f, Children = [_tierText, _scoreText, _rankText] }, .. _rewardCells],
                },
            ],
        });
    }

    public void SetData(TableArenaReward row)
    {
        if (TableManager.Instance.Group<ArenaTierDataGroup>()?.GetTable(row.ArenaTier) is not { } tier) return;
        (_icon.Icon, _icon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        _tierText.Text = ArenaTiers.NameOf(tier);
        _scoreText.Text = Texts.Format("UI_Arena_Reward_Info_10", tier.ArenaTierScoreMin);
        _rankText.Text = PlacesOf(tier);
        _rankText.SetActive(_rankText.Text.Length > 0);
        RewardData.CreateByPackageID(row.PackageID)?.FillTo(_rewardCells);
    }

    /// <summary>Only the best leagues ask for a place.</summary>
    private static string PlacesOf(TableArenaTier tier)
    {
        if (tier.ArenaTierRankConditionMin == 0) return "";
        var last = Texts.Format("UI_Arena_Profile_1", tier.ArenaTierRankConditionMin);
        return tier.ArenaTierRankConditionMin == tier.ArenaTierRankConditionMax
            ? last
            : $"{Texts.Format("UI_Arena_Profile_1", tier.ArenaTierRankConditionMax)} ~ {last}";
    }
}
