using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Icons;

namespace Honeymoor.Framework;

/// <summary>The essence of a monster: the bottle that all of them share, with a look at who left it.</summary>
public sealed class EssenceSprite(Icon bottle, Figure monster) : ISprite
{
    /// <summary>The part of the picture that the monster takes, at the lower right like any badge.</summary>
    private const float BadgePart = 0.62f;

    private readonly IconSprite _bottle = new(bottle);
    private readonly PortraitSprite _badge = new(monster);

    public SKSize Size => _bottle.Size;

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
    {
        var side = MathF.Min(area.Width, area.Height);
        var (left, top) = (area.MidX - side / 2f, area.MidY - side / 2f);
        _bottle.Draw(canvas, SKRect.Create(left - side * 0.06f, top - side * 0.06f, side * 0.94f, side * 0.94f), tint, isGrey);
        _badge.Draw(canvas, SKRect.Create(left + side * (1.04f - BadgePart), top + side * (1.04f - BadgePart), side * BadgePart, side * BadgePart), tint, isGrey);
    }
}
