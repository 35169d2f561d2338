/*
 * Paints the ground onto one canvas from back to front: grass, the clearing with its stones and
 * pebbles, plants, then an inlay. The steps share one random generator, so each step's result
 * depends on how many numbers the earlier ones took. Near turns a height on the screen into a
 * size, which gives the flat picture its depth. Scatter stands apart with its own seed and uses
 * only the blades and flowers.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Parts;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>Paints the ground with its clearing and plants. Small things are scattered with a fixed seed, so it never changes.</summary>
internal sealed class Floor(GroundData data, SKPath clearing, Palette palette, Painter painter, SKCanvas canvas)
{
    private const float Wide = Ground.Width, High = Ground.Height, Horizon = 480;
    private const string Edge = "M0,488 Q270,462 540,480 Q820,462 1080,484 L1080,2400 L0,2400 Z";

    // The middle of the clearing, and how flat a circle on the ground looks.
    private const float MiddleX = 535, MiddleY = 842, AcrossStretch = 1.05f, DownStretch = 0.56f;

    /// <summary>
    /// Goes on from call to call, so a second Paint on the same object would scatter things
    /// differently.
    /// </summary>
    private readonly Random _random = new(5);

    public void Paint()
    {
        // The order matters twice: later layers cover earlier ones, and a changed order would also
        // hand out other random numbers.
        Grass();
        Clearing();
        Plants();
        painter.DrawAll(canvas, Piece.From(data.Inlay ?? []), ColorSlots.None, new LineStyle(palette.Night, 0, OwnColor: true));
    }

    /// <summary>Grass and flowers alone, spread over a box of a painted land.</summary>
    public void Scatter(SKRect place, int count, float scale, int seed)
    {
        // Its own generator keeps the box the same for the same seed and leaves the shared
        // sequence alone.
        var (rules, random) = (data.Plants, new Random(seed));
        for (var i = 0; i < count; i++)
        {
            var (x, y) = (place.Left + random.NextSingle() * place.Width, place.Top + random.NextSingle() * place.Height);
            // Every third thing is a flower: 0, 3 and 6 take the flower colours 0, 1 and 2,
            // starting over at the end of the list. The rest are blades in edge colours 1 and 2.
            if (i % 3 == 0) Flower(x, y, scale, rules.Flowers[i / 3 % rules.Flowers.Length]);
            else Blades(x, y, scale * 1.2f, rules.Edge[i % 3], 4, middle: true);
        }
    }

    private float Next() => _random.NextSingle();

    /// <summary>Things grow towards the viewer.</summary>
    private static float Near(float y, float far = 0.4f, float depth = 700) => far + (y - Horizon) / depth;

    /// <summary>
    /// A rough test in place of the real path: an ellipse around 535, 850, a strip below it and a
    /// narrower one above. If the clearing's path changes, these numbers must follow, or plants
    /// will stand on the sand.
    /// </summary>
    private static bool OnClearing(float x, float y)
    {
        var dx = (x - 535) / 470;
        var dy = (y - 850) / 255;
        return dx * dx + dy * dy < 1.02f || (y > 1050 && x is > 190 and < 700) || (y < 640 && x is > 560 and < 760);
    }

    private void Grass()
    {
        using var shape = SKPath.ParseSvgPathData(Edge);
        using var fill = Brush.Down(470, High, palette.Get(data.Ground), [0, 0.10f, 0.34f, 0.66f, 1]);
        canvas.DrawPath(shape, fill);
        // The product of two random numbers is small more often than large, so patches gather near
        // the horizon.
        for (var i = 0; i < 60; i++) Patch(520 + Next() * Next() * 1300, data.Plants.Patches[i % 2], 130, 34, 14);
    }

    private void Patch(float y, ColorExpression color, float wide, float high, float blur)
    {
        // At the horizon, 480, the factor is 0.35 and at 930 it is 0.85; size and blur shrink
        // together.
        var k = Near(y, 0.35f, 900);
        using var soft = Brush.Fill(palette.Get(color)).Blur(blur * k);
        canvas.DrawOval(Next() * Wide, y, wide * k, high * k, soft);
    }

    /// <summary>The pale place where fights happen: figures read well on it.</summary>
    private void Clearing()
    {
        var rules = data.Clearing;
        // Shadow, rim and fill lie on each other, from wide to narrow. A stroke lies half outside
        // the path, so the rim shows about 11 units around the fill and the shadow 13.
        using (var shadow = Brush.Fill(palette.Get(rules.Shadow)).Blur(10)) Sand(26, shadow);
        using (var rim = Brush.Down(480, 1500, palette.Get(rules.Rim))) Sand(22, rim);
        using (var fill = Brush.Down(480, 1500, palette.Get(rules.Fill), rules.Stops)) Sand(0, fill);

        canvas.Save();
        // Keeps patches, stones and pebbles from spilling onto the grass, as they are scattered
        // without a test of their place.
        canvas.ClipPath(clearing, antialias: true);
        for (var i = 0; i < 46; i++) Patch(560 + Next() * 900, rules.Patches[i % 2], 80, 15, 6);
        Stones();
        Pebbles();
        canvas.Restore();
    }

    private void Sand(float grow, SKPaint paint)
    {
        // The inner effect runs first: it breaks the outline into pieces of 46 and moves them by
        // up to 11, then the outer one rounds the corners. The fixed seed 7 gives the three layers
        // the same ragged edge, so they fit together.
        paint.PathEffect = SKPathEffect.CreateCompose(SKPathEffect.CreateCorner(46), SKPathEffect.CreateDiscrete(46, 11, 7));
        // At 0 there must be no stroke, because Skia draws a stroke of width 0 as a hairline.
        paint.Style = grow > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.StrokeWidth = grow;
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(clearing, paint);
    }

    /// <summary>Worn flagstones in rings around the four-point star of the realm.</summary>
    private void Stones()
    {
        for (var ring = 1; ring < 4; ring++)
        {
            // The rings have 13, 19 and 25 places, at radii of 174, 262 and 350 before they are
            // flattened.
            for (var i = 0; i < 7 + ring * 6; i++)
            {
                var at = Shape.Polar(0, 0, 86 + ring * 88, i * 360f / (7 + ring * 6) + ring * 17);
                var x = MiddleX + at.X * AcrossStretch;
                var y = MiddleY + at.Y * DownStretch;
                // Leaves out about 29, 36 and 43 percent of the stones from the inner ring to the
                // outer, so the paving thins out. The seeds start at 50, 100 and 150 and don't
                // overlap, so no two stones share one.
                if (Next() >= 0.22f + ring * 0.07f) Stone(x, y, 40 * Near(y, 0.68f, 620), i + ring * 50);
            }
        }
        canvas.Save();
        canvas.Translate(MiddleX, MiddleY);
        // Star and circle are drawn round in a stretched space, so they lie as flat as the rings
        // of stones.
        canvas.Scale(AcrossStretch, DownStretch);
        using var sign = Brush.Fill(palette.Get(data.Clearing.Sign));
        using var circle = Brush.Line(palette.Get(data.Clearing.Sign), 7);
        using var spark = Shape.Spark(0, 0, 96);
        canvas.DrawPath(spark, sign);
        canvas.DrawCircle(0, 0, 104, circle);
        canvas.Restore();
    }

    private void Stone(float x, float y, float size, int seed)
    {
        // The stone's form takes nothing from the shared generator, so changing its corners
        // doesn't move what comes later.
        var form = new Random(seed);
        var high = size * 0.45f;
        var corners = new SKPoint[7];
        for (var i = 0; i < corners.Length; i++)
        {
            // Seven steps of 51.4 degrees make nearly a full turn. The shift stays below 17, less
            // than a step, so the corners keep their order and the outline doesn't cross itself.
            var p = Shape.Polar(0, 0, 0.82f + form.NextSingle() * 0.3f, i * 51.4f + form.NextSingle() * 17);
            corners[i] = new(x + p.X * size, y + p.Y * high);
        }
        using var shape = Shape.Polygon(corners);
        using var round = SKPathEffect.CreateCorner(high * 0.7f);
        using var side = Brush.Fill(palette.Get(data.Clearing.StoneSide));
        using var top = Brush.Fill(palette.Get(data.Clearing.Stone), shape.Bounds);
        side.PathEffect = top.PathEffect = round;
        canvas.Save();
        // The same shape, a little lower and painted first, shows below the top as the thickness
        // of the stone.
        canvas.Translate(0, high * 0.2f);
        canvas.DrawPath(shape, side);
        canvas.Restore();
        canvas.DrawPath(shape, top);
    }

    private void Pebbles()
    {
        using var pebble = Brush.Fill(palette.Get(data.Clearing.Pebble[0]));
        using var side = Brush.Fill(palette.Get(data.Clearing.Pebble[1]));
        for (var i = 0; i < 70; i++)
        {
            // The height is drawn before x because the size depends on it; swapping the two calls
            // would scatter the pebbles differently.
            var y = 560 + Next() * 900;
            var k = Near(y, 0.35f, 900);
            var x = Next() * Wide;
            canvas.DrawOval(x, y + 1.5f * k, 7 * k, 4 * k, side);
            canvas.DrawOval(x, y, 6 * k, 3 * k, pebble);
        }
    }

    private void Plants()
    {
        var rules = data.Plants;
        using var measure = new SKPathMeasure(clearing);
        // Walks along the edge of the clearing in steps of 16 to 42 units, so the fringe has
        // uneven gaps.
        for (var t = 0f; t < measure.Length; t += 16 + 26 * Next())
        {
            var p = measure.GetPosition(t);
            var k = Near(p.Y);
            var x = p.X + (Next() - 0.5f) * 20 * k;
            var y = p.Y + 6 * k + Next() * 8;
            // Three tufts side by side, 7 units apart before scaling, each with its own edge
            // colour.
            for (var i = 0; i < 3; i++) Blades(x + (i - 1) * 7 * k, y, k, rules.Edge[i], 3.4f, middle: false);
        }
        for (var i = 0; i < rules.TuftCount; i++)
        {
            // The power pulls the tufts towards the horizon: 0.5 becomes about 0.38, so y is about
            // 917 instead of 1050.
            var y = 500 + MathF.Pow(Next(), 1.4f) * 1100;
            var x = Next() * Wide;
            // A place on the clearing is skipped and not tried again, so TuftCount is an upper
            // limit. One tuft in three takes the first colour, the others the second.
            if (!OnClearing(x, y)) Blades(x, y, Near(y), rules.Tufts[i % 3 == 0 ? 0 : 1], 2.6f, middle: true);
        }
        for (var i = 0; i < rules.FlowerCount; i++)
        {
            var y = 520 + Next() * 1000;
            var x = Next() * Wide;
            if (!OnClearing(x, y)) Flower(x, y, Near(y, 0.45f, 900), rules.Flowers[i % rules.Flowers.Length]);
        }
    }

    private void Blades(float x, float y, float k, ColorExpression color, float wide, bool middle)
    {
        using var line = Brush.Line(palette.Get(color), wide * k);
        using var blades = Shape.Build(path =>
        {
            // Two blades, mirrored by the sign, start 6 units out at the tip and meet near the
            // ground at x, y.
            foreach (var side in new[] { -1, 1 })
            {
                path.MoveTo(x + side * 6 * k, y - 12 * k);
                path.QuadTo(x + side * 2.5f * k, y - 5 * k, x + side * k, y);
            }
        });
        canvas.DrawPath(blades, line);
        if (middle) canvas.DrawLine(x, y - 14 * k, x, y, line);
    }

    private void Flower(float x, float y, float k, ColorExpression color)
    {
        using var shadow = Brush.Fill(palette.Get(data.Clearing.Shadow));
        using var petal = Brush.Fill(palette.Get(color));
        using var heart = Brush.Fill(palette.Get(data.Plants.FlowerHeart));
        canvas.DrawOval(x, y + 6 * k, 7 * k, 3 * k, shadow);
        for (var i = 0; i < 5; i++)
        {
            // Five petals, 72 degrees apart, close the circle; the factor on y below flattens the
            // ring a little, as seen from the front.
            var at = Shape.Polar(0, 0, 4.6f * k, i * 72);
            canvas.DrawCircle(x + at.X, y + at.Y * 0.83f, 3.5f * k, petal);
        }
        // Comes last to cover the place where the petals meet.
        canvas.DrawCircle(x, y, 2.4f * k, heart);
    }
}
