/*
 * Paints the distant layers of a ground, each by its own method, so that the caller can choose the
 * canvas and the order. Colours and shapes come from the ground's data, and nothing is kept
 * between calls. The landmark is split by the shine of its parts into a solid half and a light
 * half, which are measured and drawn separately with the same flag.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Parts;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>Paints what lies behind the ground: sky, landmark, clouds, hills and the tree line.</summary>
internal sealed class FarLand(GroundData data, Palette palette, Painter painter, Func<string, string, Prop> findProp)
{
    /// <summary>
    /// Without a look named "landmark", its parts and the sight are painted with no slots.
    /// </summary>
    private readonly ColorSlots _landmark = data.Looks.GetValueOrDefault("landmark", ColorSlots.None);

    public bool HasLight => data.Landmark.Any(part => part.Shine);

    /// <summary>The sky with its sun and sight, so far away that they never move.</summary>
    public void Sky(SKCanvas canvas)
    {
        // DrawPaint covers the whole canvas, so the sky must come first, then the sun's light,
        // then the sight.
        using (var sky = Brush.Down(0, 520, palette.Get(data.Sky), [0, 0.62f, 1])) canvas.DrawPaint(sky);
        var sun = palette.Get(data.Sun.Color);
        using var light = Brush.Round(data.Sun.At[0], data.Sun.At[1], data.Sun.Radius, sun.Fade(0.95f), sun.Fade(0.45f), sun.Fade(0));
        canvas.DrawPaint(light);
        painter.DrawAll(canvas, Piece.From(data.Sight ?? []), _landmark, new LineStyle(palette.Ink, 0));
    }

    /// <summary>Where the landmark begins, or the light that comes from it. Only tall ones begin above the usual height.</summary>
    public float LandmarkTop(bool light, float usual) =>
        Piece.From(data.Landmark.Where(part => part.Shine == light)).Aggregate(usual, static (top, piece) => MathF.Min(top, MathF.Floor(piece.Area.Top)));

    /// <summary>The landmark, or the light that comes from it.</summary>
    public void Landmark(SKCanvas canvas, bool light) =>
        painter.DrawAll(canvas, Piece.From(data.Landmark.Where(part => part.Shine == light)), _landmark, new LineStyle(palette.Ink, 0));

    public void Cloud(SKCanvas canvas, float scale, float opacity)
    {
        // Four circles and a rounded bar as a flat base. Every length is multiplied by the scale,
        // so the cloud grows around its origin, the middle of the first circle.
        using var puffs = Shape.Build(path =>
        {
            foreach (var (dx, dy, r) in new[] { (0f, 0f, 34f), (40, -16, 44), (88, -4, 36), (124, 8, 24) }) path.AddCircle(dx * scale, dy * scale, r * scale);
            path.AddRoundRect(new SKRoundRect(Shape.Box(-34 * scale, -2 * scale, 182 * scale, 36 * scale), 18 * scale));
        });
        // Joins the overlapping shapes into one outline, without the edges inside.
        using var whole = puffs.Simplify();
        using var fill = Brush.Down(-60 * scale, 36 * scale, Array.ConvertAll(palette.Get(data.Clouds.Fill), c => c.Fade(opacity)));
        canvas.DrawPath(whole, fill);
    }

    public void Hills(SKCanvas canvas)
    {
        foreach (var hill in data.Hills)
        {
            var top = hill.D.Bounds.Top;
            // The shade spans 190 units from the hill's own top, so that high and low hills are
            // coloured alike.
            using var fill = Brush.Fill(palette.Get(hill.Fill), new SKRect(0, top, 0, top + 190));
            canvas.DrawPath(hill.D, fill);
        }
    }

    public void TreeLine(SKCanvas canvas, float width)
    {
        var line = data.TreeLine;
        // A new generator with the same seed on each call puts the trees in the same places every
        // time.
        var random = new Random(5);
        // Goes up to 60 past the width, so the line doesn't end before the edge. The step must be
        // above 0, or the loop never ends. Props and looks take turns separately: three props with
        // two looks repeat after six trees. Each tree takes three random numbers, for x, y and
        // scale, and reordering them changes the line.
        for (var i = 0; i * line.Step < width + 60; i++)
            findProp(line.Props[i % line.Props.Length], line.Looks[i % line.Looks.Length]).PaintFar(canvas,
                i * line.Step - 10 + random.NextSingle() * 18, line.Y + random.NextSingle() * 16,
                line.Scale[0] + random.NextSingle() * (line.Scale[1] - line.Scale[0]));
    }
}
