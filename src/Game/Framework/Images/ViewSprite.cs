using Honeymoor.Engine.Ui;
using Ground = Honeymoor.Engine.Drawing.Grounds.Ground;

namespace Honeymoor.Game.Framework;

/// <summary>A wide picture of a fighting ground, as maps and events show it.</summary>
public sealed class ViewSprite(Ground ground) : ISprite
{
    /// <summary>The part of the ground around its horizon.</summary>
    private static readonly SKRect Part = new(0f, 270f, 1080f, 810f);

    public SKSize Size => Part.Size;

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
    {
        var saved = canvas.Save();
        canvas.ClipRect(area, antialias: true);
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Part.Width, area.Height / Part.Height);
        canvas.Translate(-Part.Left, -Part.Top);
        ground.DrawBehind(canvas, camera: 0f, seconds: 0f);
        ground.DrawProps(canvas, camera: 0f, above: 0f, below: Ground.Height);
        canvas.RestoreToCount(saved);
    }
}
