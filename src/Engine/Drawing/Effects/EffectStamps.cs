/*
 * Paints the pieces of effects in one colour and has the image store draw them as pictures. Draw
 * packs the piece, its size and its form into a StillForm; the store hands such a form back to
 * Paint, which unpacks it and calls the method for that piece. Whatever changes the look of a
 * picture must therefore be in the form, and Room must leave space for all that Paint draws.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>The pieces that effects are made of. Those that end in Glow add light.</summary>
internal enum Stamp { HitGlow, Hit, SlashGlow, Slash, BeamGlow, Beam, RingGlow, Ring, ColumnGlow, Plus, Spark, SparkGlow, Chevron, Orb, Dust }

/// <summary>All pieces in one colour, kept as images. Each is drawn with its middle at a point.</summary>
internal sealed class EffectStamps(EffectData rules, SKColor color, Palette palette, ImageStore images) : IStill
{
    /// <summary>In so many steps a slash opens.</summary>
    public const int SlashSteps = 6;

    /// <summary>Beams are drawn this long and then stretched.</summary>
    public const float BeamLong = 256;

    /// <summary>
    /// The low 8 bits of a variant hold the stamp and the bits above hold the form, so there is
    /// room for 256 stamps.
    /// </summary>
    private const int FormBits = 8;
    /// <summary>
    /// Degrees, clockwise from the right: the arc starts just left of the top and ends at the
    /// bottom.
    /// </summary>
    private const float SlashFrom = -100, SlashTurn = 190;

    /// <summary>Form is a seed, the step of a slash, or the width of a column whose size is its height.</summary>
    public void Draw(SKCanvas canvas, Stamp stamp, float x, float y, float size, float opacity = 1, int form = 0)
    {
        var (wide, high) = Room(stamp, size, form);
        // Slash is 3, so its step 5 packs into 3 + 5 * 256 = 1283. The opacity is not part of the
        // form, so a fade needs no new pictures.
        images.Draw(canvas, this, x - wide / 2, y - high / 2, new(wide, high, (int)stamp | form << FormBits, size), SKColors.White.Fade(opacity));
    }

    /// <summary>
    /// A new stamp that should add light must be listed here; its name alone does nothing.
    /// </summary>
    StillKind IStill.Kind(StillForm form) =>
        StampOf(form) is Stamp.HitGlow or Stamp.SlashGlow or Stamp.BeamGlow or Stamp.RingGlow or Stamp.ColumnGlow or Stamp.SparkGlow
            ? StillKind.Light : StillKind.Cover;

    /// <summary>
    /// Room already counts the space for blur and lines.
    /// </summary>
    float IStill.Margin(StillForm form) => 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        var size = form.Extra;
        var number = form.Variant >> FormBits;
        // Moves the origin to the middle of the picture; the painting methods below rely on that.
        canvas.Translate(form.Width / 2, form.Height / 2);
        switch (StampOf(form))
        {
            case Stamp.HitGlow: canvas.Glow(0, 0, size * rules.Hit.Glow, color.Fade(0.8f)); break;
            case Stamp.Hit: Hit(canvas, size, number); break;
            case Stamp.SlashGlow: Slash(canvas, size, number, glow: true); break;
            case Stamp.Slash: Slash(canvas, size, number, glow: false); break;
            case Stamp.BeamGlow: Line(canvas, size * rules.Beam.Glow, color.Fade(0.55f), size); break;
            case Stamp.Beam: Beam(canvas, size); break;
            case Stamp.RingGlow: RingGlow(canvas, size); break;
            case Stamp.Ring: Ring(canvas, size); break;
            case Stamp.ColumnGlow: Column(canvas, size, number); break;
            case Stamp.Plus: Plus(canvas, size); break;
            case Stamp.Spark: Spark(canvas, size * 1.2f); break;
            case Stamp.SparkGlow: canvas.Glow(0, 0, size * 1.6f, color.Fade(0.6f)); break;
            case Stamp.Chevron: Chevron(canvas, size); break;
            case Stamp.Orb: Orb(canvas, size); break;
            case Stamp.Dust: Dust(canvas, size); break;
        }
    }

    /// <summary>
    /// Must match the painting methods, or a piece is cut off at the edge. The 42 of a column
    /// leaves 21 on each side, three times its blur of 7; the 60 of a ring leaves three times its
    /// blur of 10.
    /// </summary>
    private (float Wide, float High) Room(Stamp stamp, float size, int form) => stamp switch
    {
        Stamp.HitGlow => Square(size * rules.Hit.Glow * 2),
        Stamp.Hit => Square(size * (rules.Hit.RayFrom + rules.Hit.RaySpread + rules.Hit.RayLong) * 2.1f),
        Stamp.SlashGlow or Stamp.Slash => Square(size * 2.7f),
        Stamp.BeamGlow or Stamp.Beam => (BeamLong, size * 7),
        Stamp.RingGlow or Stamp.Ring => (size * 2.2f + 60, size * 2.2f * rules.Ring.Flat + 60),
        Stamp.ColumnGlow => (form + 42, size + 42),
        Stamp.Dust => Square(size * 5),
        _ => Square(size * 3.4f),
    };

    private static (float, float) Square(float side) => (side, side);

    /// <summary>
    /// Keeps the low 8 bits: 1283 gives 3, the slash.
    /// </summary>
    private static Stamp StampOf(StillForm form) => (Stamp)(form.Variant & (1 << FormBits) - 1);

    /// <summary>A star, a smaller white one, and short rays.</summary>
    private void Hit(SKCanvas canvas, float size, int seed)
    {
        var hit = rules.Hit;
        // Seeded, so the same form paints the same rays each time. A change in the order of the
        // random calls changes the look of every hit.
        var random = new Random(seed);
        using var outside = Brush.Fill(color);
        using var inside = Brush.Fill(SKColors.White);
        using var star = Shape.Star(0, 0, size, size * hit.Inner, hit.Points, seed * 17);
        using var core = Shape.Star(0, 0, size * hit.Core, size * hit.CoreInner, hit.Points, seed * 17);
        canvas.DrawPath(star, outside);
        canvas.DrawPath(core, inside);
        for (var i = 0; i < hit.Rays; i++)
        {
            var angle = random.NextSingle() * 360;
            var from = size * (hit.RayFrom + random.NextSingle() * hit.RaySpread);
            using var ray = Brush.Line(i % 2 == 0 ? SKColors.White : color.Lighter(0.4f), size * hit.RayWide);
            canvas.DrawLine(Shape.Polar(0, 0, from, angle), Shape.Polar(0, 0, from + size * hit.RayLong, angle), ray);
        }
    }

    /// <summary>A crescent; before its last step only a part of the arc shows.</summary>
    private void Slash(SKCanvas canvas, float size, int step, bool glow)
    {
        var slash = rules.Slash;
        // The paths are made for a size of 100, so the lengths below are multiplied by 100 to fit
        // them.
        canvas.Scale(size / 100, size / 100 * slash.High);
        // The last step is not clipped, so parts of the shape outside the arc show then too.
        if (step < SlashSteps)
        {
            using var wedge = Shape.Build(path =>
            {
                path.MoveTo(0, 0);
                // The line from the middle to the start of the arc makes this a slice. Step 3 of 6
                // opens 95 of the 190 degrees.
                path.ArcTo(new SKRect(-150, -150, 150, 150), SlashFrom, SlashTurn * step / SlashSteps, false);
                path.Close();
            });
            canvas.ClipPath(wedge, antialias: true);
        }
        if (glow)
        {
            using var light = Brush.Fill(color.Fade(0.8f)).Blur(slash.Glow * 100);
            canvas.DrawPath(slash.Shape, light);
            return;
        }
        using var fill = Brush.Round(0, 0, 100, color.Fade(0), color.Fade(0), color.Fade(0.85f), SKColors.White);
        using var line = Brush.Line(SKColors.White, slash.EdgeWide * 100);
        canvas.DrawPath(slash.Shape, fill);
        canvas.DrawPath(slash.Edge, line);
    }

    /// <summary>
    /// Twice as long as the picture is wide, so the ends and their blur lie outside and the beam
    /// does not fade where it is cut.
    /// </summary>
    private static void Line(SKCanvas canvas, float width, SKColor color, float blur = 0)
    {
        using var line = Brush.Line(color, width).Blur(blur);
        canvas.DrawLine(-BeamLong, 0, BeamLong, 0, line);
    }

    /// <summary>Colour, a white core, and a thread around it.</summary>
    private void Beam(SKCanvas canvas, float size)
    {
        Line(canvas, size, color);
        Line(canvas, size * rules.Beam.Core, SKColors.White);
        // 129 points make 128 pieces, each 2 units long, from -128 to 128.
        var wave = new SKPoint[129];
        for (var i = 0; i < wave.Length; i++)
        {
            var x = (i / 128f - 0.5f) * BeamLong;
            // The wave starts at 0 on the left end. WaveLong is the length for one radian, so a
            // full wave is about 6.28 times as long.
            wave[i] = new(x, MathF.Sin((x + BeamLong / 2) / rules.Beam.WaveLong) * size * rules.Beam.WaveHigh);
        }
        using var path = Shape.Polygon(wave, close: false);
        using var thread = Brush.Line(color.Lighter(0.55f), size * 0.2f);
        canvas.DrawPath(path, thread);
    }

    private void RingGlow(SKCanvas canvas, float size)
    {
        using var glow = Brush.Fill(color.Fade(0.35f)).Blur(10);
        // A tenth larger than the ring, which is the 2.2 in Room.
        canvas.DrawOval(0, 0, size * 1.1f, size * 1.1f * rules.Ring.Flat, glow);
    }

    private void Ring(SKCanvas canvas, float size)
    {
        var ring = rules.Ring;
        using var line = Brush.Line(color.Lighter(0.5f), ring.Line);
        using var inner = Brush.Line(SKColors.White.Fade(0.8f), ring.Line * 0.4f);
        using var fill = Brush.Round(0, 0, size, color.Fade(0), color.Fade(0.15f), color.Fade(0.6f));
        canvas.Save();
        // Squashes the round gradient together with its circle. It is undone before the ovals,
        // whose lines would otherwise get thinner at the front and back.
        canvas.Scale(1, ring.Flat);
        canvas.DrawCircle(0, 0, size, fill);
        canvas.Restore();
        canvas.DrawOval(0, 0, size, size * ring.Flat, line);
        canvas.DrawOval(0, 0, size * ring.Inner, size * ring.Inner * ring.Flat, inner);
    }

    /// <summary>
    /// Clear at the top and strongest at the foot. The width comes from the form and the height
    /// from the size.
    /// </summary>
    private void Column(SKCanvas canvas, float high, float wide)
    {
        using var column = Brush.Down(-high / 2, high / 2, [color.Fade(0), color.Lighter(0.3f).Fade(0.42f)]).Blur(7);
        canvas.DrawRoundRect(Shape.Box(-wide / 2, -high / 2, wide, high), 8, 8, column);
    }

    private void Plus(SKCanvas canvas, float size)
    {
        void Cross(SKColor fill, float border)
        {
            using var paint = Brush.Fill(fill);
            var thick = size * 0.38f;
            // A negative inset makes the bar larger, which gives the dark edge.
            canvas.DrawRoundRect(new SKRect(-size, -thick, size, thick).Inset(-border), 3, 3, paint);
            canvas.DrawRoundRect(new SKRect(-thick, -size, thick, size).Inset(-border), 3, 3, paint);
        }
        // Both dark bars come before the light ones, or the edge of one bar would cut through the
        // other.
        Cross(color.Darker(0.9f), 2);
        Cross(color.Lighter(0.45f), 0);
    }

    /// <summary>
    /// White in every set; the colour comes from the SparkGlow behind it.
    /// </summary>
    private static void Spark(SKCanvas canvas, float size)
    {
        using var fill = Brush.Fill(SKColors.White);
        using var spark = Shape.Spark(0, 0, size, 0.22f);
        canvas.DrawPath(spark, fill);
    }

    private void Chevron(SKCanvas canvas, float size)
    {
        using var path = Shape.Polygon([new(-size, size * 0.5f), new(0, -size * 0.4f), new(size, size * 0.5f)], close: false);
        using var ink = Brush.Line(palette.Ink, size * 0.62f);
        using var line = Brush.Line(color, size * 0.32f);
        // The wider ink goes first and leaves an edge of 0.15 sizes on each side of the coloured
        // line.
        canvas.DrawPath(path, ink);
        canvas.DrawPath(path, line);
    }

    private void Orb(SKCanvas canvas, float size)
    {
        using var ball = Brush.Round(0, 0, size, SKColors.White, SKColors.White, color.Lighter(0.2f), color);
        canvas.DrawCircle(0, 0, size, ball);
    }

    /// <summary>
    /// Takes its fill from the data and not from the colour of this set, so a colour given to an
    /// effect does not change its dust.
    /// </summary>
    private void Dust(SKCanvas canvas, float size)
    {
        foreach (var puff in rules.Dust.Puffs)
        {
            // The data says the puffs for the size 1, which is 40 here.
            var k = size / 40;
            // A puff is x, y and radius, with 20 as the middle in x. At size 80, a puff of 30, -5,
            // 10 lands at 20, -10 with a radius of 20.
            var x = (puff[0] - 20) * k;
            var y = puff[1] * k;
            var r = puff[2] * k;
            // The fill spans this one puff from top to bottom, so each is shaded on its own.
            using var fill = Brush.Fill(palette.Get(rules.Dust.Fill), new SKRect(0, y - r, 0, y + r));
            canvas.DrawCircle(x, y, r, fill);
        }
    }
}
