namespace Korvath.Service;

/// <summary>
/// Signs players up and in with the publisher, keeps their access token fresh and closes their accounts. Every operation
/// tells its listener once; one that can't be begun does so before the call returns.
/// </summary>
public interface IAuth
{
    /// <summary>Signs the player in again who played here last.</summary>
    void AutoSignIn(ResultDelegate<IResult>? listener);

    /// <summary>Makes a player who belongs to an account elsewhere.</summary>
    void SignUp(ICredential? credential, ResultDelegate<IResult>? listener);

    /// <summary>Makes a guest, who belongs to this device.</summary>
    void SignUp(ResultDelegate<IResult>? listener);

    void SignIn(ICredential? credential, ResultDelegate<IResult>? listener);

    /// <summary>Signs in the guest of this device.</summary>
    void SignIn(ResultDelegate<IResult>? listener);

    /// <summary>Asks whether a player belongs to an account elsewhere.</summary>
    void Fetch(ICredential? credential, ResultDelegate<IResult>? listener);

    /// <summary>Lets the player who is signed in come back with an account elsewhere.</summary>
    void Link(ICredential? credential, ResultDelegate<IResult>? listener);

    void RefreshToken(ResultDelegate<IResult>? listener);

    /// <summary>Opens the page on which players prove who they are.</summary>
    void RequestIdentityVerification(ResultDelegate<IResult>? listener);

    /// <summary>Asks whether the player has proved that, where the law wants it.</summary>
    void CheckIdentityVerification(ResultDelegate<IResult>? listener);

    /// <summary>Forgets the player on this device.</summary>
    void SignOut(ResultDelegate<IResult>? listener);

    /// <summary>Asks for the account to be deleted, or takes that back.</summary>
    void RequestWithdraw(WithdrawRequestType withdrawRequestType, ResultDelegate<IResult>? listener);

    void GetWithdrawStatus(ResultDelegate<IResult, GetWithdrawStatusResponseData>? listener);

    /// <summary>Asks whether the player has registered this device.</summary>
    void GetDeviceRegistrationStatus(ResultDelegate<IResult, GetDeviceRegistrationStatusResponseData>? listener);

    /// <summary>Opens the page on which players register their devices. Whoever has taken this one away must be signed out: the listener hears of that.</summary>
    void ShowDeviceRegistration(ResultDelegate<IResult, bool>? listener);

    /// <summary>Asks whether the player may not play from here, and for which kind of reason.</summary>
    void GetRestrictionStatus(ResultDelegate<IResult, GetRestrictionStatusResponseData, string>? listener);

    /// <summary>Opens the page on which a restriction ends.</summary>
    void ShowUnrestriction(string restrictionType, ResultDelegate<IResult>? listener);
}

/// <summary>The same requests with heads and bodies of the caller's own. The listener also gets the server's whole answer.</summary>
public interface IAuthExtension
{
    void AutoSignIn(AuthRequestHeaders requestHeaders, AutoSignInRequestBody requestBody, ResultDelegate<IResult, SignInResponse>? listener);
    void SignUp(AuthRequestHeaders requestHeaders, SignUpRequestBody requestBody, ResultDelegate<IResult, SignUpResponse>? listener);
    void SignUp(AuthRequestHeaders requestHeaders, SignUpAsGuestRequestBody requestBody, ResultDelegate<IResult, SignUpResponse>? listener);
    void SignIn(AuthRequestHeaders requestHeaders, SignInRequestBody requestBody, ResultDelegate<IResult, SignInResponse>? listener);
    void SignIn(AuthRequestHeaders requestHeaders, SignInAsGuestRequestBody requestBody, ResultDelegate<IResult, SignInResponse>? listener);
    void Fetch(AuthRequestHeaders requestHeaders, FetchRequestBody requestBody, ResultDelegate<IResult, FetchResponse>? listener);

    void Link(
        LinkRequestPath requestPath, AuthRequestHeaders requestHeaders, LinkRequestBody requestBody, ResultDelegate<IResult, LinkResponse>? listener);

    void RefreshToken(
        RefreshTokenRequestPath requestPath, AuthRequestHeaders requestHeaders, RefreshTokenRequestBody requestBody,
        ResultDelegate<IResult, RefreshTokenResponse>? listener);

    void CheckIdentityVerification(
        CheckIdentityVerificationRequestHeaders requestHeaders, CheckIdentityVerificationRequestBody requestBody,
        ResultDelegate<IResult, CheckIdentityVerificationResponse>? listener);

    void RequestWithdraw(
        RequestWithdrawRequestPath requestPath, AuthRequestHeaders requestHeaders, RequestWithdrawRequestBody requestBody,
        ResultDelegate<IResult, RequestWithdrawResponse>? listener);

    void GetWithdrawStatus(
        GetWithdrawStatusRequestPath requestPath, AuthRequestHeaders requestHeaders, ResultDelegate<IResult, GetWithdrawStatusResponse>? listener);

    void GetDeviceRegistrationStatus(
        AuthRequestHeaders requestHeaders, GetDeviceRegistrationStatusRequestBody requestBody, ResultDelegate<IResult, GetDeviceRegistrationStatusResponse>? listener);

    /// <summary>Measures the way to the server, for as many sign-ins as the constants ask for.</summary>
    void PingLatency(AuthRequestHeaders requestHeaders, PingLatencyRequestBody requestBody, ResultDelegate<IResult, PingLatencyResponse>? listener);
}

/// <summary>Raised on success, before the listener of the operation hears of it.</summary>
public interface IAuthEvent
{
    NotificationDelegate<IAuth>? OnSignUpEvent { get; set; }
    NotificationDelegate<IAuth>? OnSignInEvent { get; set; }
    NotificationDelegate<IAuth>? OnFetchEvent { get; set; }
    NotificationDelegate<IAuth>? OnLinkEvent { get; set; }
    NotificationDelegate<IAuth>? OnAutoSignInEvent { get; set; }

    /// <summary>Also tells of refreshes that couldn't be tried.</summary>
    NotificationDelegate<IAuth, bool>? OnRefreshTokenEvent { get; set; }
    NotificationDelegate<IAuth>? OnSignOutEvent { get; set; }
}

public interface IAuthInitialize
{
    bool Initialized { get; }
    bool Initializing { get; }
}

/// <summary>What a channel gives as proof of who signs in.</summary>
public interface ICredential : IToJsonString
{
    int ChannelCode { get; set; }

    /// <summary>The fields of the proof, the channel's code first, as the server reads them.</summary>
    IReadOnlyDictionary<string, object?> ToDictionary();
}

/// <summary>Any channel's proof.</summary>
public record struct Credential(IReadOnlyDictionary<string, object?>? Dictionary, int ChannelCode) : ICredential, IJsonRecord
{
    [JsonKey("dictionary")]
    public IReadOnlyDictionary<string, object?>? Dictionary { get; set; } = Dictionary;

    [JsonKey("channelCode")]
    public int ChannelCode { get; set; } = ChannelCode;

    public readonly IReadOnlyDictionary<string, object?> ToDictionary() => Dictionary ?? new Dictionary<string, object?>();

    public readonly string ToJsonString(bool prettyPrint) => JsonComplex.ToJson(this, prettyPrint);
}
