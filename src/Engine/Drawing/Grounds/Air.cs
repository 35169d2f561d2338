/*
 * Paints light rays, moving flakes and dark edges over the ground, in that order. The constructor
 * scatters the flakes once; Draw computes their places from the camera and the time alone, so no
 * state changes between frames. Each picture goes through the image store as a form whose variant
 * picks rays, edges or a flake colour, and Paint, Kind and Margin branch on that same variant.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>What fills the air before the figures: light from the upper left, drifting flakes and darker edges.</summary>
internal sealed class Air : IStill
{
    // Other variants are flakes, by their colour.
    private const int Rays = -1, Edges = -2;
    private const float RaysTop = 380, RaysBottom = 1280, RaysBlur = 16, DriftHigh = 1300, FlakeArea = 20, GlowReach = 5;

    private static readonly StillForm AllRays = new(Ground.Width, RaysBottom - RaysTop, Rays), AllEdges = new(Ground.Width, Ground.Height, Edges);

    // The middle, which the dark edges don't reach.
    private static readonly SKRect Bright = new(170, 490, 910, 1230);

    private readonly record struct Flake(float X, float Y, float Size, float Opacity, int Color, float Speed, float Sway);

    private readonly ImageStore _images;
    private readonly Palette _palette;
    private readonly SKColor _light;
    private readonly SKColor[] _colors = [];
    private readonly bool _shines;
    private readonly Flake[] _flakes = [];

    public Air(GroundData data, Palette palette, ImageStore images)
    {
        (_palette, _images, _light) = (palette, images, palette.Get(data.Light));
        // Without drift the flakes stay empty and nothing shines, so Draw shows only rays and
        // edges.
        if (data.Drift is not { } drift) return;
        (_colors, _shines) = (palette.Get(drift.Fill), drift.Shine);
        // The fixed seed gives the same flakes for the same data.
        var random = new Random(5);
        _flakes = new Flake[drift.Count];
        // The order of the random calls decides the pattern, so a call added or moved changes the
        // flakes after it. Shining flakes get a negative speed of 10 to 26 and rise; the others
        // fall at 34 to 74. Colours take turns.
        for (var i = 0; i < _flakes.Length; i++)
            _flakes[i] = new(random.NextSingle() * Ground.Width, random.NextSingle() * DriftHigh, (2 + random.NextSingle() * 5) * drift.Size,
                0.5f + 0.45f * random.NextSingle(), i % _colors.Length,
                _shines ? -(10 + random.NextSingle() * 16) : 34 + random.NextSingle() * 40, random.NextSingle() * MathF.Tau);
    }

    /// <summary>The camera moves the flakes along; light and edges stay with the screen.</summary>
    public void Draw(SKCanvas canvas, float camera, float seconds)
    {
        _images.Draw(canvas, this, 0, RaysTop, AllRays, SKColors.White);
        foreach (var flake in _flakes)
        {
            var x = Wrap(flake.X - camera + MathF.Sin(seconds * 0.7f + flake.Sway) * 22, Ground.Width);
            var y = Wrap(flake.Y + flake.Speed * seconds, DriftHigh);
            // Swings between 0.3 and 1, and the sway shifts it so that flakes don't blink
            // together.
            var twinkle = _shines ? 0.65f + 0.35f * MathF.Sin(seconds * 2.3f + flake.Sway * 3) : 1;
            // Whole radii let flakes of nearly the same size and the same colour ask for equal
            // forms.
            var radius = MathF.Round(flake.Size);
            // Half the side of the picture: a glow needs five radii, a plain flake one and a half
            // for its soft edge.
            var size = radius * (_shines ? GlowReach : 1.5f);
            _images.Draw(canvas, this, x - size, y - size, new(size * 2, size * 2, flake.Color, radius), SKColors.White.Fade(flake.Opacity * twinkle));
        }
        canvas.Save();
        // Leaves out the middle, where the edges would add nothing.
        canvas.ClipRect(Bright, SKClipOperation.Difference);
        _images.Draw(canvas, this, 0, 0, AllEdges, SKColors.White);
        canvas.Restore();
    }

    StillKind IStill.Kind(StillForm form) => form.Variant == Rays || (_shines && form.Variant >= 0) ? StillKind.Light : StillKind.Cover;

    /// <summary>
    /// The blur of the rays spreads beyond their form, so they ask for 48 units around it.
    /// </summary>
    float IStill.Margin(StillForm form) => form.Variant == Rays ? RaysBlur * 3 : 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        if (form.Variant == Rays) PaintRays(canvas);
        else if (form.Variant == Edges)
        {
            using var dark = Brush.Round(Ground.Width / 2, 860, 1050, _palette.Night.Fade(0), _palette.Night.Fade(0), _palette.Night.Fade(0.3f));
            canvas.DrawPaint(dark);
        }
        else
        {
            var middle = form.Width / 2;
            var color = _colors[form.Variant];
            if (_shines) canvas.Glow(middle, middle, middle, color);
            using var flake = Brush.Fill(color).Blur(_shines ? 0 : form.Extra * 0.15f);
            canvas.DrawCircle(middle, middle, form.Extra, flake);
        }
    }

    /// <summary>Places leave on one side, a little outside, and come back on the other.</summary>
    private static float Wrap(float place, float length)
    {
        var whole = length + FlakeArea * 2;
        // The range runs from 20 before the edge to 20 after it. For length 1080, place -30 gives
        // a remainder of -10, as % keeps the sign; adding 1120 and taking off 20 gives 1090, just
        // outside the other side.
        var rest = (place + FlakeArea) % whole;
        return (rest < 0 ? rest + whole : rest) - FlakeArea;
    }

    private void PaintRays(SKCanvas canvas)
    {
        // The rays are given in screen places, but their picture begins at RaysTop.
        canvas.Translate(0, -RaysTop);
        for (var i = 0; i < 4; i++)
        {
            float x = -240 + i * 210;
            using var ray = Brush.Across(0, Ground.Width, _light, _light.Fade(0)).Blur(RaysBlur).Additive();
            // Each ray leans right and widens downwards, and later ones are broader: the top grows
            // by 16 and the bottom by 40 with each step.
            using var shape = Shape.Polygon([new(x, RaysTop), new(x + 90 + i * 16, RaysTop), new(x + 640 + i * 40, RaysBottom), new(x + 400, RaysBottom)]);
            canvas.DrawPath(shape, ray);
        }
    }
}
