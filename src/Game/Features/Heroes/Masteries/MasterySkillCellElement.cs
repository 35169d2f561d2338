/*
 * Draws one mastery as a slot with icon, lock and name, and passes a tap to the handler given with
 * the data. The handler decides what a tap does, so a locked mastery can be tapped too.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Heroes.Masteries;

/// <summary>One mastery to choose, with its icon and name.</summary>
public sealed class MasterySkillCellElement : Control
{
    private const int ChosenTier = 5;

    private readonly Slot _icon = new() { Width = 120f, Anchor = Anchor.TopCenter };
    private readonly Image _lock = new("lock") { Width = 46f, Height = 46f, Anchor = Anchor.BottomRight, TakesInput = false };
    private readonly Label _name = new() { Size = 24f, Align = TextAlign.Center };
    private Action<TableMastery>? _onClick;

    public MasterySkillCellElement() : base("Mastery")
    {
        // Before the first SetData there is no handler, so a tap does nothing; afterwards Data is
        // set along with it.
        _icon.Clicked += () => _onClick?.Invoke(Data!);
        _icon.Add(_lock);
        Add(new Column { Gap = 6f, Children = [_icon, _name] });
    }

    public TableMastery? Data { get; private set; }

    /// <param name="chosenTID">What the plan takes of this level.</param>
    /// <param name="isNext">The level is the next one to choose from.</param>
    public void SetData(TableMastery row, long chosenTID, long selectedTID, bool isNext, Action<TableMastery> onClick)
    {
        (Data, _onClick) = (row, onClick);
        // A bought level of 3 locks a mastery that requires 4.
        var isLocked = DataManager.Instance.BrevansData.MasteryLevel < row.RequireLevel;
        var isChosen = chosenTID == row.ID;
        _icon.Icon = System.IO.Path.GetFileName(row.IconLink ?? "");
        _icon.Tier = isChosen ? ChosenTier : Slot.Plain;
        // A chosen mastery has its tier and colour anyway; the selection mark also needs it to be
        // the one told of.
        _icon.IsSelected = isChosen && selectedTID == row.ID;
        _icon.IsGrey = isLocked;
        _icon.HasDot = isNext && !isLocked;
        _lock.SetActive(isLocked);
        _name.Text = Texts.Find(row.MasteryTitleTID ?? "");
        _name.Color = isChosen ? "butter" : "white";
    }
}
