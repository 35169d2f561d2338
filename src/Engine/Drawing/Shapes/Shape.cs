/*
 * Builds the rectangles, leaves and paths that the painters draw. Paths go through Build, which
 * lends a builder to a callback and hands out the finished path, and that path belongs to the
 * caller, who disposes of it. Angles are in degrees and y grows downwards, as on the canvas.
 */
namespace Honeymoor.Engine.Drawing.Shapes;

/// <summary>The shapes that run through the whole look: leaf corners and hollow sparks.</summary>
public static class Shape
{
    public static SKRect Box(float x, float y, float width, float height) => new(x, y, x + width, y + height);

    /// <summary>
    /// A negative amount makes the rectangle larger, which is how painters get the area for an
    /// outline.
    /// </summary>
    public static SKRect Inset(this SKRect r, float by) => new(r.Left + by, r.Top + by, r.Right - by, r.Bottom - by);

    public static SKRect Moved(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right + x, r.Bottom + y);

    /// <summary>Large corners top left and bottom right, small ones on the other two.</summary>
    public static SKRoundRect Leaf(SKRect r, float corner, float smallPart = 0.36f)
    {
        // The large corner is at most half the shorter side, and the small one is never larger
        // than it. For 100 by 40 with corner 30, large is 20 and small is 10.8, as the small one
        // is taken from the corner asked for.
        var large = Math.Clamp(corner, 0, Math.Max(0, Math.Min(r.Width, r.Height) / 2));
        var small = Math.Min(Math.Max(0, corner) * smallPart, large);
        var leaf = new SKRoundRect();
        // The radii go clockwise from the top left.
        leaf.SetRectRadii(r, [new(large, large), new(small, small), new(large, large), new(small, small)]);
        return leaf;
    }

    /// <summary>A four-point spark; hollow says how far its sides bend inwards.</summary>
    public static SKPath Spark(float x, float y, float radius, float hollow = 0.2f)
    {
        // The control points lie this far from the middle on both axes; a smaller hollow pulls the
        // sides further in.
        var k = radius * hollow;
        return Build(path =>
        {
            path.MoveTo(x, y - radius);
            path.QuadTo(x + k, y - k, x + radius, y);
            path.QuadTo(x + k, y + k, x, y + radius);
            path.QuadTo(x - k, y + k, x - radius, y);
            path.QuadTo(x - k, y - k, x, y - radius);
            path.Close();
        });
    }

    public static SKPath Star(float x, float y, float outer, float inner, int points, float turn = 0)
    {
        var corners = new SKPoint[points * 2];
        // Outer and inner corners take turns, starting straight up at -90 degrees. Five points
        // give ten corners, 36 degrees apart.
        for (var i = 0; i < corners.Length; i++) corners[i] = Polar(x, y, i % 2 == 0 ? outer : inner, turn - 90 + i * 180f / points);
        return Polygon(corners);
    }

    public static SKPath Polygon(SKPoint[] points, bool close = true) => Build(path => path.AddPoly(points, close));

    public static SKPath Oval(SKRect r) => Build(path => path.AddOval(r));

    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    public static SKPoint Polar(float x, float y, float radius, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(x + radius * cos, y + radius * sin);
    }
}
