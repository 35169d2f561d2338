namespace Korvath.Service;

/// <summary>An answer of the account server. One that was never given is empty.</summary>
public interface IAuthResponse : IServerResponse, IJsonRecord;

public interface IGetData<out T>
{
    T Data { get; }
}

public record AuthResponse : IAuthResponse
{
    [JsonKey("errorCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("errorCause")]
    public string? ErrorCause { get; set; }

    public bool IsSuccess => ErrorCode == 0;
}

/// <summary>An answer with what was asked for.</summary>
public record AuthResponse<TData> : AuthResponse, IGetData<TData> where TData : struct
{
    [JsonKey("resultData", OmitsNull = true)]
    public TData Data { get; set; }
}

public sealed record SignInResponse : AuthResponse<SignInResponseData>;

public sealed record SignUpResponse : AuthResponse<SignUpResponseData>;

public sealed record FetchResponse : AuthResponse<FetchResponseData>;

public sealed record LinkResponse : AuthResponse<LinkResponseData>;

public sealed record RefreshTokenResponse : AuthResponse<RefreshTokenResponseData>;

public sealed record RequestWithdrawResponse : AuthResponse;

public sealed record GetWithdrawStatusResponse : AuthResponse<GetWithdrawStatusResponseData>;

public sealed record CheckIdentityVerificationResponse : AuthResponse<CheckIdentityVerificationResponseData>;

/// <summary>Tells which server answered; nothing else does.</summary>
public sealed record PingLatencyResponse : IAuthResponse
{
    [JsonKey("serverIp")]
    public string? ServerIp { get; set; }

    public bool IsSuccess => !string.IsNullOrEmpty(ServerIp);

    public int ErrorCode => IsSuccess ? 0 : ErrorType.UNKNOWN;

    public string? ErrorMessage => null;

    public string? ErrorCause => null;
}

public record struct SignInResponseData : IJsonRecord
{
    [JsonKey("accessToken")]
    public string? AccessToken { get; set; }

    [JsonKey("playerInfo", OmitsNull = true)]
    public PlayerInfoWithLinkedChannelsResponseData PlayerInfo { get; set; }
}

public record struct SignUpResponseData : IJsonRecord
{
    [JsonKey("playerInfo", OmitsNull = true)]
    public PlayerInfoWithLinkedChannelsResponseData PlayerInfo { get; set; }
}

public record struct FetchResponseData : IJsonRecord
{
    [JsonKey("playerInfo", OmitsNull = true)]
    public PlayerInfoResponseData PlayerInfo { get; set; }
}

public record struct PlayerInfoResponseData : IJsonRecord
{
    [JsonKey("player", OmitsNull = true)]
    public PlayerResponseData Player { get; set; }
}

public record struct LinkResponseData : IJsonRecord
{
    [JsonKey("playerInfo", OmitsNull = true)]
    public PlayerInfoWithLinkedChannelsResponseData PlayerInfo { get; set; }
}

public record struct RefreshTokenResponseData : IJsonRecord
{
    [JsonKey("accessToken")]
    public string? AccessToken { get; set; }
}

/// <summary>Whether an account is being deleted, and when that was asked for and takes effect, as the server writes times.</summary>
public record struct GetWithdrawStatusResponseData : IJsonRecord
{
    [JsonKey("playerId")]
    public string? PlayerId { get; set; }

    [JsonKey("gameCode")]
    public string? GameCode { get; set; }

    [JsonKey("withdrawRegTime")]
    public string? WithdrawRegTime { get; set; }

    [JsonKey("withdrawTime")]
    public string? WithdrawTime { get; set; }

    [JsonKey("playerStatus")]
    public WithdrawStatus PlayerStatus { get; set; }
}

public enum WithdrawStatus
{
    None = 0,

    /// <summary>The account will be deleted, but its owner may still keep it.</summary>
    Pending = 1,
    Done = 2,
}

public record struct CheckIdentityVerificationResponseData : IJsonRecord
{
    /// <summary>The player has proved who they are.</summary>
    [JsonKey("result")]
    public bool Result { get; set; }

    /// <summary>The page on which they can.</summary>
    [JsonKey("redirectUrl")]
    public string? RedirectUrl { get; set; }

    [JsonKey("playerId")]
    public string? PlayerId { get; set; }

    [JsonKey("gameCode")]
    public string? GameCode { get; set; }

    [JsonKey("description", OmitsNull = true)]
    public CheckIdentityVerificationVerifyResultData Description { get; set; }
}

public record struct CheckIdentityVerificationVerifyResultData : IJsonRecord
{
    [JsonKey("verifyResultType")]
    public string? VerifyResultType { get; set; }

    [JsonKey("gameMinimumAge")]
    public int GameMinimumAge { get; set; }
}
