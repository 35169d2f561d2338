using Honeymoor.Engine.Drawing.Icons;

namespace Honeymoor.Engine.Ui;

/// <summary>A picture that an <see cref="Image"/> can show.</summary>
public interface ISprite
{
    /// <summary>Its natural size in units; a picture keeps this ratio.</summary>
    SKSize Size { get; }

    void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey);
}

/// <summary>An icon of the look.</summary>
public sealed class IconSprite(Icon icon) : ISprite
{
    public SKSize Size => new(52f, 52f);

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) =>
        icon.Draw(canvas, area.MidX, area.MidY, MathF.Min(area.Width, area.Height), tint, isGrey);
}
