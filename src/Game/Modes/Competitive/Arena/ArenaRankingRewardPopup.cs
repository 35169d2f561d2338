/*
 * Shows the arena's rewards on three tabs, of which Show makes one panel visible at a time. The
 * weekly and the season panel are the same scroller with a different reward type; the third lists
 * the rewards for reaching a league. Each scroller loads its rows from the tables, remembers the
 * player's own tier and jumps to it, and its cells use that tier to pick out the player's row. The
 * dot on the league tab follows ArenaTiers.HasReward and is renewed on opening and after a reward
 * was received.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>What the arena pays: each week and each season by letter, and once for every league that is reached.</summary>
public sealed class ArenaRankingRewardPopup : BasePopup
{
    /// <summary>
    /// Positions in both _panels and the tab bar, with the weekly rewards at 0. The order of the
    /// array and of the calls to _tab.Add has to match them.
    /// </summary>
    private const int SeasonTab = 1, LeagueTab = 2;

    private readonly TabBar _tab = new();
    /// <summary>
    /// Kept apart from the other tabs because ReloadData sets its dot.
    /// </summary>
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
        // Each opening starts at the season's rewards, whatever tab was shown last.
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
        // Taps on the bar arrive in the same method that OpenPopup calls, so bar and panels change
        // together.
        _tab.Changed += Show;
        foreach (var panel in _panels) panel.Grow = 1f;
        return Wire(new Page { Content = [_tab, .. _panels] });
    }

    private void Show(int tab)
    {
        // Needed when OpenPopup chooses the tab. It is silent because Show itself handles Changed
        // and would be called again.
        _tab.SelectSilently(tab);
        // LeagueTab is the last index, so a further panel needs this bound raised or it would
        // never be switched.
        for (var i = 0; i <= LeagueTab; i++) _panels[i].SetActive(i == tab);
    }
}

/// <summary>What each league gets, the best one first. It opens at the player's own.</summary>
public sealed class ArenaRankingRewardScroller : RowScroller<TableArenaReward, ArenaRankingRewardCellView>
{
    private readonly eDefineArenaRewardType _rewardType;
    /// <summary>
    /// The player's tier at the last reload, null if there was none.
    /// </summary>
    private TableArenaTier? _own;

    public ArenaRankingRewardScroller(eDefineArenaRewardType rewardType) : base(static () => new ArenaRankingRewardCellView())
    {
        _rewardType = rewardType;
        CellSize = ArenaRankingRewardCellView.RowHeight;
    }

    public override void ReloadData(bool keepPosition)
    {
        base.ReloadData(keepPosition);
        _own = ArenaTiers.Own;
        // Without a tier of one's own the comparison with null fails for each row, the result is
        // -1 and the list doesn't jump.
        var place = DataList.ToList().FindIndex(row => (long)row.ArenaTier == _own?.ID);
        // A reload that keeps the position must not pull the list away from where the player
        // scrolled to.
        if (!keepPosition && place >= 0) ListView.JumpTo(place, 0.5f, 0.5f);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Arena updates come for many reasons; rows are loaded again only if the player's tier is
        // another than the one remembered.
        if (data.Type == EventType.ArenaLobbyUpdate && _own != ArenaTiers.Own) ReloadData();
    }

    protected override void OnStart()
    {
        base.OnStart();
        ReloadData();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Before the start there is nothing to renew, as OnStart does the first load. Later this
        // brings the list up to date when its tab is shown again.
        if (HasStarted) ReloadData();
    }

    /// <summary>
    /// A missing table group or reward type gives an empty list.
    /// </summary>
    protected override IEnumerable<TableArenaReward> Load() => TableManager.Instance.Group<TableArenaRewardGroup>()?.GetTableByType(_rewardType) ?? [];
}

/// <summary>
/// One league's row: badge, name, least score, places and rewards. The player's own league gets a
/// different ground and text colour.
/// </summary>
public sealed class ArenaRankingRewardCellView : RankingPlate, IDataCell<TableArenaReward>
{
    public const float RowHeight = 166f;

    /// <summary>
    /// The number of reward cells made for a row, which is also the number handed to FillTo.
    /// </summary>
    private const int MostRewards = 3;

    private readonly Slot _icon = new() { Width = 118f, TakesInput = false };
    private readonly Label _tierText = new() { Size = 36f, Fit = TextFit.Shrink };
    private readonly Label _scoreText = new() { Size = 28f, Fit = TextFit.Shrink };
    private readonly Label _rankText = new() { Size = 28f, Fit = TextFit.Shrink };
    private readonly RewardCell[] _rewardCells = [.. Enumerable.Range(0, MostRewards).Select(static _ => new RewardCell { FrameSize = 112f })];

    public ArenaRankingRewardCellView() => Fill([_icon, new Column { Grow = 1f, Children = [_tierText, _scoreText, _rankText] }, .. _rewardCells]);

    public void SetData(TableArenaReward row)
    {
        // The reward row knows its tier only by ID. If the table has no such tier, the cell is
        // left as it is.
        if (TableManager.Instance.Group<ArenaTierDataGroup>()?.GetTable(row.ArenaTier) is not { } tier) return;
        var isOwn = tier == ArenaTiers.Own;
        Dress(isOwn ? Honey : Plum);
        _scoreText.Color = _rankText.Color = isOwn ? "soft" : "haze";
        (_icon.Icon, _icon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        _tierText.Text = ArenaTiers.NameOf(tier);
        _scoreText.Text = Texts.Format("UI_Arena_Reward_Info_10", tier.ArenaTierScoreMin);
        _rankText.Text = PlacesOf(tier);
        // Hidden when there is no place to show, so that the empty line doesn't take room in the
        // column.
        _rankText.SetActive(_rankText.Text.Length > 0);
        RewardData.CreateByPackageID(row.PackageID)?.FillTo(_rewardCells);
    }

    /// <summary>Only the best leagues ask for a place.</summary>
    private static string PlacesOf(TableArenaTier tier)
    {
        // A minimum of 0 stands for a league that is reached by score alone.
        if (tier.ArenaTierRankConditionMin == 0) return "";
        // The minimum condition is printed last and the maximum first: with 10 and 4 the text runs
        // from place 4 to place 10. Equal values give a single place.
        var last = Texts.Format("UI_Arena_Profile_1", tier.ArenaTierRankConditionMin);
        return tier.ArenaTierRankConditionMin == tier.ArenaTierRankConditionMax
            ? last
            : $"{Texts.Format("UI_Arena_Profile_1", tier.ArenaTierRankConditionMax)} ~ {last}";
    }
}
