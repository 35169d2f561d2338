using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>
/// A place in the drawer, with a rune and how many the player has of it; one that isn't owned leaves its shape in the felt.
/// A tap chooses it; held still for a moment it can be carried to a hero.
/// </summary>
public sealed class RuneCell : Pressable
{
    public const float CellHeight = 158f;

    private readonly RunePopup _popup;
    private readonly Slot _slot = new() { Width = 146f, Anchor = Anchor.TopCenter, Offset = new(0f, 6f), TakesInput = false };
    private readonly Image _shape = new() { Width = 84f, Height = 84f, Anchor = Anchor.Center, IsGrey = true };

    public RuneCell(RunePopup popup) : base("Rune")
    {
        _popup = popup;
        Clicked += () =>
        {
            if (Data is { } rune && !popup.IsAnyDragged) popup.OnClickRune(rune);
        };
        AddComponent(new Carrier(popup, this));
        foreach (var part in (Control[])[new Painting("rune-felt"), _shape, _slot]) Add(part);
        Height = CellHeight;
    }

    public RuneData? Data { get; private set; }

    /// <param name="rune">None for a place that is kept for nothing.</param>
    public void SetData(RuneData? rune)
    {
        Data = rune;
        TakesInput = rune is not null;
        _shape.SetActive(rune is not null);
        _slot.SetActive(rune is not null);
        if (rune is null) return;
        var left = _popup.CountLeft(rune);
        _slot.Show(rune.Table, left.ToString(Texts.Culture));
        _slot.IsSelected = _popup.Selected?.TID == rune.TID;
        _slot.SetActive(left > 0);
        _shape.Icon = _slot.Icon;
        _shape.Opacity = _slot.IsSelected ? 0.5f : 0.2f;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        // The place answers the finger, the rune in it moves.
        _slot.ShownState = State == SurfaceState.Pressed ? State : null;
        base.OnDraw(canvas, opacity);
    }

    private sealed class Carrier(RunePopup popup, RuneCell cell) : LongPressDrag
    {
        protected override bool Take(Pointer pointer) => cell.Data is { } rune && popup.CountLeft(rune) > 0 && popup.BeginDrag(rune, pointer);

        protected override void Carry(Pointer pointer) => popup.MoveDrag(pointer);

        protected override void LetGo(int pointer) => popup.EndDrag(pointer);
    }
}
