namespace Honeymoor.Framework;

/// <summary>Tells by events which item of a list is taken and moved.</summary>
public sealed class LongPressDragEventTrigger(int id) : LongPressDrag
{
    /// <summary>Told with the id and a place on the screen.</summary>
    public event Action<int, SKPoint>? OnBeginDrag;

    public event Action<int, SKPoint>? OnDrag;

    /// <summary>Told once for each taking, whether the item was moved or not.</summary>
    public event Action<int>? OnEndDrag;

    protected override bool Take(Pointer pointer)
    {
        OnBeginDrag?.Invoke(id, pointer.Position);
        return true;
    }

    protected override void Carry(Pointer pointer) => OnDrag?.Invoke(id, pointer.Position);

    protected override void LetGo(int pointer) => OnEndDrag?.Invoke(id);

    protected override void OnDisabled() => End();
}
