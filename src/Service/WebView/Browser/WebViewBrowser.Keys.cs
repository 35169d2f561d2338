using System.Text;

namespace Korvath.Service.Internal;

// How the keyboard reaches the page.
public sealed partial class WebViewBrowser
{
    private const float KEY_HOLD_FIRST_INTERVAL = 0.24f;
    private const float KEY_HOLD_INTERVAL = 0.08f;

    /// <summary>Keys that repeat here, with the names that pages know.</summary>
    private static readonly (Key Key, string Name)[] HeldKeys =
    [
        (Key.Tab, "Tab"), (Key.Delete, "Delete"),
        (Key.Left, "ArrowLeft"), (Key.Right, "ArrowRight"), (Key.Up, "ArrowUp"), (Key.Down, "ArrowDown"),
        (Key.Home, "Home"), (Key.End, "End"), (Key.PageUp, "PageUp"), (Key.PageDown, "PageDown"),
    ];

    /// <summary>Keys that belong to typing, and come as often as the system repeats them.</summary>
    private static readonly (Key Key, string Name)[] TypedKeys = [(Key.Backspace, "Backspace"), (Key.Enter, "Enter")];

    /// <summary>Until the next repeat of each held key, counted up to 0.</summary>
    private readonly Dictionary<Key, float> _keyCodeIntervals = [];

    private string _lastCompositionString = "";

    /// <summary>Takes this frame's keys and texts to the page while it holds the keyboard.</summary>
    public void Update()
    {
        if (_host is null || _page is not { } page) return;
        _host.Update();
        var runtime = ServiceHost.Current.Runtime;
        if (!_host.HoldsKeyboard)
        {
            _keyCodeIntervals.Clear();
            KeepComposition(runtime.Input);
            return;
        }
        SendFunctionKey(runtime.Input, page);
        // The tab key leads to what can be filled in.
        if (runtime.Input.WasPressed(Key.Tab)) _host.BeginTyping();
        var isCommand = runtime.Input.IsHeld(Key.Control);
        if (!isCommand) SendHeldKeys(runtime.Input, runtime.Clock.RealDelta, page);
        if (_lastCompositionString.Length > 0 && runtime.Input.Pointers.Any(static pointer => pointer.Action == PointerAction.Down))
        {
            KeepComposition(runtime.Input);
            // The input method begins anew where the tap has led.
            runtime.Services.Find<ITextInput>()?.Stop();
            _host.BeginTyping();
        }
        for (var i = 0; i < runtime.Input.Typed.Count; i++)
        {
            var stroke = runtime.Input.Typed[i];
            // Some signs are written with the control key held.
            if (stroke.Key == Key.None) SendText(stroke.Text, runtime.Input, page);
            // While something is composed, the keys belong to the input method.
            else if (!stroke.WithControl && _lastCompositionString.Length == 0) SendTypedKey(stroke.Key, page);
        }
    }

    private static void SendTypedKey(Key pressed, IWebPage page)
    {
        foreach (var (key, name) in TypedKeys)
        {
            if (key == pressed) page.SendKey(name);
        }
    }

    private void SendFunctionKey(Input input, IWebPage page)
    {
        if (input.WasPressed(Key.F5)) SendReloadEvent();
        if (!input.IsHeld(Key.Control)) return;
        if (input.WasPressed(Key.A)) page.SelectAll();
        if (input.WasPressed(Key.C)) _ = Copy(page, cut: false);
        if (input.WasPressed(Key.X)) _ = Copy(page, cut: true);
        if (input.WasPressed(Key.V) && Clipboard is { } clipboard) page.InsertText(clipboard.Text);
    }

    private static IClipboard? Clipboard => ServiceHost.Current.Runtime.Services.Find<IClipboard>();

    private static async Task Copy(IWebPage page, bool cut)
    {
        var text = await page.GetSelectedText();
        if (text.Length == 0 || Clipboard is not { } clipboard) return;
        clipboard.Text = text;
        if (cut) page.DeleteSelectedText();
    }

    private void SendHeldKeys(Input input, float seconds, IWebPage page)
    {
        foreach (var (key, name) in HeldKeys)
        {
            if (!input.IsHeld(key) && !input.WasPressed(key))
            {
                _keyCodeIntervals.Remove(key);
                continue;
            }
            // The system's own repeats count as presses, too; only the first one does here.
            if (!_keyCodeIntervals.TryGetValue(key, out var interval))
            {
                page.SendKey(name);
                interval = -KEY_HOLD_FIRST_INTERVAL;
            }
            for (interval += seconds; interval > 0f; interval -= KEY_HOLD_INTERVAL) page.SendKey(name);
            _keyCodeIntervals[key] = interval;
        }
    }

    /// <summary>What an input method composes stands in the page already, and is replaced there as it changes.</summary>
    private void SendText(TextEvent text, Input input, IWebPage page)
    {
        if (text == TextEvent.Interruption) KeepComposition(input);
        if (input.TakeKept(text)) return;
        foreach (var _ in _lastCompositionString.EnumerateRunes()) page.SendKey("Backspace");
        foreach (var character in text.Text.EnumerateRunes())
        {
            if (!Rune.IsControl(character)) page.SendKey(character.ToString());
        }
        _lastCompositionString = text.IsComposing ? text.Text : "";
    }

    /// <summary>It stands in the page already, and stays there when the player goes elsewhere.</summary>
    private void KeepComposition(Input input)
    {
        if (_lastCompositionString.Length > 0) input.Keep(_lastCompositionString);
        _lastCompositionString = "";
    }
}
