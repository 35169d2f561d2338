using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>What slots and cards tell the editor about the player's fingers. One of them carries a hero at a time.</summary>
public sealed partial class FormationPopup
{
    private const int NoPointer = -1;

    private int _dragPointer = NoPointer;
    private double _dragEnd = double.NegativeInfinity;

    public bool IsDragging => _dragPointer != NoPointer;

    /// <summary>Heroes of the list answer no tap while one is carried, nor for a moment after: the finger may bounce.</summary>
    public bool HeedsTaps => !IsDragging && Runtime.Clock.RealTime - _dragEnd >= TableManager.Instance.Constants.DragCoolTime;

    /// <summary>Selects the slot of a hero, or none; a selected one is given up by the same tap.</summary>
    public void SelectSlot(HeroData? hero)
    {
        foreach (var slot in _slots) slot.IsSelected = hero is not null && slot.Data == hero && !slot.IsSelected;
    }

    public void BeginDrag(HeroData hero, Pointer pointer)
    {
        if (IsDragging || hero.CharacterTable is not { } row) return;
        _dragPointer = pointer.Id;
        _board.PickUp(hero);
        SelectSlot(null);
        (_dragSlot.Id, _dragSlot.Skin) = HeroCards.FigureOf(hero, row);
        _dragSlot.SetActive(true);
        MoveDrag(pointer);
        foreach (var slot in _slots) slot.SetData(_board[slot.Num]);
    }

    public void MoveDrag(Pointer pointer)
    {
        if (pointer.Id != _dragPointer) return;
        var place = pointer.PositionIn(_hand);
        _dragSlot.LocalPosition = new(place.X, place.Y, 0f);
    }

    public void Drop(Pointer pointer, int num)
    {
        if (pointer.Id == _dragPointer) Tell(_board.Drop(num));
    }

    /// <summary>Whoever wasn't dropped on a place leaves the formation.</summary>
    public void EndDrag(int pointer)
    {
        if (pointer != _dragPointer) return;
        _dragEnd = Runtime.Clock.RealTime;
        Tell(_board.Release());
        HideDrag();
        RefreshBoard();
    }

    private void HideDrag()
    {
        _dragPointer = NoPointer;
        _dragSlot.SetActive(false);
    }
}
