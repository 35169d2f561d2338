using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Grounds;

/// <summary>A tree, rock or other thing in one colouring. It has a line of its own colour; only figures have ink.</summary>
internal sealed class Prop : IStill
{
    private const float NearLine = 3, FarLine = 2.4f;

    // Bushes hide nobody. The rest needs this way to fade.
    private const float LowProp = 110, FadeWay = 30, LeastOpacity = 0.35f;

    private readonly Painter _painter;
    private readonly Palette _palette;
    private readonly Piece[] _pieces;
    private readonly ColorSlots _slots;
    private readonly float _shadow;
    private readonly SKRect _reach = SKRect.Empty;

    public Prop(PropData data, ColorSlots slots, Painter painter, Palette palette)
    {
        (_painter, _palette, _slots, _shadow, _pieces) = (painter, palette, slots, data.Shadow, Piece.From(data.Parts));
        foreach (var piece in _pieces)
        {
            palette.Get(piece.Part.Fill, slots);
            _reach = _reach.IsEmpty ? piece.Area : SKRect.Union(_reach, piece.Area);
        }
    }

    /// <summary>Draws the prop as an image with its foot at x, y.</summary>
    public void Draw(SKCanvas canvas, ImageStore images, GroundShadow shadows, float x, float y, float scale, float opacity)
    {
        shadows.Draw(canvas, x, y, _shadow * scale, scale);
        images.Draw(canvas, this, x + _reach.Left * scale, y + _reach.Top * scale,
            new(_reach.Width * scale, _reach.Height * scale, 0, scale), SKColors.White.Fade(opacity));
    }

    /// <summary>How much of the prop is left so that those behind it show through. It fades while they walk in.</summary>
    /// <param name="feet">Where they stand.</param>
    public float OpacityOver(ReadOnlySpan<SKPoint> feet, float x, float y, float scale)
    {
        var hidden = 0f;
        if (_reach.Height * scale < LowProp) return 1;
        foreach (var foot in feet)
        {
            var side = Math.Max(x + _reach.Left * scale - foot.X, foot.X - x - _reach.Right * scale);
            var behind = Math.Min(y - foot.Y, foot.Y - y - _reach.Top * scale);
            hidden = Math.Max(hidden, Math.Min(Math.Clamp(-side / FadeWay, 0, 1), Math.Clamp(behind / FadeWay, 0, 1)));
        }
        return 1 - hidden * (1 - LeastOpacity);
    }

    /// <summary>Paints the prop into the tree line, paler and without a shadow.</summary>
    public void PaintFar(SKCanvas canvas, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        Paint(canvas, 0.6f, FarLine);
        canvas.Restore();
    }

    float IStill.Margin(StillForm form) => (NearLine + 2) * form.Extra;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Scale(form.Extra);
        canvas.Translate(-_reach.Left, -_reach.Top);
        Paint(canvas, 1, NearLine);
    }

    private void Paint(SKCanvas canvas, float darkness, float line) =>
        _painter.DrawAll(canvas, _pieces, _slots, new LineStyle(_palette.Get(ColorExpression.Named("main"), _slots).Darker(darkness), line, OwnColor: true));
}
