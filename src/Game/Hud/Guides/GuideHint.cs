namespace Honeymoor.Game.Hud;

/// <summary>
/// A honey ring around what the guide wants to be pressed. It breathes whenever it comes into sight, and rests once everybody must have
/// seen it: a step may take days.
/// </summary>
public sealed class GuideHint : Control
{
    private const float BreathsPerSecond = 0.9f;
    private const float Reach = 7f;

    /// <summary>The last one ends where the ring is as wide and bright as it gets.</summary>
    private const double Breaths = 36.25;

    /// <summary>Seconds without a picture of the ring after which it was out of sight.</summary>
    private const double LongestUnseen = 1;

    private Engine.Drawing.Surfaces.Surface? _ring;
    private double _begun;
    private double _seen = double.MinValue;

    public GuideHint() : base("GuideHint")
    {
        Floats = true;
        TakesInput = false;
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        _seen = double.MinValue;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        _ring ??= Look.Surfaces["selected"];
        var now = Runtime.Clock.RealTime;
        if (now - _seen > LongestUnseen) _begun = now;
        _seen = now;
        var breaths = Math.Min((now - _begun) * BreathsPerSecond, Breaths);
        var breath = 0.5f + 0.5f * MathF.Sin((float)(breaths % 1.0) * MathF.Tau);
        // Each size is an image of its own, so there are only a few.
        var reach = MathF.Round(Reach * breath);
        var alpha = (byte)(255f * opacity * (0.45f + 0.55f * breath));
        _ring.Draw(canvas, new SKRect(-reach, -reach, Bounds.Width + reach, Bounds.Height + reach), tint: SKColors.White.WithAlpha(alpha));
    }
}
