namespace Honeymoor.Engine.Ui;

/// <summary>
/// What controls and their components implement to answer a pointer. An event goes to the nearest control under the
/// pointer, or above that one in the tree, which answers this kind of event: to the control itself and to all its components.
/// </summary>
public interface IPointerTarget;

public interface IPressTarget : IPointerTarget
{
    void OnPointerDown(Pointer pointer) { }

    /// <summary>The press ended: by letting go, by a drag that went to another control, or because the pointer was taken away.</summary>
    void OnPointerUp(Pointer pointer) { }
}

public interface IClickTarget : IPointerTarget
{
    void OnClick(Pointer pointer);
}

/// <summary>Told about the control itself and everything on it: a pointer over a child is over its parents too.</summary>
public interface IHoverTarget : IPointerTarget
{
    void OnPointerEnter(Pointer pointer) { }

    void OnPointerExit(Pointer pointer) { }
}

/// <summary>A long press takes the place of the click.</summary>
public interface ILongPressTarget : IPointerTarget
{
    /// <summary>Real seconds; below 0 while it wants none.</summary>
    float LongPressSeconds { get; }

    void OnLongPress(Pointer pointer);
}

public interface IDragTarget : IPointerTarget
{
    /// <summary>A press began that may become a drag.</summary>
    void OnBeforeDrag(Pointer pointer) { }

    void OnBeginDrag(Pointer pointer) { }

    void OnDrag(Pointer pointer);

    void OnEndDrag(Pointer pointer) { }
}

public interface IDropTarget : IPointerTarget
{
    /// <summary><see cref="Pointer.Dragged"/> is what was let go here.</summary>
    void OnDrop(Pointer pointer);
}

public interface IWheelTarget : IPointerTarget
{
    void OnWheel(Pointer pointer);
}

/// <summary>Can hold the keyboard: it gets the keys and typed texts of each frame while it does.</summary>
public interface IFocusTarget
{
    /// <summary>The tab key moves within it, not on to the next control.</summary>
    bool KeepsTab => false;

    /// <summary>Keys write in it, and mean nothing to the rest of the game.</summary>
    bool TakesTexts => false;

    void OnFocusChanged(bool focused);

    void OnKeys(Input input);
}
