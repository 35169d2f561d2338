/*
 * Shows one festival quest with its reward, its progress and at most one of three things at the
 * end of the row: a claim button, a stamp or a shortcut. Refresh reads count and state from the
 * player's festival data and derives the gauge, the colours and the choice among the three from
 * them. Claiming tests the same data through IsDue, both at the tap and again when the request
 * goes out.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Features.Economy.Festivals;

/// <summary>An errand with its reward, and what there is to do about it.</summary>
public sealed class CarnivalEventMissionCell : ListCell, IDataCell<TableEventQuest>
{
    public const float RowHeight = 150f;

    private const short Rewarded = 1;

    private readonly Plate _ground = new("well.row") { Corner = 34f, Padding = new Edges(20f, 16f, 26f, 16f) };
    private readonly RewardCell _rewardIcon = new() { FrameSize = 116f };
    private readonly Label _descriptionText = new() { Size = 32f, Fit = TextFit.Shrink };
    private readonly Gauge _progressImage = new() { Height = 32f };
    private readonly ActivateOneObject _progressState;
    private TableEventQuest? _tableData;

    public CarnivalEventMissionCell()
    {
        var claim = new Button(kind: ButtonKind.Go) { Width = 246f, Height = 88f, OnClick = OnClickReward };
        // 112 wide with 67 on either side makes 246, the width of the buttons, so the texts keep
        // their room whichever is shown.
        var done = new Plate("inkStamp") { Width = 112f, Height = 112f, LocalTurn = -12f, Margin = new Edges(67f, 0f), BlocksPointer = false };
        var shortcut = new Button(kind: ButtonKind.Info) { Width = 246f, Height = 88f, OnClick = OnClickShortCut };
        // Type1 has no entry: Refresh chooses it for a quest that is neither reached nor has a
        // place to go to, and nothing is shown.
        _progressState = new ActivateOneObject(
            new ActivatableObject(ActivatableType.Type2, claim, claim), new ActivatableObject(ActivatableType.Type3, done),
            new ActivatableObject(ActivatableType.Type4, shortcut, shortcut));
        _progressState.Clear();
        _ground.Add(new Row
        {
            Gap = 26f, ChildAnchor = Anchor.Middle,
            Children = [_rewardIcon, new Column { Grow = 1f, Gap = 12f, Children = [_descriptionText, _progressImage] }, claim, done, shortcut],
        });
        _ground.AddComponent(this);
    }

    public void SetData(TableEventQuest data)
    {
        _tableData = data;
        Refresh();
    }

    public override void Refresh()
    {
        if (_tableData is not { } row) return;
        // SetData stores only the table row; progress is looked up here, so calling Refresh is
        // enough to show a change.
        var (count, state) = FindProgress(row);
        if (TableManager.Instance.Get<TablePackage>(row.Reward) is { } package) _rewardIcon.SetData(package);
        _descriptionText.Text = Texts.Find(row.TitleTID);
        _progressImage.Text = string.Create(Texts.Culture, $"{count:N0} / {row.ConditionCount:N0}");
        // The cast comes before the division, so 3 of 5 gives 0.6 and not 0. A condition below 1
        // counts as full, which also avoids dividing by 0.
        _progressImage.Value = row.ConditionCount < 1 ? 1f : (float)count / row.ConditionCount;
        var isReached = count >= row.ConditionCount;
        _progressImage.Kind = isReached ? "hero" : "progress";
        // The order matters: a claimed quest can still have its full count, so it must be tested
        // for the reward before it is tested for being reached.
        var shown = state == Rewarded ? ActivatableType.Type3
            : isReached ? ActivatableType.Type2
            : row.UiMoveType != eDefineUiMoveType.None ? ActivatableType.Type4 : ActivatableType.Type1;
        _progressState.SetActive(shown);
        _progressState.Current?.SetText(shown == ActivatableType.Type2 ? "UI_Mission_Claim" : "UI_Festival_Go");
        _ground.Surface = shown == ActivatableType.Type2 ? "well.now" : "well.row";
        _ground.Color = shown == ActivatableType.Type3 ? "#C8BEDC" : SKColors.White;
    }

    public void OnClickReward()
    {
        if (_tableData is not { } row || !IsDue(row)) return;
        var client = NetworkManager.Instance.Client;
        // The client may send this later than the tap, so the quest is tested again; if it is no
        // longer due, false is returned and no request is made.
        client.Owe(() => IsDue(row) && client.ReqCarnivalMissionRewards([row.ID]));
    }

    public void OnClickShortCut()
    {
        if (_tableData is { UiMoveType: not eDefineUiMoveType.None } row)
            GameEvents.QuestShortcut.Raise((int)row.UiMoveType, row.UnLockID);
    }

    /// <summary>
    /// A quest without mission data counts as not begun: count 0 and not rewarded.
    /// </summary>
    private static (int Count, short State) FindProgress(TableEventQuest row) =>
        DataManager.Instance.GetCarnivalData(row.LinkedEventID).GetMissionData(row.ID) is { } mission ? (mission.Count, mission.State) : (0, (short)0);

    private static bool IsDue(TableEventQuest row) => FindProgress(row) is var (count, state) && state != Rewarded && count >= row.ConditionCount;
}
