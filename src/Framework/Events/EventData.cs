namespace Honeymoor.Framework;

/// <summary>An event with its arguments, in the sender's order. Recycled by the bus.</summary>
public sealed class EventData
{
    public EventType Type { get; private set; } = EventType.None;

    public List<object?> ArgList { get; } = [];

    public void Init(EventType type)
    {
        Type = type;
        ArgList.Clear();
    }

    public void Init(EventType type, ReadOnlySpan<object?> args)
    {
        Init(type);
        ArgList.AddRange(args);
    }

    /// <summary>The argument at a place, as exactly the type that the event is sent with.</summary>
    public T Get<T>(int index)
    {
        if (index >= ArgList.Count) throw new ArgumentException($"Event {Type} came with {ArgList.Count} arguments; the one at {index} is missing.");
        if (ArgList[index] is T value) return value;
        if (ArgList[index] is null && default(T) is null) return default!;
        throw new ArgumentException($"Event {Type} carries a {ArgList[index]?.GetType().Name ?? "null"} at {index}, not a {typeof(T).Name}.");
    }
}
