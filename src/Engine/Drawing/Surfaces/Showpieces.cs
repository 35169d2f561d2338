using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>Paints what great moments stand on: the pedestal and rays of a hero, and the sky of a summon.</summary>
internal sealed class Showpieces(Palette palette, ImageStore images)
{
    private const float PedestalWidth = 660, Edge = 5;

    public IEnumerable<Surface> All()
    {
        for (var i = 0; i < palette.Tiers.Count; i++)
        {
            var tier = palette.Tiers[i];
            yield return new PaintedSurface($"rays.{i + 1}", images, 0, (canvas, r, _, _) => Rays(canvas, r, tier), kind: StillKind.Light);
            yield return new PaintedSurface($"pedestal.{i + 1}", images, 6, (canvas, r, _, _) => Pedestal(canvas, r, tier));
        }
        yield return new PaintedSurface("page.summon", images, 0, (canvas, r, _, _) => SummonSky(canvas, r), kind: StillKind.Solid);
    }

    /// <summary>Light of a tier behind a figure, around the middle of the area.</summary>
    private static void Rays(SKCanvas canvas, SKRect r, Tier tier)
    {
        var length = Math.Min(r.Width, r.Height) / 2;
        using var light = Brush.Round(r.MidX, r.MidY, length, tier.Base.Fade(0.55f), tier.Base.Fade(0));
        using var glow = Brush.Round(r.MidX, r.MidY + r.Height * 0.06f, r.Width * 0.44f, tier.Light.Fade(0.5f), tier.Base.Fade(0.22f), tier.Base.Fade(0));
        SurfaceStep.DrawRays(canvas, r.MidX, r.MidY, length * 1.4f, 14, 0.45f, light);
        canvas.DrawRect(r, glow);
    }

    /// <summary>Three round steps with a spark on the uppermost, as wide as the area.</summary>
    private void Pedestal(SKCanvas canvas, SKRect r, Tier tier)
    {
        canvas.Translate(r.MidX, r.Top);
        canvas.Scale(r.Width / PedestalWidth);
        Step(canvas, 86, 330, 79, [palette["#7A66B4"], palette["#33235E"]], 20);
        Step(canvas, 60, 280, 67, [tier.Light, tier.Deep], 20);
        Step(canvas, 50, 256, 61, [palette["#FFFAEC"], palette["#E9CF9C"]], 20);
        using var fill = Brush.Fill(tier.Base.Fade(0.8f));
        using var spark = Shape.Build(path =>
        {
            path.MoveTo(0, 0);
            path.QuadTo(42, 40, 210, 50);
            path.QuadTo(42, 60, 0, 100);
            path.QuadTo(-42, 60, -210, 50);
            path.QuadTo(-42, 40, 0, 0);
            path.Close();
        });
        canvas.DrawPath(spark, fill);
    }

    private void Step(SKCanvas canvas, float y, float wide, float high, SKColor[] colors, float thick)
    {
        var top = new SKRect(-wide, y - high, wide, y + high);
        using var side = Shape.Build(path =>
        {
            path.AddArc(top, 180, 180);
            path.LineTo(wide, y + thick);
            path.ArcTo(top.Moved(0, thick), 0, 180, false);
            path.Close();
        });
        using var ink = Brush.Line(palette.Ink, Edge * 2);
        using var dark = Brush.Fill(colors[^1].Darker(0.5f));
        using var line = Brush.Line(palette.Ink, Edge);
        using var fill = Brush.Fill(colors, top);
        canvas.DrawPath(side, ink);
        canvas.DrawPath(side, dark);
        canvas.DrawOval(top, line);
        canvas.DrawOval(top, fill);
    }

    private void SummonSky(SKCanvas canvas, SKRect r)
    {
        const float lightAt = 0.245f;
        using var sky = Brush.Fill([palette["#1A1048"], palette["#4A2C9A"], palette["#8A3E9A"], palette["#2A1450"]], r);
        using var light = Brush.Round(r.MidX, r.Height * lightAt, 1100, palette["#FFE9A0@0.46"], palette["#FFB0D0@0"]);
        canvas.DrawRect(r, sky);
        SurfaceStep.DrawRays(canvas, r.MidX, r.Height * lightAt, 1540, 18, 0.45f, light);
        canvas.Glow(r.MidX, r.Height * lightAt, 470, palette["#FF6A8A@0.62"]);
        canvas.Glow(r.MidX, r.Height * lightAt, 300, palette["#FFE0A0@0.5"]);

        // Sparks in a fixed, even scatter: each step of the golden ratio falls into the largest gap.
        using var spark = Brush.Fill(palette["cream"]);
        for (var i = 0; i < 90; i++)
        {
            var x = i * 0.618034f % 1;
            var y = i * 0.754878f % 1;
            // Below stand words, which need the calm, and so does the title: a spark above a letter reads as an accent.
            if ((x is > 0.04f and < 0.96f && y > 0.74f) || (x < 0.5f && y < 0.07f)) continue;
            var size = 5 + i * 0.569840f % 1 * 11;
            spark.Color = palette["cream"].Fade(0.3f + 0.7f * (i * 0.381966f % 1));
            using var shape = Shape.Spark(r.Left + x * r.Width, r.Top + y * r.Height, size, 0.22f);
            canvas.DrawPath(shape, spark);
        }
    }
}
