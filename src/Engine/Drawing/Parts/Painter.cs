/*
 * Paints the pieces of a picture in two passes: first the thick outer line of all body parts, then
 * each piece with its own colours. Draw picks one manner for a piece, from glow and ball to plain
 * line, flat fill or full shading, and the first that applies wins.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Parts;

/// <summary>Draws pieces. All shading comes from here, so the data holds plain shapes only.</summary>
internal sealed class Painter(Palette palette)
{
    private static readonly SKColor Rim = new(255, 251, 230, 128);

    public void DrawAll(SKCanvas canvas, Piece[] pieces, ColorSlots slots, LineStyle style)
    {
        // Needs its own pass: drawn piece by piece, the outer line of a later piece would cover
        // the colours of an earlier one.
        foreach (var piece in pieces) Silhouette(canvas, piece, style);
        foreach (var piece in pieces) Draw(canvas, piece, slots, style);
    }

    /// <summary>The thick line around the whole thing: every body part, filled and stroked.</summary>
    public static void Silhouette(SKCanvas canvas, Piece piece, LineStyle style)
    {
        if (!piece.Part.IsBody || style.Width <= 0) return;
        // The stroke is centred on the path, so only half of it shows outside: a Width of 3 needs
        // a stroke of 6.
        using var paint = Brush.Line(style.Outside, style.Width * 2);
        paint.Style = SKPaintStyle.StrokeAndFill;
        canvas.DrawPath(piece.Path, paint);
    }

    public void Draw(SKCanvas canvas, Piece piece, ColorSlots slots, LineStyle style)
    {
        var (part, area) = (piece.Part, piece.Area);
        var tone = palette.Tone(part.Fill[0], slots);

        canvas.Save();
        // The clip lasts until Restore, so each way of drawing has to come back here and not leave
        // the method early.
        if (piece.Host is not null) canvas.ClipPath(piece.Host.Path, antialias: true);
        if (part.Shine) canvas.Glow(area.MidX, area.MidY, area.Width / 2, tone.Color);
        else if (part.Ball) Ball(canvas, area, tone);
        else if (part.Stroke > 0)
        {
            using var line = Brush.Line(tone.Color, part.Stroke);
            canvas.DrawPath(piece.Path, line);
        }
        else if (part.Mark || part.Flat)
        {
            using var fill = Brush.Fill(palette.Get(part.Fill, slots), area).Blur(part.Blur);
            canvas.DrawPath(piece.Path, fill);
        }
        else Shaded(canvas, piece, tone, style);
        canvas.Restore();
    }

    private void Shaded(SKCanvas canvas, Piece piece, Tone tone, LineStyle style)
    {
        var (path, area) = (piece.Path, piece.Area);
        using (var body = Brush.Down(area.Top, area.Bottom, [tone.Color.Lighter(0.28f), tone.Color, tone.Darker(0.30f)], [0, 0.45f, 1]))
            canvas.DrawPath(path, body);

        using (var shadow = Brush.Fill(tone.Darker(0.85f).Fade(0.42f))) canvas.DrawPath(piece.ShadowEdge, shadow);
        using (var light = Brush.Fill(Rim)) canvas.DrawPath(piece.LightEdge, light);

        // A Line of 0 in the data means no contour, while a missing one takes the default. The
        // contour comes last to cover the borders of shadow and light.
        var width = piece.Part.Line ?? (piece.Part.Clip ? 1.6f : 2.2f);
        if (width <= 0) return;
        var color = style.OwnColor ? tone.Color.Darker(0.95f) : Shade.Mix(tone.Color.Darker(1), palette.Ink, 0.55f);
        using var line = Brush.Line(color, style.OwnColor ? width * 0.8f : width);
        canvas.DrawPath(path, line);
    }

    private void Ball(SKCanvas canvas, SKRect area, Tone tone)
    {
        var x = area.MidX;
        var y = area.MidY;
        var r = area.Width / 2;
        using var ring = Brush.Fill(palette.Ink);
        using var fill = Brush.Round(x - r * 0.3f, y - r * 0.4f, r * 1.4f, SKColors.White, tone.Color, tone.Darker(0.5f));
        // The ring grows with the ball up to 3 units: radius 5 gives 2, radius 20 gives 3. The
        // ball then covers its middle.
        canvas.DrawCircle(x, y, r + Math.Min(3, r * 0.4f), ring);
        canvas.DrawCircle(x, y, r, fill);
    }
}
