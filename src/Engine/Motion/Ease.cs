namespace Honeymoor.Engine.Motion;

/// <summary>How a movement spends its time.</summary>
public enum Ease
{
    Linear,
    In,
    Out,
    InOut,
    InCubic,
    OutCubic,
    InOutCubic,

    /// <summary>Draws back a little before it starts.</summary>
    InBack,

    /// <summary>Goes a little too far and comes back.</summary>
    OutBack,
    OutBounce,
    OutElastic,
}

public static class Easing
{
    private const float Overshoot = 1.7f;

    /// <summary>The share of the way done after a share of the time; both run from 0 to 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.In => t * t,
        Ease.Out => 1f - (1f - t) * (1f - t),
        Ease.InOut => t < 0.5f ? 2f * t * t : 1f - 2f * (1f - t) * (1f - t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1f - (1f - t) * (1f - t) * (1f - t),
        Ease.InOutCubic => t < 0.5f ? 4f * t * t * t : 1f - 4f * (1f - t) * (1f - t) * (1f - t),
        Ease.InBack => 1f - Back(1f - t),
        Ease.OutBack => Back(t),
        Ease.OutBounce => Bounce(t),
        Ease.OutElastic => t is 0f or 1f ? t : 1f + MathF.Pow(2f, -10f * t) * MathF.Sin((t * 10f - 0.75f) * (MathF.PI * 2f / 3f)),
        _ => t,
    };

    private static float Back(float t)
    {
        var left = t - 1f;
        return 1f + left * left * ((Overshoot + 1f) * left + Overshoot);
    }

    /// <summary>One fall and three jumps, each lower than the last.</summary>
    private static float Bounce(float t)
    {
        const float fall = 7.5625f;
        const float unit = 2.75f;
        return t switch
        {
            < 1f / unit => fall * t * t,
            < 2f / unit => fall * Square(t - 1.5f / unit) + 0.75f,
            < 2.5f / unit => fall * Square(t - 2.25f / unit) + 0.9375f,
            _ => fall * Square(t - 2.625f / unit) + 0.984375f,
        };

        static float Square(float value) => value * value;
    }
}
