using Honeymoor.Engine.Drawing.Colors;

namespace Honeymoor.Game.Features.Economy.Roulette;

public sealed partial class RouletteWheel
{
    private const float Part = 360f / Cells;
    private const int Lamps = Cells * 3;

    private static readonly string[] NormalColors = ["#8F6BE8", "#B79BFA"];
    private static readonly string[] GoldColors = ["honey", "butter"];

    private readonly SKPaint _fill = new() { IsAntialias = true };
    private readonly SKPaint _line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
    private SKPath? _tip;

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var isGold = Case == ECase.Slot_2;
        var middle = new SKPoint(Bounds.Width / 2f, Bounds.Height / 2f);
        var radius = Bounds.Width / 2f;
        if (HasRays || _landing > ECase.Slot_0)
            Look.Surfaces["rays.5"].Draw(canvas,
                new SKRect(middle.X - radius * 1.35f, middle.Y - radius * 1.35f, middle.X + radius * 1.35f, middle.Y + radius * 1.35f), tint: opacity.AsTint());
        Disc(canvas, middle, radius, "ink", opacity);
        Disc(canvas, middle, radius - 8f, isGold ? "amber" : "honey", opacity);
        Disc(canvas, middle, radius - 50f, "ink", opacity);
        DrawParts(canvas, middle, radius - 58f, isGold ? GoldColors : NormalColors, opacity);
        DrawLamps(canvas, middle, radius - 29f, opacity);
        DrawHub(canvas, middle, radius * 0.27f, opacity);
    }

    private void DrawParts(SKCanvas canvas, SKPoint middle, float radius, string[] colors, float opacity)
    {
        var box = SKRect.Create(middle.X - radius, middle.Y - radius, radius * 2f, radius * 2f);
        for (var i = 0; i < Cells; i++)
        {
            var isLit = i == Selected && Case != ECase.Off;
            _fill.Color = Look.Palette[isLit ? (_landing == ECase.Off ? "cream" : "white") : colors[i % colors.Length]].Fade(opacity);
            canvas.DrawArc(box, AngleOf(i) - Part / 2f, Part, useCenter: true, _fill);
        }
        _line.Color = Look.Palette["ink@0.35"].Fade(opacity);
        _line.StrokeWidth = 5f;
        for (var i = 0; i < Cells; i++)
        {
            var (sin, cos) = MathF.SinCos((AngleOf(i) + Part / 2f) * MathF.PI / 180f);
            canvas.DrawLine(middle, new SKPoint(middle.X + cos * radius, middle.Y + sin * radius), _line);
        }
    }

    /// <summary>The lamps beside the lit part burn; when something great is coming, all do.</summary>
    private void DrawLamps(SKCanvas canvas, SKPoint middle, float radius, float opacity)
    {
        for (var i = 0; i < Lamps; i++)
        {
            var (sin, cos) = MathF.SinCos((i * 360f / Lamps - 90f) * MathF.PI / 180f);
            var isLit = Case >= ECase.Slot_1 || (Case != ECase.Off && (i + 1) % Lamps / (Lamps / Cells) == Selected);
            var at = new SKPoint(middle.X + cos * radius, middle.Y + sin * radius);
            Disc(canvas, at, 13f, "bark", opacity);
            Disc(canvas, at, 9f, isLit ? "white" : "coral", opacity);
        }
    }

    /// <summary>The knob in the middle, whose tip shows the lit part.</summary>
    private void DrawHub(SKCanvas canvas, SKPoint middle, float radius, float opacity)
    {
        canvas.Save();
        canvas.Translate(middle.X, middle.Y);
        canvas.RotateDegrees(AngleOf(Selected));
        _tip ??= MakeTip(radius);
        _fill.Color = Look.Palette["berry"].Fade(opacity);
        (_line.Color, _line.StrokeWidth) = (Look.Palette.Ink.Fade(opacity), 14f);
        canvas.DrawPath(_tip, _line);
        canvas.DrawPath(_tip, _fill);
        canvas.Restore();
        Disc(canvas, middle, radius, "ink", opacity);
        Disc(canvas, middle, radius - 7f, "berry", opacity);
        Disc(canvas, middle, radius - 24f, "cream", opacity);

        Look.Icons["star"].Draw(canvas, middle.X, middle.Y, radius * 1.15f, opacity.AsTint());
    }

    private static SKPath MakeTip(float radius)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(radius * 1.36f, 0f);
        builder.LineTo(radius * 0.8f, -radius * 0.42f);
        builder.LineTo(radius * 0.8f, radius * 0.42f);
        builder.Close();
        return builder.Detach();
    }

    private void Disc(SKCanvas canvas, SKPoint middle, float radius, string color, float opacity)
    {
        _fill.Color = Look.Palette[color].Fade(opacity);
        canvas.DrawCircle(middle, radius, _fill);
    }
}
