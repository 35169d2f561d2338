using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Shapes;
using Ground = Honeymoor.Engine.Drawing.Grounds.Ground;

namespace Honeymoor.Framework;

/// <summary>One picture of a cartoon: a figure in front of a fighting ground, in a white frame.</summary>
public sealed class PanelSprite(Ground ground, Figure figure) : ISprite
{
    private const float FrameWidth = 14f;

    /// <summary>How large a hero stands in the panel; who is larger is kept inside.</summary>
    private const float Closeness = 2f;

    private static readonly SKRect Part = new(290f, 100f, 790f, 960f);

    private readonly ViewSprite _view = new(ground, Part);
    private readonly StandingSprite _figure = new(figure);

    public SKSize Size => Part.Size;

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
    {
        var unit = area.Width / Part.Width;
        _view.Draw(canvas, area, tint, isGrey);

        var size = _figure.Size;
        var scale = MathF.Min(Closeness, MathF.Min(Part.Width * 0.84f / size.Width, Part.Height * 0.72f / size.Height)) * unit;
        var (width, height) = (size.Width * scale, size.Height * scale);
        var saved = canvas.Save();
        // Long weapons end at the frame.
        canvas.ClipRect(area);
        _figure.Draw(canvas, SKRect.Create(area.MidX - width / 2f, area.Bottom - area.Height * 0.12f - height, width, height), tint, isGrey);
        canvas.RestoreToCount(saved);

        using var frame = Brush.Line(SKColors.White.WithAlpha(tint.Alpha), FrameWidth * unit);
        frame.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawRect(area, frame);
    }
}
