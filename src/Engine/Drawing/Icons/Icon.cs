using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Icons;

/// <summary>A small picture in a box of 64 x 64, drawn like a figure but with a thinner outline.</summary>
public sealed class Icon : IStill
{
    private const float Box = 64, Grey = 1;

    /// <summary>Width of the usual outline in the box of 64.</summary>
    public const float UsualOutline = 3.4f;

    private static readonly SKColorFilter GreyFilter = SKColorFilter.CreateColorMatrix(
    [
        0.24f, 0.40f, 0.12f, 0, 0.12f,
        0.24f, 0.40f, 0.12f, 0, 0.11f,
        0.24f, 0.40f, 0.12f, 0, 0.20f,
        0, 0, 0, 1, 0,
    ]);

    private readonly ImageStore _images;
    private readonly Painter _painter;
    private readonly Palette _palette;
    private readonly Piece[] _pieces;
    private readonly ColorSlots _slots;

    internal Icon(ImageStore images, Painter painter, Palette palette, Piece[] pieces, ColorSlots slots) =>
        (_images, _painter, _palette, _pieces, _slots) = (images, painter, palette, pieces, slots);

    /// <summary>Draws the icon with its middle at x, y. Disabled icons are grey.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float size, SKColor? tint = null, bool disabled = false, float outline = UsualOutline) =>
        _images.Draw(canvas, this, x - size / 2, y - size / 2, new(size, size, disabled ? 1 : 0, outline), tint ?? SKColors.White);

    float IStill.Margin(StillForm form) => (form.Extra + 4) * form.Width / Box;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Width / Box);
        if (form.Variant == Grey)
        {
            using var layer = new SKPaint { ColorFilter = GreyFilter };
            canvas.SaveLayer(layer);
        }
        _painter.DrawAll(canvas, _pieces, _slots, new LineStyle(_palette.Ink, form.Extra));
        if (form.Variant == Grey) canvas.Restore();
    }
}
