namespace Korvath.Service;

/// <summary>
/// The game's way to sign in by channel. A provider leaves the proof of who signs in here, and the operations for its channel
/// use that.
/// </summary>
public interface IChannelManager
{
    void AutoSignIn(ResultDelegate<IResult>? listener);
    void SignUp(int channelCode, ResultDelegate<IResult>? listener);

    /// <summary>Makes a guest.</summary>
    void SignUp(ResultDelegate<IResult>? listener);
    void SignIn(int channelCode, ResultDelegate<IResult>? listener);

    /// <summary>Signs in the guest of this device.</summary>
    void SignIn(ResultDelegate<IResult>? listener);
    void Fetch(int channelCode, ResultDelegate<IResult>? listener);
    void Link(int channelCode, ResultDelegate<IResult>? listener);
    void RefreshToken(ResultDelegate<IResult>? listener);

    /// <summary>Signs out and forgets all proofs.</summary>
    void SignOut(ResultDelegate<IResult>? listener);
    bool TryGetCredential(int channelCode, out ICredential? credential);

    /// <summary>Keeps a proof for its channel while the game runs.</summary>
    bool SetCredential(ICredential? credential);

    IChannelManagerExtension GetExtension();
}

public interface IChannelManagerExtension
{
    IIDProviderListBuilder CreateIdProviderListBuilder();
}

public enum ChannelManagerAutoSignInResultErrorType
{
    Success = 0,
    Blocked = 1,
    Error = 2,
}

public enum ChannelManagerSignInResultErrorType
{
    Success = 0,
    Blocked = 1,
    Error = 2,
}

public enum ChannelManagerFetchResultErrorType
{
    Success = 0,

    /// <summary>Nobody plays with this account yet.</summary>
    NoPlayer = 1,
    Error = 2,
}

/// <summary>What an answer of the channel manager means for a game.</summary>
public static class ChannelManagerUtility
{
    public static ChannelManagerAutoSignInResultErrorType GetAutoSignInResultErrorType(IResult result) =>
        result.IsSuccess ? ChannelManagerAutoSignInResultErrorType.Success
            : IsRefusal(result, 30050039, 1211, 1212) ? ChannelManagerAutoSignInResultErrorType.Blocked
            : ChannelManagerAutoSignInResultErrorType.Error;

    public static ChannelManagerSignInResultErrorType GetSignInResultErrorType(IResult result) =>
        result.IsSuccess ? ChannelManagerSignInResultErrorType.Success
            : IsRefusal(result, 30050012, 1211, 1212) ? ChannelManagerSignInResultErrorType.Blocked
            : ChannelManagerSignInResultErrorType.Error;

    public static ChannelManagerFetchResultErrorType GetFetchResultErrorType(IResult result) =>
        result.IsSuccess ? ChannelManagerFetchResultErrorType.Success
            : IsRefusal(result, 30050027, 1203) ? ChannelManagerFetchResultErrorType.NoPlayer
            : ChannelManagerFetchResultErrorType.Error;

    private static bool IsRefusal(IResult result, int totalCode, params ReadOnlySpan<int> detailCodes) =>
        result.TotalCode == totalCode && result.ContainsDetail && detailCodes.Contains(result.DetailCode);
}
