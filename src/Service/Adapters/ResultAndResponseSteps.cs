namespace Korvath.Service.Core.Utility;

/// <summary>
/// Waits for a result and a response. A step that is ended by hand stores what its listener gets and waits on until
/// <see cref="SetDoneManually"/>.
/// </summary>
public abstract class AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse> : WaitStep, IResultYieldInstruction<TResult, TResponse>
{
    private readonly bool _setDoneManually;
    private volatile bool _done;
    private volatile bool _invoked;

    protected AbstractResultAndResponseDelegateToYieldInstruction(bool setDoneManually) => _setDoneManually = setDoneManually;

    public override bool KeepWaiting => !_done;

    public virtual TResponse Response { get; private set; } = default!;

    public virtual bool Done => _done;

    public virtual TResult Result { get; private set; } = default!;

    /// <summary>The listener was called at least once.</summary>
    public bool Invoked => _invoked;

    public bool SetDoneManually()
    {
        if (_setDoneManually) _done = true;
        return _setDoneManually;
    }

    protected void Set(TResult result, TResponse response)
    {
        Result = result;
        Response = response;
        _done = !_setDoneManually;
        _invoked = true;
    }
}

/// <summary>Starts an operation whose listener takes a result and a response, and waits for it.</summary>
public sealed class ResultAndResponseDelegateToYieldInstruction<TResult, TResponse> : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public ResultAndResponseDelegateToYieldInstruction(Action<ResultDelegate<TResult, TResponse>>? action, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(Set);
}

/// <inheritdoc cref="ResultAndResponseDelegateToYieldInstruction{TResult, TResponse}"/>
public sealed class ResultAndResponseDelegateToYieldInstruction<P1, TResult, TResponse>
    : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public ResultAndResponseDelegateToYieldInstruction(Action<P1, ResultDelegate<TResult, TResponse>>? action, P1 p1, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(p1, Set);
}

/// <inheritdoc cref="ResultAndResponseDelegateToYieldInstruction{TResult, TResponse}"/>
public sealed class ResultAndResponseDelegateToYieldInstruction<P1, P2, TResult, TResponse>
    : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public ResultAndResponseDelegateToYieldInstruction(Action<P1, P2, ResultDelegate<TResult, TResponse>>? action, P1 p1, P2 p2, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(p1, p2, Set);
}

/// <inheritdoc cref="ResultAndResponseDelegateToYieldInstruction{TResult, TResponse}"/>
public sealed class ResultAndResponseDelegateToYieldInstruction<P1, P2, P3, TResult, TResponse>
    : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public ResultAndResponseDelegateToYieldInstruction(
        Action<P1, P2, P3, ResultDelegate<TResult, TResponse>>? action, P1 p1, P2 p2, P3 p3, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(p1, p2, p3, Set);
}

/// <inheritdoc cref="ResultAndResponseDelegateToYieldInstruction{TResult, TResponse}"/>
public sealed class ResultAndResponseDelegateToYieldInstruction<P1, P2, P3, P4, TResult, TResponse>
    : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public ResultAndResponseDelegateToYieldInstruction(
        Action<P1, P2, P3, P4, ResultDelegate<TResult, TResponse>>? action, P1 p1, P2 p2, P3 p3, P4 p4, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(p1, p2, p3, p4, Set);
}

/// <inheritdoc cref="ResultAndResponseDelegateToYieldInstruction{TResult, TResponse}"/>
public sealed class ResultAndResponseDelegateToYieldInstruction<P1, P2, P3, P4, P5, TResult, TResponse>
    : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public ResultAndResponseDelegateToYieldInstruction(
        Action<P1, P2, P3, P4, P5, ResultDelegate<TResult, TResponse>>? action, P1 p1, P2 p2, P3 p3, P4 p4, P5 p5, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(p1, p2, p3, p4, p5, Set);
}

/// <summary>Is over from the start and holds given values.</summary>
public sealed class DummyResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
    : AbstractResultAndResponseDelegateToYieldInstruction<TResult, TResponse>
{
    public DummyResultAndResponseDelegateToYieldInstruction(TResult result, TResponse response) : base(false) => Set(result, response);
}
