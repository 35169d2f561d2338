namespace Honeymoor.Game.Hud;

/// <summary>A honey ring that breathes around what the guide wants to be pressed.</summary>
public sealed class GuideHint : Control
{
    private const float BreathsPerSecond = 0.9f;
    private const float Reach = 7f;

    private Engine.Drawing.Surfaces.Surface? _ring;

    public GuideHint() : base("GuideHint")
    {
        Floats = true;
        TakesInput = false;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        _ring ??= Look.Surfaces["selected"];
        var breath = 0.5f + 0.5f * MathF.Sin((float)(Runtime.Clock.RealTime * BreathsPerSecond % 1.0) * MathF.Tau);
        var reach = Reach * breath;
        var alpha = (byte)(255f * opacity * (0.45f + 0.55f * breath));
        _ring.Draw(canvas, new SKRect(-reach, -reach, Bounds.Width + reach, Bounds.Height + reach), tint: SKColors.White.WithAlpha(alpha));
    }
}
