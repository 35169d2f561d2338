/*
 * Draws neighbouring text parts as one run of glyphs, all with the font and size of the first
 * part, so there must be at least one. Glyphs and paints are made when first needed and then kept;
 * both drawings share the same glyphs. The corner effect is only borrowed and isn't disposed here.
 */
namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>One stretch of glyphs in one font and look, placed in its block. What it draws with exists from the first drawing to <see cref="Dispose"/>.</summary>
internal sealed class GlyphRun(TextPart[] parts, float x, float baseLine, TextStyle style, TextSpan span, SKPathEffect? corner) : IDisposable
{
    private const float HeightOfCapitals = 0.72f;

    private SKTextBlob? _glyphs;
    private SKPaint? _fill, _outline;

    private float Line => parts[0].Font.Line * parts[0].Size;

    public void Draw(SKCanvas canvas) => canvas.DrawText(_glyphs ??= MakeGlyphs(), 0, 0, _fill ??= MakeFill());

    public void DrawOutline(SKCanvas canvas, float drop)
    {
        if (style.Outline <= 0) return;
        // A stroke lies half inside the letter, hence the doubling: with a Line of 2 and an
        // Outline of 3 it is 8 wide and reaches 4 out, 3 beyond the fill.
        canvas.DrawText(_glyphs ??= MakeGlyphs(), 0, drop, _outline ??= Paint(style.OutlineColor, Line + style.Outline * 2));
    }

    public void Dispose()
    {
        _glyphs?.Dispose();
        _fill?.Dispose();
        _outline?.Dispose();
        (_glyphs, _fill, _outline) = (null, null, null);
    }

    private SKTextBlob MakeGlyphs()
    {
        using var font = parts[0].Font.Sized(parts[0].Size, span.Italic);
        using var builder = new SKTextBlobBuilder();
        var run = builder.AllocatePositionedRun(font, parts.Sum(part => part.Word?.Glyphs.Length ?? 0));
        var (n, left) = (0, x);
        foreach (var part in parts)
        {
            // A space has no Word, so the comparison with null is false and only its width moves
            // left on.
            for (var i = 0; i < part.Word?.Glyphs.Length; i++, n++)
            {
                run.Glyphs[n] = part.Word.Glyphs[i];
                run.Positions[n] = new(left + part.Word.Points[i].X * part.Size, baseLine + part.Word.Points[i].Y * part.Size);
            }
            left += part.Width;
        }
        return builder.Build()!;
    }

    private SKPaint MakeFill()
    {
        var fill = Paint(span.Color ?? style.Color, Line);
        // A span's own colour wins over the gradient.
        if (style.LowerColor is not { } lower || span.Color is not null) return fill;
        var (top, bottom) = (new SKPoint(0, baseLine - parts[0].Size * HeightOfCapitals), new SKPoint(0, baseLine));
        using var shader = SKShader.CreateLinearGradient(top, bottom, [style.Color, lower], SKShaderTileMode.Clamp);
        fill.Shader = shader;
        return fill;
    }

    /// <summary>
    /// A stroke of width 0 would still draw a hairline, so without a line it only fills.
    /// </summary>
    private SKPaint Paint(SKColor color, float line) => new()
    {
        IsAntialias = true, Color = color, StrokeWidth = line, StrokeJoin = SKStrokeJoin.Round, PathEffect = corner,
        Style = line > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
    };
}
