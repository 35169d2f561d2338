using Honeymoor.Engine.Drawing.Colors;

namespace Honeymoor.Engine.Drawing.Effects;

// Times are seconds; lengths are parts of the size of an effect.
internal sealed record HitRules(
    float Time, float[] Grow, int Points, float Inner, float Core, float CoreInner, float Glow,
    int Rays, float RayFrom, float RaySpread, float RayLong, float RayWide);
internal sealed record SlashRules(float Time, float Open, float High, float Glow, float EdgeWide, SKPath Shape, SKPath Edge);
internal sealed record BeamRules(float Time, float Glow, float Core, float WaveLong, float WaveHigh, float Hit);
internal sealed record RingRules(float Time, float Flat, float Line, float Inner);
internal sealed record RiseRules(float Time, int Columns, float From, float Spread, float High);
internal sealed record DustRules(float Time, ColorExpression[] Fill, float[][] Puffs);
internal sealed record BurstRules(float Time, int Count, float Far, float Sign);
internal sealed record ColumnRules(float Time, float High);
internal sealed record GlowRules(float Time);
internal sealed record ChevronRules(float Time, int Count);

/// <summary>What a critical hit does to the screen.</summary>
public sealed record CriticalRules(float Size, ColorExpression Color, float Shake, float ShakeTime);

/// <summary>The way of a dropped thing: an arc, bounces, a wait, then the flight to its counter.</summary>
public sealed record DropRules(float Arc, int Bounces, float Wait, float Fly, float CounterJump, ColorExpression Glow);

/// <summary>How a kind of number is written. A burst is a star behind it.</summary>
public sealed record NumberKind(float Size, ColorExpression[] Fill, ColorExpression Outline, ColorExpression[]? Burst = null, float Tilt = 0);

/// <summary>A number grows from a part of its size over its size to it, rises and fades.</summary>
public sealed record NumberMotion(float From, float Over, float GrowTime, float Rise, float Aside, float Time, float Fade);

internal enum EffectKind { Hit, Slash, Beam, Ring, Rise, Dust, Burst, Column, Glow, Orb, Thing, Chevrons }

/// <summary>One part of a named effect. At delays it; x and y move it.</summary>
internal sealed record EffectPart(
    EffectKind Kind, float Size, ColorExpression? Color = null, float At = 0, float Turn = 0,
    string Sign = "spark", int Count = 6, float X = 0, float Y = 0, string? Thing = null);

internal sealed record EffectData(
    HitRules Hit, CriticalRules Critical, SlashRules Slash, BeamRules Beam, RingRules Ring, RiseRules Rise, DustRules Dust, BurstRules Burst,
    ColumnRules Column, GlowRules Glow, ChevronRules Chevrons, DropRules Drop, Dictionary<string, EffectPart[]> Named,
    Dictionary<string, NumberKind> NumberKinds, NumberMotion NumberMotion, LabelRules Labels);
