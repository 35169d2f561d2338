namespace Korvath.Service.Internal;

/// <inheritdoc cref="ILog"/>
public sealed class Log : ILog, ILogExtension, IInitializeAsync, IResetAsync
{
    private const string PlatformSequence = "0";

    private readonly TimeProvider _time = ServiceHost.Current.Runtime.Services.Get<TimeProvider>();
    private readonly PlatformLog _platformLog;
    private readonly LogSession _session;
    private readonly CommonLogManager _commonLogManager;
    private readonly LogSender _sender;
    private readonly LogRetransmitter _retransmitter;

    /// <summary>Records on their way. What the end of the game overtakes is saved, and may then arrive twice.</summary>
    private readonly List<LogDescription> _underWay = [];

    public Log(IService service, IVexa2 vexa2, INetworkManagerLog networkManager)
    {
        _platformLog = new PlatformLog(this, service.GetConfiguration());
        _session = new LogSession(service.GetDeviceInfo(), vexa2, service.GetEvent());
        _commonLogManager = new CommonLogManager(service, _session);
        _sender = new LogSender(vexa2, service.GetPlayer(), networkManager);
        _retransmitter = new LogRetransmitter(_sender, new LogConfiguration(vexa2));
        ServiceHost.Current.Ended.Register(() => _retransmitter.SaveNow(_underWay));
    }

    public ILogSession GetSession() => _session;

    public ICommonLogManager GetCommonLogManager() => _commonLogManager;

    public ILogExtension GetExtension() => this;

    public ILogSender GetSender() => _sender;

    public ILogRetransmitter GetRetransmitter() => _retransmitter;

    public IPlatformLog GetPlatformLog() => _platformLog;

    public string SendPlatformLog(int logID, int detailID, IReadOnlyDictionary<string, object?>? logData) =>
        SendPlatformLogs(logID, detailID, [logData ?? new LogDescription()])[0];

    public string[] SendPlatformLogs(int logID, int detailID, IReadOnlyList<IReadOnlyDictionary<string, object?>> logDataList) =>
        Send("Platform", logID, detailID, logDataList, PlatformSequence, _commonLogManager.CommonLog with { GameCode = LogConstants.KV_GAME_CODE_PLATFORM });

    public string SendGameLog(int logID, int detailID, IReadOnlyDictionary<string, object?>? logData, string pcSeq) =>
        SendGameLogs(logID, detailID, [logData ?? new LogDescription()], pcSeq)[0];

    public string[] SendGameLogs(int logID, int detailID, IReadOnlyList<IReadOnlyDictionary<string, object?>> logDataList, string pcSeq) =>
        Send("Game", logID, detailID, logDataList, pcSeq, _commonLogManager.CommonLog);

    public string SendGameLog(
        int logID, int detailID, IReadOnlyDictionary<string, object?>? logData, ResultDelegate<IResult>? listener, string? logUrl, string pcSeq,
        bool ignoreRetryAndRetransmit) =>
        Send("Game", logID, detailID, [logData ?? new LogDescription()], pcSeq, _commonLogManager.CommonLog, listener, logUrl, ignoreRetryAndRetransmit)[0];

    public void Initialize(ResultDelegate? listener)
    {
        _session.Initialize();
        _commonLogManager.Initialize();
        _retransmitter.Initialize(listener);
    }

    public void Reset(ResultDelegate? listener)
    {
        _session.Reset();
        _commonLogManager.Reset();
        _retransmitter.Reset(listener);
    }

    private string[] Send(
        string kind, int logID, int detailID, IReadOnlyList<IReadOnlyDictionary<string, object?>> logDataList, string pcSeq, CommonLog commonLog,
        ResultDelegate<IResult>? listener = null, string? logUrl = null, bool isForgotten = false)
    {
        var keys = new string[logDataList.Count];
        var records = new LogDescription[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var info = new LogInfo(logID, detailID, logDataList[i], pcSeq, _time.GetUtcNow(), _time.LocalTimeZone);
            var record = records[i] = [];
            info.ToLogDescription(record);
            _commonLogManager.ToLogDescription(commonLog, record, addAll: false);
            keys[i] = info.LogKey;
        }
        if (!isForgotten) _underWay.AddRange(records);
        _sender.Send(logUrl, records, result =>
        {
            _underWay.RemoveAll(records.Contains);
            if (!isForgotten && !result.IsSuccess) _retransmitter.Save(records, result.Message ?? "", checkLogNeedToRemove: true);
            listener?.Invoke(result);
        });
        if (KVLogger.UseLog)
        {
            KVLogger.LogI(keys.Length == 1
                ? $"Send {kind} Log {logID}-{detailID} ({pcSeq}) : {keys[0]} \n{JsonComplex.ToJson(logDataList[0])}"
                : $"Send {keys.Length} {kind} Logs {logID}-{detailID}");
        }
        return keys;
    }
}
