namespace Korvath.Service.Core.Utility;

/// <summary>Waits for an event with a value.</summary>
public abstract class AbstractNotificationDelegateToYieldInstruction<TNotification> : WaitStep, INotificationYieldInstruction<TNotification>
{
    private volatile bool _done;

    protected AbstractNotificationDelegateToYieldInstruction() { }

    public override bool KeepWaiting => !_done;

    public virtual TNotification Notification { get; private set; } = default!;

    protected void Set(TNotification notification)
    {
        Notification = notification;
        _done = true;
    }
}

/// <summary>Starts an operation that raises an event, and waits for it.</summary>
public sealed class NotificationDelegateToYieldInstruction<TNotification> : AbstractNotificationDelegateToYieldInstruction<TNotification>
{
    public NotificationDelegateToYieldInstruction(Action<NotificationDelegate<TNotification>>? action) => action?.Invoke(Set);
}

/// <inheritdoc cref="NotificationDelegateToYieldInstruction{TNotification}"/>
public sealed class NotificationDelegateToYieldInstruction<P1, TNotification> : AbstractNotificationDelegateToYieldInstruction<TNotification>
{
    public NotificationDelegateToYieldInstruction(Action<P1, NotificationDelegate<TNotification>>? action, P1 p1) => action?.Invoke(p1, Set);
}
