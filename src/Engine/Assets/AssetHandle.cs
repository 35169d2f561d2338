namespace Honeymoor.Engine;

/// <summary>
/// One load, instantiation, size query or download. It is valid until it is released. All its changes happen on the
/// game's thread.
/// </summary>
public abstract class AssetHandle
{
    private Action<AssetHandle>? _completed;
    private Action? _release;

    private protected AssetHandle(string key, Action? release)
    {
        Key = key;
        _release = release;
    }

    /// <summary>The key or label that was asked for.</summary>
    public string Key { get; }

    public bool IsValid { get; private set; } = true;

    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    /// <summary>Why it failed. An unknown key is no failure, it gives no result.</summary>
    public Exception? Error { get; private set; }

    /// <summary>Called once, at once when the operation is done already.</summary>
    public event Action<AssetHandle> Completed
    {
        add
        {
            if (IsDone) value(this);
            else _completed += value;
        }
        remove => _completed -= value;
    }

    /// <summary>Gives the asset back, takes the instance out of its scene, or ends the download.</summary>
    public void Release()
    {
        if (!IsValid) return;
        IsValid = false;
        _release?.Invoke();
        _release = null;
    }

    private protected void Finish(Exception? error)
    {
        Error = error;
        Progress = error is null ? 1f : Progress;
        IsDone = true;
        _completed?.Invoke(this);
        _completed = null;
    }
}

/// <inheritdoc />
public sealed class AssetHandle<T> : AssetHandle
{
    private readonly TaskCompletionSource<T?> _source = new();

    internal AssetHandle(string key, Action? release = null) : base(key, release) { }

    /// <summary>None until the operation is done, when it failed, and when the key is unknown or holds another type.</summary>
    public T? Result { get; private set; }

    /// <summary>Ends with the result, or with the error of a failed operation.</summary>
    public Task<T?> Task => _source.Task;

    internal AssetHandle<T> Complete(T? result)
    {
        Result = result;
        Finish(null);
        _source.SetResult(result);
        return this;
    }

    internal AssetHandle<T> Fail(Exception error)
    {
        Finish(error);
        _source.SetException(error);
        // The error stands in the handle too, so a task that nobody awaits hides nothing.
        _ = _source.Task.Exception;
        return this;
    }
}
