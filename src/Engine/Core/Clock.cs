namespace Honeymoor.Engine;

/// <summary>The one clock of a running game. Only its host turns it; everything else reads it.</summary>
public sealed class Clock
{
    /// <summary>A longer frame (a dragged window, a sleeping machine) counts as this much, so that nothing leaps.</summary>
    public const float LongestFrame = 1f / 3f;

    private float _fixedStep = 0.1f;

    /// <summary>Seconds since the start, slowed or sped up by <see cref="Scale"/>.</summary>
    public double Time { get; private set; }

    /// <summary>Real seconds since the start, as the host reported them.</summary>
    public double RealTime { get; private set; }

    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>The same, but no more than <see cref="LongestFrame"/>: what is to be seen for some real time goes on by it, or it would be over unseen.</summary>
    public float SteadyDelta { get; private set; }

    public long Frame { get; private set; }

    public float Scale { get; set; } = 1f;

    /// <summary>Seconds between two fixed steps; may change while the game runs.</summary>
    public float FixedStep
    {
        get => _fixedStep;
        set => _fixedStep = value > 0f ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "A fixed step takes time.");
    }

    private double _untilFixedStep;

    /// <param name="steadySeconds">How many of them the game goes on.</param>
    internal void Advance(double realSeconds, double steadySeconds)
    {
        Frame++;
        RealDelta = (float)realSeconds;
        RealTime += realSeconds;
        SteadyDelta = (float)steadySeconds;
        Delta = SteadyDelta * Scale;
        Time += Delta;
        _untilFixedStep += Delta;
    }

    internal bool TakeFixedStep()
    {
        // A hair of tolerance, so that ten frames of a tenth of a step give one step in spite of rounding.
        if (_untilFixedStep < _fixedStep - 1e-6) return false;
        _untilFixedStep -= _fixedStep;
        return true;
    }
}
