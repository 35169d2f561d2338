/*
 * Runs a list of timed parts on one clock and draws those that are due. Update moves the clock; a
 * drawing call then walks the parts, turns the time into progress from 0 to 1, places the canvas
 * and hands the part to the method for its kind. Rings come only from DrawBelow and all other
 * kinds only from Draw, so a frame needs both calls. Drawing changes no field here, so the picture
 * depends on the clock, the settings and the data.
 */
namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>A running effect. Some of its parts lie on the ground and are drawn before the figure that stands in them.</summary>
public sealed class EffectPlayer
{
    /// <summary>
    /// The first three are parts of a run and Breath is in radians per second, so one breath of a
    /// looping ring takes about 1.6 seconds.
    /// </summary>
    private const float FadeIn = 0.2f, FadeOut = 0.65f, FadeOutLate = 0.75f, Breath = 4;

    private readonly EffectSet _set;
    private readonly EffectData _data;
    private readonly EffectPart[] _parts;
    /// <summary>
    /// Runs parallel to _parts: the stamps at an index hold the colour of the part at that index.
    /// </summary>
    private readonly EffectStamps[] _stamps;
    private readonly int _seed;
    /// <summary>
    /// Counts on through the rounds of a loop, while Time wraps. A looping ring uses it so that
    /// nothing jumps when a new round starts.
    /// </summary>
    private float _age;

    /// <summary>
    /// Needs at least one part, as Max throws on an empty array.
    /// </summary>
    internal EffectPlayer(EffectSet set, EffectData data, EffectPart[] parts, EffectStamps[] stamps)
    {
        (_set, _data, _parts, _stamps) = (set, data, parts, stamps);
        // Depends only on the number of parts, so a repeated effect asks for the same star and not
        // for a new picture at each start.
        _seed = 1 + parts.Length;
        // The end of the part that finishes last: parts of 0.3 seconds at 0 and at 0.5 give 0.8.
        Duration = parts.Max(part => part.At + TimeOf(part, data));
        IsBeam = Array.Exists(parts, part => part.Kind == EffectKind.Beam);
    }

    /// <summary>In seconds, for one round.</summary>
    public float Duration { get; }

    /// <summary>
    /// Stays below Duration while the effect loops; otherwise it can run past it.
    /// </summary>
    public float Time { get; private set; }

    public bool Loops { get; set; }

    /// <summary>0 pauses.</summary>
    public float Speed { get; set; } = 1;

    public float Scale { get; set; } = 1;

    public bool FacesRight { get; set; }

    /// <summary>Reaches from its place to <see cref="Target"/>.</summary>
    public bool IsBeam { get; }

    /// <summary>Where a beam ends, from the place of the effect.</summary>
    public SKPoint Target { get; set; }

    public bool IsAlive => Loops || Time < Duration;

    /// <summary>
    /// Leaves Loops as it is, so after Stop the effect plays a single round.
    /// </summary>
    public void Restart() => Time = _age = 0;

    /// <summary>Ends the effect now.</summary>
    public void Stop() => (Loops, Time) = (false, Duration);

    public void Update(float seconds)
    {
        Time += seconds * Speed;
        _age += seconds * Speed;
        // The remainder is kept so that a loop holds its pace: with a Duration of 0.8, a step from
        // 0.75 to 0.85 goes on at 0.05.
        if (Loops && Time >= Duration) Time %= Duration;
    }

    /// <summary>Draws what lies flat on the ground.</summary>
    public void DrawBelow(SKCanvas canvas, float x, float y) => Draw(canvas, x, y, below: true);

    /// <summary>Draws all the rest.</summary>
    public void Draw(SKCanvas canvas, float x, float y) => Draw(canvas, x, y, below: false);

