using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine;

/// <summary>
/// Speaks for the game in its window: says its name while the screen is still empty, and what went wrong, over everything
/// while the screen is empty, else as a strip at the top that goes by itself. It needs none of the game's own pictures and
/// texts, because those are still being read, or may be what is broken.
/// </summary>
internal sealed class HostNotice : IScreenPart, IDisposable
{
    private const double StripSeconds = 12;
    private const float Margin = 48f;
    private const float LineHeight = 44f;
    private const int MostLines = 24;

    private static readonly SKColor Ground = new(0x2A, 0x1A, 0x4A), Honey = new(0xFF, 0xC9, 0x4D);

    private readonly Runtime _runtime;
    private readonly string _game;
    private readonly string _logPath;
    private readonly SKTypeface _typeface;
    private readonly SKFont _name;
    private readonly SKFont _heading;
    private readonly SKFont _text;
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private List<string> _lines = [];
    private string _title = "";
    private double _until;

    /// <summary>Nothing can go on, whatever else there is to draw.</summary>
    private bool _isLast;

    public HostNotice(Runtime runtime, string game, string logPath)
    {
        _runtime = runtime;
        _game = game;
        _logPath = logPath;
        _typeface = FindTypeface();
        _name = new SKFont(_typeface, 120f);
        _heading = new SKFont(_typeface, 44f);
        _text = new SKFont(_typeface, 30f);
        runtime.AddScreenPart(this);
    }

    public int DrawOrder => int.MaxValue;

    private bool IsAlone => _isLast || _runtime.ScreenParts.Count == 1 || !Looks.IsAtHand(_runtime);

    /// <summary>Speaks up about unreadable content, and about anything that leaves the screen empty; the rest stands in the log.</summary>
    public void Tell(Exception error)
    {
        while (error is AggregateException { InnerException: { } cause }) error = cause;
        if (_isLast) return;
        if (error is DataFileException file)
        {
            _isLast = true;
            Show(HostTexts.Current.CannotGoOn, HostTexts.Current.Explain(file));
        }
        else if (error is ContentException or InvalidDataException) Show(HostTexts.Current.CannotRead, error.Message);
        else if (IsAlone) Show(HostTexts.Current.CannotGoOn, error.Message);
    }

    public void HandleInput() { }

    public void Layout() { }

    public void Draw(SKCanvas canvas)
    {
        if (_title.Length == 0)
        {
            if (IsAlone) DrawName(canvas);
            return;
        }
        if (!IsAlone && _runtime.Clock.RealTime > _until) return;
        var height = Margin * 2f + LineHeight * (_lines.Count + 2);
        _paint.Color = Ground;
        canvas.DrawRect(0f, 0f, Screen.Width, IsAlone ? _runtime.Screen.Height : height, _paint);
        var y = Margin + LineHeight + (IsAlone ? (_runtime.Screen.Height - height) / 3f : 0f);
        _paint.Color = Honey;
        canvas.DrawText(_title, Margin, y, SKTextAlign.Left, _heading, _paint);
        _paint.Color = SKColors.White;
        foreach (var line in _lines) canvas.DrawText(line, Margin, (y += LineHeight) + LineHeight / 2f, SKTextAlign.Left, _text, _paint);
    }

    public void Dispose()
    {
        _runtime.RemoveScreenPart(this);
        _paint.Dispose();
        _name.Dispose();
        _heading.Dispose();
        _text.Dispose();
        if (_typeface != SKTypeface.Default) _typeface.Dispose();
    }

    /// <summary>The game's own letters, or the system's where those lack the player's language.</summary>
    private static SKTypeface FindTypeface()
    {
        var own = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-SemiBold.ttf")) ?? SKTypeface.Default;
        using var font = new SKFont(own);
        return font.ContainsGlyphs(HostTexts.Current.CannotGoOn) ? own : SKFontManager.Default.MatchCharacter(HostTexts.Current.CannotGoOn[0]) ?? own;
    }

    private void DrawName(SKCanvas canvas)
    {
        canvas.Clear(Ground);
        _paint.Color = Honey;
        canvas.DrawText(_game, Screen.Width / 2f, _runtime.Screen.Height / 2f, SKTextAlign.Center, _name, _paint);
    }

    private void Show(string title, string reason)
    {
        _title = title;
        _lines = Break(reason);
        _lines.Add("");
        _lines.AddRange(Break(HostTexts.Fill(HostTexts.Current.MoreInLog, _logPath)));
        _until = _runtime.Clock.RealTime + StripSeconds;
    }

    // Paths have no spaces to break at, so a line ends after as much as it can hold if need be.
    private List<string> Break(string text)
    {
        const float width = Screen.Width - 2f * Margin;
        var lines = new List<string>();
        foreach (var paragraph in text.ReplaceLineEndings("\n").Split('\n'))
        {
            for (var rest = paragraph.Trim(); rest.Length > 0 && lines.Count < MostLines;)
            {
                var fits = Math.Max(1, _text.BreakText(rest, width));
                if (fits < rest.Length && rest.LastIndexOf(' ', fits) is > 0 and var space) fits = space;
                lines.Add(rest[..fits]);
                rest = rest[fits..].TrimStart();
            }
        }
        return lines;
    }
}
