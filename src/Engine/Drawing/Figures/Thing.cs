/*
 * Draws a set of parts on its own, without a rig, through the image store. The constructor turns
 * the parts into pieces and joins their areas into one box. Draw places that box around the grip,
 * and Paint shifts it back so that its upper left corner lies at the canvas origin.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>A weapon without a hand, such as a flying arrow.</summary>
internal sealed class Thing : IStill
{
    private readonly ImageStore _images;
    private readonly Painter _painter;
    private readonly Piece[] _pieces;
    private readonly ColorSlots _slots;
    private readonly LineStyle _line;
    private readonly SKRect _reach = SKRect.Empty;

    public Thing(IEnumerable<Part> parts, ColorSlots slots, Palette palette, ImageStore images)
    {
        (_slots, _images, _painter, _pieces, _line) = (slots, images, new(palette), Piece.From(parts), new(palette.Ink, FigureArt.Outline));
        foreach (var piece in _pieces)
        {
            palette.Get(piece.Part.Fill, slots);
            // The first area replaces the empty box, because a union with it would pull in the
            // point 0, 0.
            _reach = _reach.IsEmpty ? piece.Area : SKRect.Union(_reach, piece.Area);
        }
    }

    /// <summary>Draws the thing with its grip at x, y.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float scale) =>
        _images.Draw(canvas, this, x + _reach.Left * scale, y + _reach.Top * scale, new(_reach.Width * scale, _reach.Height * scale, 0, scale), SKColors.White);

    /// <summary>
    /// The box covers only the areas of the pieces, so the outline needs room beyond it, scaled
    /// like the picture.
    /// </summary>
    float IStill.Margin(StillForm form) => (FigureArt.Outline + 2) * form.Extra;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Extra);
        canvas.Translate(-_reach.Left, -_reach.Top);
        _painter.DrawAll(canvas, _pieces, _slots, _line);
    }
}
