namespace Korvath.Service;

/// <summary>
/// Sends logs to the publisher: each event becomes a record with the facts of device, player and session. What can't be sent
/// is kept on the device and sent later. All calls come from the game's thread and give the new records' keys at once.
/// </summary>
public interface ILog
{
    ILogSession GetSession();

    ICommonLogManager GetCommonLogManager();

    ILogExtension GetExtension();

    ILogSender GetSender();

    ILogRetransmitter GetRetransmitter();

    /// <summary>Logs something of the SDK's own modules.</summary>
    string SendPlatformLog(int logID, int detailID, IReadOnlyDictionary<string, object?>? logData);

    /// <summary>Sends several as one batch.</summary>
    string[] SendPlatformLogs(int logID, int detailID, IReadOnlyList<IReadOnlyDictionary<string, object?>> logDataList);

    /// <summary>Logs something of the game.</summary>
    /// <param name="pcSeq">The game's own text for the order of things.</param>
    string SendGameLog(int logID, int detailID, IReadOnlyDictionary<string, object?>? logData, string pcSeq);

    /// <inheritdoc cref="SendPlatformLogs"/>
    string[] SendGameLogs(int logID, int detailID, IReadOnlyList<IReadOnlyDictionary<string, object?>> logDataList, string pcSeq);
}

public interface ILogExtension
{
    IPlatformLog GetPlatformLog();

    /// <param name="listener">Hears whether it arrived.</param>
    /// <param name="logUrl">None for the publisher's usual address.</param>
    /// <param name="ignoreRetryAndRetransmit">What can't be sent now is forgotten.</param>
    string SendGameLog(
        int logID, int detailID, IReadOnlyDictionary<string, object?>? logData, ResultDelegate<IResult>? listener, string? logUrl, string pcSeq,
        bool ignoreRetryAndRetransmit);
}

/// <summary>What the publisher's platform wants to know. Some events are named but not wanted any more; these give no key.</summary>
public interface IPlatformLog
{
    string? SendPlatformLog(int logID, int detailID, IReadOnlyDictionary<string, object?>? logData);

    /// <summary>Tells how many logs of earlier times are left.</summary>
    string? SendCreateSession(int gameLogCount, int platformLogCount);

    string? SendNewOrUpdatedPackage(string kitName, string version);

    string? SendSetWorld(string worldId);

    string? SendRemoveWorld(string worldId);

    string? SendAutoSignIn(int channelCode);

    string? SendClosed(float openedRealtime);

    string? SendDeepLink();

    string? SendStartApplication();

    string? SendRunGame(string runGameCode);
}
