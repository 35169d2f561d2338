namespace Network;

/// <summary>A request that goes out once, as soon as the client is idle; see <see cref="Client.Owe"/>.</summary>
public sealed class OwedRequest
{
    private readonly Client _client;
    private readonly Func<bool> _send;

    internal OwedRequest(Client client, Func<bool> send, bool outlivesConnection) =>
        (_client, _send, OutlivesConnection) = (client, send, outlivesConnection);

    /// <summary>It still waits for its turn.</summary>
    public bool IsOwed { get; private set; } = true;

    /// <summary>
    /// It waits for its turn or for its answer. When that ends without a result, it was refused, or its answer got lost and the
    /// server may have done what was asked: never ask the same again by itself.
    /// </summary>
    public bool IsUnderWay => IsOwed || _client.IsAwaited(this);

    /// <summary>The connection ended before its answer came. What the server then tells of the player says whether it was heard.</summary>
    public bool IsLost { get; internal set; }

    internal bool OutlivesConnection { get; }

    /// <summary>Its owner doesn't want it any more. Too late once it went out.</summary>
    public void TakeBack() => IsOwed = false;

    /// <returns>Whether it went out.</returns>
    internal bool Send()
    {
        IsOwed = false;
        return _send();
    }
}
