/*
 * Shows one mission as a row with its reward, progress and state. SetData stores the quest and
 * Refresh draws it all; OnFrame renews only the gauge, and only for missions that count connected
 * time. SetGauge remembers the last count it drew, which keeps the work per frame small. The claim
 * button passes the tap to the quest itself.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Quests;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>A mission with its progress and its reward.</summary>
public sealed class MissionCell : ListCell, IDataCell<QuestData>
{
    public const float RowHeight = 164f;

    private readonly Plate _ground = new("well.row") { Padding = new Edges(20f, 16f) };
    private readonly RewardCell _reward = new() { FrameSize = 128f };
    private readonly Image _questIcon = new() { Width = 44f, Height = 44f };
    private readonly Label _descText = new() { Fit = TextFit.Wrap, Grow = 1f, Height = 80f };
    private readonly Label _conditionCountText = new() { Kind = TextKind.Small };
    private readonly Gauge _conditionGaugeImage = new() { Height = 20f, Grow = 1f };
    private readonly Button _completeView = new(kind: ButtonKind.Primary) { Width = 210f, Height = 96f };
    private readonly Image _completedView = new("check") { Width = 76f, Height = 76f };
    private QuestData? _data;
    /// <summary>
    /// Starts at a pair that no ordinary count equals, so the first SetGauge draws. It may outlive
    /// a change of quest, since an equal count gives the same text and bar.
    /// </summary>
    private (long Current, long Target) _shownCount = (-1, -1);

    public MissionCell()
    {
        // Reads _data at the tap, so a cell given another quest claims that one.
        _completeView.Clicked += () => _data?.CheckRewardQuest();
        _ground.Add(new Row
        {
            Gap = 22f, ChildAnchor = Anchor.Middle,
            Children =
            [
                _reward,
                new Column
                {
                    Grow = 1f, Gap = 6f,
                    Children =
                    [
                        new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_questIcon, _descText] },
                        new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_conditionGaugeImage, _conditionCountText] },
                    ],
                },
                _completeView, _completedView,
            ],
        });
        _ground.AddComponent(this);
    }

    public void SetData(QuestData data)
    {
        _data = data;
        Refresh();
    }

    public override void Refresh()
    {
        if (_data?.QuestTable is not { } row) return;
        _descText.Text = Texts.Find(row.TitleTID);
        _completeView.Text = Texts.Find("UI_Mission_Claim");
        SetGauge();
        var isReached = _data.IsCompleteCondition();
        // Three states come of these two lines: not reached shows neither view, reached shows the
        // button, and reached with the reward taken shows the tick.
        _completeView.SetActive(isReached && !_data.RewardCompleted);
        _completedView.SetActive(isReached && _data.RewardCompleted);
        // Reads the button's state, so it must follow the SetActive calls above; the same holds
        // for the grey reward below.
        _ground.Surface = _completeView.ActiveSelf ? "well.now" : "well.row";
        _questIcon.Icon = QuestLook.IconOf(row.QuestType);
        var package = TableManager.Instance.Get<TablePackage>(row.Reward);
        _reward.SetActive(package is not null);
        // Whatever doesn't depend on the reward has to stand above this return.
        if (package is null) return;
        // Only the package's first slot is shown, though a package can hold more.
        _reward.SetDataWithoutCount(package.GetMetaType(0), package.GetMetaID(0));
        _reward.SetCount(package.GetMetaValue(0), _data.GetRewardCount());
        _reward.IsGrey = _completedView.ActiveSelf;
    }

    /// <summary>Time passes while the player looks.</summary>
    protected override void OnFrame()
    {
        if (_data?.QuestTable is { ConditionType: eDefineConditionType.ConnectTime }) SetGauge();
    }

    private void SetGauge()
    {
        // Both callers have checked _data before they come here; a new caller must do the same.
        var count = _data!.GetConditionCount();
        if (count == _shownCount) return;
        _shownCount = count;
        _conditionCountText.Text = string.Create(Texts.Culture, $"{count.Current:N0}/{count.Target:N0}");
        // A target below 1 leaves the bar empty instead of dividing by zero. The cast keeps the
        // fraction: 30 of 120 gives 0.25.
        _conditionGaugeImage.Value = count.Target < 1 ? 0f : (float)count.Current / count.Target;
    }
}
