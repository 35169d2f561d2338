/*
 * Gives routines a common base for what they yield, and contracts for steps that deliver
 * something. KeepWaiting is the state that tells whether the wait goes on. The interfaces build on
 * each other: a further type parameter adds one more value to those inherited.
 */
namespace Korvath.Service.Core.Utility;

/// <summary>Something that a routine yields to wait for. It goes on in the first later frame in which this is over.</summary>
public abstract class WaitStep : IWaitStep
{
    public abstract bool KeepWaiting { get; }

    /// <summary>
    /// Applies only where the static type is WaitStep or a class derived from it, not one of the
    /// interfaces.
    /// </summary>
    public static implicit operator Wait(WaitStep step) => Wait.For(step);
}

public interface IResultYieldInstruction<TResult> : IWaitStep
{
    bool Done { get; }

    TResult Result { get; }
}

public interface IResultYieldInstruction<TResult, TResponse> : IResultYieldInstruction<TResult>
{
    TResponse Response { get; }
}

public interface IResultYieldInstruction<TResult, TResponse, TExtra> : IResultYieldInstruction<TResult, TResponse>
{
    TExtra Extra { get; }
}

public interface INotificationYieldInstruction<TNotification> : IWaitStep
{
    TNotification Notification { get; }
}

public interface INotificationYieldInstruction<TNotification, TResponse> : INotificationYieldInstruction<TNotification>
{
    TResponse Response { get; }
}

public interface INotificationYieldInstruction<TNotification, TResponse, TExtra> : INotificationYieldInstruction<TNotification, TResponse>
{
    TExtra Extra { get; }
}
