/*
 * Draws a spark, the text from 36 on and a line over whatever width is left. Measuring and drawing
 * share one fixed text style, so the width asked for fits the text that is drawn.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The title of a section of a page: a spark, the text and a line that fades out.</summary>
public sealed class Heading(string text) : Control, ITextHolder
{
    private static readonly TextStyle Letters = new(34f, SKColors.White) { Outline = 4f, Rich = true };

    public string Text { get; set => Relayout(ref field, value); } = text;

    public bool IsCut => LayOutText().IsCut;

    /// <summary>
    /// The 52 are 36 before the text and 16 after it. At just this width no line is drawn; it needs
    /// a wider place.
    /// </summary>
    protected override SKSize MeasureContent(float widthLimit) =>
        new(MathF.Min(widthLimit, 52f + Look.Type.Layout(Text, Letters).TextWidth), 48f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var (middle, tint) = (Bounds.Height / 2f, opacity.AsTint());
        Look.Surfaces["spark"].Draw(canvas, SKRect.Create(0f, middle - 15f, 30f, 30f), tint: tint);
        var block = LayOutText();
        block.Draw(canvas, 36f, middle - block.Height / 2f, opacity);
        var line = 52f + block.TextWidth;
        if (Bounds.Width > line) Look.Surfaces["sectionLine"].Draw(canvas, new SKRect(line, middle - 1.5f, Bounds.Width, middle + 1.5f), tint: tint);
    }

    /// <summary>
    /// Leaves 4 units free at the right of the text, and at least 1 unit of room in a very narrow
    /// place.
    /// </summary>
    private TextBlock LayOutText() => Look.Type.Layout(Text, Letters, MathF.Max(1f, Bounds.Width - 40f));
}
