namespace Korvath.Service;

/// <summary>Accounts with Play Games, which only Android has.</summary>
public interface IPGSIDProvider : IIDProvider, IIDProviderRefreshCredential
{
    /// <summary>Asks once whether somebody has played here before, and makes them the player.</summary>
    void RecallPlayerId(ResultDelegate<IResult>? listener);

    /// <summary>Whether a phone's game runs on a desktop.</summary>
    bool IsRunOnGooglePlayGames();

    IPGSIDProviderConfiguration GetConfiguration();

    IPGSIDProviderExtension GetExtension();
}

public interface IPGSIDProviderExtension : IIDProvider<PGSIDProviderSignInResponse, PGSCredential>
{
    void RefreshCredential(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener);

    IPGSIDProviderMobileNative? GetMobileNative();

    /// <summary>Puts another one in place of the phone's library; for developers alone.</summary>
    bool SetMobileNative(IPGSIDProviderMobileNative? mobileNative);
}

public interface IPGSIDProviderConfiguration
{
    /// <summary>Empty: a program that players hold keeps no secret.</summary>
    string? GetClientSecret();

    bool GetUseGooglePlayGames();

    bool SetClientSecret(string? clientSecret);

    bool SetUseGooglePlayGames(bool useGooglePlayGames);
}

/// <summary>What the provider does on one kind of device.</summary>
public interface IPGSIDProviderImplement : IInitializeAsync, IResetAsync
{
    void SignIn(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener);

    void RefreshCredential(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener);

    void GetAccountInfo(ResultDelegate<IResult, PGSIDProviderAccountInfo>? listener);

    bool IsRunOnGooglePlayGames();
}

/// <summary>The phone's library for Play Games; a host on Android puts one into <see cref="Runtime.Services"/>. Where two values are told, the first one says whether the call worked.</summary>
public interface IPGSIDProviderMobileNative
{
    void Activate(ResultDelegate? listener);

    void GetUserId(ResultDelegate<string?>? listener);

    void GetClientId(ResultDelegate<string?>? listener);

    void GetApplicationId(ResultDelegate<string?>? listener);

    /// <summary>Tells whether the player is signed in there.</summary>
    void Authenticate(ResultDelegate<bool, bool>? listener);

    /// <summary>Gives a code with which the publisher's server may ask.</summary>
    void RequestServerSideAccess(ResultDelegate<bool, string?>? listener);

    /// <summary>Lets the player sign in there.</summary>
    void ManuallyAuthenticate(ResultDelegate<bool, bool>? listener);

    void GetRecallSessionId(ResultDelegate<bool, string?>? listener);
}

/// <summary>The proof that somebody owns an account with Play Games.</summary>
public record struct PGSCredential(string? ClientId, string? ClientSecret, string? AuthCode, string? AppId, string? UserId) : ICredential
{
    public int ChannelCode { get; set; } = IDProviderConstants.PLAY_GAMES_CHANNEL_CODE;

    public readonly IReadOnlyDictionary<string, object?> ToDictionary() => new Dictionary<string, object?>
    {
        ["channelCode"] = ChannelCode,
        ["googleClientId"] = ClientId,
        ["googleClientSecret"] = ClientSecret,
        ["googleAuthCode"] = AuthCode,
        ["googleAppId"] = AppId,
        ["googleUserId"] = UserId,
    };

    public readonly string ToJsonString(bool prettyPrint) => JsonComplex.ToJson(ToDictionary(), prettyPrint);
}

/// <summary>Empty when nobody signed in.</summary>
public record struct PGSIDProviderSignInResponse(PGSCredential Data) : IIDProviderSignInResponse<PGSCredential>
{
    public readonly bool IsSuccess => Data.ChannelCode != 0;
}

/// <param name="SessionId">By which the publisher's server remembers who plays.</param>
public readonly record struct PGSIDProviderAccountInfo(string? SessionId, string? UserId);
