namespace Honeymoor.Engine;

/// <summary>One thing that can be loaded: made when the first holder asks for it, forgotten when the last one lets go.</summary>
internal sealed class Asset(string key, Type type, Func<object> make, bool inBackground)
{
    private Lazy<object> _value = new(make);
    private int _holders;

    public string Key => key;

    /// <summary>Whether it may be made on any thread.</summary>
    public bool InBackground => inBackground;

    public bool IsMade => _value.IsValueCreated;

    public bool Is<T>() => type.IsAssignableTo(typeof(T));

    /// <summary>Whether it was registered as exactly this kind of thing.</summary>
    public bool Is(Type exact) => type == exact;

    /// <summary>Makes the asset, or waits for another thread that is making it.</summary>
    public object Get()
    {
        var value = _value;
        try
        {
            return value.Value;
        }
        catch
        {
            // The next load tries again.
            Interlocked.CompareExchange(ref _value, new Lazy<object>(make), value);
            throw;
        }
    }

    public void Hold() => _holders++;

    public void LetGo()
    {
        if (--_holders == 0) _value = new Lazy<object>(make);
    }
}
