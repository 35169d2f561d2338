namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>Tells a finger that scrolls the list from one that picks a hero up: the first moves at once, the second holds still before.</summary>
public sealed class FormationCellController(FormationPopup popup, FormationCell cell) : Component, IPressTarget, ILongPressTarget, IDragTarget
{
    private bool _isHolding;

    float ILongPressTarget.LongPressSeconds => TableManager.Instance.TableConstant?.HoldingPressTime ?? -1f;

    void IPressTarget.OnPointerDown(Pointer pointer) => _isHolding = false;

    void ILongPressTarget.OnLongPress(Pointer pointer)
    {
        if (cell.Data is not { } hero || popup.IsDragging) return;
        if (popup.IsSlotData(hero))
        {
            ToastMessage.Show("UI_Form_Warning_Message_6");
            return;
        }
        _isHolding = true;
        popup.BeginDrag(hero, pointer);
    }

    /// <summary>Whoever is let go without having been moved stays in the list.</summary>
    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        if (_isHolding && !pointer.IsDragging) popup.EndDrag(pointer);
    }

    void IDragTarget.OnBeginDrag(Pointer pointer)
    {
        if (!_isHolding) pointer.HandDragTo(((Control)Object).ParentControl);
    }

    void IDragTarget.OnDrag(Pointer pointer) => popup.MoveDrag(pointer);

    void IDragTarget.OnEndDrag(Pointer pointer) => popup.EndDrag(pointer);
}
