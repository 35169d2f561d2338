namespace Korvath.Service.Internal;

/// <inheritdoc cref="IEmailAuth"/>
public sealed partial class EmailAuth : IEmailAuth, IEmailAuthExtension, IInitialize, IReset
{
    /// <summary>Names the channel towards the account server.</summary>
    internal const string Channel = "mailUserKey";

    private const string Name = "Korvath.Service.EmailAuth.Internal.EmailAuth";

    private static readonly Trace SignInTrace = new(Name, "SignIn(listener)");
    private static readonly Trace SilentTrace = new(Name, "SignInSilently(listener)");
    private static readonly Trace ManageTrace = new(Name, "ManageAccount(listener)");

    private readonly IService _service;
    private readonly EmailAuthConfiguration _configuration;
    private readonly EmailAuthApi _api;
    private readonly EmailAuthData _data = new();
    private EmailAuthShowDialogMethod? _showDialog;

    /// <summary>Counts log-outs: nobody waits any more for what was asked before the last one.</summary>
    private int _signOuts;

    public EmailAuth(IService service)
    {
        _service = service;
        _configuration = new EmailAuthConfiguration(service);
        _api = new EmailAuthApi(service, _configuration);
    }

    public string PackageName => ServiceConstants.PackageName;

    public string TypeName => Name;

    public int ChannelCode => IDProviderConstants.EMAIL_CHANNEL_CODE;

    public string ChannelKey => Channel;

    public int Tier => 200;

    public bool Supported => true;

    public bool Initialized { get; private set; }

    public bool IsAuthenticated => false;

    public IGame? Game => null;

    public IEmailAuthConfiguration GetConfiguration() => _configuration;

    public IEmailAuthExtension GetExtension() => this;

    public IEmailAuthApi GetServer() => _api;

    public void OverrideShowDialogMethod(EmailAuthShowDialogMethod? method) => _showDialog = method;

    public void Initialize()
    {
        _configuration.Initialize();
        _service.GetLocalization().SetLocalizedStrings("EmailAuth/Localization", "Localization");
        _service.GetLocalization().SetLocalizedStrings("EmailAuth/Localization", "IDProvider");
        Follow(false);
        Follow(true);
        Initialized = true;
    }

    public void Reset()
    {
        _configuration.Reset();
        _data.Reset();
        Preferences.Reset(LastShownRecoveryKey);
    }

    public void SignIn(ResultDelegate<IResult>? listener) => SignIn((result, _) => listener?.Invoke(result));

    public void SignIn(ResultDelegate<IResult, EmailAuthSignInResponse>? listener)
    {
        SignInTrace.Log("Param");
        if (FindObstacle() is { } obstacle) End(obstacle);
        else if (_showDialog is { } showDialog) showDialog(shown => End(shown.IsSuccess ? Accept(shown.AccessToken.AccessToken) : Cancel()));
        else
        {
            string? answer = null;
            CreatePage(EmailType.Login).Show((result, response, state) =>
            {
                if (state == UIViewState.REWARDED && result.IsSuccess) answer = response.Data;
                else if (state == UIViewState.CLOSED) End(answer is null ? Cancel() : Take(answer));
                else if (state == UIViewState.FAILED) End(result);
            });
        }

        void End(IResult result) => listener?.Invoke(
            SignInTrace.Return(result), result.IsSuccess && _service.GetChannelManager().TryGetCredential(ChannelCode, out var credential)
                ? new EmailAuthSignInResponse((KVEmailCredential)credential!)
                : default);

        static IResult Cancel() => ResultFactory.CreateResult(30010211, "user canceled");
    }

    public void SignInSilently(ResultDelegate<IResult>? listener)
    {
        SilentTrace.Log("Param");
        var obstacle = FindObstacle();
        if (obstacle is null && !_service.GetPlayer().IsSignedIn()) obstacle = ResultFactory.CreateResult(30060229, "accessToken is null or empty");
        if (obstacle is not null)
        {
            listener?.Invoke(SilentTrace.Refuse(obstacle));
            return;
        }
        _data.Load(_service.GetPlayer());
        var signOuts = _signOuts;
        _api.GetAccessToken(_data.RefreshToken, (result, tokens) =>
        {
            if (signOuts != _signOuts) result = ResultFactory.CreateResult(ErrorType.USER_CANCELED);
            else if (tokens is not null)
            {
                _data.SetUserKeyAndTokens(tokens.UserKey, tokens.AccessToken, tokens.RefreshToken);
                result = Accept(tokens.AccessToken);
            }
            listener?.Invoke(SilentTrace.Return(result));
        });
    }

    public void SignOut(ResultDelegate<IResult>? listener)
    {
        _data.Clear();
        listener?.Invoke(ResultFactory.CreateResult(0, "Success"));
    }

    public void ManageAccount(ResultDelegate<IResult>? listener)
    {
        ManageTrace.Log("Param");
        if (FindObstacle() is { } obstacle)
        {
            listener?.Invoke(ManageTrace.Refuse(obstacle));
            return;
        }
        CreatePage(EmailType.Management).Show((result, _, state) =>
        {
            if (state is UIViewState.CLOSED or UIViewState.FAILED) listener?.Invoke(ManageTrace.Return(result));
        });
    }

    private EmailAuthWebViewContents CreatePage(EmailType type) => new(_service, type, _configuration, _data);

    private IResult? FindObstacle()
    {
        if (!_service.IsInitialized()) return ResultFactory.CreateResult(30049905, "Service is Not initialized.");
        if (!Initialized) Initialize();
        return null;
    }

    /// <summary>Reads what the sign-in page has handed back.</summary>
    private IResult Take(string answer) =>
        !JsonComplex.TryGetFromJson(answer, out Dictionary<string, string?>? values) || values is null
            ? ResultFactory.CreateResult(ErrorType.UNKNOWN, "Failed to parse json")
        : !_data.TrySetData(values) ? ResultFactory.CreateResult(ErrorType.UNKNOWN, "Failed to set auth data")
        : Accept(_data.AccessToken);

    private IResult Accept(string? accessToken)
    {
        ServiceHost.Current.Secrets.Know(accessToken);
        _service.GetChannelManager().SetCredential(new KVEmailCredential(accessToken));
        _data.Save(_service.GetPlayer());
        return ResultFactory.CreateResult(0, "Success");
    }

    private void Follow(bool follow)
    {
        var (player, auth) = (_service.GetPlayer() as IPlayerEvent, _service.GetAuth() as IAuthEvent);
        if (player is null || auth is null) return;
        player.OnUpdatedEvent -= _data.Refresh;
        auth.OnSignOutEvent -= OnSignOut;
        if (!follow) return;
        player.OnUpdatedEvent += _data.Refresh;
        auth.OnSignOutEvent += OnSignOut;
    }

    /// <summary>Whoever signs in next is somebody else.</summary>
    private void OnSignOut(IAuth auth)
    {
        _signOuts++;
        _data.Clear();
    }
}