    /// <summary>
    /// Glow, Orb and Thing share the time of the glow. A new kind without a line of its own gets
    /// that time too.
    /// </summary>
    internal static float TimeOf(EffectPart part, EffectData data) => part.Kind switch
    {
        EffectKind.Hit => data.Hit.Time,
        EffectKind.Slash => data.Slash.Time,
        EffectKind.Beam => data.Beam.Time,
        EffectKind.Ring => data.Ring.Time,
        EffectKind.Rise => data.Rise.Time,
        EffectKind.Dust => data.Dust.Time,
        EffectKind.Burst => data.Burst.Time,
        EffectKind.Column => data.Column.Time,
        EffectKind.Chevrons => data.Chevrons.Time,
        _ => data.Glow.Time,
    };

    private void Draw(SKCanvas canvas, float x, float y, bool below)
    {
        for (var i = 0; i < _parts.Length; i++)
        {
            var part = _parts[i];
            // Reads as (kind is Ring) != below: a part is skipped when it belongs to the other
            // pass.
            if (part.Kind == EffectKind.Ring != below) continue;
            var done = (Time - part.At) / TimeOf(part, _data);
            // Not started yet, or over. With a start at 0.2 and a length of 0.5, a Time of 0.45
            // gives 0.5.
            if (done is < 0 or >= 1) continue;
            canvas.Save();
            canvas.Translate(x, y);
            // The mirror comes before the part's own offset, so the offset is flipped and scaled
            // too, while the place of the effect is not.
            canvas.Scale(FacesRight ? -Scale : Scale, Scale);
            canvas.Translate(part.X, part.Y);
            Draw(canvas, part, _stamps[i], done);
            canvas.Restore();
        }
    }

    /// <summary>
    /// The methods called here may leave the canvas moved, turned or scaled; the caller's Restore
    /// undoes it before the next part.
    /// </summary>
    private void Draw(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        var size = part.Size;
        switch (part.Kind)
        {
            case EffectKind.Hit: Hit(canvas, stamp, size, done); break;
            case EffectKind.Slash: Slash(canvas, part, stamp, done); break;
            case EffectKind.Beam: Beam(canvas, stamp, size, done); break;
            case EffectKind.Ring: Ring(canvas, stamp, size, done); break;
            case EffectKind.Rise: Rise(canvas, part, stamp, done); break;
            case EffectKind.Dust:
                // The canvas grows from 0.6 to 1.2 and the size asked of the stamp stays the same,
                // so the whole run uses one picture.
                Grow(canvas, 0.6f + 0.6f * done);
                stamp.Draw(canvas, Stamp.Dust, 0, 0, size * 40, 1 - done * done);
                break;
            case EffectKind.Burst: Burst(canvas, part, stamp, done); break;
            case EffectKind.Column: Columns(canvas, stamp, size, size * _data.Column.High, Shown(done)); break;
            case EffectKind.Glow:
                Grow(canvas, 0.3f + 0.9f * done);
                stamp.Draw(canvas, Stamp.SparkGlow, 0, 0, size, Shown(done));
                stamp.Draw(canvas, Stamp.SparkGlow, 0, 0, size * 0.5f, Shown(done));
                break;
            case EffectKind.Orb:
                // Orbs and things do not fade. They are there at full strength until their time is
                // over.
                stamp.Draw(canvas, Stamp.SparkGlow, 0, 0, size * 1.6f);
                stamp.Draw(canvas, Stamp.Orb, 0, 0, size);
                break;
            case EffectKind.Thing:
                canvas.RotateDegrees(part.Turn);
                _set.Figures.Thing(part.Thing ?? "").Draw(canvas, 0, 0, size);
                break;
            case EffectKind.Chevrons: Chevrons(canvas, part, stamp, done); break;
        }
    }

    /// <summary>In quickly, out slowly.</summary>
    private static float Shown(float done) => Math.Clamp(Math.Min(done / FadeIn, (1 - done) / (1 - FadeOut)), 0, 1);

