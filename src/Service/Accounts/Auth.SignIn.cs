namespace Korvath.Service.Internal;

// Who comes in, and how new players are made.
public partial class Auth
{
    private static readonly Call SigningUp = new("SignUp(credential, listener)", 20010004, 40040005, 30050006);
    private static readonly Call SigningIn = new("SignIn(credential, listener)", 20010010, 40040011, 30050012);
    private static readonly Call SigningInAgain = new("AutoSignIn(listener)", 20010037, 40040038, 30050039);

    public void SignUp(ICredential? credential, ResultDelegate<IResult>? listener) => SignUp(credential, ResultOnly<SignUpResponse>(listener));

    public void SignUp(ICredential? credential, ResultDelegate<IResult, SignUpResponse>? listener) => SignUp(
        CreateRequestHeaders(false), FillIn(new SignUpRequestBody { Credential = credential?.ToDictionary() }), listener);

    public void SignUp(ResultDelegate<IResult>? listener) => SignUp(ResultOnly<SignUpResponse>(listener));

    public void SignUp(ResultDelegate<IResult, SignUpResponse>? listener) =>
        SignUp(CreateRequestHeaders(false), FillIn(new SignUpAsGuestRequestBody()), listener);

    public void SignUp(AuthRequestHeaders requestHeaders, SignUpRequestBody requestBody, ResultDelegate<IResult, SignUpResponse>? listener) =>
        SignUp(requestHeaders, requestBody, usePlayerId: false, listener);

    public void SignUp(AuthRequestHeaders requestHeaders, SignUpAsGuestRequestBody requestBody, ResultDelegate<IResult, SignUpResponse>? listener) =>
        SignUp(requestHeaders, requestBody, usePlayerId: true, listener);

    public void SignIn(ICredential? credential, ResultDelegate<IResult>? listener) => SignIn(credential, ResultOnly<SignInResponse>(listener));

    public void SignIn(ICredential? credential, ResultDelegate<IResult, SignInResponse>? listener)
    {
        var body = new SignInRequestBody { Os = GetOsName(), Credential = credential?.ToDictionary(), ChannelCode = credential?.ChannelCode ?? 0 };
        (body.DeviceKey, body.KvDeviceKey) = DeviceKeys;
        SignIn(CreateRequestHeaders(false), body, listener);
    }

    public void SignIn(ResultDelegate<IResult>? listener) => SignIn(ResultOnly<SignInResponse>(listener));

    public void SignIn(ResultDelegate<IResult, SignInResponse>? listener)
    {
        var body = new SignInAsGuestRequestBody { PlayerId = _player.GetPlayerId() };
        (body.DeviceKey, body.KvDeviceKey) = DeviceKeys;
        SignIn(CreateRequestHeaders(false), body, listener);
    }

    public void SignIn(AuthRequestHeaders requestHeaders, SignInRequestBody requestBody, ResultDelegate<IResult, SignInResponse>? listener) =>
        SignIn(SigningIn, 30040008, 30020009, requestHeaders, requestBody, usePlayerId: false, listener);

    public void SignIn(AuthRequestHeaders requestHeaders, SignInAsGuestRequestBody requestBody, ResultDelegate<IResult, SignInResponse>? listener) =>
        SignIn(SigningIn, 30040008, 30020009, requestHeaders, requestBody, usePlayerId: true, listener);

    public void AutoSignIn(ResultDelegate<IResult>? listener) => AutoSignIn(ResultOnly<SignInResponse>(listener));

    public void AutoSignIn(ResultDelegate<IResult, SignInResponse>? listener)
    {
        var body = new AutoSignInRequestBody { PlayerId = _player.GetPlayerId() };
        (body.DeviceKey, body.KvDeviceKey) = DeviceKeys;
        AutoSignIn(CreateRequestHeaders(false), body, listener);
    }

    public void AutoSignIn(AuthRequestHeaders requestHeaders, AutoSignInRequestBody requestBody, ResultDelegate<IResult, SignInResponse>? listener) =>
        SignIn(SigningInAgain, 30040035, 30020036, requestHeaders, requestBody, usePlayerId: true, listener);

    /// <summary>A request for whoever is known by the id that this device keeps needs a device that does.</summary>
    protected virtual bool IsRequestSupported(bool usePlayerId) => !usePlayerId || _player.UseSave();

    private (string, string) DeviceKeys => (_service.GetDeviceInfo().GetDeviceKey() ?? "", _service.GetDeviceInfo().GetKvDeviceKey() ?? "");

    private T FillIn<T>(T body) where T : struct, ISignUpRequest
    {
        (body.DeviceKey, body.KvDeviceKey) = DeviceKeys;
        (body.CountryCode, body.Os, body.Adid) = (_player.GetCountryCode() ?? "", GetOsName(), _service.GetDeviceInfo().GetAdvertisingId() ?? "");
        return body;
    }

    private void SignUp<TBody>(AuthRequestHeaders headers, TBody body, bool usePlayerId, ResultDelegate<IResult, SignUpResponse>? listener)
        where TBody : struct, ISignUpRequest, IJsonRecord
    {
        Note(SigningUp, headers, body);
        var obstacle = FindObstacle(30040002, out var authUrl);
        if (obstacle is null && !IsRequestSupported(usePlayerId)) obstacle = ResultFactory.CreateResult(30020003, "Not Supported");
        if (obstacle is not null)
        {
            Refuse(SigningUp, obstacle, listener);
            return;
        }
        Post<SignUpResponse>(SigningUp, UrlUtility.Combine(authUrl, ApiVersion, "sign-up"), headers, body.ToJsonString(), response =>
        {
            if (!TryTakeOver(response.Data.PlayerInfo, accessToken: null)) return false;
            _log.SendSignUp();
            OnSignUpEvent?.Invoke(this);
            return true;
        }, listener);
    }

    private void SignIn<TBody>(
        Call call, int notInitialized, int notSupported, AuthRequestHeaders headers, TBody body, bool usePlayerId,
        ResultDelegate<IResult, SignInResponse>? listener)
        where TBody : struct, ISignInRequest, IJsonRecord
    {
        Note(call, headers, body);
        var obstacle = FindObstacle(notInitialized, out var authUrl);
        if (obstacle is null && !IsRequestSupported(usePlayerId)) obstacle = ResultFactory.CreateResult(notSupported, "Not Supported");
        if (obstacle is not null)
        {
            Refuse(call, obstacle, listener);
            return;
        }
        Post<SignInResponse>(call, UrlUtility.Combine(authUrl, ApiVersion, "sign-in"), headers, body.ToJsonString(), response =>
        {
            if (response.Data.AccessToken is not { Length: > 0 } token || !TryTakeOver(response.Data.PlayerInfo, token)) return false;
            _log.SendSignIn(body.ChannelCode);
            MeasureLatency();
            (call == SigningIn ? OnSignInEvent : OnAutoSignInEvent)?.Invoke(this);
            return true;
        }, listener);
    }

    /// <summary>An answer that names nobody must not make the device forget whom it knows: a guest has no other way back.</summary>
    private bool TryTakeOver(PlayerInfoWithLinkedChannelsResponseData info, string? accessToken)
    {
        if (info.Player.PlayerId is not { Length: > 0 } playerId) return false;
        _playerSetter.SetAccount(playerId, info.Player.JoinedCountryCode, info.Player.GameRegion, accessToken, info.Player.PlayerStatus, info);
        return true;
    }
}
