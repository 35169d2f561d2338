namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>The value that a gauge shows: it runs to its target, and what was just lost stays pale for a moment and then follows.</summary>
public sealed class GaugeMotion(float value = 0)
{
    private const float RunTime = 0.3f, Wait = 0.4f;

    private float _target = value, _speed, _followSpeed, _waited;

    public float Value { get; private set; } = value;

    /// <summary>Where the gauge stood before the last loss.</summary>
    public float Before { get; set; } = value;

    public void Set(float value)
    {
        if (value == _target) return;
        if (value < _target) (_waited, _followSpeed) = (0, (Math.Max(Before, Value) - value) / RunTime);
        _target = value;
        _speed = Math.Abs(_target - Value) / RunTime;
    }

    /// <summary>Shows a value at once.</summary>
    public void Jump(float value) => Value = Before = _target = value;

    public void Update(float seconds)
    {
        Value = Value < _target ? Math.Min(_target, Value + _speed * seconds) : Math.Max(_target, Value - _speed * seconds);
        _waited += seconds;
        if (_waited >= Wait) Before -= _followSpeed * seconds;
        Before = Math.Max(Before, Value);
    }
}
