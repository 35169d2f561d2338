using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// A text. It reads the tags of rich texts, so what players wrote goes through <see cref="Markup.Plain"/> first. Where it
/// is too long it follows its <see cref="Fit"/>.
/// </summary>
public sealed class Label(string text = "") : Control, ITextHolder, IClickTarget
{
    private TextBlock? _block;
    private TextStyle? _style;
    private TextGround _styledFor;

    /// <summary>The player tapped a link; told with its id.</summary>
    public event Action<string>? LinkClicked;

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _block = null;
            // Where content can't change the size there is nothing to lay out.
            if (Width is null || Height is null) InvalidateLayout();
        }
    } = text;

    public TextKind Kind { get; set => Restyle(ref field, value); }

    /// <summary>None takes the ink that suits what the label lies on.</summary>
    public Tint? Color { get; set => Restyle(ref field, value); }

    /// <summary>None takes the size of the <see cref="Kind"/>.</summary>
    public float? Size { get; set => Restyle(ref field, value); }

    public TextAlign Align { get; set => Restyle(ref field, value); }

    /// <inheritdoc cref="TextStyle.Leftwards"/>
    public bool Leftwards { get; set => Restyle(ref field, value); }

    /// <summary>The face for reading, or the round one; none goes by the <see cref="Kind"/>.</summary>
    public bool? IsBody { get; set => Restyle(ref field, value); }

    /// <summary>0 sets the text at the upper edge, 1 at the lower one.</summary>
    public float Rise { get; set => Restyle(ref field, value); } = 0.5f;

    public TextFit Fit { get; set => Restyle(ref field, value); }

    /// <summary>None outlines texts on pictures.</summary>
    public float? Outline { get; set => Restyle(ref field, value); }

    public Tint? OutlineColor { get; set => Restyle(ref field, value); }

    /// <summary>Lines in the text as it is shown, with the first character of each.</summary>
    public IReadOnlyList<TextLine> Lines => Block.Lines;

    public IReadOnlyList<TextLink> Links => Block.Links;

    public bool IsCut => Block.IsCut;

    /// <summary>The colour it is written with now.</summary>
    public SKColor Ink => Style.Color;

    internal TextBlock Block => _block ??= Look.Type.Layout(Text, Style, MathF.Max(1f, Bounds.Width), Fit == TextFit.Wrap ? Bounds.Height : 0f);

    private TextStyle Style
    {
        get
        {
            var ground = GroundBelow;
            if (_style is null || ground != _styledFor) (_style, _styledFor) = (MakeStyle(ground), ground);
            return _style;
        }
    }

    protected override bool CanBeHit => LinkClicked is not null;

    protected override bool Contains(SKPoint point) => base.Contains(point) && LinkAt(point) is not null;

    protected override SKSize MeasureContent(float widthLimit)
    {
        if (Text.Length == 0) return new SKSize(0f, Look.Type.Layout(" ", Style).Height);
        // The outline stands outside the letters and needs its room too.
        var whole = Look.Type.Layout(Text, Style);
        var width = MathF.Ceiling(whole.TextWidth + Style.Outline + 0.5f);
        if (width <= widthLimit || Fit == TextFit.Overflow) return new SKSize(width, whole.Height);
        if (widthLimit <= 0f) return new SKSize(0f, whole.Height);
        var block = Look.Type.Layout(Text, Style, widthLimit);
        return new SKSize(MathF.Min(widthLimit, MathF.Ceiling(block.TextWidth + Style.Outline + 0.5f)), block.Height);
    }

    protected override void ArrangeChildren() => _block = null;

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (Text.Length == 0) return;
        // A new ground, as when a label moves from a plate to paper, shows at the next picture.
        if (_styledFor != GroundBelow) _block = null;
        Block.Draw(canvas, 0f, TextTop, opacity);
    }

    void IClickTarget.OnClick(Pointer pointer)
    {
        if (LinkAt(pointer.PositionIn(this)) is { } id) LinkClicked?.Invoke(id);
    }

    private float TextTop => (Bounds.Height - Block.Height) * Rise;

    private string? LinkAt(SKPoint point) => Block.LinkAt(point.X, point.Y - TextTop);

    private TextStyle MakeStyle(TextGround ground)
    {
        var style = Look.StyleOf(Kind);
        var size = Size ?? style.Size;
        return style with
        {
            Size = size,
            Color = Color is { } color ? Look.ColorOf(color) : Look.InkOn(ground, style.Body),
            Align = Align,
            Leftwards = Leftwards,
            Body = IsBody ?? style.Body,
            Fit = Fit,
            Outline = Outline ?? (ground == TextGround.Picture ? size * 0.1f : 0f),
            OutlineColor = OutlineColor is { } edge ? Look.ColorOf(edge) : style.OutlineColor,
        };
    }

    private void Restyle<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _style = null;
        _block = null;
        InvalidateLayout();
    }
}
