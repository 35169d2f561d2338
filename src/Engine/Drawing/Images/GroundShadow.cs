using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Images;

/// <summary>The soft flat shadow below everything that stands on the ground.</summary>
public sealed class GroundShadow(Palette palette, ImageStore images) : IStill
{
    private const float Flat = 0.3f, Strength = 0.38f;

    /// <summary>Draws the shadow with its middle at x, y. The blur grows with the scale of the thing above it.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float halfWidth, float scale, float opacity = 1)
    {
        var high = halfWidth * Flat;
        images.Draw(canvas, this, x - halfWidth, y - high, new(halfWidth * 2, high * 2, 0, scale), SKColors.White.Fade(opacity));
    }

    float IStill.Margin(StillForm form) => 9 * form.Extra;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        using var soft = Brush.Fill(palette.Night.Fade(Strength)).Blur(3 * form.Extra);
        canvas.DrawOval(form.Width / 2, form.Height / 2, form.Width / 2, form.Height / 2, soft);
    }
}
