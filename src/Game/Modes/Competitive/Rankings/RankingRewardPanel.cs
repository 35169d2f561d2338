using Network;
using static Honeymoor.Game.Modes.Competitive.Rankings.RankingRewardDataElement;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>What each step of a ranking pays, what the player's own one does, and the button that takes what is due. Some modes pay by letter.</summary>
public sealed class RankingRewardPanel(eDefineMapType mapType) : BasePanel
{
    private readonly RankingRewardScroller _scroller = new(mapType);
    private readonly RankingMyReward _mine = new();
    private readonly Button _button = new(kind: ButtonKind.Primary) { Height = 124f, Icon = "gift" };

    private static Client Client => NetworkManager.Instance.Client;

    private static RankingData Data => RankingData.Instance;

    /// <summary>Leagues pay once for each, so there the player has no step of their own.</summary>
    private bool HasOwnStep => mapType is eDefineMapType.Field or eDefineMapType.RuinsOfChaos;

    private bool IsPaidHere => mapType is eDefineMapType.Field or eDefineMapType.Arena;

    public override void ReloadData() => Reload(keepPosition: false);

    private void Reload(bool keepPosition)
    {
        Data.RefreshRewardList(mapType, (int)DataManager.Instance.BrevansData.GetRankingRewardStep(mapType));
        _scroller.ReloadData(keepPosition);
        if (!keepPosition) _scroller.JumpToDataIndex();
        RefreshMyRank();
        _button.IsEnabled = _button.HasDot = RankingData.IsRewardDue(mapType);
    }

    public override void SetText()
    {
        base.SetText();
        RefreshMyRank();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.Ranking_ReceiveReward or EventType.Ranking_ReloadReward) ReloadData();
        // The party climbs on while the player reads.
        else if (data.Type == EventType.MapRankUpdateComplete) Reload(keepPosition: true);
        else if (data.Type == EventType.Ranking_ReceiveMyRank) RefreshMyRank();
    }

    /// <summary>Everything that is due comes at once, and a second tap may come before it.</summary>
    public void OnClickReceiveAll()
    {
        if (mapType == eDefineMapType.Field) Client.Owe(() => RankingData.IsRewardDue(mapType) && Client.ReqFieldDailyReward());
        else if (Data.GetRewardList(mapType)?.LastOrDefault(static step => step.Type == StepState.Completable) is { } step)
            Client.Owe(() => RankingData.IsRewardDue(mapType) && Client.ReqRankingReward(mapType, step.Step));
    }

    protected override Control CreateLayout()
    {
        _button.Clicked += OnClickReceiveAll;
        var list = _scroller.AsControl();
        list.Grow = 1f;
        _mine.SetActive(HasOwnStep);
        _button.SetActive(IsPaidHere);
        return new Column { Children = [list, RankingPopup.Foot(_mine, Localized("UI_Ranking_Receive", _button))] };
    }

    private void RefreshMyRank()
    {
        if (HasOwnStep && Data.GetMyRanking(mapType) is { } mine) _mine.Show(mine, Data.FindMyStep(mapType));
    }
}

public sealed class RankingRewardScroller : RowScroller<RankingRewardDataElement, RankingRewardCellView>
{
    private readonly eDefineMapType _rankType;

    public RankingRewardScroller(eDefineMapType rankType) : base(static () => new RankingRewardCellView())
    {
        _rankType = rankType;
        CellSize = RankingRewardCellView.RowHeight;
    }

    /// <summary>Shows where the player stands, or what can be taken.</summary>
    public void JumpToDataIndex()
    {
        var steps = DataList.ToList();
        var place = steps.FindIndex(static step => step.IsCurrent);
        // No league is the current one. Those that are due stand at the start; without any, the next to reach follows the last one taken.
        if (_rankType == eDefineMapType.Arena && steps is [{ Type: StepState.Received }, ..])
            place = steps.FindLastIndex(static step => step.Type == StepState.Received);
        if (place >= 0) ListView.JumpTo(place);
    }

    /// <summary>What can be taken comes first, unless the steps follow the ranks.</summary>
    protected override IEnumerable<RankingRewardDataElement> Load()
    {
        var steps = RankingData.Instance.GetRewardList(_rankType) ?? [];
        return _rankType is eDefineMapType.Field or eDefineMapType.RuinsOfChaos
            ? steps
            : steps.OrderBy(static step => step.Type != StepState.Completable).ThenBy(static step => step.Step);
    }
}
