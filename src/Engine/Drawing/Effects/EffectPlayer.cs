namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>A running effect. Some of its parts lie on the ground and are drawn before the figure that stands in them.</summary>
public sealed class EffectPlayer
{
    private const float FadeIn = .2f, FadeOut = .65f, FadeOutLate = .75f, Breath = 4;

    private readonly EffectSet _set;
    private readonly EffectData _data;
    private readonly EffectPart[] _parts;
    private readonly EffectStamps[] _stamps;
    private readonly int _seed;
    private float _age;

    internal EffectPlayer(EffectSet set, EffectData data, EffectPart[] parts, EffectStamps[] stamps)
    {
        (_set, _data, _parts, _stamps) = (set, data, parts, stamps);
        _seed = 1 + parts.Length;
        Duration = parts.Max(part => part.At + TimeOf(part, data));
        IsBeam = Array.Exists(parts, part => part.Kind == EffectKind.Beam);
    }

    /// <summary>In seconds, for one round.</summary>
    public float Duration { get; }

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

    public void Restart() => Time = _age = 0;

    /// <summary>Ends the effect now.</summary>
    public void Stop() => (Loops, Time) = (false, Duration);

    public void Update(float seconds)
    {
        Time += seconds * Speed;
        _age += seconds * Speed;
        if (Loops && Time >= Duration) Time %= Duration;
    }

    /// <summary>Draws what lies flat on the ground.</summary>
    public void DrawBelow(SKCanvas canvas, float x, float y) => Draw(canvas, x, y, below: true);

