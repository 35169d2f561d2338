using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Something that is on or off: a switch, or a box to tick.</summary>
public sealed class Toggle : Pressable
{
    private const float CheckSize = 54f;

    private bool _isOn;

    /// <summary>Told about every change but those made with <see cref="SetSilently"/>.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            Changed?.Invoke(value);
        }
    }

    public bool IsCheckBox { get; init; }

    /// <summary>Shorthand for layouts: called with every change.</summary>
    public Action<bool>? OnChange
    {
        init => Changed += value;
    }

    /// <summary>Shows another state without telling anybody.</summary>
    public void SetSilently(bool isOn) => _isOn = isOn;

    protected override void OnClicked() => IsOn = !IsOn;

    protected override SKSize MeasureContent(float widthLimit) =>
        IsCheckBox ? new SKSize(CheckSize, CheckSize) : new SKSize(Look.Theme.Toggle.Wide, Look.Theme.Toggle.High);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var state = IsEnabled ? SurfaceState.Normal : SurfaceState.Disabled;
        var surface = Look.Surfaces[IsCheckBox ? (IsOn ? "check.on" : "tag.empty") : IsOn ? "toggle.on" : "toggle.off"];
        var size = IsCheckBox ? new SKSize(CheckSize, CheckSize) : new SKSize(Look.Theme.Toggle.Wide, Look.Theme.Toggle.High);
        var place = SKRect.Create((Bounds.Width - size.Width) / 2f, (Bounds.Height - size.Height) / 2f, size.Width, size.Height);
        surface.Draw(canvas, place, state, tint: opacity.AsTint());
    }
}
