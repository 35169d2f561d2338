/*
 * Fills one row of the buff list and counts its time down. Create builds the row around a cell,
 * and SetData stores an icon path, text ids and an end time, from the buff table or straight from
 * the caller. Refresh turns these into what is seen, so it can run again without new data. After
 * that each frame only looks at the time.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

/// <summary>A buff with its icon, name, effect and the time that is left.</summary>
public sealed class BuffListCell : ListCell
{
    private readonly Image _icon = new() { Width = 92f, Height = 92f };
    private readonly Label _titleText = new() { Grow = 1f };
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Fit = TextFit.Wrap };
    private readonly Label _remainTimeText = new() { Color = "gain", Size = 26f };
    private string _iconPath = "";
    private string _nameTID = "";
    private string _descriptionTID = "";
    private DateTime _endTime;
    /// <summary>
    /// The whole second that the label shows. -1 can't match a buff that still has time left.
    /// </summary>
    private int _shownSecond = -1;

    public static Control Create()
    {
        // The caller gets the plate, not the cell: the cell is attached to it, while its icon and
        // labels lie in the plate's rows.
        var cell = new BuffListCell();
        return new Plate("well.row")
        {
            Padding = new Edges(22f, 14f),
            Children =
            [
                new Row
                {
                    Gap = 22f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        cell._icon,
                        new Column
                        {
                            Grow = 1f, Gap = 2f,
                            Children = [new Row { Gap = 12f, Children = [cell._titleText, cell._remainTimeText] }, cell._descriptionText],
                        },
                    ],
                },
            ],
        }.With(cell);
    }

    /// <summary>An unknown buff changes nothing.</summary>
    public void SetData(long tID, DateTime endTime)
    {
        if (TableManager.Instance.Get<TableBuff>(tID) is { } row) SetData(row.BuffIcon, row.NameTID, row.DescriptionTID, endTime);
    }

    /// <summary>
    /// Forgets the shown second, so that a cell used again writes its time even if the new buff has
    /// as many seconds left as the last.
    /// </summary>
    public void SetData(string iconPath, string nameTID, string descriptionTID, DateTime endTime)
    {
        (_iconPath, _nameTID, _descriptionTID, _endTime, _shownSecond) = (iconPath, nameTID, descriptionTID, endTime, -1);
        Refresh();
    }

    public override void Refresh()
    {
        UIAssetHelper.LoadImageFromPath(_icon, _iconPath);
        _titleText.Text = Texts.Find(_nameTID);
        _descriptionText.Text = Texts.Find(_descriptionTID);
        ShowTime();
    }

    protected override void OnFrame() => ShowTime();

    private void ShowTime()
    {
        var left = _endTime - DataManager.Instance.CurrentServerTime;
        // Runs in each frame, but 59.9 and 59.1 seconds both cut to 59, so the text is built once
        // for that second.
        if ((int)left.TotalSeconds == _shownSecond) return;
        _shownSecond = (int)left.TotalSeconds;
        _remainTimeText.Text = UIManager.GetRemainTimeText(left);
    }
}
