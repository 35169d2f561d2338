using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A weapon without a hand, such as a flying arrow.</summary>
internal sealed class Thing : IStill
{
    private readonly ImageStore images;
    private readonly Painter painter;
    private readonly Piece[] pieces;
    private readonly ColorSlots slots;
    private readonly LineStyle line;
    private readonly SKRect reach = SKRect.Empty;

    public Thing(IEnumerable<Part> parts, ColorSlots slots, Palette palette, ImageStore images)
    {
        (this.slots, this.images, painter, pieces, line) = (slots, images, new(palette), Piece.From(parts), new(palette.Ink, FigureArt.Outline));
        foreach (var piece in pieces)
        {
            palette.Get(piece.Part.Fill, slots);
            reach = reach.IsEmpty ? piece.Area : SKRect.Union(reach, piece.Area);
        }
    }

    /// <summary>Draws the thing with its grip at x, y.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float scale) =>
        images.Draw(canvas, this, x + reach.Left * scale, y + reach.Top * scale, new(reach.Width * scale, reach.Height * scale, 0, scale), SKColors.White);

    float IStill.Margin(StillForm form) => (FigureArt.Outline + 2) * form.Extra;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Extra);
        canvas.Translate(-reach.Left, -reach.Top);
        painter.DrawAll(canvas, pieces, slots, line);
    }
}
