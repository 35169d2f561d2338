/*
 * Shows the console's lines in a scrolling log and hands what is typed back to the console. A
 * change of the input line renews the hints, and submitting it or pressing the button runs the
 * command. The nested component listens to the console only while the page is enabled and merely
 * notes that something changed; the log is then rebuilt once in the next frame, however many lines
 * came in.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.DevTools;

/// <summary>What the console has written, what fits what is being typed, and the line to type in.</summary>
internal sealed class ConsoleView : Control
{
    private const int MostHints = 6;

    private readonly CommandConsole _console;
    private readonly Label _log = new() { Kind = TextKind.Small, Fit = TextFit.Wrap, IsBody = true, Rise = 1f };
    private readonly Label _hints = new() { Kind = TextKind.Small, Fit = TextFit.Wrap, IsBody = true, Color = "honey" };
    private readonly ScrollView _scroll = new() { Grow = 1f };
    private readonly InputField _line = new("Command") { Grow = 1f };

    public ConsoleView(CommandConsole console) : base(nameof(ConsoleView))
    {
        _console = console;
        Grow = 1f;
        _scroll.Content = _log;
        _line.Changed += ShowHints;
        _line.Submitted += Run;
        var run = new Button("Run", ButtonKind.Go) { Width = 170f, OnClick = () => Run(_line.Text) };
        Add(new Column { Gap = 12f, Anchor = Anchor.Fill, Children = [_scroll, _hints, new Row { Gap = 12f, Children = [_line, run] }] });
        AddComponent(new Typing(this));
    }

    private void Run(string typed)
    {
        _console.Run(typed);
        _line.Text = "";
        ShowHints("");
    }

    private void ShowHints(string typed)
    {
        // Only the first word is looked up, so "give gold 5" still shows the hints for "give". A
        // blank line yields an empty name and clears the hints.
        var name = typed.TrimStart().Split(' ')[0];
        var found = name.Length == 0 ? [] : _console.Find(name).Take(MostHints).Select(_console.Describe);
        _hints.Text = Markup.Plain(string.Join('\n', found));
    }

    private void ShowLog()
    {
        _log.Text = Markup.Plain(string.Join('\n', _console.Lines));
        // The new text has to be laid out before the scroll length is read, or the view would stop
        // at the end of the old text.
        LayOutNow();
        _scroll.ScrollPosition = _scroll.ScrollLength;
    }

    /// <summary>Has the keyboard as soon as the page is open, and brings back earlier commands with the arrow keys.</summary>
    private sealed class Typing(ConsoleView view) : Component
    {
        private int _back;
        private bool _isNew = true;

        protected override void OnEnabled()
        {
            // Changes aren't heard while the page is disabled, so the log is marked as new here to
            // catch up on them.
            view._console.Changed += Note;
            (_back, _isNew) = (0, true);
            view._line.Focus();
        }

        protected override void OnDisabled() => view._console.Changed -= Note;

        protected override void OnFrame()
        {
            if (_isNew) view.ShowLog();
            _isNew = false;
            if (Runtime.Input.WasPressed(Key.Enter)) _back = 0;
            var step = (Runtime.Input.WasPressed(Key.Up) ? 1 : 0) - (Runtime.Input.WasPressed(Key.Down) ? 1 : 0);
            if (step == 0) return;
            var history = view._console.History;
            // Counts back from the newest command: 0 is an empty line, 1 the latest, history.Count
            // the oldest. With three commands, Up from 0 shows history[^1], and Down from there
            // empties the line again.
            _back = Math.Clamp(_back + step, 0, history.Count);
            view._line.Text = _back == 0 ? "" : history[^_back];
            view.ShowHints(view._line.Text);
        }

        private void Note() => _isNew = true;
    }
}
