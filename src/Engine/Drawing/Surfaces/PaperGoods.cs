/*
 * Makes the paper surfaces, each a callback that paints into the area it is given. Postage and
 * messages first combine paths into one outline and then draw shadow, line and fill from it in
 * that order, so the fill covers the inner half of the line. Dashes and places are single broken
 * strokes, and both ink stamps share one method and differ in colour.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>
/// Paints things of paper: postage, on which something else stands, the ink stamps for what is done, and what somebody says.
/// </summary>
internal sealed class PaperGoods(Theme theme, Palette palette, ImageStore images)
{
    /// <summary>From one hole of the edge to the next.</summary>
    private const float UsualStep = 15;

    public IEnumerable<Surface> All()
    {
        yield return new PaintedSurface("postage", images, 10, (canvas, r, _, _) => Postage(canvas, r));
        // What others say has a plum head for their name.
        yield return new PaintedSurface("message", images, 40, (canvas, r, _, _) => Message(canvas, r, theme.Plates["paper"], isOwn: false));
        // Own messages have the tail on the right and no head; those of others have it on the
        // left, below the head.
        yield return new PaintedSurface("message.mine", images, 40, (canvas, r, _, _) => Message(canvas, r, theme.Plates["mine"], isOwn: true));
        yield return new PaintedSurface("dashes", images, 2, (canvas, r, _, _) => Dashes(canvas, r));
        yield return new PaintedSurface("place", images, 4, (canvas, r, _, _) => Place(canvas, r));
        // On paper, and on what lies in the dark.
        yield return new PaintedSurface("inkStamp", images, 0, (canvas, r, _, _) => InkStamp(canvas, r, palette["#167A44"]));
        yield return new PaintedSurface("inkStamp.bright", images, 0, (canvas, r, _, _) => InkStamp(canvas, r, palette["#8CEB7A"]));
    }

    /// <summary>White paper with a perforated edge.</summary>
    private void Postage(SKCanvas canvas, SKRect r)
    {
        // At least three steps, so that a narrow stamp still has holes along its sides.
        var steps = Math.Max(3, (int)(r.Width / UsualStep));
        // The same number of steps goes along both sides, so that holes meet the corners exactly.
        // An area of 150 by 180 has 10 steps, 15 apart across and 18 apart down, with holes of
        // radius 4.05.
        var (across, down) = (r.Width / steps, r.Height / steps);
        using var paper = Shape.Build(path => path.AddRect(r));
        using var holes = Shape.Build(path =>
        {
            // Runs up to and including steps, because ten steps have eleven holes, the first and
            // the last on the corners.
            for (var i = 0; i <= steps; i++)
            {
                var (x, y, radius) = (r.Left + i * across, r.Top + i * down, across * 0.27f);
                path.AddCircle(x, r.Top, radius);
                path.AddCircle(x, r.Bottom, radius);
                path.AddCircle(r.Left, y, radius);
                path.AddCircle(r.Right, y, radius);
            }
        });
        // Op gives null when it fails; the plain sheet is then drawn. It is copied so that the two
        // using declarations don't dispose of the same path.
        using var shape = paper.Op(holes, SKPathOp.Difference) ?? new SKPath(paper);
        using var shadow = Brush.Fill(palette.Night.Fade(0.3f)).Blur(4);
        using var line = Brush.Line(palette["bark@0.55"], 3);
        using var fill = Brush.Fill([palette["white"], palette["#FFF6E4"]], r);
        // Only the shadow is moved down, so the shift is undone before the sheet is drawn.
        canvas.Save();
        canvas.Translate(0, 4);
        canvas.DrawPath(shape, shadow);
        canvas.Restore();
        canvas.DrawPath(shape, line);
        canvas.DrawPath(shape, fill);
    }

    /// <summary>A broken line from side to side.</summary>
    private void Dashes(SKCanvas canvas, SKRect r)
    {
        using var line = Brush.Line(palette["honey@0.8"], 3);
        // Round caps add half the line's width at both ends of a dash, so 14 and 10 look like 17
        // and 7.
        using var dash = SKPathEffect.CreateDash([14, 10], 0);
        line.PathEffect = dash;
        canvas.DrawLine(r.Left, r.MidY, r.Right, r.MidY, line);
    }

    /// <summary>Where something may lie one day.</summary>
    private void Place(SKCanvas canvas, SKRect r)
    {
        using var line = Brush.Line(palette["#C9A878@0.75"], 4);
        using var dash = SKPathEffect.CreateDash([16, 13], 0);
        line.PathEffect = dash;
        // The inset is half the line's width, which keeps the stroke inside the area.
        canvas.DrawRoundRect(Shape.Leaf(r.Inset(2), 40), line);
    }

    /// <summary>A leaf with a tail towards whoever says it.</summary>
    private void Message(SKCanvas canvas, SKRect r, ColorSlots colors, bool isOwn)
    {
        const float corner = 30, head = 48;
        // Side gives the direction of the tail. On the left it starts at 60 below the top, clear
        // of the head, which is 48 high.
        var (side, at) = isOwn ? (1, r.Top + 30) : (-1, r.Top + 76);
        // The tail begins 4 inside the leaf, so the two shapes overlap and join. Its tip lies 28
        // from here and so 24 outside the area.
        var edge = isOwn ? r.Right - 4 : r.Left + 4;
        using var leaf = Shape.Build(path => path.AddRoundRect(Shape.Leaf(r, corner)));
        using var tail = Shape.Build(path =>
        {
            path.MoveTo(edge, at - 16);
            path.QuadTo(edge + side * 12, at - 4, edge + side * 28, at - 2);
            path.QuadTo(edge + side * 18, at + 16, edge, at + 20);
            path.Close();
        });
        // Joining the shapes before drawing keeps the ink line from running across the foot of the
        // tail. If the union fails, the message is drawn without a tail.
        using var shape = leaf.Op(tail, SKPathOp.Union) ?? new SKPath(leaf);
        using var shadow = Brush.Fill(palette.Night.Fade(0.35f)).Blur(6);
        using var ink = Brush.Line(palette.Ink, 7);
        using var fill = Brush.Fill([palette.Get(colors["top"]), palette.Get(colors["bottom"])], r);
        canvas.Save();
        canvas.Translate(0, 6);
        canvas.DrawPath(shape, shadow);
        canvas.Restore();
        canvas.DrawPath(shape, ink);
        canvas.DrawPath(shape, fill);
        if (!isOwn)
        {
            var top = new SKRect(r.Left, r.Top, r.Right, r.Top + head);
            using var plum = Brush.Fill([palette["#6A55A8"], palette["#4A367C"]], top);
            canvas.Save();
            // The head is a plain rectangle, and this clip gives it the leaf's upper corners. It
            // also keeps the head's colour out of the tail.
            canvas.ClipRoundRect(Shape.Leaf(r, corner), antialias: true);
            canvas.DrawRect(top, plum);
            canvas.Restore();
        }
        using var rim = Brush.Line(palette.Get(colors["rim"]).Fade(isOwn ? 0.75f : 0.3f), 2.4f);
        canvas.Save();
        // The rim is a whole leaf, but only its upper 60 percent is let through, so it looks like
        // light from above.
        canvas.ClipRect(new SKRect(r.Left, r.Top, r.Right, r.Top + r.Height * 0.6f));
        canvas.DrawRoundRect(Shape.Leaf(r.Inset(3), corner - 3), rim);
        canvas.Restore();
    }

    /// <summary>Two rings with a check.</summary>
    private static void InkStamp(SKCanvas canvas, SKRect r, SKColor color)
    {
        var radius = Math.Min(r.Width, r.Height) / 2;
        // Puts zero in the middle of the stamp, so that the points below are shares of the radius.
        canvas.Translate(r.MidX, r.MidY);
        using var thick = Brush.Line(color, radius * 0.09f);
        using var thin = Brush.Line(color, radius * 0.045f);
        using var sign = Brush.Line(color, radius * 0.2f);
        // Left open, because closing it would draw a third side from the end of the check back to
        // its start.
        using var check = Shape.Polygon([new(-radius * 0.36f, 0), new(-radius * 0.1f, radius * 0.28f), new(radius * 0.38f, -radius * 0.3f)], close: false);
        // The stroke is centred on the circle: at radius 100 it is 9 wide and ends at 98.5, just
        // inside the area.
        canvas.DrawCircle(0, 0, radius * 0.94f, thick);
        canvas.DrawCircle(0, 0, radius * 0.78f, thin);
        canvas.DrawPath(check, sign);
    }
}
