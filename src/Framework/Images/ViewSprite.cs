using Ground = Honeymoor.Engine.Drawing.Grounds.Ground;

namespace Honeymoor.Framework;

/// <summary>A picture of a fighting ground, as maps and events show it.</summary>
/// <param name="part">The part of the ground that shows.</param>
/// <param name="hasProps">Else the ground is bare.</param>
public sealed class ViewSprite(Ground ground, SKRect part, bool hasProps = true) : ISprite
{
    /// <summary>The whole width around the horizon.</summary>
    private static readonly SKRect Wide = new(0f, 270f, 1080f, 810f);

    /// <summary>All of a ground, as it fills a screen.</summary>
    public static readonly SKRect Whole = new(0f, 0f, 1080f, Ground.Height);

    /// <summary>The pale place where the party fights.</summary>
    public static readonly SKRect Clearing = new(40f, 560f, 1040f, 1210f);

    public ViewSprite(Ground ground)
        : this(ground, Wide) { }

    public SKSize Size => part.Size;

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
    {
        var saved = canvas.Save();
        canvas.ClipRect(area, antialias: true);
        if (tint != SKColors.White)
        {
            // A ground is many shapes; only all together can they fade or darken.
            using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate) };
            canvas.SaveLayer(area, paint);
        }
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / part.Width, area.Height / part.Height);
        canvas.Translate(-part.Left, -part.Top);
        ground.DrawBehind(canvas, camera: 0f, seconds: 0f);
        if (hasProps) ground.DrawProps(canvas, camera: 0f, above: 0f, below: Ground.Height);
        canvas.RestoreToCount(saved);
    }
}