    /// <summary>
    /// Full for the first three quarters, then straight down to 0: at 0.875 it is 0.5.
    /// </summary>
    private static float Late(float done) => Math.Clamp((1 - done) / (1 - FadeOutLate), 0, 1);

    private static void Grow(SKCanvas canvas, float scale) => canvas.Scale(scale);

    private void Hit(SKCanvas canvas, EffectStamps stamp, float size, float done)
    {
        var from = _data.Hit.Grow[0];
        var to = _data.Hit.Grow[1];
        // Fast at first, then slower: halfway through the time, three quarters of the growth is
        // done.
        var ease = 1 - (1 - done) * (1 - done);
        Grow(canvas, from + (to - from) * ease);
        stamp.Draw(canvas, Stamp.HitGlow, 0, 0, size, Late(done));
        stamp.Draw(canvas, Stamp.Hit, 0, 0, size, Late(done), _seed);
    }

    /// <summary>A ring that loops stays and breathes.</summary>
    private void Ring(SKCanvas canvas, EffectStamps stamp, float size, float done)
    {
        // In a loop the opacity comes from the age: it fades in over 0.2 seconds, then swings
        // between 0.5 and 1. A single run uses its progress instead.
        var opacity = Loops ? Math.Min(1, _age / FadeIn) * (0.75f + 0.25f * MathF.Cos(_age * Breath)) : Shown(done);
        // Full size is reached after 0.2 seconds in a loop, or after a fifth of a single run.
        Grow(canvas, Loops ? Math.Min(1, 0.6f + _age * 2) : Math.Min(1, 0.6f + done * 2));
        stamp.Draw(canvas, Stamp.RingGlow, 0, 0, size, opacity);
        stamp.Draw(canvas, Stamp.Ring, 0, 0, size, opacity);
    }

    private void Slash(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        // Progress is turned back into seconds, because Open is a time and not a part of the run.
        var open = Math.Min(1, done * _data.Slash.Time / _data.Slash.Open);
        // Rounded up to a step from 1 to 6, which limits the pictures needed. An opening of 0.4
        // gives 2.4, so step 3; the very start gives step 1.
        var step = Math.Max(1, (int)MathF.Ceiling(open * EffectStamps.SlashSteps));
        // Its shape is drawn for the right; figures face left.
        canvas.Scale(-1, 1);
        canvas.RotateDegrees(part.Turn);
        stamp.Draw(canvas, Stamp.SlashGlow, 0, 0, part.Size, Late(done), step);
        stamp.Draw(canvas, Stamp.Slash, 0, 0, part.Size, Late(done), step);
    }

    private void Beam(SKCanvas canvas, EffectStamps stamp, float size, float done)
    {
        // The canvas is already mirrored and scaled, so both are undone here. A target 200 to the
        // right at scale 2, facing right, becomes -100, which the canvas turns back into 200.
        var x = (FacesRight ? -Target.X : Target.X) / Scale;
        var y = Target.Y / Scale;
        var length = MathF.Sqrt(x * x + y * y);
        // Too short to have a direction; the hit at its end is left out as well.
        if (length < 1) return;
        canvas.Save();
        canvas.RotateRadians(MathF.Atan2(y, x));
        canvas.Scale(length / EffectStamps.BeamLong, 0.6f + 0.4f * Shown(done));
        // Stamps are drawn around their middle, so half a length puts the start of the beam at the
        // origin.
        canvas.Translate(EffectStamps.BeamLong / 2, 0);
        stamp.Draw(canvas, Stamp.BeamGlow, 0, 0, size, Shown(done));
        stamp.Draw(canvas, Stamp.Beam, 0, 0, size, Shown(done));
        // Drops the turn and the stretch, so that the hit at the far end keeps its shape.
        canvas.Restore();
        canvas.Translate(x, y);
        Hit(canvas, stamp, size * _data.Beam.Hit, done);
    }

