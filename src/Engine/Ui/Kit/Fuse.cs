using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A line around the round button on which it stands. It burns down until what the button does happens by itself.</summary>
public sealed class Fuse : Control
{
    private const float Gap = 9f, Lip = 5f;

    /// <summary>Length of the glowing end, as a part of the whole line.</summary>
    private const float Ember = 0.01f;

    private readonly SKPaint _line = Brush.Line(default, 0f);
    private double _start, _end;

    public Fuse() : base("Fuse")
    {
        Floats = true;
        TakesInput = false;
        Margin = new Edges(-Gap, -Gap, -Gap, -Gap - Lip);
    }

    /// <summary>The part that hasn't burnt yet.</summary>
    public float Left => _end > _start ? (float)Math.Clamp((_end - Runtime.Clock.RealTime) / (_end - _start), 0.0, 1.0) : 0f;

    /// <param name="seconds">Real ones, however fast the game runs.</param>
    public void Light(float seconds)
    {
        _start = Runtime.Clock.RealTime;
        _end = _start + seconds;
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (Left <= 0f) return;
        var burnt = 1f - Left;
        using var leaf = Shape.Leaf(Box, Look.Theme.Corners["round"] * (Bounds.Width - Gap * 2f) + Gap);
        using var rest = SKPathEffect.CreateTrim(burnt, 1f);
        using var ember = SKPathEffect.CreateTrim(burnt, burnt + Ember);
        Draw(rest, "ink", 12f);
        Draw(rest, "butter", 6f);
        Draw(ember, "amber", 12f);

        void Draw(SKPathEffect? part, string color, float width)
        {
            (_line.Color, _line.StrokeWidth, _line.PathEffect) = (Look.Palette[color].Fade(opacity), width, part);
            canvas.DrawRoundRect(leaf, _line);
        }
    }
}
