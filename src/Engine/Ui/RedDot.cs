/*
 * Draws a dot, or a badge once there is a text, around a given middle. The control passes the
 * middle of its box to the static Draw, which Pressable calls directly for its own dot.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui;

/// <summary>Says "something new" at the corner of what it stands on. With a text on it, it grows.</summary>
public sealed class RedDot : Control
{
    private static readonly TextStyle WhiteText = new(24f, SKColors.White) { Align = TextAlign.Center };

    public RedDot(string text = "")
    {
        Text = text;
        Floats = true;
        TakesInput = false;
        Anchor = Anchor.TopRight;
        Pivot = new(0.5f, 0.5f);
        // Pressable.OnDrawOver has the same 8 and 6 for its dot.
        Offset = new(-8f, 6f);
    }

    public string Text { get; set; }

    protected override void OnDraw(SKCanvas canvas, float opacity) => Draw(Look, canvas, Bounds.Width / 2f, Bounds.Height / 2f, Text, opacity);

    internal static void Draw(Look look, SKCanvas canvas, float x, float y, string text, float opacity)
    {
        var rules = look.Theme.Dot;
        var block = text.Length > 0 ? look.Type.Layout(text, WhiteText) : null;
        var high = block is null ? rules.Size : rules.NumberSize;
        // Half extents, measured from the middle: a text 60 units wide gives 60 / 2 + 10 = 40, and
        // high is the least.
        var wide = block is null ? high : MathF.Max(high, block.TextWidth / 2f + 10f);
        look.Surfaces["dot"].Draw(canvas, new SKRect(x - wide, y - high, x + wide, y + high), tint: opacity.AsTint());
        block?.DrawCentered(canvas, x, y, opacity);
    }
}
