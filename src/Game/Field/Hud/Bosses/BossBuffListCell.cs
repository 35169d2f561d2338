/*
 * Shows one buff as a row of icon, name, remaining time and description. Create builds the
 * controls and attaches the cell to them. SetData then looks up the skill and fills the row
 * through Refresh, and OnFrame keeps only the time current. ShowTime compares whole seconds with
 * the last ones shown, so the text changes at most when the count does.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Hud;

/// <summary>What a skill has done to a boss: its sign, its name, its effect and how long it still lasts.</summary>
public sealed class BossBuffListCell : ListCell
{
    private const int DescriptionValues = 8;
    private const string Endless = "∞";

    private readonly Image _icon = new() { Width = 72f, Height = 72f };
    private readonly Label _nameText = new() { Grow = 1f };
    private readonly Label _descriptionText = new() { Kind = TextKind.Small, Fit = TextFit.Wrap };
    private readonly Label _timeText = new() { Color = "butter", Size = 26f };
    private TableSkill? _skillTable;
    private DateTime _endTime;
    private bool _isInfinity;
    /// <summary>
    /// The count is never below 0, so -1 matches nothing and makes the next ShowTime write its text
    /// and opacity.
    /// </summary>
    private int _shownSeconds = -1;

    public static BossBuffListCell Create()
    {
        var cell = new BossBuffListCell();
        new Plate("well.dark")
        {
            Padding = new Edges(16f, 8f),
            Children =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        cell._icon,
                        new Column
                        {
                            Grow = 1f, Gather = 0.5f,
                            Children = [new Row { Gap = 12f, Children = [cell._nameText, cell._timeText] }, cell._descriptionText],
                        },
                    ],
                },
            ],
        }.AddComponent(cell);
        return cell;
    }

    /// <param name="duration">In seconds; below 0 it never ends.</param>
    public void SetData(long skillID, float duration, DateTime endTime)
    {
        _skillTable = TableManager.Instance.Get<TableSkill>(skillID);
        (_isInfinity, _endTime, _shownSeconds) = (duration < 0f, endTime, -1);
        Refresh();
    }

    public override void Refresh()
    {
        // Without a skill row the cell keeps what it showed before, though OnFrame still updates
        // its time.
        if (_skillTable is not { } row) return;
        UIAssetHelper.LoadImageFromPath(_icon, row.StateIcon);
        _nameText.Text = Texts.Format(row.StateName, row.StateName_Value);
        var values = new object?[DescriptionValues];
        // Places past the end of the row's values become null, so the format always gets eight
        // arguments.
        for (var i = 0; i < values.Length; i++) values[i] = row.StateDesc_Value.ElementAtOrDefault(i);
        _descriptionText.Text = Texts.Format(row.StateDesc, values);
        ShowTime();
    }

    protected override void OnFrame() => ShowTime();

    /// <summary>What is over stays in the list, pale.</summary>
    private void ShowTime()
    {
        // An endless buff takes int.MaxValue, which keeps it at full opacity. Otherwise 2.4
        // seconds left read as 2, and an end 3 seconds ago is raised from -3 to 0. Rounding goes
        // to the even number at halves, so a buff turns pale at half a second left.
        var seconds = _isInfinity ? int.MaxValue : (int)Math.Round(Math.Max(0, (_endTime - DataManager.Instance.CurrentServerTime).TotalSeconds));
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        Control.Opacity = seconds > 0 ? 1f : 0.5f;
        _timeText.Text = _isInfinity ? Endless : Texts.Format("UI_Common_Time_4", seconds);
    }
}
