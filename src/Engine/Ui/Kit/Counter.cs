/*
 * Draws an amount on a plate, with an icon at its left and, where wanted, a plus at its right. All
 * measures but the usual size and a right margin are parts of the height, so the parts keep their
 * places when it changes.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>How much the player has of something; its icon hangs over the left edge. With a plus it leads to more.</summary>
public sealed class Counter(string icon) : Pressable, ITextHolder
{
    private TextStyle? _style;

    public string Icon { get; set; } = icon;

    public string Text { get; set; } = "";

    public bool HasPlus { get; set; }

    public bool IsCut => LayOutText().IsCut;

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(236f, widthLimit), 56f);

    protected override void DrawFace(SKCanvas canvas, float opacity)
    {
        var (width, height) = (Bounds.Width, Bounds.Height);
        var tint = opacity.AsTint();
        Look.Surfaces["flatPlate.counter"].Draw(canvas, new SKRect(height * 0.3f, 0f, width, height), corner: height * 0.42f, tint: tint);
        var size = height * 1.06f;
        // The icon reaches from -0.09 to 0.97 of the height, so it starts left of the bounds,
        // while the plate starts at 0.3.
        Look.IconOf(Icon, Runtime.Log).Draw(canvas, height * 0.44f, height / 2f, size, tint);
        var text = LayOutText();
        text.Draw(canvas, height, (height - text.Height) / 2f, opacity);
        if (!HasPlus) return;
        var plus = SKRect.Create(width - height * 0.8f, height * 0.13f, height * 0.7f, height * 0.74f);
        Look.Surfaces["plus"].Draw(canvas, plus, tint: tint);
        Look.Icons["plus"].Draw(canvas, plus.MidX, plus.MidY, height * 0.44f, tint, outline: 0f);
    }

    private TextBlock LayOutText()
    {
        var height = Bounds.Height;
        if (_style is null || _style.Size != height * 0.56f) _style = new TextStyle(height * 0.56f, SKColors.White) { Align = TextAlign.Right };
        // The text starts one height from the left. At 236 by 56 it has 164 units of room, or
        // about 131 with a plus.
        var right = HasPlus ? Bounds.Width - height * 0.88f : Bounds.Width - 16f;
        return Look.Type.Layout(Text, _style, MathF.Max(1f, right - height));
    }
}
