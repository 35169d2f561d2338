namespace Network;

/// <summary>
/// Requests that stay open until the server has answered or refused them. No second one of a kind goes out before: a quick tap would
/// pay twice. Others go out meanwhile.
/// </summary>
public sealed partial class Client
{
    /// <summary>By the answer's type.</summary>
    private readonly Dictionary<Type, Unanswered> _unanswered = [];

    private bool IsOpen<TAnswer>() where TAnswer : IMessage => _unanswered.ContainsKey(typeof(TAnswer));

    /// <param name="settle">
    /// Called when the player is back after a lost connection, and the server may have heard the request or not. What it has told of
    /// the player since may say more: asks again, or goes on as with the answer. Whoever plays next never hears of it. Without it the
    /// request is forgotten with the connection.
    /// </param>
    /// <returns>Whether it went out. One that can't while the connection comes back is settled like a lost one.</returns>
    private bool SendOnce<TAnswer>(IMessage message, Action? settle = null) where TAnswer : IMessage
    {
        if (IsOpen<TAnswer>()) return false;
        var isSent = Send(message);
        var isComingBack = IsReconnectFlow || (!IsConnect && ReconnectEnabled);
        if (isSent || (isComingBack && settle is not null)) _unanswered.Add(typeof(TAnswer), new(message.GetType().Name, settle) { IsLost = !isSent });
        return isSent;
    }

    /// <summary>A refusal that doesn't say what it is for may be for any of them; none may wait for an answer that never comes.</summary>
    private void CloseRefused(string request)
    {
        foreach (var (answer, open) in _unanswered)
        {
            if (!open.IsLost && (request.Length == 0 || request == open.Request)) _unanswered.Remove(answer);
        }
    }

    /// <summary>Nothing that was asked on this connection will be answered any more.</summary>
    private void LoseUnanswered()
    {
        foreach (var (answer, open) in _unanswered)
        {
            if (open.Settle is null) _unanswered.Remove(answer);
            else open.IsLost = true;
        }
    }

    private void SettleLost()
    {
        if (_unanswered.Count == 0 || !IsInPlay || !IsIdle) return;
        foreach (var (answer, open) in _unanswered.Where(static entry => entry.Value.IsLost).ToArray())
        {
            // Whoever asks again opens it anew.
            _unanswered.Remove(answer);
            open.Settle!();
        }
    }

    private sealed record Unanswered(string Request, Action? Settle)
    {
        public bool IsLost { get; set; }
    }
}
