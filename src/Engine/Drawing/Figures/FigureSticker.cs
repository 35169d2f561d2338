/*
 * Shows a figure in its idle pose on white paper that follows its silhouette, fitted into a given
 * rectangle. The constructor poses the rig once at time 0 and measures Reach from that pose, so
 * later drawing only reads them. Draw hands the image store a form whose Extra is the scale, and
 * Paint uses Extra to turn canvas units back into units of the figure.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A figure with a mood, cut out of white paper.</summary>
internal sealed class FigureSticker : IStill
{
    /// <summary>Paper left around the figure, in its own units.</summary>
    private const float Cut = 7;

    private readonly FigureArt _art;
    private readonly string _mood;
    private readonly Matrix3x2[] _pose;

    public FigureSticker(FigureArt art, Clip idle, string mood)
    {
        (_art, _mood, _pose) = (art, art.MoodFor(mood), new Matrix3x2[art.Rig.Count]);
        art.Rig.Pose(idle, 0, _pose);
        // A negative inset grows the box, here by the outline, the paper that the dilation adds
        // and 2 units more.
        Reach = art.Reach(_pose, withWeapons: true).Inset(-FigureArt.Outline - Cut - 2);
    }

    /// <summary>The room it takes, in units of the figure.</summary>
    public SKRect Reach { get; }

    public void Draw(SKCanvas canvas, ImageStore images, SKRect area, SKColor tint)
    {
        var scale = MathF.Min(area.Width / Reach.Width, area.Height / Reach.Height);
        images.Draw(canvas, this, area.MidX - Reach.Width * scale / 2, area.MidY - Reach.Height * scale / 2,
            new(Reach.Width * scale, Reach.Height * scale, Extra: scale), tint);
    }

    float IStill.Margin(StillForm form) => 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Extra);
        canvas.Translate(-Reach.Left, -Reach.Top);
        // SrcIn keeps the alpha of the shape and replaces its colour.
        using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
        using var wide = SKImageFilter.CreateDilate(Cut, Cut);
        using var paper = new SKPaint { ImageFilter = SKImageFilter.CreateColorFilter(white, wide) };
        // The layer gathers the whole silhouette, so that it is widened and whitened as one when
        // restored, before the coloured figure goes on top.
        canvas.SaveLayer(paper);
        _art.PaintShape(canvas, _pose);
        canvas.Restore();
        _art.Paint(canvas, _pose, false, _mood);
    }
}
