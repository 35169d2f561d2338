namespace Network;

/// <summary>A request that goes out once, as soon as the client is idle; see <see cref="Client.Owe"/>.</summary>
public sealed class OwedRequest
{
    private readonly Func<bool> _send;

    internal OwedRequest(Func<bool> send, bool outlivesConnection) => (_send, OutlivesConnection) = (send, outlivesConnection);

    /// <summary>It still waits for its turn.</summary>
    public bool IsOwed { get; private set; } = true;

    internal bool OutlivesConnection { get; }

    /// <summary>Its owner doesn't want it any more. Too late once it went out.</summary>
    public void TakeBack() => IsOwed = false;

    internal void Send()
    {
        IsOwed = false;
        _send();
    }
}
