namespace Korvath.Service.Internal;

/// <inheritdoc cref="IAuth"/>
public partial class Auth : IAuth, IAuthExtension, IAuthEvent, IAuthInitialize, IInitialize, IReset
{
    private const string TypeName = "Korvath.Service.Auth.Internal.Auth";
    private const string ApiVersion = "v1";
    private const int ServiceNotInitialized = 30049905;

    private readonly IService _service;
    private readonly IPlayer _player;
    private readonly IPlayerEvent _playerEvent;
    private readonly IPlayerSetter _playerSetter;
    private readonly INetworkManager _networkManager;
    private readonly AuthLog _log;

    /// <summary>Counts log-outs: what was asked before the last one is of nobody's interest any more.</summary>
    private int _signOuts;

    public Auth(
        IService service, IPlayer player, IPlayerEvent playerEvent, IPlayerSetter playerSetter, IPlatformLog platformLog, INetworkManager networkManager)
    {
        (_service, _player, _playerEvent, _playerSetter, _networkManager) = (service, player, playerEvent, playerSetter, networkManager);
        _log = new AuthLog(service, platformLog);
    }

    public NotificationDelegate<IAuth>? OnSignUpEvent { get; set; }

    public NotificationDelegate<IAuth>? OnSignInEvent { get; set; }

    public NotificationDelegate<IAuth>? OnFetchEvent { get; set; }

    public NotificationDelegate<IAuth>? OnLinkEvent { get; set; }

    public NotificationDelegate<IAuth>? OnAutoSignInEvent { get; set; }

    public NotificationDelegate<IAuth, bool>? OnRefreshTokenEvent { get; set; }

    public NotificationDelegate<IAuth>? OnSignOutEvent { get; set; }

    public bool Initialized { get; private set; }

    public bool Initializing { get; private set; }

    public void Initialize()
    {
        Initializing = true;
        _service.GetLocalization().SetLocalizedStrings("Korvath/Service/Auth/Localization", "GuestIDProvider");
        _playerSetter.Refresh();
        _playerEvent.OnAccessTokenUpdatedEvent -= OnUpdateAccessToken;
        _playerEvent.OnAccessTokenUpdatedEvent += OnUpdateAccessToken;
        Initialized = true;
        Initializing = false;
    }

    public void Reset()
    {
        _playerEvent.OnAccessTokenUpdatedEvent -= OnUpdateAccessToken;
        Initialized = Initializing = false;
    }

    protected virtual bool IsServiceInitialized() => _service.IsInitialized();

    /// <summary>The account server's address; any text will do.</summary>
    protected virtual bool TryGetAuthUrl(out string? url) => _service.GetVexa2().TryGetConstants("authUrl", out url) && !string.IsNullOrEmpty(url);

    /// <summary>The kind of device, in the account server's words.</summary>
    protected virtual string GetOsName() => _service.GetDeviceInfo().GetOsCode() switch
    {
        OsCode.iOS => "IOS",
        OsCode.Android => "ANDROID",
        OsCode.Windows => "PC",
        OsCode.PlayStation => "PS",
        _ => "",
    };

    private AuthRequestHeaders CreateRequestHeaders(bool includeAccessToken)
    {
        var configuration = _service.GetConfiguration();
        return includeAccessToken
            ? new AuthRequestHeaders(configuration.GetGameCode(), configuration.GetBuildCode(), _player.GetAccessToken())
            : new AuthRequestHeaders(configuration.GetGameCode(), configuration.GetBuildCode());
    }

    /// <summary>The first reason why an operation of the account server can't begin; none when it can.</summary>
    private IResult? FindObstacle(int notInitialized, out string? authUrl)
    {
        authUrl = null;
        if (!IsServiceInitialized()) return ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.");
        return Initialized && TryGetAuthUrl(out authUrl) ? null : ResultFactory.CreateResult(notInitialized, "Auth not initialized");
    }

