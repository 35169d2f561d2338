namespace Honeymoor.Framework;

/// <summary>Lets a finger that holds still for a moment take an item out of a list; one that moves at once scrolls the list.</summary>
public abstract class LongPressDrag : Component, IPressTarget, ILongPressTarget, IDragTarget
{
    private const int NoPointer = -1;

    private int _pointer = NoPointer;

    /// <summary>Seconds of the press; below 0 for the game's usual time.</summary>
    public float PressDurationThreshold { get; init; } = -1f;

    float ILongPressTarget.LongPressSeconds =>
        PressDurationThreshold >= 0f ? PressDurationThreshold : TableManager.Instance.TableConstant?.HoldingPressTime ?? 0.35f;

    void IPressTarget.OnPointerDown(Pointer pointer)
    {
        // A pointer that presses anew has been let go, whether anybody said so or not.
        if (pointer.Id == _pointer) End();
    }

    void ILongPressTarget.OnLongPress(Pointer pointer)
    {
        if (_pointer == NoPointer && Take(pointer)) _pointer = pointer.Id;
    }

    void IDragTarget.OnBeginDrag(Pointer pointer)
    {
        if (pointer.Id != _pointer) pointer.HandDragTo(((Control)Object).ParentControl);
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        if (pointer.Id == _pointer) Carry(pointer);
    }

    void IDragTarget.OnEndDrag(Pointer pointer) => End(pointer);

    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        // While it is being moved, the end of the drag is the end.
        if (!pointer.IsDragging) End(pointer);
    }

    /// <returns>Whether there is something to take.</returns>
    protected abstract bool Take(Pointer pointer);

    protected abstract void Carry(Pointer pointer);

    /// <summary>Told once for each taking, whether the item was moved or not.</summary>
    protected abstract void LetGo(int pointer);

    protected void End()
    {
        if (_pointer == NoPointer) return;
        var pointer = _pointer;
        _pointer = NoPointer;
        LetGo(pointer);
    }

    private void End(Pointer pointer)
    {
        if (pointer.Id == _pointer) End();
    }
}
