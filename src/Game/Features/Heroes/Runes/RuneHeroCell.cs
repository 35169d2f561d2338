using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>
/// A hero with the rune that they carry, or the place for one. While a rune waits for its hero, free places are bright, and
/// taken ones have the sign for a swap.
/// </summary>
public sealed class RuneHeroCell : Control, IDropTarget, IHoverTarget
{
    public const float CellHeight = 232f;

    private readonly RunePopup _popup;
    private readonly HeroCard _card = new() { Height = CellHeight };
    private readonly Plate _arenaMark = new("tick") { Width = 38f, Height = 38f, Anchor = Anchor.TopLeft, Offset = new(8f, 9f), TakesInput = false };
    private readonly Slot _rune = new() { Width = 80f, Anchor = Anchor.TopRight, Offset = new(-4f, 2f), TakesInput = false };
    private readonly Painting _place = new("rune-place") { Width = 80f, Anchor = Anchor.TopRight, Offset = new(-4f, 2f) };
    private readonly Painting _freePlace = new("rune-place-free") { Width = 128f, Anchor = Anchor.TopRight, Offset = new(20f, -24f) };
    private readonly Painting _swap = new("rune-swap") { Width = 50f, Anchor = Anchor.TopRight, Offset = new(-51f, 51f) };
    private HeroData? _hero;

    public RuneHeroCell(RunePopup popup) : base("Hero")
    {
        _popup = popup;
        _card.Clicked += () =>
        {
            if (_hero is { } hero) popup.OnClickHero(hero);
        };
        foreach (var part in (Control[])[_card, _arenaMark, _place, _freePlace, _rune, _swap]) Add(part);
    }

    public void SetData(HeroData hero)
    {
        _hero = hero;
        _card.Show(hero);
        // Their corners belong to the rune and to the mark of the arena.
        (_card.Role, _card.Level, _card.Copies) = ("", "", "");
        (_card.IsSelected, _card.IsHappy) = (_popup.Bearer?.TID == hero.TID, false);
        _arenaMark.SetActive(_popup.IsInArena(hero));
        var rune = TableManager.Instance.Get<TableRune>(hero.RuneID);
        _rune.Show(rune);
        _rune.IsReady = _popup.IsEquipping;
        _rune.SetActive(rune is not null);
        _swap.SetActive(rune is not null && _popup.IsEquipping);
        _place.SetActive(rune is null && !_popup.IsEquipping);
        _freePlace.SetActive(rune is null && _popup.IsEquipping);
    }

    /// <summary>Shows who would get the rune.</summary>
    void IHoverTarget.OnPointerEnter(Pointer pointer)
    {
        if (_popup.IsDragging(pointer)) _card.IsSelected = _card.IsHappy = true;
    }

    void IHoverTarget.OnPointerExit(Pointer pointer)
    {
        if (_card.IsHappy) _card.IsSelected = _card.IsHappy = false;
    }

    void IDropTarget.OnDrop(Pointer pointer)
    {
        if (_hero is { } hero && _popup.IsDragging(pointer)) _popup.OnClickHero(hero);
    }
}
