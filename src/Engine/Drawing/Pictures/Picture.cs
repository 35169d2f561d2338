using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Pictures;

/// <summary>A painted scene from the data: the ground that figures and controls of a screen stand on.</summary>
public sealed class Picture : IStill
{
    private readonly PicturePainter _painter;
    private readonly PictureItem[] _items;
    private readonly SKRect _area;

    internal Picture(PicturePainter painter, SKRect area, PictureItem[] items) => (_painter, _area, _items) = (painter, area, items);

    /// <summary>Where it lies in the units of its data.</summary>
    public SKRect Area => _area;

    /// <summary>Draws the picture over an area, as wide as that; what is too high is cut at the bottom.</summary>
    /// <param name="corner">Radius of its leaf corners.</param>
    /// <param name="above">So far it goes on above the area, with what is painted there.</param>
    public void Draw(SKCanvas canvas, ImageStore images, SKRect area, SKColor tint, float corner = 0f, int above = 0) =>
        images.Draw(canvas, this, area.Left, area.Top - above, Form(area.Width, area.Height, corner, above), tint);

    /// <summary>Makes the image that <see cref="Draw"/> will want, beside the game.</summary>
    public Task PrepareAsync(ImageStore images, float width, float height, float corner = 0f, int above = 0) =>
        images.PrepareAsync(this, Form(width, height, corner, above));

    internal void PaintItems(SKCanvas canvas) => _painter.Draw(canvas, _items);

    float IStill.Margin(StillForm form) => 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        using (var leaf = Shape.Leaf(new(0, 0, form.Width, form.Height), form.Extra)) canvas.ClipRoundRect(leaf, antialias: true);
        canvas.Translate(0, form.Variant);
        canvas.Scale(form.Width / _area.Width);
        canvas.Translate(-_area.Left, -_area.Top);
        PaintItems(canvas);
    }

    /// <summary>Its variant is what it shows above the area.</summary>
    private static StillForm Form(float width, float height, float corner, int above) => new(width, height + above, above, corner);
}
