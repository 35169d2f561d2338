namespace Korvath.Service.Core.Utility;

/// <summary>Waits for a result. Listeners may answer from any thread: values are stored first, and the flag publishes them.</summary>
public abstract class AbstractResultDelegateToYieldInstruction<TResult> : WaitStep, IResultYieldInstruction<TResult>
{
    private volatile bool _done;

    protected AbstractResultDelegateToYieldInstruction() { }

    public override bool KeepWaiting => !_done;

    public virtual bool Done => _done;

    public virtual TResult Result { get; private set; } = default!;

    protected void Set(TResult result)
    {
        Result = result;
        _done = true;
    }
}

/// <summary>Starts an operation whose listener takes a result, and waits for it.</summary>
public sealed class ResultDelegateToYieldInstruction<TResult> : AbstractResultDelegateToYieldInstruction<TResult>
{
    public ResultDelegateToYieldInstruction(Action<ResultDelegate<TResult>>? action) => action?.Invoke(Set);

    public ResultDelegateToYieldInstruction(Action<Action<TResult>>? action) => action?.Invoke(Set);
}

/// <inheritdoc cref="ResultDelegateToYieldInstruction{TResult}"/>
public sealed class ResultDelegateToYieldInstruction<P1, TResult> : AbstractResultDelegateToYieldInstruction<TResult>
{
    public ResultDelegateToYieldInstruction(Action<P1, ResultDelegate<TResult>>? action, P1 p1) => action?.Invoke(p1, Set);
}

/// <inheritdoc cref="ResultDelegateToYieldInstruction{TResult}"/>
public sealed class ResultDelegateToYieldInstruction<P1, P2, TResult> : AbstractResultDelegateToYieldInstruction<TResult>
{
    public ResultDelegateToYieldInstruction(Action<P1, P2, ResultDelegate<TResult>>? action, P1 p1, P2 p2) => action?.Invoke(p1, p2, Set);
}

/// <inheritdoc cref="ResultDelegateToYieldInstruction{TResult}"/>
public sealed class ResultDelegateToYieldInstruction<P1, P2, P3, TResult> : AbstractResultDelegateToYieldInstruction<TResult>
{
    public ResultDelegateToYieldInstruction(Action<P1, P2, P3, ResultDelegate<TResult>>? action, P1 p1, P2 p2, P3 p3) => action?.Invoke(p1, p2, p3, Set);
}

/// <summary>Is over from the start and holds a given result.</summary>
public sealed class DummyResultDelegateToYieldInstruction<TResult> : AbstractResultDelegateToYieldInstruction<TResult>
{
    public DummyResultDelegateToYieldInstruction(TResult result) => Set(result);
}
