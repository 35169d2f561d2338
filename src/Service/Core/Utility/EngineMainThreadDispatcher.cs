namespace Korvath.Service.Core.Utility;

/// <summary>
/// Takes work from any thread and does it on the game's, in the order in which it came and within one frame, also what is
/// added meanwhile.
/// </summary>
public sealed class EngineMainThreadDispatcher : Component
{
    private const string TypeName = "EngineMainThreadDispatcher";

    /// <summary>The dispatcher, made on first use; for the game's thread.</summary>
    public static EngineMainThreadDispatcher Instance()
    {
        var state = SingletonLazy<State>.Instance;
        if (state.Dispatcher.Exists()) return state.Dispatcher;
        DebugLog.Log(TypeName, "Construct", "Param", null);
        ServiceHost.Current.Runtime.Scenes.Persistent.AddNew(TypeName).AddComponent<EngineMainThreadDispatcher>();
        return state.Dispatcher!;
    }

    public static bool Exists() => SingletonLazy<State>.Exists && SingletonLazy<State>.Instance.Dispatcher.Exists();

    public static void CreateInstance() => Instance();

    /// <summary>Work that comes when the game is over, as from a late timer, has nobody left to do it and is dropped.</summary>
    public static void Enqueue(IEnumerator<Wait> routine)
    {
        if (ServiceHost.CurrentOrNone is not { } host) return;
        var queue = host.Part<State>().Queue;
        lock (queue) queue.Enqueue(routine);
        if (host.IsGameThread) Instance();
    }

    public static void Enqueue(Action action) => Enqueue(Run(action));

    /// <param name="delay">In seconds of real time.</param>
    public static void Enqueue(Action action, float delay) => Enqueue(RunLater(action, delay));

    /// <summary>The task ends when the action has run, and fails with it.</summary>
    public static Task<bool> EnqueueAsync(Action action)
    {
        var source = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(() =>
        {
            try
            {
                action();
                source.TrySetResult(true);
            }
            catch (Exception error)
            {
                source.TrySetException(error);
            }
        });
        return source.Task;
    }

    protected override void OnCreated()
    {
        var state = SingletonLazy<State>.Instance;
        if (state.Dispatcher.Exists() && state.Dispatcher != this)
        {
            Object.DestroyNow();
            return;
        }
        state.Dispatcher = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnFrame()
    {
        // Nothing is held while an item runs: it may add others, and so may threads that it waits for.
        while (TakeNext() is { } routine) StartRoutine(routine);
    }

    private static IEnumerator<Wait>? TakeNext()
    {
        var queue = SingletonLazy<State>.Instance.Queue;
        lock (queue) return queue.TryDequeue(out var next) ? next : null;
    }

    private static IEnumerator<Wait> Run(Action action)
    {
        action();
        yield break;
    }

    private static IEnumerator<Wait> RunLater(Action action, float delay)
    {
        yield return Wait.RealSeconds(delay);
        action();
    }

    private sealed class State
    {
        public Queue<IEnumerator<Wait>> Queue { get; } = new();

        public EngineMainThreadDispatcher? Dispatcher { get; set; }
    }
}
