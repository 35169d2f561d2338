namespace Honeymoor.Engine.Drawing.Data;

/// <summary>
/// Keeps what was made lately. When the entries together weigh more than the limit, those unused for the longest time go
/// and are disposed of. A hit allocates nothing.
/// </summary>
public sealed class BoundedCache<TKey, TValue>(long limit, Func<TValue, long>? weigh = null) where TKey : notnull
{
    private readonly Dictionary<TKey, LinkedListNode<(TKey Key, TValue Value, long Weight)>> nodes = [];
    private readonly LinkedList<(TKey Key, TValue Value, long Weight)> recent = [];

    public int Count => nodes.Count;

    public long Weight { get; private set; }

    public bool TryGet(TKey key, out TValue value)
    {
        if (!nodes.TryGetValue(key, out var node))
        {
            value = default!;
            return false;
        }
        if (node != recent.First)
        {
            recent.Remove(node);
            recent.AddFirst(node);
        }
        value = node.Value.Value;
        return true;
    }

    public TValue Add(TKey key, TValue value)
    {
        if (nodes.Remove(key, out var old)) Drop(old);
        var weight = weigh?.Invoke(value) ?? 1;
        nodes[key] = recent.AddFirst((key, value, weight));
        Weight += weight;
        while (Weight > limit && recent.Last is { } last && last != recent.First)
        {
            nodes.Remove(last.Value.Key);
            Drop(last);
        }
        return value;
    }

    public void Clear()
    {
        while (recent.First is { } node) Drop(node);
        nodes.Clear();
    }

    private void Drop(LinkedListNode<(TKey Key, TValue Value, long Weight)> node)
    {
        recent.Remove(node);
        Weight -= node.Value.Weight;
        (node.Value.Value as IDisposable)?.Dispose();
    }
}
