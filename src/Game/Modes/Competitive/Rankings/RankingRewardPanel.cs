using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;
using static Honeymoor.Game.Modes.Competitive.Rankings.RankingRewardDataElement;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>What each step of a ranking pays, and the button that takes what is due. Some modes pay by letter.</summary>
public sealed class RankingRewardPanel(eDefineMapType mapType) : BasePanel
{
    private readonly RankingRewardScroller _scroller = new(mapType);
    private readonly Button _button = new(kind: ButtonKind.Primary) { Height = 130f };

    private static Client Client => NetworkManager.Instance.Client;

    private static RankingData Data => RankingData.Instance;

    private bool IsPaidHere => mapType is eDefineMapType.Field or eDefineMapType.Arena;

    private bool IsDue => mapType == eDefineMapType.Field
        ? DataManager.Instance.IsRankRewardEnabled()
        : Data.GetRewardList(mapType)?.Any(static step => step.Type == StepState.Completable) == true;

    public override void ReloadData()
    {
        Data.RefreshRewardList(mapType, (int)DataManager.Instance.BrevansData.GetRankingRewardStep(mapType));
        _scroller.ReloadData(keepPosition: false);
        _scroller.JumpToDataIndex();
        _button.IsEnabled = IsDue;
        _button.HasDot = IsDue;
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.Ranking_ReceiveReward or EventType.Ranking_ReloadReward or EventType.MapRankUpdateComplete) ReloadData();
    }

    /// <summary>Everything that is due comes at once.</summary>
    public void OnClickReceiveAll()
    {
        if (mapType == eDefineMapType.Field) Client.Owe(Client.ReqFieldDailyReward);
        else if (Data.GetRewardList(mapType)?.LastOrDefault(static step => step.Type == StepState.Completable) is { } step)
            Client.Owe(() => Client.ReqRankingReward(mapType, step.Step));
    }

    protected override Control CreateLayout()
    {
        _button.Clicked += OnClickReceiveAll;
        var list = _scroller.AsControl();
        list.Grow = 1f;
        _button.SetActive(IsPaidHere);
        return new Column { Gap = 16f, Children = [list, Localized("UI_Ranking_Receive", _button)] };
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
        var place = DataList.ToList().FindIndex(static step => step.IsCurrent);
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

/// <summary>One step with its condition and all that it pays.</summary>
public sealed class RankingRewardCellView : RankingPlate, IDataCell<RankingRewardDataElement>
{
    public const float RowHeight = 152f;

    private const int MostRewards = 3;

    private readonly RewardCell[] _rewards = [.. Enumerable.Range(0, MostRewards).Select(static _ => new RewardCell { FrameSize = 112f })];
    private readonly Label _conditionText = new() { Size = 34f, Fit = TextFit.TwoLines, Grow = 1f };
    private readonly Image _state = new() { Width = 72f, Height = 72f };

    public RankingRewardCellView() : base("Row")
    {
        Add(new Plate("plate.raised")
        {
            Corner = 36f, Padding = new Edges(24f, 12f, 24f, 16f),
            Children = [new Row { Gap = 24f, ChildAnchor = Anchor.Middle, Children = [.. _rewards, _conditionText, _state] }],
        });
    }

    public void SetData(RankingRewardDataElement step)
    {
        RewardData.CreateByPackageID(step.PackageTID)?.FillTo(_rewards);
        _conditionText.Text = step.ConditionText;
        foreach (var reward in _rewards) reward.IsGrey = step.Type == StepState.Received;
        // On the field every rank pays each day, so only the present one is marked.
        _state.Icon = step.MapType == eDefineMapType.Field
            ? step.IsCurrent ? "check" : step.Type == StepState.Locked ? "lock" : ""
            : step.Type switch { StepState.Completable => "gift", StepState.Received => "check", _ => "lock" };
        IsMine = step.IsCurrent;
    }
}
