namespace Korvath.Service.Internal;

/// <summary>Shows toasts one after the other, each for its own time.</summary>
public sealed class ToastContainer
{
    private readonly Queue<Func<IToast?>> _createToastFuncQueue = new();
    private bool _isShowing;

    public void Push(Func<IToast?> createToast)
    {
        _createToastFuncQueue.Enqueue(createToast);
        if (!_isShowing) ShowNext();
    }

    private void ShowNext()
    {
        _isShowing = true;
        while (_createToastFuncQueue.TryDequeue(out var createToast))
        {
            // One that can't be made is skipped.
            if (createToast() is not { } toast) continue;
            // The next one waits for a frame: this one may end with its scene, and there is no other yet.
            toast.OnCloseEvent += () => EngineMainThreadDispatcher.Enqueue(ShowNext);
            toast.Show();
            return;
        }
        _isShowing = false;
    }
}

/// <inheritdoc cref="IToastBuilder"/>
public sealed class ToastBuilder(ToastContainer? container = null) : IToastBuilder
{
    private string? _message;
    private ToastDuration _duration;
    private bool _useRtl;

    public IToastBuilder SetUseRtl(bool useRtl)
    {
        _useRtl = useRtl;
        return this;
    }

    public IToastBuilder SetDuration(ToastDuration duration)
    {
        _duration = duration;
        return this;
    }

    public IToastBuilder SetDuration(float seconds) => SetDuration(ToastDurationConverter.GetDuration(seconds));

    public IToastBuilder SetMessage(string? message)
    {
        _message = message;
        return this;
    }

    public IToastBuilder Show()
    {
        // The builder may change before the toast's turn comes.
        var (message, duration, useRtl) = (_message, _duration, _useRtl);
        if (container is null) Create()?.Show();
        else container.Push(Create);
        return this;

        IToast? Create()
        {
            if (UiTemplates.Create<Toast>(UiTemplates.Toast) is not { } toast) return null;
            toast.SetUseRtl(useRtl);
            toast.SetDuration(duration);
            toast.SetMessage(message);
            return toast;
        }
    }
}
