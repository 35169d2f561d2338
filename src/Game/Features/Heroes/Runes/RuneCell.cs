using System.Globalization;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>A rune and how many the player has of it. A tap chooses it; held still for a moment it can be carried to a hero.</summary>
public sealed class RuneCell : Control
{
    private readonly RunePopup _popup;
    private readonly Slot _slot = new() { Anchor = Anchor.Fill };

    public RuneCell(RunePopup popup) : base("Rune")
    {
        _popup = popup;
        _slot.Clicked += () =>
        {
            if (Data is { } rune && !popup.IsAnyDragged) popup.OnClickRune(rune);
        };
        _slot.AddComponent(new Carrier(popup, this));
        Add(_slot);
        Height = RuneScroller.Side;
    }

    public RuneData? Data { get; private set; }

    public void SetData(RuneData rune)
    {
        Data = rune;
        _slot.Show(rune.Table, rune.Stack > 0 ? rune.Stack.ToString(CultureInfo.CurrentCulture) : "");
        _slot.IsGrey = rune.Stack < 1;
        _slot.Opacity = rune.Stack < 1 ? 0.45f : 1f;
        _slot.IsSelected = _popup.Selected?.TID == rune.TID;
    }

    private sealed class Carrier(RunePopup popup, RuneCell cell) : LongPressDrag
    {
        protected override bool Take(Pointer pointer) => cell.Data is { Stack: > 0 } rune && popup.BeginDrag(rune, pointer);

        protected override void Carry(Pointer pointer) => popup.MoveDrag(pointer);

        protected override void LetGo(int pointer) => popup.EndDrag(pointer);
    }
}
