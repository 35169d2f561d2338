namespace Korvath.Service.Core.Utility;

/// <summary>Runs the routines of code that has no scene object of its own.</summary>
public static class StaticRoutine
{
    /// <summary>Starts a routine: its first step runs at once, the next ones once a frame.</summary>
    public static Routine StartRoutine(IEnumerator<Wait> routine)
    {
        var state = SingletonLazy<State>.Instance;
        var handle = GetRunner().StartRoutine(routine);
        state.Running.RemoveAll(static running => running.Handle.IsDone);
        if (!handle.IsDone) state.Running.Add((routine, handle));
        return handle;
    }

    public static void StopRoutine(Routine routine) => routine.Stop();

    public static void StopRoutine(IEnumerator<Wait> routine)
    {
        foreach (var running in SingletonLazy<State>.Instance.Running)
        {
            if (running.Steps == routine) running.Handle.Stop();
        }
    }

    public static void CreateInstance() => GetRunner();

    /// <summary>The component that carries the routines; a new one when the old one was destroyed.</summary>
    public static Component GetRunner()
    {
        var state = SingletonLazy<State>.Instance;
        if (state.Runner.Exists()) return state.Runner;
        DebugLog.Log("StaticRoutine", "Construct", "Param", null);
        return state.Runner = ServiceHost.Current.Runtime.Scenes.Persistent.AddNew("Static Routine").AddComponent<Runner>();
    }

    private sealed class Runner : Component;

    private sealed class State
    {
        public Runner? Runner { get; set; }

        public List<(IEnumerator<Wait> Steps, Routine Handle)> Running { get; } = [];
    }
}
