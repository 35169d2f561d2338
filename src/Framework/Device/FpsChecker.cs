using System.Globalization;

namespace Honeymoor.Framework;

/// <summary>Shows developers how long a frame takes, at the upper left.</summary>
public sealed class FpsChecker : Component
{
    /// <summary>The part of each frame's news that enters the number, so that it can be read.</summary>
    private const float Smoothing = 0.1f;

    private readonly Label _label = new() { Kind = TextKind.Small, Anchor = Anchor.TopLeft, TakesInput = false };
    private float _deltaTime;

    public Tint? Color { get => _label.Color; init => _label.Color = value; }

    protected override void OnCreated() => Object.Add(_label);

    protected override void OnFrame()
    {
        _deltaTime += (Clock.RealDelta - _deltaTime) * Smoothing;
        if (_deltaTime > 0f) _label.Text = string.Create(CultureInfo.InvariantCulture, $"{_deltaTime * 1000f:0.0}ms ({1f / _deltaTime:0.}fps)");
    }
}
