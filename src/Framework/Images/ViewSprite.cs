using Honeymoor.Engine.Drawing.Images;
using Ground = Honeymoor.Engine.Drawing.Grounds.Ground;

namespace Honeymoor.Framework;

/// <summary>A picture of a fighting ground, as maps and events show it.</summary>
/// <param name="part">The part of the ground that shows.</param>
/// <param name="hasProps">Else the ground is bare.</param>
public sealed class ViewSprite(Ground ground, ImageStore images, SKRect part, bool hasProps = true) : ISprite, IStill
{
    /// <summary>The whole width around the horizon.</summary>
    private static readonly SKRect Wide = new(0f, 270f, 1080f, 810f);

    /// <summary>All of a ground, as it fills a screen.</summary>
    public static readonly SKRect Whole = new(0f, 0f, 1080f, Ground.Height);

    /// <summary>The pale place where the party fights.</summary>
    public static readonly SKRect Clearing = new(40f, 560f, 1040f, 1210f);

    public ViewSprite(Ground ground, ImageStore images)
        : this(ground, images, Wide) { }

    public SKSize Size => part.Size;

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) =>
        images.Draw(canvas, this, area.Left, area.Top, new StillForm(area.Width, area.Height), tint);

    float IStill.Margin(StillForm form) => 0f;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Width / part.Width, form.Height / part.Height);
        canvas.Translate(-part.Left, -part.Top);
        ground.DrawBehind(canvas, camera: 0f, seconds: 0f);
        if (hasProps) ground.DrawProps(canvas, camera: 0f, above: 0f, below: Ground.Height);
    }
}
