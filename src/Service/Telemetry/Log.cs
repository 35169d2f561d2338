namespace Korvath.Service.Internal;

/// <summary>No logs are sent yet; those for the platform show in the trace.</summary>
public sealed class Log : ILog, IPlatformLog, ILogRetransmitter, ILogPersistentDataManager, IInitializeAsync, IResetAsync
{
    private const string TypeName = "Korvath.Service.IPlatformLog";

    public int CountOfSavedGameLog => 0;

    public int CountOfSavedPlatformLog => 0;

    public ILogRetransmitter GetRetransmitter() => this;

    public ILogPersistentDataManager GetPersistentDataManager() => this;

    public string SendPlatformLog(int logId, int logDetailId, IReadOnlyDictionary<string, object?>? logData)
    {
        DebugLog.Log("Korvath.Service.ILog", "SendPlatformLog(logId, logDetailId, logData)", $"{logId}.{logDetailId}", JsonComplex.ToJson(logData));
        return GenerateRandomUtility.GenerateGuid();
    }

    public void SendSetWorld(string worldId) => DebugLog.Log(TypeName, "SendSetWorld(worldId)", "WorldId", worldId);

    public void SendRemoveWorld(string worldId) => DebugLog.Log(TypeName, "SendRemoveWorld(worldId)", "WorldId", worldId);

    public void SendCreateSession(int gameLogCount, int platformLogCount) =>
        DebugLog.Log(TypeName, "SendCreateSession(gameLogCount, platformLogCount)", "Counts", $"{gameLogCount}, {platformLogCount}");

    public void SendStartApplication() => DebugLog.Log(TypeName, "SendStartApplication()", "Param", null);

    public void SendNewOrUpdatedPackage(string kitName, string version) =>
        DebugLog.Log(TypeName, "SendNewOrUpdatedPackage(kitName, version)", kitName, version);

    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener) => listener?.Invoke();
}
