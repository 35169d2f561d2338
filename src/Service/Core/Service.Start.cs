namespace Korvath.Service.Internal;

// How the service starts.
public sealed partial class Service
{
    private const int NoGameCode = 40029911;
    private const int NoZone = 40029912;
    private const int NoConstants = 20019906;

    private static readonly Trace StartTrace = new(TypeName, "Initialize(listener)");

    private readonly List<ResultDelegate<IResult>> _startListeners = [];
    private bool _initializing;
    private bool _initialized;
    private bool _sentCreateSessionPlatformLog;

    public bool IsInitializing() => _initializing;

    public bool IsInitialized() => _initialized;

    public void Initialize(ResultDelegate<IResult>? listener)
    {
        StartTrace.Log("Param");
        if (listener is not null) _startListeners.Add(listener);
        // Whoever comes while a start is under way waits for its outcome with the others.
        if (_initializing) return;
        _initializing = true;
        StaticRoutine.StartRoutine(Steps.Guard(Start(), error => FinishStart(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message))));
    }

    private IEnumerator<Wait> Start()
    {
        yield return Wait.Until(() => !_resetting);
        if (_initialized)
        {
            StartTrace.Warn("Initialized", true);
            FinishStart(ResultFactory.CreateResult(0, "Service is already initialized."));
            yield break;
        }
        StartTrace.Log("Initializing", true);
        var gameCode = _configuration.GetGameCode();
        if (!StartTrace.Test("GameCode", ConfigurationUtility.IsGameCodeValid(gameCode), gameCode))
        {
            FinishStart(ResultFactory.CreateResult(NoGameCode, "No GameCode"));
            yield break;
        }
        var zone = _configuration.GetZone();
        if (!StartTrace.Test("Zone", ConfigurationUtility.IsZoneValid(zone), zone))
        {
            FinishStart(ResultFactory.CreateResult(NoZone, "No Zone"));
            yield break;
        }

        foreach (var bridge in (IInitialize[])[_authToTermsOfService, _authAndPlayerToWebView, _eventToDeviceInfo, _termsOfServiceToPush, _vexa2ToPlayer])
        {
            bridge.Initialize();
        }
        _configuration.Initialize();
        _event.Initialize();
        _player.Initialize();
        FollowWorldId(false);
        FollowWorldId(true);
        _vexa2.Initialize(zone!, gameCode!);
        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)_deviceInfo.Initialize);
        _localization.Initialize();
        _localization.SetLocalizedStrings("Localization", "Localization");

        var update = new ResultDelegateToYieldInstruction<IResult>((Action<ResultDelegate<IResult>>)_vexa2.Update);
        yield return update;
        if (!StartTrace.Test("IsVexa2UpdateResultSuccess", IsResultSuccess(update.Result), IsResultSuccess(update.Result)))
        {
            FinishStart(ResultFactory.CreateResult(NoConstants, "Network Unavailable."));
            yield break;
        }

        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)_log.Initialize);
        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)_push.Initialize);
        foreach (var module in (IInitialize[])[_webView, _auth, _channelManager, _termsOfService]) module.Initialize();
        foreach (var guest in (object[])[.. _packages.All, .. _idProviders.All])
        {
            if (guest is IInitialize atOnce) atOnce.Initialize();
            else if (guest is IInitializeAsync inTime)
            {
                var start = new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)inTime.Initialize);
                // Most are done at once, and waiting takes a frame.
                if (start.KeepWaiting) yield return start;
            }
        }
        SendPlatformLogs(zone!);
        _initialized = true;
        FinishStart(ResultFactory.CreateResult(0), isNew: true);
    }

    /// <param name="isNew">The service wasn't started before.</param>
    private void FinishStart(IResult result, bool isNew = false)
    {
        _initializing = false;
        StartTrace.Log("Initializing", false);
        StartTrace.Log("Initialized", _initialized);
        StartTrace.Return(result);
        ResultDelegate<IResult>[] listeners = [.. _startListeners];
        _startListeners.Clear();
        if (isNew) Steps.Call(() => OnInitializeEvent?.Invoke(this));
        foreach (var listener in listeners) Steps.Call(() => listener(result));
    }

    private void SendPlatformLogs(string zone)
    {
        var log = _log.GetPlatformLog();
        log.SendStartApplication();

        ProviderPackage.Report(log, PackageName, zone);

        if (_sentCreateSessionPlatformLog) return;
        var unsent = _log.GetRetransmitter().GetPersistentDataManager();
        log.SendCreateSession(unsent.CountOfSavedGameLog, unsent.CountOfSavedPlatformLog);
        _sentCreateSessionPlatformLog = true;
    }

    private void FollowWorldId(bool follow)
    {
        if (follow)
        {
            _player.OnWorldIdSetEvent += OnWorldIdSet;
            _player.OnWorldIdRemovedEvent += OnWorldIdRemoved;
        }
        else
        {
            _player.OnWorldIdSetEvent -= OnWorldIdSet;
            _player.OnWorldIdRemovedEvent -= OnWorldIdRemoved;
        }
    }

    private void OnWorldIdSet(IPlayer player, string worldId) => _log.GetPlatformLog().SendSetWorld(worldId);

    private void OnWorldIdRemoved(IPlayer player, string worldId) => _log.GetPlatformLog().SendRemoveWorld(worldId);
}