    /// <summary>Draws all the rest.</summary>
    public void Draw(SKCanvas canvas, float x, float y) => Draw(canvas, x, y, below: false);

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
        for (int i = 0; i < _parts.Length; i++)
        {
            var part = _parts[i];
            if (part.Kind == EffectKind.Ring != below) continue;
            float done = (Time - part.At) / TimeOf(part, _data);
            if (done is < 0 or >= 1) continue;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(FacesRight ? -Scale : Scale, Scale);
            canvas.Translate(part.X, part.Y);
            Draw(canvas, part, _stamps[i], done);
            canvas.Restore();
        }
    }

    private void Draw(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        float size = part.Size;
        switch (part.Kind)
        {
            case EffectKind.Hit: Hit(canvas, stamp, size, done); break;
            case EffectKind.Slash: Slash(canvas, part, stamp, done); break;
            case EffectKind.Beam: Beam(canvas, stamp, size, done); break;
            case EffectKind.Ring: Ring(canvas, stamp, size, done); break;
            case EffectKind.Rise: Rise(canvas, part, stamp, done); break;
            case EffectKind.Dust:
                Grow(canvas, .6f + .6f * done);
                stamp.Draw(canvas, Stamp.Dust, 0, 0, size * 40, 1 - done * done);
                break;
            case EffectKind.Burst: Burst(canvas, part, stamp, done); break;
            case EffectKind.Column: Columns(canvas, stamp, size, size * _data.Column.High, Shown(done)); break;
            case EffectKind.Glow:
                Grow(canvas, .3f + .9f * done);
                stamp.Draw(canvas, Stamp.SparkGlow, 0, 0, size, Shown(done));
                stamp.Draw(canvas, Stamp.SparkGlow, 0, 0, size * .5f, Shown(done));
                break;
            case EffectKind.Orb:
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

    private static float Late(float done) => Math.Clamp((1 - done) / (1 - FadeOutLate), 0, 1);

    private static void Grow(SKCanvas canvas, float scale) => canvas.Scale(scale);

    private void Hit(SKCanvas canvas, EffectStamps stamp, float size, float done)
    {
        float from = _data.Hit.Grow[0], to = _data.Hit.Grow[1], ease = 1 - (1 - done) * (1 - done);
        Grow(canvas, from + (to - from) * ease);
        stamp.Draw(canvas, Stamp.HitGlow, 0, 0, size, Late(done));
        stamp.Draw(canvas, Stamp.Hit, 0, 0, size, Late(done), _seed);
    }

    /// <summary>A ring that loops stays and breathes.</summary>
    private void Ring(SKCanvas canvas, EffectStamps stamp, float size, float done)
    {
        float opacity = Loops ? Math.Min(1, _age / FadeIn) * (.75f + .25f * MathF.Cos(_age * Breath)) : Shown(done);
        Grow(canvas, Loops ? Math.Min(1, .6f + _age * 2) : Math.Min(1, .6f + done * 2));
        stamp.Draw(canvas, Stamp.RingGlow, 0, 0, size, opacity);
        stamp.Draw(canvas, Stamp.Ring, 0, 0, size, opacity);
    }

    private void Slash(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        float open = Math.Min(1, done * _data.Slash.Time / _data.Slash.Open);
        int step = Math.Max(1, (int)MathF.Ceiling(open * EffectStamps.SlashSteps));
        // Its shape is drawn for the right; figures face left.
        canvas.Scale(-1, 1);
        canvas.RotateDegrees(part.Turn);
        stamp.Draw(canvas, Stamp.SlashGlow, 0, 0, part.Size, Late(done), step);
        stamp.Draw(canvas, Stamp.Slash, 0, 0, part.Size, Late(done), step);
    }

    private void Beam(SKCanvas canvas, EffectStamps stamp, float size, float done)
    {
        float x = (FacesRight ? -Target.X : Target.X) / Scale, y = Target.Y / Scale, length = MathF.Sqrt(x * x + y * y);
        if (length < 1) return;
        canvas.Save();
        canvas.RotateRadians(MathF.Atan2(y, x));
        canvas.Scale(length / EffectStamps.BeamLong, .6f + .4f * Shown(done));
        canvas.Translate(EffectStamps.BeamLong / 2, 0);
        stamp.Draw(canvas, Stamp.BeamGlow, 0, 0, size, Shown(done));
        stamp.Draw(canvas, Stamp.Beam, 0, 0, size, Shown(done));
        canvas.Restore();
        canvas.Translate(x, y);
        Hit(canvas, stamp, size * _data.Beam.Hit, done);
    }

    /// <summary>Soft columns, and small signs that rise beside the figure, never over its face.</summary>
    private void Rise(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        float size = part.Size;
        Columns(canvas, stamp, size, size, Shown(done));
        for (int i = 0; i < part.Count; i++)
        {
            float chance = Chance(i), side = i % 2 == 0 ? -1 : 1;
            float x = side * size * (_data.Rise.From + _data.Rise.Spread * chance);
            float y = -size * (.15f + i * (_data.Rise.High - .3f) / part.Count + done * .5f), sign = MathF.Round(size * (.12f + .08f * Chance(i + 7)));
            if (part.Sign == "spark") stamp.Draw(canvas, Stamp.SparkGlow, x, y, sign, Shown(done));
            stamp.Draw(canvas, part.Sign == "plus" ? Stamp.Plus : Stamp.Spark, x, y, sign, Shown(done));
        }
    }

    private void Columns(SKCanvas canvas, EffectStamps stamp, float size, float high, float opacity)
    {
        int count = _data.Rise.Columns;
        for (int i = 0; i < count; i++)
        {
            float tall = high * (1.1f + i * 7 % 5 * .22f);
            stamp.Draw(canvas, Stamp.ColumnGlow, size * .8f * (i * 2f / (count - 1) - 1), -tall / 2, MathF.Round(tall), opacity, (int)(size * .22f));
        }
    }

    private void Burst(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        var burst = _data.Burst;
        float way = part.Size * burst.Far * (1 - .7f * (1 - done) * (1 - done));
        for (int i = 0; i < burst.Count; i++)
        {
            var at = Shapes.Shape.Polar(0, 0, way * (.6f + .4f * Chance(i)), i * 360f / burst.Count + Chance(i + 3) * 25);
            float sign = MathF.Round(part.Size * burst.Sign * (.6f + .4f * Chance(i + 5)));
            stamp.Draw(canvas, Stamp.SparkGlow, at.X, at.Y, sign, Late(done));
            stamp.Draw(canvas, Stamp.Spark, at.X, at.Y, sign, Late(done));
        }
    }

    /// <summary>Signs beside the figure that point up, or down when turned.</summary>
    private void Chevrons(SKCanvas canvas, EffectPart part, EffectStamps stamp, float done)
    {
        float size = part.Size, step = size * .3f;
        for (int i = 0; i < _data.Chevrons.Count; i++)
        {
            float up = part.Turn == 0 ? 1 : -1;
            canvas.Save();
            canvas.Translate(size * 1.3f, -size * 1.1f - up * (i * step + (done - .5f) * step));
            canvas.RotateDegrees(part.Turn);
            stamp.Draw(canvas, Stamp.Chevron, 0, 0, size * .2f, Shown(done));
            canvas.Restore();
        }
    }

    /// <summary>The same scatter for each run: from 0 to 1.</summary>
    private static float Chance(int i) => (MathF.Sin(i * 12.9898f) * 43758.547f % 1 + 1) % 1;
}
