using Land = Honeymoor.Engine.Drawing.Grounds.Ground;

namespace Honeymoor.Game.Modes;

/// <summary>A fighting ground behind the controls of a screen. It hangs on the lower edge, so that whoever stands there keeps his feet on it.</summary>
public sealed class GroundBackdrop(string groundID) : Control("Backdrop")
{
    public string GroundID { get; set; } = groundID;

    /// <summary>1 shows the ground as wide as the canvas.</summary>
    public float Zoom { get; init; } = 1.14f;

    /// <summary>Canvas units that the ground lies higher than in a fight.</summary>
    public float Rise { get; init; } = 40f;

    /// <summary>Height of the screen for which <see cref="Rise"/> counts; none for that of the canvas.</summary>
    public float HeightShown { get; init; } = Screen.LeastHeight;

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (!Look.Grounds.TryGet(GroundID, out var ground)) return;
        canvas.Save();
        canvas.ClipRect(Box);
        canvas.Translate((Bounds.Width - Land.Width * Zoom) / 2f, Bounds.Height - HeightShown - Rise);
        canvas.Scale(Zoom);
        var beyond = MathF.Max(0f, (Bounds.Width / Zoom - Land.Width) / 2f);
        ground!.DrawBehind(canvas, camera: 0f, (float)Runtime.Clock.Time, -beyond, Land.Width + beyond);
        ground.DrawProps(canvas, camera: 0f, above: 0f, below: Land.Height, -beyond, Land.Width + beyond);
        canvas.Restore();
    }
}
