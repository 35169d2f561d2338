namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A large plate that rises from the lower edge of the screen; only its upper corners show.</summary>
public sealed class Tray : Control
{
    private const float Hidden = 80f;

    public Tray()
    {
        BlocksPointer = true;
        Ground = TextGround.Plum;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity) =>
        Look.Surfaces["bottomTray"].Draw(canvas, new SKRect(-6f, 0f, Bounds.Width + 6f, Bounds.Height + Hidden), tint: opacity.AsTint());
}
