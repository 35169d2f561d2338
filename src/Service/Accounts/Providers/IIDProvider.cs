namespace Korvath.Service;

/// <summary>A way to sign in, such as an account elsewhere. Once it has signed somebody in, the channel manager holds the proof.</summary>
public interface IIDProvider : IPackageName
{
    /// <summary>Names it in the log.</summary>
    string TypeName { get; }

    int ChannelCode { get; }

    /// <summary>Names the channel towards the account server.</summary>
    string ChannelKey { get; }

    /// <summary>Its place among the others: low numbers first.</summary>
    int Tier { get; }

    /// <summary>Whether this device can use it.</summary>
    bool Supported { get; }

    bool Initialized { get; }

    void SignIn(ResultDelegate<IResult>? listener);
}

/// <summary>What a provider's sign-in gives besides its outcome.</summary>
public interface IIDProviderSignInResponse<out TCredential> : IGetData<TCredential>, IIsSuccess;

/// <summary>A provider that also tells its proof.</summary>
public interface IIDProvider<TResponse, TCredential> where TResponse : IIDProviderSignInResponse<TCredential>
{
    void SignIn(ResultDelegate<IResult, TResponse>? listener);
}

public interface IIDProviderSignOut
{
    /// <summary>Forgets who signed in there, so that somebody else can.</summary>
    void SignOut(ResultDelegate<IResult>? listener);
}

/// <summary>A provider whose sign-in ends in a browser, from which the player comes back later.</summary>
public interface IIDProviderFinishSignIn
{
    bool IsFinishSignInSupported();

    void FinishSignIn(ResultDelegate<IResult>? listener);
}

/// <summary>A provider whose finished sign-in also tells its proof.</summary>
public interface IIDProviderFinishSignIn<TResponse, TCredential> where TResponse : IIDProviderSignInResponse<TCredential>
{
    void FinishSignIn(ResultDelegate<IResult, TResponse>? listener);

    /// <inheritdoc cref="IIDProviderFinalize"/>
    void Finalize(ResultDelegate<IResult, TResponse>? listener) => FinishSignIn(listener);
}

/// <summary>The same steps by their earlier names, for games that still call them so.</summary>
public interface IIDProviderFinalize : IIDProviderFinishSignIn
{
    bool IsFinalizeSupported() => IsFinishSignInSupported();

    void Finalize(ResultDelegate<IResult>? listener) => FinishSignIn(listener);
}

public interface IIDProviderRefreshCredential
{
    /// <summary>Gets a new proof without asking the player.</summary>
    void RefreshCredential(ResultDelegate<IResult>? listener);
}

public interface IIDProviderRevoke
{
    /// <summary>Takes back what the provider was allowed to tell of the player.</summary>
    void Revoke(ResultDelegate<IResult>? listener);
}

/// <summary>A provider that may sign in without showing anything.</summary>
public interface IAutoSignIn : IIDProvider
{
    bool IsAuthenticated { get; }

    /// <summary>What the provider knows of the player's games; none when it knows nothing.</summary>
    IGame? Game { get; }

    void SignInSilently(ResultDelegate<IResult>? listener);
}

public static class IDProviderConstants
{
    public const int GUEST_CHANNEL_CODE = 100;
    public const string GUEST_CHANNEL_KEY = "guest";
    public const int PLAY_GAMES_CHANNEL_CODE = 5;
    public const int EMAIL_CHANNEL_CODE = 20;
    public const int GOOGLE_CHANNEL_CODE = 29;
    public const int APPLE_CHANNEL_CODE = 26;
}