    /// <summary>Writes down what an operation was asked with.</summary>
    private static void Note(Call call, object requestHeaders, object requestBody)
    {
        call.Trace.Log("RequestHeaders", requestHeaders);
        call.Trace.Log("RequestBody", requestBody);
    }

    /// <summary>Answers without asking the server: something is missing, or there is nothing to ask.</summary>
    private static void Refuse<T>(Call call, IResult result, ResultDelegate<IResult, T>? listener) where T : class, new() =>
        listener?.Invoke(result.IsSuccess ? call.Trace.Return(result) : call.Trace.Refuse(result), new T());

    /// <summary>For callers who only want to know the outcome.</summary>
    private static ResultDelegate<IResult, T>? ResultOnly<T>(ResultDelegate<IResult>? listener) =>
        listener is null ? null : (result, _) => listener(result);

    private void Post<T>(Call call, string url, AuthRequestHeaders headers, string payload, Func<T, bool>? succeed, ResultDelegate<IResult, T>? listener)
        where T : class, IAuthResponse, new() =>
        _networkManager.CreatePost(url, headers.ToDictionary(), payload, Hear(call, succeed, listener));

    /// <summary>Judges an answer, lets it take effect, and then tells the listener.</summary>
    /// <param name="succeed">
    /// What follows from a success. False when the answer lacks what it should bring, and so counts as one that can't be read.
    /// None for requests that change nothing here.
    /// </param>
    private ResultDelegate<IResult, byte[]?> Hear<T>(Call call, Func<T, bool>? succeed, ResultDelegate<IResult, T>? listener)
        where T : class, IAuthResponse, new()
    {
        var signOuts = _signOuts;
        return (sent, body) =>
        {
            var response = new T();
            IResult result;
            if (succeed is not null && signOuts != _signOuts)
            {
                result = ResultFactory.CreateResult(ErrorType.USER_CANCELED);
            }
            else if (_networkManager.IsNetworkError(sent.TotalCode))
            {
                result = ResultFactory.CreateResult(call.NetworkError, "NetworkManager error");
            }
            else if (!JsonComplex.TryGetFromBytearray(body, out T? read) || read is null)
            {
                result = Unreadable();
            }
            else if (!read.IsSuccess)
            {
                response = read;
                result = ResultFactory.CreateResult(call.ResponseError, "Response error", read.ErrorCode, sent.DetailRawData);
            }
            else if (_networkManager.IsHttpError(sent.TotalCode))
            {
                if (call.IsQuestion) response = read;
                result = ResultFactory.CreateResult(call.ResponseError, "Response error", (IDetailResult)sent);
            }
            else if (succeed?.Invoke(read) == false)
            {
                result = Unreadable();
            }
            else
            {
                response = read;
                result = ResultFactory.CreateResult(0, "Success", read.ErrorCode, sent.DetailRawData);
            }
            call.Trace.Return(result);
            call.Trace.Test("Return.Response", result.IsSuccess, response);
            listener?.Invoke(result, response);

            IResult Unreadable() => ResultFactory.CreateResult(call.ParseError, "Json parse error", (IDetailResult)sent);
        };
    }

    /// <summary>For questions: what was asked for stands in the result, too, in place of the whole answer.</summary>
    private ResultDelegate<IResult, byte[]?> Hear<T, TData>(Call call, ResultDelegate<IResult, T>? listener)
        where T : AuthResponse<TData>, new() where TData : struct =>
        Hear<T>(call, null, (result, response) =>
            listener?.Invoke(result.IsSuccess ? ResultFactory.CreateResult(0, "Success", response.ErrorCode, Json.ToJson(response.Data)) : result, response));

    /// <summary>An operation, with the codes in which it reports what can go wrong on the way.</summary>
    private sealed record Call(string MethodName, int NetworkError, int ParseError, int ResponseError)
    {
        /// <summary>Changes nothing, so the answer is handed on even where its status tells of an error.</summary>
        public bool IsQuestion { get; init; }

        public Trace Trace { get; } = new(TypeName, MethodName);
    }
}
