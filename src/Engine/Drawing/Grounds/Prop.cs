using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>A tree, rock or other thing in one colouring. It has a line of its own colour; only figures have ink.</summary>
internal sealed class Prop : IStill
{
    private const float NearLine = 3, FarLine = 2.4f;

    private readonly Painter painter;
    private readonly Palette palette;
    private readonly Piece[] pieces;
    private readonly ColorSlots slots;
    private readonly float shadow;
    private readonly SKRect reach = SKRect.Empty;

    public Prop(PropData data, ColorSlots slots, Painter painter, Palette palette)
    {
        (this.painter, this.palette, this.slots, shadow, pieces) = (painter, palette, slots, data.Shadow, Piece.From(data.Parts));
        foreach (var piece in pieces)
        {
            palette.Get(piece.Part.Fill, slots);
            reach = reach.IsEmpty ? piece.Area : SKRect.Union(reach, piece.Area);
        }
    }

    /// <summary>Draws the prop as an image with its foot at x, y.</summary>
    public void Draw(SKCanvas canvas, ImageStore images, GroundShadow shadows, float x, float y, float scale)
    {
        shadows.Draw(canvas, x, y, shadow * scale, scale);
        images.Draw(canvas, this, x + reach.Left * scale, y + reach.Top * scale, new(reach.Width * scale, reach.Height * scale, 0, scale), SKColors.White);
    }

    /// <summary>Paints the prop into the tree line, paler and without a shadow.</summary>
    public void PaintFar(SKCanvas canvas, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        Paint(canvas, .6f, FarLine);
        canvas.Restore();
    }

    private void Paint(SKCanvas canvas, float darkness, float line) =>
        painter.DrawAll(canvas, pieces, slots, new LineStyle(palette.Get(ColorExpression.Named("main"), slots).Darker(darkness), line, OwnColor: true));

    float IStill.Margin(StillForm form) => (NearLine + 2) * form.Extra;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Extra);
        canvas.Translate(-reach.Left, -reach.Top);
        Paint(canvas, 1, NearLine);
    }
}
