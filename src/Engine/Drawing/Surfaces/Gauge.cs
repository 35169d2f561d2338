/*
 * Draws bars as layers: the track, the pale part just lost, the bar itself, a bright end and the
 * ticks. The constructor makes one surface for the track, one for the loss and one for each kind
 * in the theme, and Draw picks the bar by its kind. Bars are painted at full width and cut to the
 * value by Part, so one surface serves for any value.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>Bars for health, experience and progress. Kinds stand in ui.json under "gauges".</summary>
public sealed class Gauge
{
    private readonly GaugeRules _rules;
    private readonly PaintedSurface _track, _lost;
    private readonly Dictionary<string, PaintedSurface> _bars = new(StringComparer.Ordinal);
    private readonly SKPaint _end, _tick;

    /// <summary>
    /// The rules are set first, because the paints and the painting callbacks below read from them.
    /// </summary>
    public Gauge(Theme theme, Palette palette, ImageStore images)
    {
        _rules = theme.Gauge;
        (_end, _tick) = (Brush.Fill(palette.Get(_rules.End)), Brush.Fill(palette.Get(_rules.Tick)));
        _track = new("gauge", images, _rules.Border, (canvas, r, _, _) =>
        {
            var round = r.Height / 2;
            using var border = Brush.Fill(palette.Night);
            using var fill = Brush.Fill(palette.Get(_rules.Track), r);
            // The border is a larger shape beneath the track, with its radius grown by the same
            // amount so that the ring is equally wide at the round ends.
            canvas.DrawRoundRect(r.Inset(-_rules.Border), round + _rules.Border, round + _rules.Border, border);
            canvas.DrawRoundRect(r, round, round, fill);
        });
        _lost = Bar("lost", [palette.Get(_rules.JustLost)], false);
        foreach (var (kind, colors) in theme.Gauges) _bars[kind] = Bar(kind, palette.Get(colors), true);

        PaintedSurface Bar(string kind, SKColor[] colors, bool glossy) => new("gauge." + kind, images, 0, (canvas, r, _, _) =>
        {
            var round = r.Height / 2;
            var high = r.Height * _rules.GlossHigh;
            using var fill = Brush.Fill(colors, r);
            using var gloss = Brush.Fill(palette.Get(_rules.Gloss));
            canvas.DrawRoundRect(r, round, round, fill);
            // Low bars get no gloss, and neither does the lost part.
            if (!glossy || r.Height < _rules.DetailFrom) return;
            var light = Shape.Box(r.Left + round * 0.6f, r.Top + r.Height * _rules.GlossAt, r.Width - round * 1.2f, high);
            canvas.DrawRoundRect(light, high / 2, high / 2, gloss);
        });
    }

    /// <summary>Draws a gauge. Value and before (where it stood before the last loss) go from 0 to 1; ticks part it into stages.</summary>
    public void Draw(SKCanvas canvas, SKRect area, string kind, float value, float before = 0, int ticks = 0)
    {
        if (!_bars.TryGetValue(kind, out var bar)) throw new KeyNotFoundException($"There is no gauge '{kind}'");
        value = Math.Clamp(value, 0, 1);
        _track.Draw(canvas, area);
        // Starts one unit before the value, so that the bar drawn next overlaps it and no gap
        // shows between them. With before left at 0 nothing is drawn.
        if (before > value) Part(canvas, _lost, area, area.Left + area.Width * value - 1, Math.Min(1, before));
        if (value > 0) Part(canvas, bar, area, area.Left, value);
        if (value is > 0.01f and < 0.995f && area.Height >= _rules.DetailFrom)
        {
            // The bright end follows the round ends of the gauge.
            var x = area.Left + area.Width * value;
            var round = area.Height / 2;
            // Outside is how far the end reaches into a round cap, and half is the height of the
            // cap there by Pythagoras. For a gauge of 200 by 20 from left 0 with an end 4 wide,
            // value 0.03 gives x 6, outside 8 and half 6; at value 0.5 outside is 0 and the end
            // has the full height.
            var outside = Math.Max(0, round - Math.Min(x - _rules.EndWide - area.Left, area.Right - x));
            var half = MathF.Sqrt(Math.Max(0, round * round - outside * outside));
            canvas.DrawRect(x - _rules.EndWide, area.MidY - half, _rules.EndWide, half * 2, _end);
        }
        // Lines stand only between stages: four ticks give three lines, at a quarter, a half and
        // three quarters.
        for (var i = 1; i < ticks; i++) canvas.DrawRect(area.Left + area.Width * i / ticks - 1, area.Top, 2, area.Height, _tick);
    }

    /// <summary>
    /// Clips instead of narrowing the area, so the round ends stay where the full bar has them.
    /// From is a position on the canvas, but to is a share of the width. The clip is one unit
    /// higher and lower than the area to spare the smooth edges.
    /// </summary>
    private static void Part(SKCanvas canvas, PaintedSurface bar, SKRect area, float from, float to)
    {
        canvas.Save();
        canvas.ClipRect(new(from, area.Top - 1, area.Left + area.Width * to, area.Bottom + 1));
        bar.Draw(canvas, area);
        canvas.Restore();
    }
}
