namespace Korvath.Service.Core.Utility;

/// <summary>As <see cref="AbstractResultAndResponseDelegateToYieldInstruction{TResult, TResponse}"/>, with a third value.</summary>
public abstract class AbstractResultResponseAndExtraDelegateToYieldInstruction<TResult, TResponse, TExtra>
    : WaitStep, IResultYieldInstruction<TResult, TResponse, TExtra>
{
    private readonly bool _setDoneManually;
    private volatile bool _done;
    private volatile bool _invoked;

    protected AbstractResultResponseAndExtraDelegateToYieldInstruction(bool setDoneManually) => _setDoneManually = setDoneManually;

    public override bool KeepWaiting => !_done;

    public virtual TExtra Extra { get; private set; } = default!;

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

    protected void Invoke(TResult result, TResponse response, TExtra extra)
    {
        Result = result;
        Response = response;
        Extra = extra;
        _done = !_setDoneManually;
        _invoked = true;
    }
}

/// <summary>Starts an operation whose listener takes three values, and waits for it.</summary>
public sealed class ResultResponseAndExtraDelegateToYieldInstruction<TResult, TResponse, TExtra>
    : AbstractResultResponseAndExtraDelegateToYieldInstruction<TResult, TResponse, TExtra>
{
    public ResultResponseAndExtraDelegateToYieldInstruction(Action<ResultDelegate<TResult, TResponse, TExtra>>? action, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(Invoke);
}

/// <inheritdoc cref="ResultResponseAndExtraDelegateToYieldInstruction{TResult, TResponse, TExtra}"/>
public sealed class ResultResponseAndExtraDelegateToYieldInstruction<P1, TResult, TResponse, TExtra>
    : AbstractResultResponseAndExtraDelegateToYieldInstruction<TResult, TResponse, TExtra>
{
    public ResultResponseAndExtraDelegateToYieldInstruction(
        Action<P1, ResultDelegate<TResult, TResponse, TExtra>>? action, P1 p1, bool setDoneManually = false)
        : base(setDoneManually) => action?.Invoke(p1, Invoke);
}

/// <summary>Is over from the start and holds given values.</summary>
public sealed class DummyResultResponseAndExtraDelegateToYieldInstruction<TResult, TResponse, TExtra>
    : AbstractResultResponseAndExtraDelegateToYieldInstruction<TResult, TResponse, TExtra>
{
    public DummyResultResponseAndExtraDelegateToYieldInstruction(TResult result, TResponse response, TExtra extra) : base(false) =>
        Invoke(result, response, extra);
}
