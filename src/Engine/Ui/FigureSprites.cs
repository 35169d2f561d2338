using Honeymoor.Engine.Drawing.Figures;

namespace Honeymoor.Engine.Ui;

/// <summary>The face of a figure, as lists and frames show it.</summary>
public sealed class PortraitSprite(Figure figure, string skin = Figure.UsualSkin, float zoom = 0.96f) : ISprite
{
    private static readonly SKColor Grey = new(0x8C, 0x86, 0xA0);

    public SKSize Size => new(100f, 100f);

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) =>
        figure.DrawPortrait(canvas, area, zoom: zoom, skin: skin, tint: isGrey ? Grey.WithAlpha(tint.Alpha) : tint);
}

/// <summary>A resting figure from head to foot; as a shape it hides who it is.</summary>
public sealed class StandingSprite(Figure figure, string skin = Figure.UsualSkin, bool asShape = false) : ISprite
{
    public SKSize Size => new(figure.Bounds.Width * figure.Scale, figure.Bounds.Height * figure.Scale);

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey)
    {
        var scale = MathF.Min(area.Width / figure.Bounds.Width, area.Height / figure.Bounds.Height);
        figure.DrawStanding(canvas, area.MidX - figure.Bounds.MidX * scale, area.Bottom - figure.Bounds.Bottom * scale,
            scale / figure.Scale, skin, asShape, tint);
    }
}

/// <summary>A figure in a mood, cut out of paper, as players send them to each other.</summary>
public sealed class StickerSprite(Figure figure, string mood) : ISprite
{
    public SKSize Size => figure.StickerSize(mood);

    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, bool isGrey) => figure.DrawSticker(canvas, area, mood, tint);
}
