/*
 * Makes SkiaSharp paints for the drawing code: flat colours, strokes, gradients, blurs and glows.
 * The gradient methods differ only in the points between which they run and end in Shaded, which
 * wraps the shader in a smooth-edged paint. Blur and Additive change the paint they are given and
 * hand it back, so calls can be chained and there is still one paint to dispose of. Glow uses that
 * chain and disposes of its paint itself.
 */
using Honeymoor.Engine.Drawing.Colors;

namespace Honeymoor.Engine.Drawing.Shapes;

/// <summary>Paints for fills, lines, gradients and glows. Whoever asks for one disposes of it.</summary>
public static class Brush
{
    public static SKPaint Fill(SKColor color) => new() { IsAntialias = true, Color = color };

    public static SKPaint Line(SKColor color, float width) => new()
    {
        IsAntialias = true, Color = color, StrokeWidth = width,
        Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>One colour, or several from top to bottom.</summary>
    public static SKPaint Fill(SKColor[] colors, SKRect area, float[]? stops = null) =>
        colors.Length == 1 ? Fill(colors[0]) : Down(area.Top, area.Bottom, colors, stops);

    /// <summary>
    /// Both ends lie at x 0 because only the height matters for a vertical run. Above top and below
    /// bottom the end colours go on unchanged.
    /// </summary>
    public static SKPaint Down(float top, float bottom, SKColor[] colors, float[]? stops = null) =>
        Shaded(SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, stops, SKShaderTileMode.Clamp));

    public static SKPaint Across(float left, float right, params SKColor[] colors) =>
        Shaded(SKShader.CreateLinearGradient(new(left, 0), new(right, 0), colors, SKShaderTileMode.Clamp));

    public static SKPaint Diagonal(SKRect r, SKColor[] colors, float[]? stops) =>
        Shaded(SKShader.CreateLinearGradient(new(r.Left, r.Top), new(r.Right, r.Bottom), colors, stops, SKShaderTileMode.Clamp));

    /// <summary>
    /// A radius of zero or less is raised to 0.01, so a shape that has shrunk to nothing still gets
    /// a usable gradient.
    /// </summary>
    public static SKPaint Round(float x, float y, float radius, params SKColor[] colors) =>
        Shaded(SKShader.CreateRadialGradient(new(x, y), Math.Max(0.01f, radius), colors, SKShaderTileMode.Clamp));

    public static SKPaint Blur(this SKPaint paint, float size)
    {
        // A size of zero or less leaves the paint sharp, so callers can pass a computed size
        // without a test.
        if (size > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size);
        return paint;
    }

    /// <summary>Adds light in place of covering what lies below.</summary>
    public static SKPaint Additive(this SKPaint paint)
    {
        paint.BlendMode = SKBlendMode.Plus;
        return paint;
    }

    public static void Glow(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        // Three colours without stops are spread evenly, so the 0.35 step lies at half the radius
        // and the last one at the rim, where the circle ends without a visible edge.
        using var paint = Round(x, y, radius, color, color.Fade(0.35f), color.Fade(0)).Additive();
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>For a layer that becomes a drawing in chalk: dark lines stay in the one colour, light areas vanish.</summary>
    public static SKPaint Chalk(SKColor color) => new()
    {
        ColorFilter = SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, color.Red / 255f,
            0, 0, 0, 0, color.Green / 255f,
            0, 0, 0, 0, color.Blue / 255f,
            -0.42f, -0.72f, -0.16f, 1.12f, 0,
        ]),
    };

    private static SKPaint Shaded(SKShader shader) => new() { IsAntialias = true, Shader = shader };
}
