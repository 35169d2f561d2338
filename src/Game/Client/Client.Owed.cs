namespace Network;

/// <summary>What can't go out now stays owed.</summary>
public sealed partial class Client
{
    private readonly List<OwedRequest> _owed = [];

    /// <summary>The owed request whose answer is being waited for.</summary>
    private OwedRequest? _awaited;

    /// <summary>
    /// Sends a request as soon as the client is idle: now, or after the answers that others wait for, in the order in which they
    /// asked. It is tried once. What is to follow only from a request that really went out belongs into <paramref name="request"/>,
    /// after its success.
    /// </summary>
    /// <param name="request">Sends it, and tells whether it went out.</param>
    /// <param name="outlivesConnection">It is still owed when the player is back after a lost connection; else it is forgotten with it.</param>
    /// <returns>To ask whether it still waits, and to take it back.</returns>
    public OwedRequest Owe(Func<bool> request, bool outlivesConnection = false)
    {
        var owed = new OwedRequest(this, request, outlivesConnection);
        if (!IsConnect && !ReconnectEnabled) owed.TakeBack();
        else _owed.Add(owed);
        SendOwed();
        return owed;
    }

    internal bool IsAwaited(OwedRequest owed) => _awaited == owed;

    private void SendOwed()
    {
        while (IsIdle && _owed is [var next, ..])
        {
            _owed.RemoveAt(0);
            if (next.IsOwed && next.Send() && LastSendedPacketType is not null) _awaited = next;
        }
    }

    /// <param name="isForGood">The player has left; nobody comes back for what was owed.</param>
    private void ForgetOwed(bool isForGood)
    {
        foreach (var owed in _owed)
        {
            if (isForGood || !owed.OutlivesConnection) owed.TakeBack();
        }
        _owed.RemoveAll(static owed => !owed.IsOwed);
        if (!isForGood) return;
        (_unansweredMasteries, _unseenFight, _expectedMonster) = (0, null, null);
        _unanswered.Clear();
        _claimedMails.Clear();
        _doubtfulMails.Clear();
    }
}
