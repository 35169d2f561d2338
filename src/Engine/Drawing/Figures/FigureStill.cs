using System.Numerics;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A figure at rest as a picture: standing, or its face in a frame.</summary>
internal sealed class FigureStill : IStill
{
    // Variants: standing in colour, as a dark shape, with a happy face, or above these the zoom of a portrait in percent.
    private const int Standing = 0, Shape = 1, Happy = 2, Portrait = 10;

    private readonly FigureArt _art;
    private readonly SKColor _unknown;
    private readonly Matrix3x2[] _pose;
    private readonly SKPoint _face;
    private readonly SKRect _reach;

    public FigureStill(FigureArt art, Clip idle, SKPoint face, SKColor unknown)
    {
        (_art, _face, _unknown, _pose) = (art, face, unknown, new Matrix3x2[art.Rig.Count]);
        art.Rig.Pose(idle, 0, _pose);
        _reach = art.Reach(_pose, withWeapons: true).Inset(-FigureArt.Outline - 4);
    }

    /// <summary>The room it takes with all that it carries.</summary>
    public SKRect Reach => _reach;

    public void DrawStanding(SKCanvas canvas, ImageStore images, float x, float y, float scale, bool asShape, bool isHappy, SKColor tint) =>
        images.Draw(canvas, this, x + _reach.Left * scale, y + _reach.Top * scale,
            new(_reach.Width * scale, _reach.Height * scale, asShape ? Shape : isHappy ? Happy : Standing, scale), tint);

    public void DrawPortrait(SKCanvas canvas, ImageStore images, SKRect area, float corner, float zoom, SKColor tint) =>
        images.Draw(canvas, this, area.Left, area.Top, new(area.Width, area.Height, Portrait + (int)MathF.Round(zoom * 100), corner), tint);

    float IStill.Margin(StillForm form) => 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        if (form.Variant > Portrait)
        {
            // The middle of the face sits on the middle of the frame.
            var zoom = (form.Variant - Portrait) / 100f * form.Width / 100;
            using var leaf = Shapes.Shape.Leaf(new(0, 0, form.Width, form.Height), form.Extra);
            canvas.ClipRoundRect(leaf, antialias: true);
            canvas.Translate(form.Width / 2 - _face.X * zoom, form.Height / 2 - _face.Y * zoom);
            canvas.Scale(zoom);
        }
        else
        {
            canvas.Scale(form.Extra);
            canvas.Translate(-_reach.Left, -_reach.Top);
        }
        if (form.Variant != Shape)
        {
            _art.Paint(canvas, _pose, false, form.Variant == Happy ? "happy" : _art.Mood);
            return;
        }
        using var layer = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(_unknown, SKBlendMode.SrcIn) };
        canvas.SaveLayer(layer);
        _art.PaintShape(canvas, _pose);
        canvas.Restore();
    }
}
