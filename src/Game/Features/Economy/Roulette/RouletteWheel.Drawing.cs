/*
 * Draws the wheel's light: rays behind the board for a win, and on the board the lit part and the
 * lamps of the rim. Both read the state of the wheel that the spin changes (Case, Selected,
 * _landing, HasRays) and keep none of their own but a paint. Sizes on the board are fractions of
 * the bounds, but for the radius of a lamp.
 */
using Honeymoor.Engine.Drawing.Colors;

namespace Honeymoor.Game.Features.Economy.Roulette;

public sealed partial class RouletteWheel
{
    private const string Board = "wheel-board", GoldBoard = "wheel-board-gold", Hub = "wheel-hub";

    private readonly Painting _board = new(Board) { Width = Diameter, Anchor = Anchor.Center };

    /// <summary>Behind the board, when somebody has won.</summary>
    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        // Either HasRays, set before a golden wheel turns up, or a landing above Slot_0 is enough.
        if (!HasRays && _landing <= ECase.Slot_0) return;
        Look.Surfaces["rays.5"].Draw(canvas, SKRect.Inflate(Box, Diameter * 0.175f, Diameter * 0.175f), tint: opacity.AsTint());
    }

    /// <summary>What moves on the board: the lit part, and the lamps on the rim, of which every second one burns.</summary>
    private sealed class Light(RouletteWheel wheel) : Control("Light")
    {
        private const float Part = 360f / Cells, PartRadius = 0.411f, LampWay = 0.4525f, LampRadius = 14f;
        private const int Lamps = Cells * 3;
        private const double LampSeconds = 0.4;

        private readonly SKPaint _fill = new() { IsAntialias = true };

        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            if (wheel.Case != ECase.Off) DrawPart(canvas, opacity);
            // When something great is coming, all of them burn.
            if (wheel.Case >= ECase.Slot_1) return;
            // Changes between 0 and 1 every 0.4 seconds: at 0.5 seconds the odd lamps burn, at 0.9
            // the even ones. A wheel that is Off keeps the even ones lit.
            var first = wheel.Case == ECase.Off ? 0 : (int)(Runtime.Clock.Time / LampSeconds) % 2;
            _fill.Color = Look.Palette["#B4540A"].Fade(opacity);
            for (var i = first; i < Lamps; i += 2)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Lamps);
                canvas.DrawCircle(Bounds.Width * (0.5f + cos * LampWay), Bounds.Height * (0.5f + sin * LampWay), LampRadius, _fill);
            }
        }

        private void DrawPart(SKCanvas canvas, float opacity)
        {
            var radius = Bounds.Width * PartRadius;
            var box = SKRect.Create(Bounds.Width / 2f - radius, Bounds.Height / 2f - radius, radius * 2f, radius * 2f);
            _fill.Color = Look.Palette[wheel._landing == ECase.Off ? "butter" : "white"].Fade(opacity);
            // AngleOf gives the middle of the part, so the arc starts half a part before it.
            canvas.DrawArc(box, AngleOf(wheel.Selected) - Part / 2f, Part, useCenter: true, _fill);
        }
    }
}
