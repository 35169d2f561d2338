namespace Korvath.Service;

/// <summary>Accounts with Google.</summary>
public interface IGoogleIDProvider : IIDProvider, IIDProviderSignOut, IIDProviderFinalize
{
    IGoogleIDProviderConfiguration GetConfiguration();

    IGoogleIDProviderExtension GetExtension();
}

public interface IGoogleIDProviderExtension
    : IIDProvider<GoogleIDProviderSignInResponse, GoogleCredential>, IIDProviderFinishSignIn<GoogleIDProviderSignInResponse, GoogleCredential>
{
    IGoogleIDProviderMobileNative? GetMobileNative();

    /// <summary>Puts another one in place of the phone's library; for developers alone.</summary>
    bool SetMobileNative(IGoogleIDProviderMobileNative? mobileNative);
}

/// <summary>Under which names Google knows the game.</summary>
public interface IGoogleIDProviderConfiguration
{
    string? GetClientIdAndroid();

    string? GetClientIdIos();

    string? GetClientIdWeb();

    /// <returns>False once the service has started; nothing changes then.</returns>
    bool SetClientIdWeb(string? clientId);
}

/// <summary>The steps of a sign-in with the phone's library. Their listeners may be called from any thread.</summary>
public interface IGoogleIDProviderMobileNative : IInitializeAsync, IResetAsync
{
    void IsSupported(ResultDelegate<bool>? listener);

    void SignIn(ResultDelegate<GoogleIDProviderMobileNativeResult, GoogleIDProviderMobileNativeSignInResponse>? listener);

    void SignOut(ResultDelegate<bool>? listener);

    void IsConfigurationCreated(ResultDelegate<bool>? listener);

    /// <summary>Tells whether there was anything to make one of.</summary>
    void CreateConfiguration(ResultDelegate<bool>? listener);
}

public readonly record struct GoogleIDProviderMobileNativeResult(bool IsSuccess, int ErrorCode = 0, string? ErrorMessage = null) : IResponse, IIsSuccess;

public readonly record struct GoogleIDProviderMobileNativeSignInResponse(string? IdentityToken, string? ClientId);

/// <summary>Google's own sign-in on a phone; a host there puts one into <see cref="Runtime.Services"/>.</summary>
public interface IGoogleSignIn
{
    /// <summary>None until somebody has set one.</summary>
    GoogleSignInConfiguration? Configuration { get; set; }

    /// <summary>Lets the player choose an account.</summary>
    /// <returns>The proof of who it is.</returns>
    /// <exception cref="GoogleSignInException">It failed.</exception>
    /// <exception cref="OperationCanceledException">The player gave up.</exception>
    Task<string> SignIn();

    void SignOut();
}

public sealed record GoogleSignInConfiguration(string WebClientId, bool RequestIdToken, bool ForceTokenRefresh, bool UseGameSignIn);

public sealed class GoogleSignInException(int status, string message) : Exception(message)
{
    public int Status => status;
}

/// <summary>The proof that somebody owns an account with Google.</summary>
/// <param name="ClientId">Who asked for it.</param>
public record struct GoogleCredential(string? IdToken, string? ClientId, string? PlayerId) : ICredential
{
    public int ChannelCode { get; set; } = IDProviderConstants.GOOGLE_CHANNEL_CODE;

    public readonly IReadOnlyDictionary<string, object?> ToDictionary() => new Dictionary<string, object?>
    {
        ["channelCode"] = ChannelCode, ["googlePlayerId"] = PlayerId, ["googleIdToken"] = IdToken, ["googleClientId"] = ClientId,
    };

    public readonly string ToJsonString(bool prettyPrint) => JsonComplex.ToJson(ToDictionary(), prettyPrint);
}

/// <summary>Empty when nobody signed in.</summary>
public record struct GoogleIDProviderSignInResponse(GoogleCredential Data) : IIDProviderSignInResponse<GoogleCredential>
{
    public readonly bool IsSuccess => Data.ChannelCode != 0;
}

/// <summary>Marks the package that brings Google's accounts.</summary>
public interface IGooglePackage : IKorvathPackage;
