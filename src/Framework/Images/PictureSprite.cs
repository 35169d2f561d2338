using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Pictures;

namespace Honeymoor.Framework;

/// <summary>A painted scene of the look, where a design row names one.</summary>
public sealed class PictureSprite(Picture picture, ImageStore images) : ISprite
{
    public SKSize Size => picture.Area.Size;

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) => picture.Draw(canvas, images, area, tint);
}
