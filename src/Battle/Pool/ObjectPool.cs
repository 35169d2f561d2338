namespace Shared.Pool;

public interface IObjectPool
{
    IObject Pop();

    void Push(IObject obj);
}

/// <summary>Recycles the objects of one class; nothing is reset on the way.</summary>
public sealed class ObjectPool<T> : IObjectPool where T : class, IObject, new()
{
    private readonly Queue<T> _pool = [];

    public IObject Pop() => _pool.TryDequeue(out var pooled) ? pooled : new T();

    public void Push(IObject obj) => _pool.Enqueue((T)obj);
}
