/*
 * Builds the name from flat copies of its letter outlines. Draw takes the outlines of each text
 * line from Letters and joins them into one path, so that shadow, ink and lower edge of neighbours
 * merge. Face then paints the letters one at a time, with honey from Icing, whose drip number runs
 * on through a line. Rounded softens and thickens the outlines. Draw owns the letter paths and
 * disposes each after its face.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Pictures;

/// <summary>The game's name as it stands in logo.json: thick letters with honey poured over them.</summary>
internal sealed class LogoPainter(LogoPainter.Rules rules, Typesetter type, Palette palette)
{
    /// <summary>
    /// Way between two stacked copies. The lower edge is also stroked this wide, so its copies
    /// overlap without gaps.
    /// </summary>
    private const float Step = 3f;

    /// <summary>From the back to the front: a soft shadow, thick ink around the letters and their lower edge, that edge, the faces.</summary>
    public void Draw(SKCanvas canvas)
    {
        var lines = Array.ConvertAll(rules.Lines, Letters);
        using var all = Shape.Build(path =>
        {
            foreach (var letter in lines.SelectMany(static line => line)) path.AddPath(letter);
        });
        using (var shadow = Brush.Line(palette.Night.Fade(0.4f), rules.OutlineWide * 2).Blur(12)) Fill(canvas, all, shadow, rules.Depth + 14);
        using (var ink = Brush.Line(palette.Get(rules.Outline), rules.OutlineWide * 2))
        {
            // Strokes are centred on the outline, so the double width leaves OutlineWide outside
            // it. A depth of 12 puts copies at 0, 3, 6, 9 and 12.
            for (var down = 0f; down <= rules.Depth; down += Step) Fill(canvas, all, ink, down);
        }
        using (var lip = Brush.Line(palette.Get(rules.Lip), Step))
        {
            for (var down = rules.Depth; down > 0; down -= Step) Fill(canvas, all, lip, down);
        }
        foreach (var line in lines)
        {
            var drip = 0;
            foreach (var letter in line)
            {
                Face(canvas, letter, ref drip);
                letter.Dispose();
            }
        }
    }

    private static void Fill(SKCanvas canvas, SKPath path, SKPaint paint, float down)
    {
        paint.Style = SKPaintStyle.StrokeAndFill;
        canvas.Save();
        canvas.Translate(0, down);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>The outlines of a line's letters, each turned and raised along its bow.</summary>
    private SKPath[] Letters(Line line)
    {
        using var font = type.DisplayFont(line.Size);
        var widths = line.Text.Select(letter => font.MeasureText(letter.ToString())).ToArray();
        // Measured before the letters are fattened, so Fat eats into the space between them.
        var wide = widths.Sum() + line.Space * (widths.Length - 1);
        var left = -wide / 2;
        var letters = new SKPath[widths.Length];
        for (var i = 0; i < letters.Length; i++)
        {
            using var sharp = font.GetTextPath(line.Text[i].ToString());
            using var round = Rounded(sharp, rules.Corner * line.Size);
            letters[i] = Rounded(round, 0, rules.Fat * line.Size);
            var middle = left + widths[i] / 2;
            var part = middle / (wide / 2);
            // Works from the last matrix to the first: centre the letter on 0, turn it, then move
            // it into place.
            letters[i].Transform(SKMatrix.CreateTranslation(line.At[0] + middle, line.At[1] + part * part * line.Bow)
                .PreConcat(SKMatrix.CreateRotationDegrees(MathF.Atan(part * line.Bow * 4 / wide) * 180 / MathF.PI))
                .PreConcat(SKMatrix.CreateTranslation(-widths[i] / 2, 0)));
            left += widths[i] + line.Space;
        }
        return letters;
    }

    private void Face(SKCanvas canvas, SKPath letter, ref int drip)
    {
        var area = letter.TightBounds;
        var icing = rules.Icing;
        using var honey = Icing(area, ref drip);
        canvas.Save();
        canvas.ClipPath(letter, antialias: true);
        using (var face = Brush.Fill(palette.Get(rules.Face), area)) canvas.DrawRect(area, face);
        using (var edge = Brush.Line(palette.Get(icing.Edge), 7))
        {
            canvas.Translate(0, 5);
            canvas.DrawPath(honey, edge);
            canvas.Translate(0, -5);
        }
        using (var fill = Brush.Fill(palette.Get(icing.Fill), Shape.Box(0, area.Top, 0, area.Height * 0.8f))) canvas.DrawPath(honey, fill);

        // A wet light runs along the inner edge of the honey.
        canvas.Save();
        // This clip is set before the shift and stays put, so the letter's outline, moved down by
        // 7, shows inside the honey below the upper edges.
        canvas.ClipPath(honey, antialias: true);
        canvas.Translate(0, 7);
        using (var shine = Brush.Line(palette.Get(icing.Shine), 6)) canvas.DrawPath(letter, shine);
        canvas.Restore();
        using (var rim = Brush.Line(palette.Get(rules.Rim), 5)) canvas.DrawPath(letter, rim);
        canvas.Restore();
    }

    /// <summary>A flat sheet from above with round drips of several lengths.</summary>
    private SKPath Icing(SKRect area, ref int drip)
    {
        var icing = rules.Icing;
        var (bottom, first) = (area.Top + icing.High, drip);
        // Enough drips to pass the right edge: a width of 100, Wide 30 and Step 25 give 125 / 25 +
        // 1 = 6, the last starting 10 beyond it.
        var count = (int)((area.Width + 10 + icing.Wide / 2) / icing.Step) + 1;
        using var rough = Shape.Build(path =>
        {
            path.AddRect(new SKRect(area.Left - 20, area.Top - 30, area.Right + 20, bottom));
            for (var i = 0; i < count; i++)
            {
                var x = area.Left - icing.Wide / 2 + i * icing.Step;
                path.AddRoundRect(new SKRect(x, area.Top, x + icing.Wide, bottom + icing.Drips[(first + i) % icing.Drips.Length]), icing.Wide / 2, icing.Wide / 2);
            }
        });
        drip += count;
        // Joins sheet and drips into one outline first, so that the corners where they meet are
        // rounded too.
        using var whole = rough.Simplify();
        return Rounded(whole, icing.Wide * 0.45f);
    }

    /// <summary>The path with round corners, grown by a line of some width.</summary>
    private static SKPath Rounded(SKPath path, float corner, float grow = 0)
    {
        // Grow is a stroke width: the shape gains half of it on each side.
        using var paint = Brush.Line(SKColors.White, grow);
        using var round = corner > 0 ? SKPathEffect.CreateCorner(corner) : null;
        (paint.Style, paint.PathEffect) = (grow > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, round);
        using var rough = paint.GetFillPath(path)!;
        return rough.Simplify()!;
    }

    /// <param name="At">The middle of the base line.</param>
    internal sealed record Line(string Text, float Size, float[] At, float Bow, float Space);

    internal sealed record IcingRules(
        ColorExpression[] Fill, ColorExpression Edge, ColorExpression Shine, float High, float[] Drips, float Step, float Wide);

    /// <summary>
    /// Fat and Corner are shares of a line's Size, while Depth and OutlineWide are plain canvas
    /// units.
    /// </summary>
    internal sealed record Rules(
        Line[] Lines, float Fat, float Corner, ColorExpression[] Face, ColorExpression Lip, float Depth, ColorExpression Outline, float OutlineWide,
        ColorExpression Rim, IcingRules Icing);
}
