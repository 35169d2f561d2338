namespace Korvath.Service;

public interface ISignInRequest
{
    string? DeviceKey { get; set; }
    string? KvDeviceKey { get; set; }
    int ChannelCode { get; }
}

public interface ISignUpRequest
{
    string? DeviceKey { get; set; }
    string? CountryCode { get; set; }
    string? KvDeviceKey { get; set; }

    /// <summary>The kind of device, in the account server's words.</summary>
    string? Os { get; set; }

    /// <summary>The device's advertising id; empty while it may not be used.</summary>
    string? Adid { get; set; }
}

/// <summary>Signs in again who played here last. Guests sign in alike, with <see cref="SignInAsGuestRequestBody"/>.</summary>
public record struct AutoSignInRequestBody() : ISignInRequest, IJsonRecord
{
    [JsonKey("deviceKey")]
    public string? DeviceKey { get; set; } = "";

    [JsonKey("kvDeviceKey")]
    public string? KvDeviceKey { get; set; } = "";

    [JsonKey("playerId")]
    public string? PlayerId { get; set; } = "";

    public readonly int ChannelCode => IDProviderConstants.GUEST_CHANNEL_CODE;
}

/// <inheritdoc cref="AutoSignInRequestBody"/>
public record struct SignInAsGuestRequestBody() : ISignInRequest, IJsonRecord
{
    [JsonKey("deviceKey")]
    public string? DeviceKey { get; set; } = "";

    [JsonKey("kvDeviceKey")]
    public string? KvDeviceKey { get; set; } = "";

    [JsonKey("playerId")]
    public string? PlayerId { get; set; } = "";

    public readonly int ChannelCode => IDProviderConstants.GUEST_CHANNEL_CODE;
}

public record struct SignInRequestBody : ISignInRequest, IJsonRecord
{
    [JsonKey("deviceKey")]
    public string? DeviceKey { get; set; }

    [JsonKey("kvDeviceKey")]
    public string? KvDeviceKey { get; set; }

    [JsonKey("os")]
    public string? Os { get; set; }

    [JsonKey("credential")]
    public IReadOnlyDictionary<string, object?>? Credential { get; set; }

    public int ChannelCode { get; set; }
}

public record struct SignUpAsGuestRequestBody() : ISignUpRequest, IJsonRecord
{
    [JsonKey("deviceKey")]
    public string? DeviceKey { get; set; } = "";

    [JsonKey("countryCode")]
    public string? CountryCode { get; set; } = "";

    [JsonKey("kvDeviceKey")]
    public string? KvDeviceKey { get; set; } = "";

    [JsonKey("os")]
    public string? Os { get; set; } = "";

    [JsonKey("adId")]
    public string? Adid { get; set; } = "";
}

public record struct SignUpRequestBody : ISignUpRequest, IJsonRecord
{
    [JsonKey("deviceKey")]
    public string? DeviceKey { get; set; }

    [JsonKey("countryCode")]
    public string? CountryCode { get; set; }

    [JsonKey("kvDeviceKey")]
    public string? KvDeviceKey { get; set; }

    [JsonKey("os")]
    public string? Os { get; set; }

    [JsonKey("adId")]
    public string? Adid { get; set; }

    [JsonKey("credential")]
    public IReadOnlyDictionary<string, object?>? Credential { get; set; }
}

public record struct FetchRequestBody : IJsonRecord
{
    [JsonKey("credential")]
    public IReadOnlyDictionary<string, object?>? Credential { get; set; }
}

/// <summary>The signed-in player, as a part of the address.</summary>
public record struct LinkRequestPath(string? PlayerId);

public record struct LinkRequestBody : IJsonRecord
{
    [JsonKey("credential")]
    public IReadOnlyDictionary<string, object?>? Credential { get; set; }

    [JsonKey("channelCode")]
    public int ChannelCode { get; set; }
}

public record struct RefreshTokenRequestPath(string? PlayerId);

public record struct RefreshTokenRequestBody;

public record struct PingLatencyRequestBody;

public record struct RequestWithdrawRequestPath(string? PlayerId, WithdrawRequestType WithdrawRequestType);

public record struct RequestWithdrawRequestBody;

public record struct GetWithdrawStatusRequestPath(string? PlayerId);

public record struct CheckIdentityVerificationRequestHeaders(string? GameCode, string? PlayerId, string? AccessToken, string? BuildCode)
{
    public readonly Dictionary<string, string?> ToDictionary() => new()
    {
        ["gameCode"] = GameCode, ["playerId"] = PlayerId, ["accessToken"] = AccessToken, ["buildCode"] = BuildCode,
    };
}

public record struct CheckIdentityVerificationRequestBody
{
    public readonly Dictionary<string, string?> ToDictionary() => [];
}

public enum WithdrawRequestType
{
    Register = 0,
    Cancel = 1,
}
