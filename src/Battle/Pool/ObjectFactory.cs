namespace Shared.Pool;

/// <summary>Hands out the serials of one battle, one counter for every kind, and recycles its objects per class.</summary>
public sealed class ObjectFactory
{
    private readonly Dictionary<Type, IObjectPool> _pools = [];
    private long _lastSerial;

    /// <summary>The next serial; the first one is 1.</summary>
    public long NextSerial() => ++_lastSerial;

    public void InitSerial() => _lastSerial = 0;

    public T Create<T>() where T : class, IObject, new() => Create<T>(NextSerial());

    /// <summary>An object of the class under the given serial. Apart from that it is as its last user left it.</summary>
    public T Create<T>(long serial) where T : class, IObject, new()
    {
        if (!_pools.TryGetValue(typeof(T), out var pool))
        {
            pool = new ObjectPool<T>();
            _pools.Add(typeof(T), pool);
        }
        var created = (T)pool.Pop();
        created.Serial = serial;
        return created;
    }

    /// <summary>Takes an object back. One whose class was never asked for is dropped.</summary>
    public void Release(IObject obj)
    {
        if (_pools.TryGetValue(obj.GetType(), out var pool)) pool.Push(obj);
    }
}
