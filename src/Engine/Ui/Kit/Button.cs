using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Colours of buttons by what they mean. A screen has one primary button at most.</summary>
public enum ButtonKind
{
    /// <summary>Press here: the reward, the main step.</summary>
    Primary,

    /// <summary>Go, or go on.</summary>
    Go,

    /// <summary>Open and look.</summary>
    Info,

    /// <summary>Summon.</summary>
    Special,

    /// <summary>Close or delete.</summary>
    Danger,

    /// <summary>The calm second choice.</summary>
    Plain,
    Violet,
}

/// <summary>A button with a text, an icon or both. A long text breaks into two lines, then shrinks.</summary>
public sealed class Button(string text = "", ButtonKind kind = ButtonKind.Info) : Pressable, ITextHolder
{
    private const float UsualHeight = 92f;
    private const float TextPerHeight = 0.43f;

    /// <summary>The main step of a screen speaks louder where its button is high and its text short.</summary>
    private const float LoudPerHeight = 0.36f;
    private const float LargeIcon = 0.48f;

    private Surface? _surface;
    private TextStyle? _style;
    private TextStyle? _underStyle;
    private TextStyle? _loudStyle;
    private (SurfaceInk Ink, float Size) _styledFor;

    public string Text { get; set => Relayout(ref field, value); } = text;

    /// <summary>A smaller second line, such as a price or condition.</summary>
    public string Under { get; set => Relayout(ref field, value); } = "";

    public ButtonKind Kind
    {
        get;
        set
        {
            field = value;
            _surface = null;
        }
    } = kind;

    public string Icon { get; set => Relayout(ref field, value); } = "";

    /// <summary>A large icon with the text below it, for buttons that are about as high as wide.</summary>
    public bool IsIconAbove { get; init; }

    /// <summary>None follows the height of the button.</summary>
    public float? TextSize { get; set => Relayout(ref field, value); }

    public bool IsCut => LayOutTexts() is var (text, under, _) && (text is { IsCut: true } || under is { IsCut: true });

    private Surface Face => _surface ??= Look.Surfaces[Kind switch
    {
        ButtonKind.Primary => "button.primary",
        ButtonKind.Go => "button.go",
        ButtonKind.Info => "button.info",
        ButtonKind.Special => "button.special",
        ButtonKind.Danger => "button.danger",
        ButtonKind.Plain => "button.plain",
        _ => "button.violet",
    }];

    protected override SKSize MeasureContent(float widthLimit)
    {
        var rules = Look.Theme.Button;
        var height = Height ?? MathF.Max(UsualHeight, LeastHeight);
        var width = rules.Side * 4f + IconRoom(height);
        if (Text.Length > 0)
        {
            Restyle(SizeFor(height));
            var wide = Look.Type.Layout(Text, _style!).TextWidth;
            if (Under.Length > 0) wide = MathF.Max(wide, Look.Type.Layout(Under, _underStyle!).TextWidth);
            width += wide + rules.Outline * 2f;
        }
        return new SKSize(MathF.Min(MathF.Max(width, height), widthLimit), height);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var state = State;
        Face.Draw(canvas, Box with { Top = Sink, Bottom = Bounds.Height + Sink }, state, tint: opacity.AsTint());
        var rules = Look.Theme.Button;
        var (height, middle) = (Bounds.Height, Bounds.Height / 2f + Sink + Face.Down(state));
        var iconRoom = IconRoom(height);
        var (text, under, room) = LayOutTexts();
        if (IsIconAbove)
        {
            Look.IconOf(Icon, Runtime.Log).Draw(canvas, Bounds.Width / 2f, middle - height * 0.1f, height * LargeIcon, opacity.AsTint(), !IsEnabled);
            text?.DrawCentered(canvas, Bounds.Width / 2f, middle + height * 0.31f, opacity);
            return;
        }
        var wide = MathF.Min(room, MathF.Max(text?.TextWidth ?? 0f, under?.TextWidth ?? 0f) + (text is null ? 0f : rules.Outline * 2f));

        // Icon and text stand together in the middle.
        var left = (Bounds.Width - iconRoom - wide) / 2f;
        if (Icon.Length > 0)
        {
            var size = height * rules.Icon;
            Look.IconOf(Icon, Runtime.Log).Draw(canvas, left + size / 2f, middle, size, opacity.AsTint(), !IsEnabled);
        }
        var center = left + iconRoom + wide / 2f;
        text?.DrawCentered(canvas, center, under is null ? middle : middle - height * 0.13f, opacity);
        under?.DrawCentered(canvas, center, middle + height * 0.23f, opacity);
    }

    private (TextBlock? Text, TextBlock? Under, float Room) LayOutTexts()
    {
        Restyle(SizeFor(Bounds.Height));
        var room = Bounds.Width - Look.Theme.Button.Side * 2f - IconRoom(Bounds.Height);
        if (room <= 0f) return (null, null, 0f);
        if (LoudStyle(room) is { } loud) return (Look.Type.Layout(Text, loud, room), null, room);
        return (Text.Length > 0 ? Look.Type.Layout(Text, _style!, room) : null, Under.Length > 0 ? Look.Type.Layout(Under, _underStyle!, room) : null, room);
    }

    /// <summary>None while the usual size is right.</summary>
    private TextStyle? LoudStyle(float room)
    {
        if (Kind != ButtonKind.Primary || TextSize is not null || IsIconAbove || Text.Length == 0 || Under.Length > 0) return null;
        var usual = _style!.Size;
        var size = Bounds.Height * LoudPerHeight;
        if (size <= usual || Look.Type.Layout(Text, _style).TextWidth * size / usual > room * 0.94f) return null;
        return _loudStyle = _loudStyle is { } known && known.Size == size ? known : _style with { Size = size };
    }

    private float SizeFor(float height) => TextSize ?? MathF.Min(Look.Theme.Button.Text, height * (IsIconAbove ? 0.14f : TextPerHeight));

    private float IconRoom(float height)
    {
        if (Icon.Length == 0 || IsIconAbove) return 0f;
        return height * Look.Theme.Button.Icon + (Text.Length > 0 ? Look.Theme.Button.Gap : 0f);
    }

    private void Restyle(float size)
    {
        var ink = Face.Ink(IsAttached ? State : SurfaceState.Normal);
        if (_style is not null && _styledFor == (ink, size)) return;
        _styledFor = (ink, size);
        _style = ink.Style(size) with { Rich = true, Fit = Under.Length > 0 ? TextFit.Shrink : TextFit.TwoLines };
        _loudStyle = null;
        _underStyle = ink.Style(size * Look.Theme.Button.SubText) with { Rich = true, Fit = TextFit.Shrink };
    }
}
