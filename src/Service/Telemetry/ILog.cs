namespace Korvath.Service;

/// <summary>Sends the game's and the SDK's own logs.</summary>
public interface ILog
{
    /// <summary>Tells the publisher's platform of something at once.</summary>
    /// <returns>The record's key.</returns>
    string SendPlatformLog(int logId, int logDetailId, IReadOnlyDictionary<string, object?>? logData);
    ILogRetransmitter GetRetransmitter();
}

/// <summary>Sends again what could not be sent.</summary>
public interface ILogRetransmitter
{
    ILogPersistentDataManager GetPersistentDataManager();
}

/// <summary>The logs that wait to be sent.</summary>
public interface ILogPersistentDataManager
{
    int CountOfSavedGameLog { get; }
    int CountOfSavedPlatformLog { get; }
}

/// <summary>What the publisher's platform wants to know.</summary>
public interface IPlatformLog
{
    void SendSetWorld(string worldId);
    void SendRemoveWorld(string worldId);

    /// <summary>Tells how many logs of earlier times are left.</summary>
    void SendCreateSession(int gameLogCount, int platformLogCount);
    void SendStartApplication();
    void SendNewOrUpdatedPackage(string kitName, string version);
}

/// <summary>A batch of logs.</summary>
public sealed class LogRequest(IReadOnlyDictionary<string, object?>? envelope)
{
    /// <summary>The batch as it is sent.</summary>
    public IReadOnlyDictionary<string, object?>? ToDictionary() => envelope;
}
