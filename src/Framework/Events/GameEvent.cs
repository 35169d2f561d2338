using System.Diagnostics.CodeAnalysis;

namespace Honeymoor.Framework;

/// <summary>
/// A kind of event with the types of its arguments. It is declared once, and then raised and read through the declaration,
/// so sender and listeners can't disagree. It travels over the same bus as any other event.
/// </summary>
public sealed record GameEvent<T>(EventType Type)
{
    public void Raise(T value) => EventManager.Instance.DispatchEvent(Type, value);

    public T Read(EventData data) => data.Get<T>(0);

    /// <summary>For events that come in several forms, or also without arguments.</summary>
    /// <returns>Whether this one came in the form of the declaration.</returns>
    public bool TryRead(EventData data, [MaybeNullWhen(false)] out T value)
    {
        var fits = data.Type == Type && data.ArgList is [T];
        value = fits ? Read(data) : default;
        return fits;
    }
}

/// <inheritdoc cref="GameEvent{T}"/>
public sealed record GameEvent<T1, T2>(EventType Type)
{
    public void Raise(T1 first, T2 second) => EventManager.Instance.DispatchEvent(Type, first, second);

    public (T1 First, T2 Second) Read(EventData data) => (data.Get<T1>(0), data.Get<T2>(1));

    /// <inheritdoc cref="GameEvent{T}.TryRead"/>
    public bool TryRead(EventData data, out (T1 First, T2 Second) values)
    {
        var fits = data.Type == Type && data.ArgList is [T1, T2];
        values = fits ? Read(data) : default;
        return fits;
    }
}

/// <inheritdoc cref="GameEvent{T}"/>
public sealed record GameEvent<T1, T2, T3>(EventType Type)
{
    public void Raise(T1 first, T2 second, T3 third) => EventManager.Instance.DispatchEvent(Type, first, second, third);

    public (T1 First, T2 Second, T3 Third) Read(EventData data) => (data.Get<T1>(0), data.Get<T2>(1), data.Get<T3>(2));
}

/// <inheritdoc cref="GameEvent{T}"/>
public sealed record GameEvent<T1, T2, T3, T4>(EventType Type)
{
    public void Raise(T1 first, T2 second, T3 third, T4 fourth) => EventManager.Instance.DispatchEvent(Type, first, second, third, fourth);

    public (T1 First, T2 Second, T3 Third, T4 Fourth) Read(EventData data) =>
        (data.Get<T1>(0), data.Get<T2>(1), data.Get<T3>(2), data.Get<T4>(3));
}
