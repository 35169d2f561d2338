namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Sets a value by dragging a knob along a bar, or by a tap on the bar. Of several fingers the last one moves it.</summary>
public sealed class Slider : Control, IPressTarget, IDragTarget
{
    private float _value;
    private int? _finger;

    /// <summary>Told about every change but those made with <see cref="SetSilently"/>.</summary>
    public event Action<float>? Changed;

    public float Least { get; init; }

    public float Most { get; set; } = 1f;

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole { get; init; }

    public bool IsEnabled { get; set; } = true;

    public float Value
    {
        get => _value;
        set
        {
            var before = _value;
            SetSilently(value);
            if (_value != before) Changed?.Invoke(_value);
        }
    }

    /// <summary>Shorthand for layouts: called with every change.</summary>
    public Action<float>? OnChange
    {
        init => Changed += value;
    }

    /// <summary>Shows another value without telling anybody.</summary>
    public void SetSilently(float value)
    {
        value = Math.Clamp(value, Least, Math.Max(Least, Most));
        _value = IsWhole ? MathF.Round(value) : value;
    }

    private float Part => Most > Least ? (_value - Least) / (Most - Least) : 0f;

    private float HalfKnob => Look.Theme.Slider.Knob / 2f;

    void IPressTarget.OnPointerDown(Pointer pointer)
    {
        _finger = pointer.Id;
        Follow(pointer);
    }

    void IPressTarget.OnPointerUp(Pointer pointer)
    {
        if (_finger == pointer.Id) _finger = null;
    }

    void IDragTarget.OnDrag(Pointer pointer)
    {
        // A finger that was there before goes on when the last one has left.
        _finger ??= pointer.Id;
        if (_finger == pointer.Id) Follow(pointer);
    }

    protected override SKSize MeasureContent(float widthLimit) => new(MathF.Min(360f, widthLimit), 76f);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var rules = Look.Theme.Slider;
        var middle = Bounds.Height / 2f;
        var bar = new SKRect(HalfKnob, middle - rules.High / 2f, Bounds.Width - HalfKnob, middle + rules.High / 2f);
        Look.Gauge.Draw(canvas, bar, "progress", Part);
        var knob = bar.Left + bar.Width * Part;
        Look.Surfaces["knob"].Draw(canvas, new SKRect(knob - HalfKnob, middle - HalfKnob, knob + HalfKnob, middle + HalfKnob), tint: opacity.AsTint());
    }

    private void Follow(Pointer pointer)
    {
        if (!IsEnabled || Bounds.Width <= HalfKnob * 2f) return;
        var part = (pointer.PositionIn(this).X - HalfKnob) / (Bounds.Width - HalfKnob * 2f);
        Value = Least + (Most - Least) * Math.Clamp(part, 0f, 1f);
    }
}
