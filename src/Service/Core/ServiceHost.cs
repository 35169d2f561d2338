using System.Collections.Concurrent;

namespace Korvath.Service;

/// <summary>
/// Ties everything static in the SDK to one running game. Whoever works for a game (its thread, and the tasks, threads and
/// timers that began there) finds that game's parts, so several games can run side by side. The end of the game ends them
/// all, and the next one begins afresh.
/// </summary>
public sealed class ServiceHost : IDisposable
{
    private static readonly AsyncLocal<ServiceHost?> Flow = new();

    private readonly ConcurrentDictionary<Type, Lazy<object>> _parts = new();
    private readonly CancellationTokenSource _end = new();
    private Task? _readAhead;

    private readonly int _thread = Environment.CurrentManagedThreadId;

    private ServiceHost(Runtime runtime)
    {
        Runtime = runtime;
        Settings = runtime.Services.Get<ServiceSettings>();
        Ended = _end.Token;
        var preferences = runtime.Services.Get<Honeymoor.Engine.Preferences>();
        Preferences = new ValueStore(key => preferences.Has(key) ? preferences.GetText(key) : null, preferences.Set);
        Secrets = new SecretStore(runtime.Services.Get<ProtectedStore>());
    }

    /// <summary>The host of the game that this code works for.</summary>
    /// <exception cref="InvalidOperationException">No game has begun here, or it is over.</exception>
    public static ServiceHost Current => CurrentOrNone ?? throw new InvalidOperationException("No game has begun the service here.");

    public static ServiceHost? CurrentOrNone => Flow.Value is { Ended.IsCancellationRequested: false } host ? host : null;

    public Runtime Runtime { get; }

    public ServiceSettings Settings { get; }

    /// <summary>Cancelled when the game ends, for work that would outlive it.</summary>
    public CancellationToken Ended { get; }

    internal ValueStore Preferences { get; }

    internal SecretStore Secrets { get; }

    internal bool IsGameThread => Environment.CurrentManagedThreadId == _thread;

    /// <summary>Begins the SDK for a game that has its <see cref="ServiceSettings"/>; called on the game's thread.</summary>
    public static ServiceHost Begin(Runtime runtime)
    {
        var host = new ServiceHost(runtime);
        Flow.Value = host;
        runtime.Services.Add(host);
        ServiceResources.Register(runtime.Services.Get<Assets>());
        // Other threads may post work from now on, and only this one can make the object that does it.
        EngineMainThreadDispatcher.CreateInstance();
        _ = host.ReadAhead();
        return host;
    }

    /// <summary>Ends when the service can be made without holding up a frame. Nobody has to wait for it.</summary>
    public Task ReadAhead() => _readAhead ??= ServiceResources.ReadAhead(Runtime.Services.Get<Assets>());

    public void Dispose()
    {
        if (Ended.IsCancellationRequested) return;
        Preferences.Save();
        Secrets.Values.Save();
        _end.Cancel();
        foreach (var part in _parts.Values)
        {
            if (part is { IsValueCreated: true, Value: IDisposable disposable }) disposable.Dispose();
        }
        _parts.Clear();
        _end.Dispose();
    }

    /// <summary>The one part of this kind, made when it is first asked for. A part that asks for itself while it is made is refused.</summary>
    internal T Part<T>() where T : class, new() => (T)_parts.GetOrAdd(typeof(T), static _ => new Lazy<object>(static () => new T())).Value;

    internal bool HasPart<T>() => _parts.TryGetValue(typeof(T), out var part) && part.IsValueCreated;

    internal void ForgetPart<T>() => _parts.TryRemove(typeof(T), out _);
}
