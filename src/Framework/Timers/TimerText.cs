namespace Honeymoor.Framework;

/// <summary>Counts down on the text of its control, in real time and in its largest unit: by days, then hours, minutes, seconds.</summary>
public sealed class TimerText : Component
{
    private double? _end;
    private Routine? _routine;

    /// <summary>Starts anew with this much time left. It goes on while the text is out of sight.</summary>
    public void SetTimeSpan(TimeSpan time)
    {
        _end = Clock.RealTime + time.TotalSeconds;
        Restart(time);
    }

    protected override void OnEnabled()
    {
        if (_end is { } end) Restart(TimeSpan.FromSeconds(Math.Ceiling(end - Clock.RealTime)));
    }

    private static TimeSpan StepFor(TimeSpan left) => left switch
    {
        { TotalDays: >= 2 } => TimeSpan.FromDays(1),
        { TotalHours: >= 2 } => TimeSpan.FromHours(1),
        { TotalMinutes: >= 2 } => TimeSpan.FromMinutes(1),
        _ => TimeSpan.FromSeconds(1),
    };

    private void Restart(TimeSpan left)
    {
        _routine?.Stop();
        _routine = StartRoutine(CountDown(left, _end!.Value));
    }

    private IEnumerator<Wait> CountDown(TimeSpan left, double end)
    {
        while (true)
        {
            ((ITextHolder)Object).Text = left.ToPrettyString();
            if (left <= TimeSpan.Zero) yield break;
            left -= StepFor(left);
            // Measured to the end, so that long countdowns don't drift.
            yield return Wait.RealSeconds((float)(end - left.TotalSeconds - Clock.RealTime));
        }
    }
}
