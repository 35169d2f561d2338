namespace Honeymoor.Engine;

/// <summary>Pointer, keys and typed text of the current frame. The host fills it between two frames.</summary>
public sealed class Input
{
    private readonly List<PointerEvent> _pointers = [];
    private readonly List<TextEvent> _texts = [];
    private readonly HashSet<Key> _held = [];
    private readonly HashSet<Key> _pressed = [];
    private readonly HashSet<Key> _released = [];
    private readonly HashSet<int> _touching = [];

    /// <summary>In the order in which they happened, places in units of the screen.</summary>
    public IReadOnlyList<PointerEvent> Pointers => _pointers;

    public IReadOnlyList<TextEvent> Texts => _texts;

    public bool IsHeld(Key key) => _held.Contains(key);

    public bool WasPressed(Key key) => _pressed.Contains(key);

    public bool WasReleased(Key key) => _released.Contains(key);

    /// <summary>Somebody holds a key, a button of the mouse, or a finger on the screen.</summary>
    public bool IsAnyHeld => _held.Count > 0 || _touching.Count > 0;

    /// <summary>Whether a finger counts while another one is on the screen.</summary>
    public bool IsMultiTouch { get; set; } = true;

    public void Push(PointerEvent pointer)
    {
        if (!IsMultiTouch && _touching.Count > 0 && !_touching.Contains(pointer.Id)) return;
        _pointers.Add(pointer);
        if (pointer.Action == PointerAction.Down) _touching.Add(pointer.Id);
        else if (pointer.Action is PointerAction.Up or PointerAction.Cancel) _touching.Remove(pointer.Id);
    }

    public void Push(TextEvent text) => _texts.Add(text);

    public void Press(Key key)
    {
        // Repeats of a held key count as presses too, as in any text field.
        _held.Add(key);
        _pressed.Add(key);
    }

    public void Release(Key key)
    {
        _held.Remove(key);
        _released.Add(key);
    }

    /// <summary>Lets go of all keys, as when the window loses the keyboard.</summary>
    public void ReleaseAll()
    {
        foreach (var key in _held) _released.Add(key);
        _held.Clear();
    }

    internal void EndFrame()
    {
        _pointers.Clear();
        _texts.Clear();
        _pressed.Clear();
        _released.Clear();
    }
}

public enum PointerAction
{
    Move,
    Down,
    Up,
    Wheel,

    /// <summary>The system took the pointer away: what was pressed is let go without a click.</summary>
    Cancel,
}

/// <param name="Id">0 for the mouse, else the finger.</param>
/// <param name="Wheel">Lines scrolled up, for <see cref="PointerAction.Wheel"/>.</param>
public readonly record struct PointerEvent(PointerAction Action, int Id, float X, float Y, float Wheel = 0f);

/// <summary>Typed text, or text that an input method is still composing.</summary>
public readonly record struct TextEvent(string Text, bool IsComposing, int SelectionStart = 0, int SelectionLength = 0);

public enum Key
{
    None,
    Back,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    A,
    C,
    D,
    S,
    V,
    W,
    X,
    Z,
    Plus,
    Minus,
    Shift,
    Control,

    /// <summary>On the row above the letters or on the keypad.</summary>
    Digit1,
    Digit2,
    Digit3,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
}
