namespace Honeymoor.Engine;

/// <summary>A running sequence of steps that spans frames.</summary>
public sealed class Routine
{
    private IEnumerator<Wait>? _steps;

    /// <summary>Steps that wait for others to end; most routines have none.</summary>
    private Stack<IEnumerator<Wait>>? _outer;
    private Wait _wait;
    private double _wakeAt;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    internal Component Owner { get; }

    internal bool WaitsForEndOfFrame => _wait.What == Wait.Kind.EndOfFrame;

    /// <summary>What the routine waits for, if that is a task.</summary>
    internal Task? Awaited => IsDone ? null : _wait.Subject as Task;

    /// <summary>True once the last step ran, an error ended it, or it was stopped.</summary>
    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // Disposing runs the "finally" blocks of the steps, innermost first.
        while (_steps is { } steps)
        {
            Leave();
            try
            {
                steps.Dispose();
            }
            catch (Exception error)
            {
                Owner.Runtime.Log.Error($"Routine of {Owner.GetType().Name}", error);
            }
        }
    }

    internal bool IsDue(Clock clock) => _wait.What switch
    {
        Wait.Kind.Seconds => clock.Time >= _wakeAt,
        Wait.Kind.RealSeconds => clock.RealTime >= _wakeAt,
        Wait.Kind.Condition => ((Func<bool>)_wait.Subject!)(),
        Wait.Kind.Routine => ((Routine)_wait.Subject!).IsDone,
        Wait.Kind.Task => ((Task)_wait.Subject!).IsCompleted,
        Wait.Kind.Step => !((IWaitStep)_wait.Subject!).KeepWaiting,
        _ => true,
    };

    /// <summary>Takes the next step, and further ones as long as they have nothing to wait for.</summary>
    internal void Step(Clock clock)
    {
        if (_wait is { What: Wait.Kind.Task, Subject: Task { IsCompletedSuccessfully: false } failed })
        {
            _wait = default;
            throw failed.Exception?.InnerException ?? new TaskCanceledException(failed);
        }
        while (!IsDone && _steps is { } steps)
        {
            if (!steps.MoveNext())
            {
                if (IsDone) return;
                Leave();
                steps.Dispose();
                continue;
            }
            if (IsDone) return;
            _wait = steps.Current;
            switch (_wait.What)
            {
                case Wait.Kind.Steps:
                    (_outer ??= []).Push(steps);
                    _steps = (IEnumerator<Wait>)_wait.Subject!;
                    continue;
                case Wait.Kind.Seconds:
                    _wakeAt = clock.Time + _wait.Duration;
                    return;
                case Wait.Kind.RealSeconds:
                    _wakeAt = clock.RealTime + _wait.Duration;
                    return;
                case Wait.Kind.Condition or Wait.Kind.Routine or Wait.Kind.Task when IsDue(clock):
                    if (_wait is { What: Wait.Kind.Task, Subject: Task { IsCompletedSuccessfully: false } }) return;
                    continue;
                default:
                    return;
            }
        }
        IsDone = true;
    }

    private void Leave() => _steps = _outer is not null && _outer.TryPop(out var outer) ? outer : null;
}
