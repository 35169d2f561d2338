namespace Shared.Pool;

/// <summary>Recycles plain objects. What is taken out is as it was put in: the user resets it.</summary>
public sealed class AnyPool<T> where T : new()
{
    private readonly Queue<T> _pool = [];

    public T Pop() => _pool.TryDequeue(out var pooled) ? pooled : new T();

    public void Push(T obj) => _pool.Enqueue(obj);
}
