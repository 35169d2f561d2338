/*
 * Ties push messages to the rest of the service: it picks the native side for the platform, and
 * turns changes of language, access token and world into registrations. Initialize attaches the
 * event handlers and Reset detaches them and clears the local storage, which also decides whether
 * a registration is needed at all. The work runs as coroutines started by Run, each with an
 * Operation that carries the listener and its error codes. An exception in the steps also reaches
 * that listener, as a result of type EXCEPTION.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPush"/>
public sealed partial class Push : IPush, IPushExtension, IInitializeAsync, IResetAsync
{
    private const string TypeName = "Korvath.Service.Push.Internal.Push";
    private const int ServiceNotInitialized = 30049905;

    private readonly IService _service;
    private readonly ILocalizationEvent _localizationEvent;
    private readonly IPlayerEvent _playerEvent;
    private readonly PushDataUtil _data;
    private readonly PushServer _server;
    private readonly PushLog _log;
    private readonly PushLocalStorage _localStorage;
    private readonly IPushNative _native;
    /// <summary>
    /// Takes precedence over _native while it is set; null means the platform's own.
    /// </summary>
    private IPushNative? _customNative;

    public Push(IService service, ILocalizationEvent localizationEvent, IPlayerEvent playerEvent)
    {
        (_service, _localizationEvent, _playerEvent) = (service, localizationEvent, playerEvent);
        (_data, _server, _log) = (new PushDataUtil(service), new PushServer(service), new PushLog(service));
        _localStorage = new PushLocalStorage(service.GetPlayer());
        // Android without a Phone.Android object falls through to the default, as does a system
        // that is neither Android nor iOS.
        _native = service.GetDeviceInfo().GetOsCode() switch
        {
            OsCode.iOS => new PushNativeIOS(),
            OsCode.Android when Phone.Android is { } android => new PushNativeAndroid(android),
            _ => new PushNativeDefault(),
        };
    }

    public IPushExtension GetExtension() => this;

    /// <summary>
    /// Initialize, Reset and AskForToken go through here, so a replacement receives those calls as
    /// well.
    /// </summary>
    public IPushNative GetNative() => _customNative ?? _native;

    public bool SetNative(IPushNative? native)
    {
        // Outside developer settings nothing changes and the caller gets false. Otherwise only the
        // reference is swapped: Initialize reaches whichever native is set when it is called, and
        // passing null brings the platform's own back.
        if (!ServiceHost.Current.Settings.IsDeveloper) return false;
        _customNative = native;
        return true;
    }

    public IPushServer GetServer() => _server;

    public IPushLog GetLog() => _log;

    public void Initialize(ResultDelegate? listener)
    {
        // Makes a repeated Initialize harmless: removing a handler that isn't attached does
        // nothing, while attaching it twice would start two registrations for one change of
        // language.
        Unsubscribe();
        _service.GetLog().GetCommonLogManager().OnCommonLogUpdateEvent += OnCommonLogUpdate;
        _localizationEvent.OnChangeLanguageEvent += OnChangeLanguage;
        _playerEvent.OnAccessTokenUpdatedEvent += OnAccessTokenUpdated;
        _playerEvent.OnWorldIdSetEvent += OnWorldIdSet;
        _playerEvent.OnWorldIdRemovedEvent += OnWorldIdRemoved;
        GetNative().Initialize(listener);
    }

    public void Reset(ResultDelegate? listener)
    {
        // Detached first, so that no change during the native reset starts a new registration.
        Unsubscribe();
        GetNative().Reset(() =>
        {
            // Waits for the native side to finish, and precedes the listener, which may therefore
            // start over with RegisterPush without its new flag being wiped afterwards.
            _localStorage.Reset();
            listener?.Invoke();
        });
    }

    /// <summary>
    /// Must mirror the subscriptions in Initialize; a handler missing here would survive Reset and
    /// be doubled by the next Initialize.
    /// </summary>
    private void Unsubscribe()
    {
        _service.GetLog().GetCommonLogManager().OnCommonLogUpdateEvent -= OnCommonLogUpdate;
        _localizationEvent.OnChangeLanguageEvent -= OnChangeLanguage;
        _playerEvent.OnAccessTokenUpdatedEvent -= OnAccessTokenUpdated;
        _playerEvent.OnWorldIdSetEvent -= OnWorldIdSet;
        _playerEvent.OnWorldIdRemovedEvent -= OnWorldIdRemoved;
    }

    /// <summary>
    /// The new value isn't passed on, here or in the next two handlers: the routine reads the
    /// present state from the service when it builds the request.
    /// </summary>
    private void OnChangeLanguage(ILocalization localization) => Register(PushDataUtil.PUSH_OPERATE_TYPE_UPDATE);

    private void OnAccessTokenUpdated(IPlayer player, string accessToken) => Register(PushDataUtil.PUSH_OPERATE_TYPE_UPDATE);

    private void OnWorldIdSet(IPlayer player, string worldId) => Register(PushDataUtil.PUSH_OPERATE_TYPE_UPDATE);

    /// <summary>
    /// Names the removed world, since an empty one would stand for the present world.
    /// </summary>
    private void OnWorldIdRemoved(IPlayer player, string worldId) => Register(PushDataUtil.PUSH_OPERATE_TYPE_DELETE, worldId);

    /// <summary>Starts the steps of an operation, whose listener hears one outcome however they end.</summary>
    private static void Run(Operation operation, Func<Operation, IEnumerator<Wait>> steps) => StaticRoutine.StartRoutine(
        Steps.Guard(steps(operation), error => operation.End(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message))));

    private ResultDelegateToYieldInstruction<NativeRequestRemotePushTokenResponse> AskForToken() =>
        new((Action<ResultDelegate<NativeRequestRemotePushTokenResponse>>)GetNative().RequestRemotePushToken);

    /// <summary>A call, with the codes in which it reports what can go wrong between here and the server.</summary>
    private sealed record Operation(string MethodName, int NetworkError, int ParseError, int ResponseError, ResultDelegate<IResult>? Listener)
    {
        private readonly Trace _trace = new(TypeName, MethodName);

        /// <summary>
        /// Every outcome passes through here. Nothing holds back a second call, so a step that ends
        /// the operation must also leave its routine.
        /// </summary>
        public void End(IResult result) => Listener?.Invoke(_trace.Return(result));

        public void Succeed() => End(ResultFactory.CreateResult(0));

        public void Fail(int code, string message) => End(ResultFactory.CreateResult(code, message));

        /// <summary>Ends with the first thing that is missing, if anything is.</summary>
        public bool Lacks(params ReadOnlySpan<(bool IsThere, int Code, string Message)> needs)
        {
            // All conditions are evaluated before the call, and the first false one wins: with
            // (true, 1), (false, 2), (false, 3) the listener hears 2. The caller must stop on
            // true.
            foreach (var (isThere, code, message) in needs)
            {
                if (isThere) continue;
                Fail(code, message);
                return true;
            }
            return false;
        }

        /// <summary>Ends with what the server's client reports, unless that is a success.</summary>
        public bool HasFailed(IResult sent)
        {
            // The listener hears nothing yet; the caller still has to call Succeed.
            if (sent.IsSuccess) return false;
            if (sent.TotalCode == ErrorType.NETWORK_UNAVAILABLE) Fail(NetworkError, "NetworkManager error");
            else
            {
                // For RegisterPush an unreadable answer becomes 40048008 and other failures
                // 30058009, both with the details from the client. A missing network was handled
                // above as 20018007, without details.
                var (code, message) = sent.TotalCode == ErrorType.JSON_PARSING_FAIL ? (ParseError, "Json parse error") : (ResponseError, "Response error");
                End(ResultFactory.CreateResult(code, message, sent.DetailCode, sent.DetailRawData));
            }
            return true;
        }
    }
}
