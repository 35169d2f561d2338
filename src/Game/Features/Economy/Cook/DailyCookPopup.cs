/*
 * Offers the day's dishes in order, each for a puppet show. The static properties read the
 * player's progress and the table of steps anew on each use, so the popup keeps only what it has
 * selected and last shown. OnSelectItem brings the description, the dishes and the button in line
 * with a chosen dish, and OnClickShowAdv starts a show only for the next one due. UpdateEvent
 * reacts to changed progress, and OnFrame runs the countdown.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Shows;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>The day's dishes, one after the other, each for a puppet show.</summary>
public sealed partial class DailyCookPopup : BasePopup
{
    private const ActivatableType FreeNotice = ActivatableType.Type1;
    private const ActivatableType UntouchedNotice = ActivatableType.Type2;
    private const ActivatableType CountdownNotice = ActivatableType.Type3;

    /// <summary>
    /// Order of the dish described on the plate; 0 when the table has no steps.
    /// </summary>
    private int _selectedOrder;

    /// <summary>The dishes eaten when the next one was chosen.</summary>
    private int _shownSteps;

    /// <summary>
    /// Seconds left at the last refresh, which OnFrame compares with the present value.
    /// </summary>
    private long _shownSeconds;

    public DailyCookPopup()
    {
        nameTID = "UI_Hud_DailyCook";
        _stage = new CookStage(_stepList);
        _notifyTextObjects = new ActivateOneObject(new(FreeNotice, _freeText), new(UntouchedNotice, _dailyResetTimeText), new(CountdownNotice, _countdown));
        _notifyTextObjects.Clear();
        foreach (var step in _stepList) step.OnSelection = OnSelectItem;
    }

    private static DataManager Player => DataManager.Instance;

    private static long Ladder => TableManager.Instance.Constants.ADRewardID_DailyCook;

    /// <summary>
    /// Read as the order of the last dish eaten: the next one is this plus one, so the orders must
    /// run from 1 without gaps.
    /// </summary>
    private static int StepsDone => Player.GetAdvData(Ladder).Step;

    /// <summary>
    /// Counted from the RewardTime of the player's progress, not from a fixed hour of the day.
    /// </summary>
    private static int ResetHours => TableManager.Instance.Constants.ResetTimeDailyCook;

    /// <summary>Until the kitchen starts anew; 0 before the first dish.</summary>
    private static long SecondsLeft =>
        Player.GetAdvData(Ladder) is { Step: > 0 } last ? Math.Max(0L, (long)(last.RewardTime.AddHours(ResetHours) - Player.CurrentServerTime).TotalSeconds) : 0L;

    private static bool IsFree => Player.GetADRemoveData() is not null;

    private static List<TableADReward> Steps => TableManager.Instance.Group<AdRewardDataGroup>()?.FindData(Ladder) ?? [];

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
        _stage.Play();
    }

    public override void ReloadData()
    {
        _shownSteps = StepsDone;
        // With two dishes eaten this selects the third; with all five eaten, OnSelectItem cuts 6
        // back to 5.
        OnSelectItem(_shownSteps + 1);
        RefreshResetTime();
    }

    public override void SetText()
    {
        base.SetText();
        RefreshCurrentOrderInfo();
        RefreshResetTime();
    }

    public void OnSelectItem(int order)
    {
        // Takes the last row's order as the highest, so the rows must be sorted by order.
        _selectedOrder = Math.Min(order, Steps.LastOrDefault()?.Order ?? 0);
        RefreshCurrentOrderInfo();
        RefreshStepList();
        // The button still answers taps, to say why it is off.
        _rewardButton.ShownState = _selectedOrder == StepsDone + 1 && !IsFree ? null : Engine.Drawing.Surfaces.SurfaceState.Disabled;
    }

    /// <summary>Plays the show for the next dish and asks for the dish when it has ended.</summary>
    public void OnClickShowAdv()
    {
        if (IsFree) return;
        var next = StepsDone + 1;
        if (_selectedOrder != next)
        {
            // With two dishes eaten, dish 1 or 2 gives the first message and dish 4 the second.
            ToastMessage.Show(_selectedOrder < next ? "UI_DailyCook_Message_1" : "UI_DailyCook_Message_2");
            return;
        }
        if (Steps.Find(step => step.Order == next) is not { } row) return;
        PuppetShowRewards.Earn(row, isCounted: true);
    }

    public override void UpdateEvent(EventData data)
    {
        // A reward always moves the selection on to the next dish. A mere update does so only if
        // the number of dishes eaten differs from _shownSteps, which a fall from 5 to 0 does too.
        base.UpdateEvent(data);
        // After a lost connection all is told again, and the player still looks at the same dish.
        if (data.Type == EventType.AdvRewared || (data.Type == EventType.AdvUpdate && StepsDone != _shownSteps)) ReloadData();
        else if (data.Type == EventType.AdvUpdate) OnSelectItem(_selectedOrder);
    }

    protected override void OnFrame()
    {
        // RefreshResetTime stores the new value, so the texts are rewritten only when a second has
        // passed. A free player sees no countdown and needs none of this.
        if (!IsFree && SecondsLeft != _shownSeconds) RefreshResetTime();
    }

    private void RefreshCurrentOrderInfo()
    {
        // If the row or its package is missing, the plate keeps describing the previous dish.
        if (Steps.Find(step => step.Order == _selectedOrder) is not { } row || TableManager.Instance.Get<TablePackage>(row.PackageID) is not { } package)
            return;
        // Only the first entry of the package is described.
        var (type, id) = (package.GetMetaType(0), package.GetMetaID(0));
        _rewardItemInfo.SetDataWithoutCount(type, id);
        if (RewardLook.Find(type, id) is { } look)
            (_nameText.Text, _descriptionText.Text) = (Texts.Find(look.Name), RewardLook.Describe(type, id, look.Description));
        // Only a buff lasts for a time, so for other rewards the label is hidden.
        var buff = type == eDefineMetaType.Buff ? TableManager.Instance.Get<TableBuff>(id) : null;
        _durationTimeText.SetActive(buff is not null);
        if (buff is not null) _durationTimeText.Text = ((int)buff.DurationSec).ToTimeString();
    }

    private void RefreshStepList()
    {
        var steps = Steps;
        // The show is over once the last row's order is reached, but never for a free player. The
        // count is checked first because steps[^1] fails on an empty list.
        _stage.IsOver = !IsFree && steps.Count > 0 && StepsDone >= steps[^1].Order;
        for (var i = 0; i < _stepList.Length; i++)
        {
            _stepList[i].SetActive(i < steps.Count);
            if (i < steps.Count) _stepList[i].SetData(steps[i], StepsDone, IsFree, steps[i].Order == _selectedOrder);
        }
    }

    private void RefreshResetTime()
    {
        _shownSeconds = SecondsLeft;
        // Being free comes before progress; otherwise one dish eaten is enough to change the
        // general notice into the countdown.
        _notifyTextObjects.SetActive(IsFree ? FreeNotice : StepsDone > 0 ? CountdownNotice : UntouchedNotice);
        _dailyResetTimeText.Text = Texts.Format("UI_Common_ResetTimeMessage_2", ResetHours);
        _dailyResetRemainTimeText.Text = UIManager.GetRemainTimeText(TimeSpan.FromSeconds(_shownSeconds));
    }
}
