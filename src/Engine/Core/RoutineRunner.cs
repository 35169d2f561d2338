namespace Honeymoor.Engine;

/// <summary>Steps all routines once a frame, in the order in which they began.</summary>
public sealed class RoutineRunner(Runtime runtime)
{
    private readonly List<Routine> _running = [];

    /// <summary>The tasks for which routines wait, done or not.</summary>
    public IEnumerable<Task> Awaited => _running.Select(static routine => routine.Awaited).OfType<Task>();

    internal Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        // Nothing starts on a sleeping object: the routine ends before its first step.
        if (!owner.Object.IsActive || !owner.Object.IsAttached || owner.IsDestroyed)
        {
            routine.Stop();
            return routine;
        }
        _running.Add(routine);
        Step(routine);
        return routine;
    }

    internal void StopAllOf(Component owner)
    {
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].Owner == owner) _running[i].Stop();
        }
    }

    internal void StopAllOn(SceneObject target)
    {
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].Owner.Object == target) _running[i].Stop();
        }
    }

    internal void Run(bool endOfFrame)
    {
        // Routines that begin during the walk had their first step already.
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (!routine.IsDone && routine.WaitsForEndOfFrame == endOfFrame) Step(routine, checkWait: true);
        }
        _running.RemoveAll(static routine => routine.IsDone);
    }

    private void Step(Routine routine, bool checkWait = false)
    {
        try
        {
            if (!checkWait || routine.IsDue(runtime.Clock)) routine.Step(runtime.Clock);
        }
        catch (Exception error)
        {
            routine.Stop();
            runtime.Log.Error($"Routine of {routine.Owner.GetType().Name} on {routine.Owner.Object.Path}", error);
        }
    }
}
