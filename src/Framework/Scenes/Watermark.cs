/*
 * Lays the mark out once per draw, then stamps that layout row by row until the control's bounds
 * are filled.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>Repeats who plays all over the screen, so that a picture of it tells whose it was.</summary>
public sealed class Watermark : Control
{
    private const float Faintness = 0.1f;
    private const float Gap = 70f;
    private const float LineHeight = 104f;

    private static readonly TextStyle Style = new(30f, SKColors.White) { Outline = 3f, OutlineColor = SKColors.Black };

    private readonly string _mark;

    public Watermark(string mark) : base("Watermark")
    {
        _mark = mark;
        TakesInput = false;
        Floats = true;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var text = Look.Type.Layout(_mark, Style);
        // The gap keeps the step above zero even for a text without width; otherwise the inner
        // loop would never end.
        var step = text.Width + Gap;
        var isShifted = false;
        for (var y = 0f; y < Bounds.Height; y += LineHeight, isShifted = !isShifted)
        {
            // Every second row starts half a step outside the left edge, staggering the marks: a
            // width of 130 gives step 200, so x begins at -100.
            for (var x = isShifted ? -step / 2f : 0f; x < Bounds.Width; x += step) text.Draw(canvas, x, y, opacity * Faintness);
        }
    }
}
