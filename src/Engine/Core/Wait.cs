namespace Honeymoor.Engine;

/// <summary>What a routine waits for before its next step. A plain value without progress of its own, so it can be kept and shared.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        NextFrame,
        EndOfFrame,
        Seconds,
        RealSeconds,
        Condition,
        Routine,
        Task,
        Steps,
        Step,
    }

    internal readonly Kind What;
    internal readonly float Duration;
    internal readonly object? Subject;

    private Wait(Kind what, float duration = 0f, object? subject = null)
    {
        What = what;
        Duration = duration;
        Subject = subject;
    }

    public static Wait NextFrame => default;

    /// <summary>After layout and drawing of this frame.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Seconds of game time, which the clock's scale stretches.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Asked once a frame, the first time at once.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, subject: condition);

    public static Wait For(Routine routine) => new(Kind.Routine, subject: routine);

    /// <summary>A task that fails ends the routine with its error.</summary>
    public static Wait For(Task task) => new(Kind.Task, subject: task);

    /// <summary>Something that tells by itself when it is over: asked once a frame, the first time in the next one.</summary>
    public static Wait For(IWaitStep step) => new(Kind.Step, subject: step);

    /// <summary>Runs other steps to their end, as if they stood here.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Steps, subject: steps);
}
