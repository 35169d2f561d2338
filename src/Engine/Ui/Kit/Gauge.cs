using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A bar for health, experience or progress.</summary>
public sealed class Gauge(string kind = "progress") : Control, ITextHolder
{
    private readonly SKPaint _layer = new();
    private readonly GaugeMotion _motion = new();
    private Runner? _runner;
    private TextStyle? _style;
    private float _styledHeight;

    /// <summary>One of the look's colours: hero, foe, boss, exp, progress, luck.</summary>
    public string Kind { get; set; } = kind;

    /// <summary>From 0 to 1; shown at once, with nothing just lost.</summary>
    public float Value
    {
        get => _motion.Value;
        set => _motion.Jump(Math.Clamp(value, 0f, 1f));
    }

    /// <summary>Where the gauge stood before the last loss: the part from the value up to here is pale.</summary>
    public float Before
    {
        get => _motion.Before;
        set => _motion.Before = Math.Clamp(value, 0f, 1f);
    }

    /// <summary>Parts the bar into this many stages.</summary>
    public int Ticks { get; set; }

    /// <summary>Fills from the right, as for whoever stands there.</summary>
    public bool IsMirrored { get; init; }

    public string Text { get; set; } = "";

    public bool IsCut => LayOutText().IsCut;

    /// <summary>Runs to a value. What is lost stays pale for a moment and then follows.</summary>
    public void RunTo(float value)
    {
        _runner ??= AddComponent(new Runner(_motion));
        _motion.Set(Math.Clamp(value, 0f, 1f));
    }

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(240f, widthLimit), 24f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var saved = canvas.SaveCount;
        if (opacity < 1f)
        {
            _layer.Color = opacity.AsTint();
            canvas.SaveLayer(_layer);
        }
        if (IsMirrored)
        {
            canvas.Save();
            canvas.Scale(-1f, 1f, Bounds.Width / 2f, 0f);
        }
        Look.Gauge.Draw(canvas, Box, Kind, Value, Before, Ticks);
        if (IsMirrored) canvas.Restore();
        if (Text.Length > 0) LayOutText().DrawCentered(canvas, Bounds.Width / 2f, Bounds.Height / 2f);
        canvas.RestoreToCount(saved);
    }

    private TextBlock LayOutText() => Look.Type.Layout(Text, Style, MathF.Max(1f, Bounds.Width - 10f));

    private TextStyle Style
    {
        get
        {
            if (_style is not null && _styledHeight == Bounds.Height) return _style;
            _styledHeight = Bounds.Height;
            return _style = new TextStyle(Math.Clamp(Bounds.Height * 0.74f, 20f, 30f), SKColors.White)
            {
                Align = TextAlign.Center,
                Outline = Look.Theme.Gauge.TextOutline,
                OutlineColor = Look.Palette.Night,
            };
        }
    }

    /// <summary>Gives the gauge its time, once it has run for the first time.</summary>
    private sealed class Runner(GaugeMotion motion) : Component
    {
        protected internal override void OnFrame() => motion.Update(Clock.Delta);
    }
}
