/*
 * Builds the attendance dialog: the pictures, the description, the time left and a grid of day
 * cells in rows of seven. The cells are made once, and ReloadData shows as many as the calendar
 * has days.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Attendance;

public sealed partial class AttendancePopup
{
    /// <summary>
    /// Days past this number get no cell, since ReloadData walks the cells and not the days.
    /// </summary>
    private const int MostDays = 28;
    private const int DaysOfWeek = 7;

    private readonly Image _topImage = new() { Width = 864f, Anchor = Anchor.TopCenter };
    private readonly Label _remainTimeText = new() { Align = TextAlign.Center };
    private readonly AttendanceCell[] _cellList = [.. Enumerable.Range(0, MostDays).Select(static _ => new AttendanceCell())];
    private long _shownSeconds = -1;

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            new Control { ClipsChildren = true, ClipCorner = 30f, Children = [_topImage, new Painting("tea-party") { Width = 864f, Anchor = Anchor.BottomCenter }] },
            Description(),
            _remainTimeText,
            new Grid { Columns = DaysOfWeek, ColumnGap = 10f, RowGap = 10f, Children = _cellList },
        ],
    });
}
