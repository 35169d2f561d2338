namespace Honeymoor.Framework;

/// <summary>Lets an item of a list be taken and moved after a long press; a quick swipe still moves the list.</summary>
public sealed class LongPressDragEventTrigger(int id) : Component, ILongPressTarget, IDragTarget, IPressTarget
{
    private bool _isTaken;

    /// <summary>Told with the id and a place on the screen.</summary>
    public event Action<int, SKPoint>? OnBeginDrag;

    public event Action<int, SKPoint>? OnDrag;

    /// <summary>Told once for each taking, whether the item was moved or not.</summary>
    public event Action<int>? OnEndDrag;

    /// <summary>Seconds of the press; below 0 for the game's usual time.</summary>
    public float PressDurationThreshold { get; init; } = -1f;

    float ILongPressTarget.LongPressSeconds =>
        PressDurationThreshold >= 0f ? PressDurationThreshold : TableManager.Instance.TableConstant?.HoldingPressTime ?? 0.35f;

    void ILongPressTarget.OnLongPress(Pointer pointer)
    {
        _isTaken = true;
        OnBeginDrag?.Invoke(id, pointer.Position);
    }

    void IDragTarget.OnBeginDrag(Pointer pointer)
    {
        if (!_isTaken) pointer.HandDragTo(((Control)Object).ParentControl);
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        if (_isTaken) OnDrag?.Invoke(id, pointer.Position);
    }

    void IDragTarget.OnEndDrag(Pointer pointer) => End();

    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        // While it is being moved, the end of the drag is the end.
        if (!pointer.IsDragging) End();
    }

    protected override void OnDisabled() => End();

    private void End()
    {
        if (!_isTaken) return;
        _isTaken = false;
        OnEndDrag?.Invoke(id);
    }
}
