using System.Diagnostics.CodeAnalysis;

namespace Honeymoor.Engine;

/// <summary>What the host brings along, found by type: sound, assets, preferences, the device. One of each kind.</summary>
public sealed class Services : IDisposable
{
    private readonly Dictionary<Type, object> _services = [];

    public void Add<T>(T service) where T : class => _services[typeof(T)] = service;

    public T Get<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"This host has no {typeof(T).Name}.");

    public T? Find<T>() where T : class => _services.GetValueOrDefault(typeof(T)) as T;

    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class => (service = Find<T>()) is not null;

    /// <summary>For what a game needs only one of, made when it is first asked for.</summary>
    /// <param name="make">Gets <paramref name="from"/>, so that asking again costs nothing.</param>
    public T GetOrMake<T, TFrom>(TFrom from, Func<TFrom, T> make) where T : class
    {
        if (TryGet<T>(out var known)) return known;
        var made = make(from);
        Add(made);
        return made;
    }

    public void Dispose()
    {
        foreach (var service in _services.Values.OfType<IDisposable>()) service.Dispose();
        _services.Clear();
    }
}
