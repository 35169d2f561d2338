namespace Korvath.Service;

/// <summary>Accounts with Apple.</summary>
public interface IAppleIDProvider : IIDProvider, IIDProviderSignOut, IIDProviderFinalize, IIDProviderRevoke
{
    IAppleIDProviderExtension GetExtension();
}

public interface IAppleIDProviderExtension
    : IIDProvider<AppleIDProviderSignInResponse, AppleCredential>, IIDProviderFinishSignIn<AppleIDProviderSignInResponse, AppleCredential>
{
    IAppleIDProviderServer GetServer();

    IAppleIDProviderMobileNative? GetMobileNative();

    /// <summary>Puts another one in place of the phone's own; for developers alone.</summary>
    bool SetMobileNative(IAppleIDProviderMobileNative? mobileNative);
}

/// <summary>The phone's own sign-in with Apple; a host on iOS puts one into <see cref="Runtime.Services"/>.</summary>
public interface IAppleIDProviderMobileNative : IInitializeAsync, IResetAsync
{
    void IsSupported(ResultDelegate<bool>? listener);

    /// <summary>Called before each sign-in.</summary>
    void Update(ResultDelegate? listener);

    /// <summary>Tells whether it could be asked, and how the player stands with Apple.</summary>
    void GetCredentialState(string userId, ResultDelegate<bool, AppleIDProviderMobileNativeCredentialState>? listener);

    void LoginWithAppleId(ResultDelegate<bool, AppleIDProviderMobileNativeLoginWithAppleIdResponse>? listener);
}

public enum AppleIDProviderMobileNativeCredentialState
{
    Revoked = 0,
    Authorized = 1,
    NotFound = 2,
    Transferred = 3,
}

public readonly record struct AppleIDProviderMobileNativeLoginWithAppleIdResponse(string? User, string? AuthorizationCode, string? IdentityToken);

/// <summary>The proof that somebody owns an account with Apple.</summary>
public record struct AppleCredential(string? User, string? AuthorizationCode, string? IdentityToken) : ICredential
{
    public int ChannelCode { get; set; } = IDProviderConstants.APPLE_CHANNEL_CODE;

    public readonly IReadOnlyDictionary<string, object?> ToDictionary() => new Dictionary<string, object?>
    {
        ["channelCode"] = ChannelCode, ["user"] = User, ["authorizationCode"] = AuthorizationCode, ["identityToken"] = IdentityToken,
    };

    public readonly string ToJsonString(bool prettyPrint) => JsonComplex.ToJson(ToDictionary(), prettyPrint);
}

/// <summary>Empty when nobody signed in.</summary>
public record struct AppleIDProviderSignInResponse(AppleCredential Data) : IIDProviderSignInResponse<AppleCredential>
{
    public readonly bool IsSuccess => Data.ChannelCode != 0;
}

/// <summary>Asks the platform's server to take back what Apple was allowed to tell.</summary>
public interface IAppleIDProviderServer
{
    void Revoke(
        AppleIDProviderServerRevokeRequestHeaders requestHeaders, AppleIDProviderServerRevokeRequestBody requestBody,
        ResultDelegate<IResult, AppleIDProviderServerRevokeResponse>? listener);
}

public readonly record struct AppleIDProviderServerRevokeRequestHeaders(string? GameCode, BuildCode BuildCode)
{
    public Dictionary<string, string?> ToDictionary() => new() { ["GameCode"] = GameCode, ["BuildCode"] = BuildCode.ToString() };
}

public readonly record struct AppleIDProviderServerRevokeRequestBody(string? GameToken, string? PlayerId, string? AuthorizationCode, string? IdentityToken)
{
    public string ToJsonString() => JsonComplex.ToJson(new Dictionary<string, string?>
    {
        ["gameToken"] = GameToken, ["playerId"] = PlayerId, ["code"] = AuthorizationCode, ["idToken"] = IdentityToken,
    });
}

public record struct AppleIDProviderServerRevokeResponse : IServerResponse, IJsonRecord
{
    private const int Success = 200;

    [JsonKey("errorCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("errorCause")]
    public string? ErrorCause { get; set; }

    public readonly bool IsSuccess => ErrorCode == Success;
}

/// <summary>Marks the package that brings Apple's accounts.</summary>
public interface IApplePackage : IKorvathPackage;
