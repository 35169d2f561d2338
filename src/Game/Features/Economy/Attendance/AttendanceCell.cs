/*
 * Shows one calendar day: its reward, its number, and a check mark once the player's step has
 * reached it. SetData fills the cell from the day's table row and the player's calendar, and
 * starts the stamp tween only for the newest day. RefreshText rewrites the number alone, from the
 * order that SetData kept.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;
using Vector3 = System.Numerics.Vector3;

namespace Honeymoor.Game.Features.Economy.Attendance;

/// <summary>A day of a calendar with its reward, and a stamp once the player has come that far.</summary>
public sealed class AttendanceCell : Control
{
    private const float StampSeconds = 0.35f;
    private const float StampDelay = 0.4f;

    private readonly Plate _base = new("well.row") { Padding = new Edges(6f, 14f, 6f, 6f) };
    private readonly RewardCell _rewardCell = new() { FrameSize = 96f };
    private readonly Label _dateText = new() { Size = 24f, Align = TextAlign.Center };
    private readonly Image _completeObj = new("check")
    {
        Width = 64f, Height = 64f, Floats = true, Anchor = Anchor.Center, Offset = new(0f, -16f), TakesInput = false,
    };

    private int _order;

    public AttendanceCell() : base("Day")
    {
        _base.Add(new Column { Gap = 4f, Children = [_rewardCell, _dateText] });
        _base.Add(_completeObj);
        Add(_base);
    }

    public void SetData(TableAttendanceOrder tableData, AttendanceData attendanceData)
    {
        // Without its package the cell keeps everything it showed before, the number too.
        if (TableManager.Instance.Get<TablePackage>(tableData.AttendanceReward) is not { } package) return;
        var isReached = attendanceData.Step >= tableData.Order;
        _rewardCell.SetData(package);
        _rewardCell.IsGrey = isReached;
        _order = tableData.Order;
        RefreshText();
        _base.Surface = tableData.IsEmphasis ? "well.now" : "well.row";
        // Cells are reused for the next calendar, so a stamp still running is stopped and its
        // scale undone before the mark is set anew.
        _completeObj.StopTweens();
        _completeObj.LocalScale = Vector3.One;
        _completeObj.SetActive(isReached);
        // At step 5 the days 1 to 5 carry the mark, but only day 5 is stamped, and only while
        // IsRewarded still stands.
        if (attendanceData.IsRewarded && tableData.Order == attendanceData.Step) Stamp();
    }

    public void RefreshText() => _dateText.Text = Texts.Format("UI_Shop_DailyShop_4", _order);

    private void Stamp()
    {
        _completeObj.LocalScale = new Vector3(2.6f, 2.6f, 1f);
        _completeObj.ScaleTo(1f, StampSeconds).With(Ease.OutBack).After(StampDelay).InRealTime();
    }
}
