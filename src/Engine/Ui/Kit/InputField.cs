using System.Text;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>
/// One line to type in. What an input method is still composing shows underlined at the caret. Control with A, C, X and V
/// works as everywhere.
/// </summary>
public sealed partial class InputField : Control, IPressTarget, IDragTarget, IFocusTarget, ITextHolder
{
    private const float Side = 24f;
    private const float TextSize = 32f;
    private const float BlinkSeconds = 0.5f;

    private readonly SKPaint _ink = new() { IsAntialias = true };
    private readonly StringBuilder _typed = new();
    private string _composition = "";
    private int _caret;
    private int _anchor;
    private bool _isFocused;
    private double _caretShownAt;
    private string _text = "";

    public InputField(string hint = "")
    {
        Hint = hint;
    }

    /// <summary>The player changed the text; code that sets it isn't told.</summary>
    public event Action<string>? Changed;

    /// <summary>The field got the keyboard.</summary>
    public event Action? Selected;

    /// <summary>The player pressed Enter.</summary>
    public event Action<string>? Submitted;

    public string Text
    {
        get => _text;
        set
        {
            _text = Fit(value);
            _caret = _anchor = _text.Length;
            _composition = "";
            ForgetPicture();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get; set; }

    /// <summary>Most characters, as a player counts them; 0 for no limit.</summary>
    public int Limit { get; init; }

    /// <summary>Asked about each typed character with its place; what it refuses isn't taken over.</summary>
    public Func<string, int, Rune, bool>? Accepts { get; init; }

    public bool IsEnabled { get; set; } = true;

    /// <summary>The player types here.</summary>
    public bool IsFocused => _isFocused;

    /// <summary>What the input method is composing.</summary>
    public string Composition => _composition;

    bool ITextHolder.IsCut => false;

    bool IFocusTarget.TakesTexts => IsEnabled;

    private (int Start, int End) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    private ITextInput? TextInput => Runtime.Services.Find<ITextInput>();

    /// <summary>For <see cref="Accepts"/>: only digits that can be read as a number, not the wide ones of some keyboards.</summary>
    public static bool TakesDigits(string text, int place, Rune letter) => letter.Value is >= '0' and <= '9';

    /// <summary>Whether the field's fonts have a letter.</summary>
    public bool CanDraw(Rune letter) => Look.Type.CanDraw(letter);

    /// <summary>Takes the keyboard, as a tap on the field does.</summary>
    public void Focus() => Interaction.Of(Runtime).SetFocus(this);

    void IPressTarget.OnPointerDown(Pointer pointer)
    {
        if (!IsEnabled) return;
        _caret = _anchor = CharacterAt(pointer);
        ShowCaret();
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        if (!IsEnabled) return;
        _caret = CharacterAt(pointer);
        ShowCaret();
    }

    void IFocusTarget.OnFocusChanged(bool focused)
    {
        // A tap on "send" takes along what stands there unfinished.
        KeepComposition();
        _isFocused = focused && IsEnabled;
        ForgetPicture();
        if (!_isFocused)
        {
            TextInput?.Stop();
            return;
        }
        ShowCaret();
        Selected?.Invoke();
    }

    void IFocusTarget.OnKeys(Input input)
    {
        var hasSubmitted = false;
        for (var i = 0; i < input.Typed.Count && _isFocused; i++)
        {
            var stroke = input.Typed[i];
            if (stroke.Key == Key.None)
            {
                Take(stroke.Text);
                continue;
            }
            // While something is composed, the keys belong to the input method: its Escape closes no popup.
            if (_composition.Length > 0)
            {
                input.Withhold(stroke.Key);
                continue;
            }
            // A dialog that Enter has closed is still there in this frame, and would be answered twice.
            if (stroke.Key == Key.Enter && hasSubmitted) continue;
            hasSubmitted |= stroke.Key == Key.Enter;
            Edit(stroke);
        }
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        if (!IsActive && _isFocused) Interaction.Of(Runtime).SetFocus(null);
    }

    private void Take(TextEvent text)
    {
        if (text == TextEvent.Interruption)
        {
            KeepComposition();
            return;
        }
        if (Runtime.Input.TakeKept(text)) return;
        _composition = text.IsComposing ? text.Text : "";
        if (!text.IsComposing) Insert(text.Text);
        ForgetPicture();
        ShowCaret();
    }

    /// <summary>What stands there unfinished counts, as the player sees it.</summary>
    private void KeepComposition()
    {
        if (_composition.Length == 0) return;
        var kept = _composition;
        _composition = "";
        ForgetPicture();
        Runtime.Input.Keep(kept);
        Insert(kept);
    }

    private void Edit(Keystroke pressed)
    {
        var ((key, _, withControl, withShift), (start, end)) = (pressed, Selection);
        if (withControl)
        {
            if (key == Key.A)
            {
                (_anchor, _caret) = (0, _text.Length);
                ShowCaret();
            }
            if (key is Key.C or Key.X) Copy(cut: key == Key.X);
            if (key == Key.V && Runtime.Services.Find<IClipboard>() is { } clipboard) Insert(clipboard.Text);
            return;
        }
        if (key == Key.Backspace) Remove(start == end ? Before(start) : start, end);
        if (key == Key.Delete) Remove(start, start == end ? After(end) : end);
        if (key == Key.Left) Move(start == end || withShift ? Before(_caret) : start, withShift);
        if (key == Key.Right) Move(start == end || withShift ? After(_caret) : end, withShift);
        if (key == Key.Home) Move(0, withShift);
        if (key == Key.End) Move(_text.Length, withShift);
        if (key == Key.Enter) Submitted?.Invoke(_text);
    }

    private void Move(int to, bool selects)
    {
        _caret = to;
        if (!selects) _anchor = to;
        ShowCaret();
    }

    private void Copy(bool cut)
    {
        var (start, end) = Selection;
        if (start == end || Runtime.Services.Find<IClipboard>() is not { } clipboard) return;
        clipboard.Text = _text[start..end];
        if (cut) Remove(start, end);
    }

    private void Remove(int start, int end)
    {
        if (start == end) return;
        SetByPlayer(_text.Remove(start, end - start), start);
    }

    /// <summary>Puts typed or pasted text in place of the selection, as far as check and limit let it in.</summary>
    private void Insert(string text)
    {
        var (start, end) = Selection;
        var rest = _text.Remove(start, end - start);
        var room = Limit > 0 ? Limit - CountOf(rest) : int.MaxValue;
        _typed.Clear();
        foreach (var character in text.EnumerateRunes())
        {
            if (room <= 0) break;
            if (Rune.IsControl(character) || Accepts?.Invoke(rest, start + _typed.Length, character) == false) continue;
            _typed.Append(character.ToString());
            room--;
        }
        if (_typed.Length == 0 && start == end) return;
        SetByPlayer(rest.Insert(start, _typed.ToString()), start + _typed.Length);
    }

    private void SetByPlayer(string text, int caret)
    {
        _text = text;
        _caret = _anchor = caret;
        ForgetPicture();
        ShowCaret();
        Changed?.Invoke(text);
    }

    private string Fit(string text)
    {
        var left = Limit > 0 ? Limit : int.MaxValue;
        var end = 0;
        foreach (var character in text.EnumerateRunes())
        {
            if (left-- <= 0) break;
            end += character.Utf16SequenceLength;
        }
        return text[..end];
    }

    private int Before(int place) => place == 0 ? 0 : place - (place > 1 && char.IsSurrogatePair(_text, place - 2) ? 2 : 1);

    private int After(int place) => place >= _text.Length ? _text.Length : place + (char.IsSurrogatePair(_text, place) ? 2 : 1);

    private static int CountOf(string text)
    {
        var count = 0;
        foreach (var _ in text.EnumerateRunes()) count++;
        return count;
    }
}
