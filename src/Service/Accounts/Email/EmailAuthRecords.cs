namespace Korvath.Service;

/// <summary>Shows the game's own dialog, which must answer once.</summary>
public delegate void EmailAuthShowDialogMethod(ResultDelegate<EmailAuthShowDialogResponse> listener);

/// <summary>The proof that somebody owns an e-mail account.</summary>
public record struct KVEmailCredential(string? ChannelAccessToken) : ICredential
{
    public int ChannelCode { get; set; } = IDProviderConstants.EMAIL_CHANNEL_CODE;

    public string? ChannelAccessToken { get; set; } = ChannelAccessToken;

    public readonly IReadOnlyDictionary<string, object?> ToDictionary() =>
        new Dictionary<string, object?> { ["channelCode"] = ChannelCode, ["channelAccessToken"] = ChannelAccessToken };

    public readonly string ToJsonString(bool prettyPrint) => Json.ToJson(this, prettyPrint);
}

/// <summary>Empty when nobody signed in.</summary>
public record struct EmailAuthSignInResponse(KVEmailCredential Data) : IIDProviderSignInResponse<KVEmailCredential>
{
    public readonly bool IsSuccess => Data.ChannelCode != 0;
}

public readonly record struct EmailAuthShowDialogResponse(bool IsSuccess, EmailAuthAccessToken AccessToken);

public record struct EmailAuthAccessToken : IJsonRecord
{
    [JsonKey("accessToken")]
    public string? AccessToken { get; set; }

    [JsonKey("tokenType")]
    public string? TokenType { get; set; }

    [JsonKey("refreshToken")]
    public string? RefreshToken { get; set; }

    [JsonKey("expiresIn")]
    public string? ExpiresIn { get; set; }

    [JsonKey("authenticationToken")]
    public string? AuthenticationToken { get; set; }

    [JsonKey("userKey")]
    public string? UserKey { get; set; }

    [JsonKey("scope")]
    public string? Scope { get; set; }
}

public record struct EmailAuthApiGetAccessTokenResponse : IEmailAuthApiGetAccessTokenResponse, IServerResponse, IJsonRecord
{
    [JsonKey("errorCode")]
    public int ErrorCode { get; set; }

    [JsonKey("error")]
    public string? ErrorMessage { get; set; }

    [JsonKey("error_description")]
    public string? ErrorCause { get; set; }

    [JsonKey("access_token", IsRequired = true)]
    public string? AccessToken { get; set; }

    [JsonKey("token_type")]
    public string? TokenType { get; set; }

    [JsonKey("refresh_token", IsRequired = true)]
    public string? RefreshToken { get; set; }

    [JsonKey("expires_in")]
    public string? ExpiresIn { get; set; }

    [JsonKey("authentication_token")]
    public string? AuthenticationToken { get; set; }

    [JsonKey("user_key", IsRequired = true)]
    public string? UserKey { get; set; }

    [JsonKey("scope")]
    public string? Scope { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}

public record struct EmailAuthApiGetAccountResponse : IServerResponse, IGetData<IEmailAuthApiGetAccountResponse>, IJsonRecord
{
    private const int Success = 200;

    [JsonKey("resultCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("resultMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("resultData", OmitsNull = true)]
    public EmailAuthApiGetAccountResponseData ResultData { get; set; }

    public readonly IEmailAuthApiGetAccountResponse Data => ResultData;

    public readonly string? ErrorCause => "";

    public readonly bool IsSuccess => ErrorCode == Success;
}

public record struct EmailAuthApiGetAccountResponseData : IEmailAuthApiGetAccountResponse
{
    [JsonKey("userKey")]
    public string? UserKey { get; set; }

    [JsonKey("serviceCode")]
    public string? ServiceCode { get; set; }

    [JsonKey("mailAddress")]
    public string? MailAddress { get; set; }

    [JsonKey("passwordYn")]
    public string? PasswordYn { get; set; }

    [JsonKey("modificationDate")]
    public string? ModificationDate { get; set; }

    [JsonKey("joinDate")]
    public string? JoinDate { get; set; }

    [JsonKey("status")]
    public string? Status { get; set; }

    [JsonKey("subMailAddress")]
    public string? SubMailAddress { get; set; }
}

public record struct EmailAuthApiGetUserResponse : IIsSuccess, IJsonRecord
{
    private const int Success = 20001;

    [JsonKey("resultCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("resultMessage")]
    public string? ErrorMessage { get; set; }

    public readonly bool IsSuccess => ErrorCode == Success;
}
