namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>The value that a gauge shows: it runs to its target, and what was just lost follows a moment later.</summary>
public sealed class GaugeMotion(float value = 0)
{
    private const float RunTime = .3f, Wait = .4f;

    private float target = value, speed, waited;

    public float Value { get; private set; } = value;

    /// <summary>Where the gauge stood before the last loss; never below the value.</summary>
    public float Before { get; private set; } = value;

    public bool IsMoving => Value != target || Before != Value;

    public void Set(float value)
    {
        if (value == target) return;
        if (value < target) waited = 0;
        target = value;
        speed = Math.Abs(target - Value) / RunTime;
    }

    /// <summary>Shows a value at once.</summary>
    public void Jump(float value) => Value = Before = target = value;

    public void Update(float seconds)
    {
        Value = Value < target ? Math.Min(target, Value + speed * seconds) : Math.Max(target, Value - speed * seconds);
        waited += seconds;
        if (waited >= Wait) Before -= seconds / RunTime * Math.Max(.2f, Before - Value);
        Before = Math.Max(Before, Value);
    }
}
