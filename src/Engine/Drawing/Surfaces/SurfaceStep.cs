using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>One step of a surface recipe: a shadow, fill, line, gloss or rays. Later steps cover earlier ones.</summary>
public sealed record SurfaceStep
{
    public ColorExpression? Shadow { get; init; }
    public ColorExpression[]? Fill { get; init; }
    public ColorExpression? Line { get; init; }
    public ColorExpression? Gloss { get; init; }
    public int Rays { get; init; }

    /// <summary>Inside the edge; below 0 it is outside. Corners follow.</summary>
    public float Inset { get; init; }

    public float Down { get; init; }
    public float Blur { get; init; }
    public float Width { get; init; }

    /// <summary>Height of the gloss as part of the whole.</summary>
    public float High { get; init; }

    /// <summary>A round gradient or rays around this part of the height.</summary>
    public float Center { get; init; }

    /// <summary>Draws the line only this far above the lower edge.</summary>
    public float OnlyBottom { get; init; }

    public float[]? Stops { get; init; }
    public bool Diagonal { get; init; }
    public bool Across { get; init; }

    /// <summary>Reaches down over the lip of a button.</summary>
    public bool WithLip { get; init; }

    /// <summary>How far the step reaches over the area.</summary>
    public float Reach => Math.Max(0, -Inset) + Math.Abs(Down) + Width / 2 + Blur * 3;

    public IEnumerable<ColorExpression> Colors =>
        (Fill ?? []).Concat(new[] { Shadow, Line, Gloss }.OfType<ColorExpression>());

    public void Check()
    {
        var kinds = (Shadow is not null ? 1 : 0) + (Line is not null ? 1 : 0) + (Gloss is not null ? 1 : 0) + (Fill is not null ? 1 : 0);
        if (kinds != 1) throw new FormatException("a step needs one of shadow, fill, line and gloss");
        if (Stops is not null && Stops.Length != Fill?.Length) throw new FormatException("there must be as many stops as colours");
    }

    public void Draw(SKCanvas canvas, SKRect area, float corner, float lip, Palette palette, ColorSlots slots)
    {
        if (WithLip) area.Bottom += lip;
        area = area.Inset(Inset).Moved(0, Down);
        if (area.Width <= 0 || area.Height <= 0) return;
        using var leaf = Shape.Leaf(area, corner - Inset);
        using var paint = Paint(area, palette, slots);

        canvas.Save();
        if (Rays > 0)
        {
            canvas.ClipRoundRect(leaf, antialias: true);
            DrawRays(canvas, area.MidX, area.Top + area.Height * Center, area.Height * 1.2f, Rays, 0.42f, paint, 11);
        }
        else if (Gloss is not null)
        {
            // The light lies on the upper part, with a round lower edge.
            var round = area.Height * 0.3f;
            canvas.ClipRoundRect(leaf, antialias: true);
            canvas.DrawRoundRect(new(area.Left, area.Top - round, area.Right, area.Top + area.Height * High), round, round, paint);
        }
        else
        {
            if (OnlyBottom > 0) canvas.ClipRect(new(area.Left - 4, area.Bottom - OnlyBottom, area.Right + 4, area.Bottom + 4));
            canvas.DrawRoundRect(leaf, paint);
        }
        canvas.Restore();
    }

    /// <summary>Wedges of light around a point; share says how much of the circle is lit.</summary>
    /// <param name="turn">Where the first one begins. Without it, one stands upright, so that none has an edge along the horizon.</param>
    public static void DrawRays(SKCanvas canvas, float x, float y, float length, int count, float share, SKPaint light, float? turn = null)
    {
        var first = turn ?? -90f - 180f / count * share;
        using var wedges = Shape.Build(path =>
        {
            for (var i = 0; i < count; i++)
            {
                var from = first + i * 360f / count;
                path.AddPoly([new(x, y), Shape.Polar(x, y, length, from), Shape.Polar(x, y, length, from + 360f / count * share)], true);
            }
        });
        canvas.DrawPath(wedges, light);
    }

    private SKPaint Paint(SKRect r, Palette palette, ColorSlots slots)
    {
        if (Shadow is { } shadow) return Brush.Fill(palette.Get(shadow, slots)).Blur(Blur);
        if (Line is { } line) return Brush.Line(palette.Get(line, slots), Width);
        if (Gloss is { } gloss) return Brush.Fill(palette.Get(gloss, slots));
        var colors = palette.Get(Fill!, slots);
        return Rays > 0 ? Brush.Fill(colors, r)
            : Center > 0 ? Brush.Round(r.MidX, r.Top + r.Height * Center, Math.Max(r.Width, r.Height) * 0.72f, colors)
            : Diagonal ? Brush.Diagonal(r, colors, Stops)
            : Across ? Brush.Across(r.Left, r.Right, colors)
            : Brush.Fill(colors, r, Stops);
    }
}
