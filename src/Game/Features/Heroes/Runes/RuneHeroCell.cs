using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>A hero with the rune that they carry. While a rune waits for its hero, the place for it is bright.</summary>
public sealed class RuneHeroCell : Control, IDropTarget, IHoverTarget
{
    private readonly RunePopup _popup;
    private readonly HeroCard _card = new();
    private readonly Slot _rune = new() { Width = 76f, Anchor = Anchor.TopRight, Offset = new(-8f, 8f), TakesInput = false };
    private HeroData? _hero;

    public RuneHeroCell(RunePopup popup) : base("Hero")
    {
        _popup = popup;
        _card.Clicked += () =>
        {
            if (_hero is { } hero) popup.OnClickHero(hero);
        };
        Add(_card);
        Add(_rune);
    }

    public void SetData(HeroData hero)
    {
        _hero = hero;
        _card.Show(hero);
        _card.IsInTeam = _popup.IsInArena(hero);
        _card.IsSelected = false;
        _rune.Show(TableManager.Instance.Get<TableRune>(hero.RuneID));
        _rune.IsReady = _popup.IsEquipping;
    }

    /// <summary>Shows who would get the rune.</summary>
    void IHoverTarget.OnPointerEnter(Pointer pointer) => _card.IsSelected = _popup.IsDragging(pointer);

    void IHoverTarget.OnPointerExit(Pointer pointer) => _card.IsSelected = false;

    void IDropTarget.OnDrop(Pointer pointer)
    {
        if (_hero is { } hero && _popup.IsDragging(pointer)) _popup.OnClickHero(hero);
    }
}
