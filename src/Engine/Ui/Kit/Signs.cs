/*
 * Draws short texts centred on a surface. Both controls measure their text and add a margin, then
 * lay it out again when they draw. One takes its surface and outline colour from a tier and limits
 * the text to its own width; the other has one fixed look and hangs at an upper right corner.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The name of a tier on its colours.</summary>
public sealed class TierLabel(string text = "", int tier = 1) : Control, ITextHolder
{
    /// <summary>
    /// The unused first entry lets a tier from 1 to 6 serve as the index directly.
    /// </summary>
    private static readonly string[] Surfaces = ["", "label.1", "label.2", "label.3", "label.4", "label.5", "label.6"];

    private TextStyle? _style;

    public string Text { get; set => Relayout(ref field, value); } = text;

    public int Tier
    {
        get;
        set
        {
            field = Math.Clamp(value, 1, Surfaces.Length - 1);
            // The outline colour comes from the tier, so the kept style must be made anew at its
            // next use.
            _style = null;
        }
    } = tier;

    public bool IsCut => LayOutText().IsCut;

    private TextStyle Style => _style ??= new TextStyle(36f, SKColors.White)
    {
        Align = TextAlign.Center,
        Outline = 4f,
        OutlineColor = Drawing.Colors.Shade.Darker(Look.Palette.Tiers[Tier - 1].Deep, 0.6f),
    };

    /// <summary>
    /// A text 100 wide asks for 200, as 180 is below the minimum; a smaller width limit still wins
    /// over that minimum.
    /// </summary>
    protected override SKSize MeasureContent(float widthLimit) =>
        new(MathF.Min(widthLimit, MathF.Max(200f, Look.Type.Layout(Text, Style).TextWidth + 80f)), 62f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        Look.Surfaces[Surfaces[Tier]].Draw(canvas, Box, tint: opacity.AsTint());
        LayOutText().DrawCentered(canvas, Bounds.Width / 2f, Bounds.Height / 2f, opacity);
    }

    /// <summary>
    /// Leaves 12 free on each side, and asks for at least 1 while the control has no width yet.
    /// </summary>
    private TextBlock LayOutText() => Look.Type.Layout(Text, Style, MathF.Max(1f, Bounds.Width - 24f));
}

/// <summary>A small tilted sign at the corner of something, such as "New".</summary>
public sealed class Tag : Control, ITextHolder
{
    private static readonly TextStyle Letters = new(26f, SKColors.White)
    {
        Align = TextAlign.Center, Outline = 2.4f, OutlineColor = new SKColor(0x6E, 0x12, 0x3C),
    };

    public Tag(string text)
    {
        Text = text;
        Floats = true;
        TakesInput = false;
        Anchor = Anchor.TopRight;
        Offset = new(10f, 60f);
        LocalTurn = 10f;
    }

    public string Text { get; set => Relayout(ref field, value); }

    bool ITextHolder.IsCut => false;

    /// <summary>
    /// Takes the full width of its text and disregards the limit.
    /// </summary>
    protected override SKSize MeasureContent(float widthLimit) => new(Look.Type.Layout(Text, Letters).TextWidth + 28f, 40f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        Look.Surfaces["tag.danger"].Draw(canvas, Box, tint: opacity.AsTint());
        Look.Type.Layout(Text, Letters).DrawCentered(canvas, Bounds.Width / 2f, Bounds.Height / 2f, opacity);
    }
}
