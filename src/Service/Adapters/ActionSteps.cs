namespace Korvath.Service.Core.Utility;

/// <summary>Waits for a callback without values. Without an operation the step never ends.</summary>
public abstract class AbstractActionToYieldInstruction : WaitStep
{
    private volatile bool _done;

    protected AbstractActionToYieldInstruction() { }

    public override bool KeepWaiting => !_done;

    protected void Set() => _done = true;
}

/// <summary>Starts an operation that takes a plain callback, and waits for it.</summary>
public sealed class ActionToYieldInstruction : AbstractActionToYieldInstruction
{
    public ActionToYieldInstruction(Action<Action>? action) => action?.Invoke(Set);
}

/// <inheritdoc cref="ActionToYieldInstruction"/>
public sealed class ActionToYieldInstruction<P1> : AbstractActionToYieldInstruction
{
    public ActionToYieldInstruction(Action<P1, Action>? action, P1 p1) => action?.Invoke(p1, Set);
}

/// <inheritdoc cref="ActionToYieldInstruction"/>
public sealed class ActionToYieldInstruction<P1, P2> : AbstractActionToYieldInstruction
{
    public ActionToYieldInstruction(Action<P1, P2, Action>? action, P1 p1, P2 p2) => action?.Invoke(p1, p2, Set);
}

/// <inheritdoc cref="ActionToYieldInstruction"/>
public sealed class ActionToYieldInstruction<P1, P2, P3> : AbstractActionToYieldInstruction
{
    public ActionToYieldInstruction(Action<P1, P2, P3, Action>? action, P1 p1, P2 p2, P3 p3) => action?.Invoke(p1, p2, p3, Set);
}

/// <summary>Waits for a listener without values. Without an operation the step never ends.</summary>
public abstract class AbstractEmptyResultDelegateToYieldInstruction : WaitStep
{
    private volatile bool _done;

    protected AbstractEmptyResultDelegateToYieldInstruction() { }

    public override bool KeepWaiting => !_done;

    protected void Set() => _done = true;
}

/// <summary>Starts an operation that takes a listener without values, and waits for it.</summary>
public sealed class EmptyResultDelegateToYieldInstruction : AbstractEmptyResultDelegateToYieldInstruction
{
    public EmptyResultDelegateToYieldInstruction(Action<ResultDelegate>? action) => action?.Invoke(Set);

    public EmptyResultDelegateToYieldInstruction(Action<Action>? action) => action?.Invoke(Set);
}

/// <inheritdoc cref="EmptyResultDelegateToYieldInstruction"/>
public sealed class EmptyResultDelegateToYieldInstruction<P1> : AbstractEmptyResultDelegateToYieldInstruction
{
    public EmptyResultDelegateToYieldInstruction(Action<P1, ResultDelegate>? action, P1 p1) => action?.Invoke(p1, Set);

    public EmptyResultDelegateToYieldInstruction(Action<P1, Action>? action, P1 p1) => action?.Invoke(p1, Set);
}

/// <inheritdoc cref="EmptyResultDelegateToYieldInstruction"/>
public sealed class EmptyResultDelegateToYieldInstruction<P1, P2> : AbstractEmptyResultDelegateToYieldInstruction
{
    public EmptyResultDelegateToYieldInstruction(Action<P1, P2, ResultDelegate>? action, P1 p1, P2 p2) => action?.Invoke(p1, p2, Set);
}

/// <inheritdoc cref="EmptyResultDelegateToYieldInstruction"/>
public sealed class EmptyResultDelegateToYieldInstruction<P1, P2, P3> : AbstractEmptyResultDelegateToYieldInstruction
{
    public EmptyResultDelegateToYieldInstruction(Action<P1, P2, P3, ResultDelegate>? action, P1 p1, P2 p2, P3 p3) => action?.Invoke(p1, p2, p3, Set);
}
