using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>Bars for health, experience and progress. Kinds stand in ui.json under "gauges".</summary>
public sealed class Gauge
{
    private readonly GaugeRules rules;
    private readonly PaintedSurface track, lost;
    private readonly Dictionary<string, PaintedSurface> bars = new(StringComparer.Ordinal);
    private readonly SKPaint end, tick;

    public Gauge(Theme theme, Palette palette, ImageStore images)
    {
        rules = theme.Gauge;
        (end, tick) = (Brush.Fill(palette.Get(rules.End)), Brush.Fill(palette.Get(rules.Tick)));
        track = new("gauge", images, rules.Border, (canvas, r, _, _) =>
        {
            float round = r.Height / 2;
            using var border = Brush.Fill(palette.Night);
            using var fill = Brush.Fill(palette.Get(rules.Track), r);
            canvas.DrawRoundRect(r.Inset(-rules.Border), round + rules.Border, round + rules.Border, border);
            canvas.DrawRoundRect(r, round, round, fill);
        });
        lost = Bar("lost", [palette.Get(rules.JustLost)], false);
        foreach (var (kind, colors) in theme.Gauges) bars[kind] = Bar(kind, palette.Get(colors), true);

        PaintedSurface Bar(string kind, SKColor[] colors, bool glossy) => new("gauge." + kind, images, 0, (canvas, r, _, _) =>
        {
            float round = r.Height / 2, high = r.Height * rules.GlossHigh;
            using var fill = Brush.Fill(colors, r);
            using var gloss = Brush.Fill(palette.Get(rules.Gloss));
            canvas.DrawRoundRect(r, round, round, fill);
            if (glossy && r.Height >= rules.DetailFrom)
                canvas.DrawRoundRect(Shape.Box(r.Left + round * .6f, r.Top + r.Height * rules.GlossAt, r.Width - round * 1.2f, high), high / 2, high / 2, gloss);
        });
    }

    public IReadOnlyCollection<string> Kinds => bars.Keys;

    /// <summary>Draws a gauge. Value and before (where it stood before the last loss) go from 0 to 1; ticks part it into stages.</summary>
    public void Draw(SKCanvas canvas, SKRect area, string kind, float value, float before = 0, int ticks = 0)
    {
        if (!bars.TryGetValue(kind, out var bar)) throw new KeyNotFoundException($"There is no gauge '{kind}'");
        value = Math.Clamp(value, 0, 1);
        track.Draw(canvas, area);
        if (before > value) Part(canvas, lost, area, area.Left + area.Width * value - 1, Math.Min(1, before));
        if (value > 0) Part(canvas, bar, area, area.Left, value);

        if (value is > .01f and < .995f && area.Height >= rules.DetailFrom)
        {
            // The bright end follows the round ends of the gauge.
            float x = area.Left + area.Width * value, round = area.Height / 2;
            float outside = Math.Max(0, round - Math.Min(x - rules.EndWide - area.Left, area.Right - x));
            float half = MathF.Sqrt(Math.Max(0, round * round - outside * outside));
            canvas.DrawRect(x - rules.EndWide, area.MidY - half, rules.EndWide, half * 2, end);
        }
        for (int i = 1; i < ticks; i++) canvas.DrawRect(area.Left + area.Width * i / ticks - 1, area.Top, 2, area.Height, tick);
    }

    private static void Part(SKCanvas canvas, PaintedSurface bar, SKRect area, float from, float to)
    {
        canvas.Save();
        canvas.ClipRect(new(from, area.Top - 1, area.Left + area.Width * to, area.Bottom + 1));
        bar.Draw(canvas, area);
        canvas.Restore();
    }
}
