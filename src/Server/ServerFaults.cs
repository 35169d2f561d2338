using System.Collections.Concurrent;

namespace Honeymoor.Server;

/// <summary>What can go wrong between a game and its server, to be brought about at will. Nothing does by itself.</summary>
public sealed class ServerFaults
{
    private readonly ConcurrentDictionary<string, eErrorCode> _refusals = new();
    private readonly GameServer _server;
    private volatile string? _cutAt;

    internal ServerFaults(GameServer server) => _server = server;

    /// <summary>Nobody can connect; whoever is connected stays.</summary>
    public bool RefuseConnects
    {
        get => !_server.IsListening;
        set => _server.IsListening = !value;
    }

    /// <summary>Requests are answered, but no answer leaves.</summary>
    public volatile bool IsSilent;

    /// <summary>Answers arrive one byte after the other.</summary>
    public volatile bool IsByteByByte;

    /// <summary>How long the server takes to turn to somebody who has connected.</summary>
    public TimeSpan EntryDelay { get; set; }

    /// <summary>How long each answer is held back.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The name of the only answer that is held back; all are without one.</summary>
    public string? DelayedAnswer { get; set; }

    /// <summary>
    /// Ends the next connection on which a message of this name travels: a request before it is read, an answer in the
    /// middle of its frame.
    /// </summary>
    public void CutAt(string messageName) => _cutAt = messageName;

    /// <summary>Refuses the next request of this name with a code.</summary>
    public void Refuse(string requestName, eErrorCode code) => _refusals[requestName] = code;

    /// <summary>From now on the server's file can't grow; or it can again.</summary>
    public Task SetDiskFull(bool isFull) => _server.SetDiskFull(isFull);

    /// <summary>The write to the server's file that comes after so many others fails, as on a disk that breaks.</summary>
    public Task FailWrite(int after) => _server.FailWrite(after);

    /// <summary>Sends a message to everybody who has logged in, such as <see cref="NtfKick"/>.</summary>
    public void Push(IMessage message) => _server.Push(message);

    internal TimeSpan FindDelay(IMessage answer) => DelayedAnswer is null || DelayedAnswer == answer.GetType().Name ? Delay : TimeSpan.Zero;

    internal bool TakeCut(IMessage message) =>
        _cutAt is { } name && name == message.GetType().Name && Interlocked.CompareExchange(ref _cutAt, null, name) == name;

    internal eErrorCode? TakeRefusal(IMessage request) =>
        _refusals.TryRemove(request.GetType().Name, out var code) ? code : null;
}
