namespace Honeymoor.Engine;

/// <summary>Pointer, keys and typed text of the current frame. The host fills it between two frames.</summary>
public sealed class Input
{
    private readonly List<PointerEvent> _pointers = [];
    private readonly List<Keystroke> _typed = [];
    private readonly HashSet<Key> _held = [];
    private readonly HashSet<Key> _pressed = [];
    private readonly HashSet<Key> _released = [];
    private readonly HashSet<Key> _withheld = [];
    private readonly HashSet<int> _touching = [];
    private string _kept = "";

    /// <summary>In the order in which they happened, places in units of the screen.</summary>
    public IReadOnlyList<PointerEvent> Pointers => _pointers;

    /// <summary>Keys and texts in the order in which they came.</summary>
    public IReadOnlyList<Keystroke> Typed => _typed;

    public bool IsHeld(Key key) => _held.Contains(key);

    public bool WasPressed(Key key) => _pressed.Contains(key);

    public bool WasReleased(Key key) => _released.Contains(key);

    /// <summary>Somebody holds a key, a button of the mouse, or a finger on the screen, or did so for a moment since the last frame.</summary>
    public bool IsAnyHeld => _held.Count > 0 || _touching.Count > 0 || _pressed.Count > 0 || _pointers.Exists(static pointer => pointer.Action == PointerAction.Down);

    /// <summary>Whether a finger counts while another one is on the screen.</summary>
    public bool IsMultiTouch { get; set; } = true;

    public void Push(PointerEvent pointer)
    {
        if (!IsMultiTouch && _touching.Count > 0 && !_touching.Contains(pointer.Id)) return;
        _pointers.Add(pointer);
        if (pointer.Action == PointerAction.Down) _touching.Add(pointer.Id);
        else if (pointer.Action is PointerAction.Up or PointerAction.Cancel) _touching.Remove(pointer.Id);
    }

    public void Push(TextEvent text) => _typed.Add(new Keystroke(Key.None, text));

    public void Press(Key key)
    {
        // Repeats of a held key count as presses too, as in any text field.
        _held.Add(key);
        _pressed.Add(key);
        if (key is not (Key.Control or Key.Shift)) _typed.Add(new Keystroke(key, default, IsHeld(Key.Control), IsHeld(Key.Shift)));
    }

    public void Release(Key key)
    {
        _held.Remove(key);
        if (!_withheld.Remove(key)) _released.Add(key);
    }

    /// <summary>Whoever has answered a key keeps it from all who come later. Its repeats may still type, but nobody hears it let go.</summary>
    public void Withhold(Key key)
    {
        if (_held.Remove(key)) _withheld.Add(key);
        _pressed.Remove(key);
        _released.Remove(key);
    }

    /// <summary>Lets go of all keys, as when the window loses the keyboard.</summary>
    public void ReleaseAll()
    {
        foreach (var key in _held)
        {
            if (!_withheld.Contains(key)) _released.Add(key);
        }
        _held.Clear();
        _withheld.Clear();
    }

    /// <summary>
    /// What was being composed stays as it stands, since the player went elsewhere. The input method may still hand it over:
    /// <see cref="TakeKept"/>.
    /// </summary>
    public void Keep(string composition) => _kept = composition;

    /// <summary>Tells whether a text is only what stands there already, and forgets that. Whoever reads texts hands over each one, in order.</summary>
    public bool TakeKept(TextEvent text)
    {
        // The end of the composition may be told before it is handed over.
        if (text.Text.Length == 0) return false;
        var isKept = !text.IsComposing && text.Text == _kept;
        _kept = "";
        return isKept;
    }

    internal void EndFrame()
    {
        _pointers.Clear();
        _typed.Clear();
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
public readonly record struct TextEvent(string Text, bool IsComposing, int SelectionStart = 0, int SelectionLength = 0)
{
    /// <summary>Another window took the keyboard: what was being composed stays.</summary>
    public static readonly TextEvent Interruption = new("", IsComposing: false);
}

/// <summary>A pressed key with those that were held, or a text.</summary>
/// <param name="Key"><see cref="Key.None"/> for a text.</param>
public readonly record struct Keystroke(Key Key, TextEvent Text, bool WithControl = false, bool WithShift = false);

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