    /// <summary>Soft columns, and small signs that rise beside the figure, never over its face.</summary>
    private void Rise(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        var size = part.Size;
        Columns(canvas, stamp, size, size, Shown(done));
        for (var i = 0; i < part.Count; i++)
        {
            var chance = Chance(i);
            // Even signs go to the left and odd ones to the right, at least From sizes away from
            // the middle.
            float side = i % 2 == 0 ? -1 : 1;
            var x = side * size * (_data.Rise.From + _data.Rise.Spread * chance);
            // Signs start at staggered heights and all climb half a size. With High at 1.3 and six
            // signs, the fourth starts at 0.65 sizes.
            var y = -size * (0.15f + i * (_data.Rise.High - 0.3f) / part.Count + done * 0.5f);
            // Whole numbers keep down the number of different pictures.
            var sign = MathF.Round(size * (0.12f + 0.08f * Chance(i + 7)));
            if (part.Sign == "spark") stamp.Draw(canvas, Stamp.SparkGlow, x, y, sign, Shown(done));
            stamp.Draw(canvas, part.Sign == "plus" ? Stamp.Plus : Stamp.Spark, x, y, sign, Shown(done));
        }
    }

    /// <summary>
    /// Needs two columns or more, since they are spread over count - 1 gaps, from -0.8 to 0.8 of
    /// the size.
    /// </summary>
    private void Columns(SKCanvas canvas, EffectStamps stamp, float size, float high, float opacity)
    {
        var count = _data.Rise.Columns;
        for (var i = 0; i < count; i++)
        {
            // The remainders run 0, 2, 4, 1, 3, so neighbours differ in height, between 1.1 and
            // 1.98 times high.
            var tall = high * (1.1f + i * 7 % 5 * 0.22f);
            // Lifted by half its height, so that each column stands on the ground line. The last
            // argument is its width.
            stamp.Draw(canvas, Stamp.ColumnGlow, size * 0.8f * (i * 2f / (count - 1) - 1), -tall / 2, MathF.Round(tall), opacity, (int)(size * 0.22f));
        }
    }

    private void Burst(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        var burst = _data.Burst;
        // Signs start at 0.3 of the full way and slow down as they fly: halfway through the time
        // they are at 0.825.
        var way = part.Size * burst.Far * (1 - 0.7f * (1 - done) * (1 - done));
        for (var i = 0; i < burst.Count; i++)
        {
            // Even angles with up to 25 degrees of scatter, so the star does not look regular.
            var at = Shapes.Shape.Polar(0, 0, way * (0.6f + 0.4f * Chance(i)), i * 360f / burst.Count + Chance(i + 3) * 25);
            var sign = MathF.Round(part.Size * burst.Sign * (0.6f + 0.4f * Chance(i + 5)));
            stamp.Draw(canvas, Stamp.SparkGlow, at.X, at.Y, sign, Late(done));
            stamp.Draw(canvas, Stamp.Spark, at.X, at.Y, sign, Late(done));
        }
    }

    /// <summary>Signs beside the figure that point up, or down when turned.</summary>
    private void Chevrons(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        var size = part.Size;
        var step = size * 0.3f;
        for (var i = 0; i < _data.Chevrons.Count; i++)
        {
            float up = part.Turn == 0 ? 1 : -1;
            canvas.Save();
            // Each sign moves one step in a run and ends where the next one began, which lets a
            // loop join up.
            canvas.Translate(size * 1.3f, -size * 1.1f - up * (i * step + (done - 0.5f) * step));
            canvas.RotateDegrees(part.Turn);
            stamp.Draw(canvas, Stamp.Chevron, 0, 0, size * 0.2f, Shown(done));
            canvas.Restore();
        }
    }

    /// <summary>The same scatter for each run: from 0 to 1.</summary>
    private static float Chance(int i) => (MathF.Sin(i * 12.9898f) * 43758.547f % 1 + 1) % 1;
}
