using System.Numerics;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A figure at rest as a picture: standing, or its face in a frame.</summary>
internal sealed class FigureStill : IStill
{
    // Variants: standing in colour, as a dark shape, or above these the zoom of a portrait in percent.
    private const int Standing = 0, Shape = 1, Portrait = 10;

    private readonly FigureArt art;
    private readonly SKColor unknown;
    private readonly Matrix3x2[] pose;
    private readonly SKPoint face;
    private readonly SKRect reach;

    public FigureStill(FigureArt art, Clip idle, SKPoint face, SKColor unknown)
    {
        (this.art, this.face, this.unknown, pose) = (art, face, unknown, new Matrix3x2[art.Rig.Count]);
        art.Rig.Pose(idle, 0, pose);
        reach = art.Reach(pose, withWeapons: true).Inset(-FigureArt.Outline - 4);
    }

    public void DrawStanding(SKCanvas canvas, ImageStore images, float x, float y, float scale, bool asShape, SKColor tint) =>
        images.Draw(canvas, this, x + reach.Left * scale, y + reach.Top * scale, new(reach.Width * scale, reach.Height * scale, asShape ? Shape : Standing, scale), tint);

    public void DrawPortrait(SKCanvas canvas, ImageStore images, SKRect area, float corner, float zoom, SKColor tint) =>
        images.Draw(canvas, this, area.Left, area.Top, new(area.Width, area.Height, Portrait + (int)MathF.Round(zoom * 100), corner), tint);

    float IStill.Margin(StillForm form) => 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        if (form.Variant > Portrait)
        {
            // The middle of the face sits on the middle of the frame.
            float zoom = (form.Variant - Portrait) / 100f * form.Width / 100;
            using var leaf = Shapes.Shape.Leaf(new(0, 0, form.Width, form.Height), form.Extra);
            canvas.ClipRoundRect(leaf, antialias: true);
            canvas.Translate(form.Width / 2 - face.X * zoom, form.Height / 2 - face.Y * zoom);
            canvas.Scale(zoom);
        }
        else
        {
            canvas.Scale(form.Extra);
            canvas.Translate(-reach.Left, -reach.Top);
        }
        if (form.Variant != Shape)
        {
            art.Paint(canvas, pose, false, art.Mood);
            return;
        }
        using var layer = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(unknown, SKBlendMode.SrcIn) };
        canvas.SaveLayer(layer);
        art.PaintShape(canvas, pose);
        canvas.Restore();
    }
}
