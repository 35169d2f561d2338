namespace Korvath.Service;

/// <summary>Brings batches of records to the publisher, in the order in which they come. May be called from any thread.</summary>
public interface ILogSender
{
    /// <summary>Hears of each batch that is handed over.</summary>
    NotificationDelegate<LogRequest>? OnRequestSendLog { get; set; }

    /// <summary>Hears what became of each.</summary>
    NotificationDelegate<IResult, LogRequest>? OnResponseSendLog { get; set; }

    void Send(LogDescription log, ResultDelegate<IResult>? listener);

    void Send(string? url, LogDescription log, ResultDelegate<IResult>? listener);

    void Send(IReadOnlyList<LogDescription> logs, ResultDelegate<IResult>? listener);

    /// <param name="url">None for the publisher's usual address.</param>
    void Send(string? url, IReadOnlyList<LogDescription> logs, ResultDelegate<IResult>? listener);
}

/// <inheritdoc cref="ILogSender"/>
public sealed class LogSender(IVexa2 vexa2, IPlayer player, INetworkManagerLog networkManager) : ILogSender
{
    private readonly Lock _lockSendLogData = new();

    public NotificationDelegate<LogRequest>? OnRequestSendLog { get; set; }

    public NotificationDelegate<IResult, LogRequest>? OnResponseSendLog { get; set; }

    public void Send(LogDescription log, ResultDelegate<IResult>? listener) => Send(null, log, listener);

    public void Send(string? url, LogDescription log, ResultDelegate<IResult>? listener) => Send(url, [log], listener);

    public void Send(IReadOnlyList<LogDescription> logs, ResultDelegate<IResult>? listener) => Send(null, logs, listener);

    public void Send(string? url, IReadOnlyList<LogDescription> logs, ResultDelegate<IResult>? listener)
    {
        var request = new LogRequest(LogWrapper.Create(logs, player.GetPlayerId(), DateTimeUtility.UtcNow));
        lock (_lockSendLogData)
        {
            if (string.IsNullOrEmpty(url)) vexa2.TryGetConstants("logUrl", out url);
            EngineMainThreadDispatcher.Enqueue(() => networkManager.CreateLog(url, request, LogConstants.RETRY_TIMEOUT_UNIT, result =>
            {
                listener?.Invoke(result);
                OnResponseSendLog?.Invoke(result, request);
            }));
        }
        OnRequestSendLog?.Invoke(request);
    }
}
