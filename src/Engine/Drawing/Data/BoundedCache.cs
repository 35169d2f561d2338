namespace Honeymoor.Engine.Drawing.Data;

/// <summary>
/// Keeps what was made lately. When the entries together weigh more than the limit, those unused for the longest time go
/// and are disposed of. A hit allocates nothing.
/// </summary>
public sealed class BoundedCache<TKey, TValue>(long limit, Func<TValue, long>? weigh = null) where TKey : notnull
{
    private readonly Dictionary<TKey, LinkedListNode<Entry>> _nodes = [];
    private readonly LinkedList<Entry> _recent = [];
    private int _period;

    private record struct Entry(TKey Key, TValue Value, long Weight, int UsedIn);

    public int Count => _nodes.Count;

    public long Weight { get; private set; }

    public bool TryGet(TKey key, out TValue value)
    {
        if (!_nodes.TryGetValue(key, out var node))
        {
            value = default!;
            return false;
        }
        if (node != _recent.First)
        {
            _recent.Remove(node);
            _recent.AddFirst(node);
        }
        node.ValueRef.UsedIn = _period;
        value = node.Value.Value;
        return true;
    }

    public TValue Add(TKey key, TValue value)
    {
        if (_nodes.Remove(key, out var old)) Drop(old);
        var weight = weigh?.Invoke(value) ?? 1;
        _nodes[key] = _recent.AddFirst(new Entry(key, value, weight, _period));
        Weight += weight;
        while (Weight > limit && _recent.Last is { } last && last != _recent.First) DropOldest(last);
        return value;
    }

    /// <summary>Lets go of everything that nobody has asked for since the last call.</summary>
    public void DropUnused()
    {
        while (_recent.Last is { } last && last.Value.UsedIn != _period) DropOldest(last);
        _period++;
    }

    public void Clear()
    {
        while (_recent.First is { } node) Drop(node);
        _nodes.Clear();
    }

    private void DropOldest(LinkedListNode<Entry> last)
    {
        _nodes.Remove(last.Value.Key);
        Drop(last);
    }

    private void Drop(LinkedListNode<Entry> node)
    {
        _recent.Remove(node);
        Weight -= node.Value.Weight;
        (node.Value.Value as IDisposable)?.Dispose();
    }
}
