using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>Paints things of the post office: postage, on which something else stands, and the ink stamps for what is done.</summary>
internal sealed class PaperGoods(Palette palette, ImageStore images)
{
    /// <summary>From one hole of the edge to the next.</summary>
    private const float UsualStep = 15;

    public IEnumerable<Surface> All()
    {
        yield return new PaintedSurface("postage", images, 10, (canvas, r, _, _) => Postage(canvas, r));
        // On paper, and on what lies in the dark.
        yield return new PaintedSurface("inkStamp", images, 0, (canvas, r, _, _) => InkStamp(canvas, r, palette["#167A44"]));
        yield return new PaintedSurface("inkStamp.bright", images, 0, (canvas, r, _, _) => InkStamp(canvas, r, palette["#8CEB7A"]));
    }

    /// <summary>White paper with a perforated edge.</summary>
    private void Postage(SKCanvas canvas, SKRect r)
    {
        var steps = Math.Max(3, (int)(r.Width / UsualStep));
        var (across, down) = (r.Width / steps, r.Height / steps);
        using var paper = Shape.Build(path => path.AddRect(r));
        using var holes = Shape.Build(path =>
        {
            for (var i = 0; i <= steps; i++)
            {
                var (x, y, radius) = (r.Left + i * across, r.Top + i * down, across * 0.27f);
                path.AddCircle(x, r.Top, radius);
                path.AddCircle(x, r.Bottom, radius);
                path.AddCircle(r.Left, y, radius);
                path.AddCircle(r.Right, y, radius);
            }
        });
        using var shape = paper.Op(holes, SKPathOp.Difference) ?? new SKPath(paper);
        using var shadow = Brush.Fill(palette.Night.Fade(0.3f)).Blur(4);
        using var line = Brush.Line(palette["bark@0.55"], 3);
        using var fill = Brush.Fill([palette["white"], palette["#FFF6E4"]], r);
        canvas.Save();
        canvas.Translate(0, 4);
        canvas.DrawPath(shape, shadow);
        canvas.Restore();
        canvas.DrawPath(shape, line);
        canvas.DrawPath(shape, fill);
    }

    /// <summary>Two rings with a check.</summary>
    private static void InkStamp(SKCanvas canvas, SKRect r, SKColor color)
    {
        var radius = Math.Min(r.Width, r.Height) / 2;
        canvas.Translate(r.MidX, r.MidY);
        using var thick = Brush.Line(color, radius * 0.09f);
        using var thin = Brush.Line(color, radius * 0.045f);
        using var sign = Brush.Line(color, radius * 0.2f);
        using var check = Shape.Polygon([new(-radius * 0.36f, 0), new(-radius * 0.1f, radius * 0.28f), new(radius * 0.38f, -radius * 0.3f)], close: false);
        canvas.DrawCircle(0, 0, radius * 0.94f, thick);
        canvas.DrawCircle(0, 0, radius * 0.78f, thin);
        canvas.DrawPath(check, sign);
    }
}
