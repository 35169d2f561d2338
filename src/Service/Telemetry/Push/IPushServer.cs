namespace Korvath.Service;

/// <summary>The publisher's server for messages. It keeps nothing here; each call is answered once.</summary>
public interface IPushServer
{
    void RegisterPush(
        PushServerRegisterPushRequestHeaders header, PushServerRegisterPushRequestBody request,
        ResultDelegate<IResult, PushServerRegisterPushResponse>? listener);

    void GetPushAllow(
        PushServerPushAllowRequestHeaders header, PushServerGetPushAllowRequestBody request,
        ResultDelegate<IResult, PushServerGetPushAllowResponse>? listener);

    void SetPushAllow(
        PushServerPushAllowRequestHeaders header, PushServerSetPushAllowRequestBody request,
        ResultDelegate<IResult, PushServerSetPushAllowResponse>? listener);
}

public readonly record struct PushServerRegisterPushRequestHeaders(string? GameCode, BuildCode BuildCode, string? AccessToken)
{
    public Dictionary<string, string?> ToDictionary() => new()
    {
        ["Content-Type"] = "application/json", ["GameCode"] = GameCode, ["BuildCode"] = BuildCode.ToString(), ["AccessToken"] = AccessToken,
    };
}

/// <summary>Who plays, on what and where. The server gets the members by their own names.</summary>
public record struct PushServerRegisterPushRequestBody
{
    public string? PlayerId { get; set; }
    public string? DeviceKey { get; set; }

    /// <summary>The name under which the platform delivers messages to this device.</summary>
    public string? RegistrationId { get; set; }

    /// <summary>Which messages the player wants, as <see cref="Internal.Push.GetPushAllowCode"/> writes it.</summary>
    public int Agreements { get; set; }

    /// <summary>0 for Android, 1 for iOS, 2 for others.</summary>
    public int OsType { get; set; }
    public string? GeoLocation { get; set; }
    public string? JoinedCountry { get; set; }
    public string? TimeZone { get; set; }
    public string? Locale { get; set; }
    public string? Region { get; set; }
    public string? WorldId { get; set; }
    public string? SdkVersion { get; set; }
    public string? ModuleVersion { get; set; }
    public string? GameVersion { get; set; }

    /// <summary>"U" to register, "D" to take a registration back.</summary>
    public string? OperateType { get; set; }
}

public record struct PushServerRegisterPushResponse : IServerResponse
{
    [JsonKey("errorCode")] public int ErrorCode { get; set; }
    [JsonKey("errorMessage")] public string? ErrorMessage { get; set; }
    [JsonKey("errorCause")] public string? ErrorCause { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}

/// <summary>For both questions about what the player wants.</summary>
/// <param name="GameToken">The player's access token.</param>
public readonly record struct PushServerPushAllowRequestHeaders(string? GameToken, string? GameVersion)
{
    public Dictionary<string, string?> ToDictionary() =>
        new() { ["Content-Type"] = "application/json", ["gameToken"] = GameToken, ["gameVersion"] = GameVersion };
}

/// <param name="ServiceCode">The game.</param>
/// <param name="UserKey">The player.</param>
public readonly record struct PushServerGetPushAllowRequestBody(string? ServiceCode, string? UserKey, string? RegistrationId)
{
    /// <summary>It travels in the address.</summary>
    public Dictionary<string, string?> ToQuery() => new() { ["serviceCode"] = ServiceCode, ["userKey"] = UserKey, ["registrationId"] = RegistrationId };
}

public record struct PushServerGetPushAllowResponse : IServerResponse
{
    [JsonKey("success")] public bool IsSuccess { get; set; }
    [JsonKey("errorCode")] public int ErrorCode { get; set; }
    [JsonKey("errorMessage")] public string? ErrorMessage { get; set; }
    [JsonKey("errorCause")] public string? ErrorCause { get; set; }
    [JsonKey("resultData", OmitsNull = true)] public PushServerGetPushAllowResponseData ResultData { get; set; }
}

public record struct PushServerGetPushAllowResponseData
{
    [JsonKey("allowNoticePush")] public bool AllowNoticePush { get; set; }
    [JsonKey("allowGamePush")] public bool AllowGamePush { get; set; }
    [JsonKey("allowNightNoticePush")] public bool AllowNightNoticePush { get; set; }
}

/// <summary>Kinds of which nothing is said stay as they are.</summary>
public record struct PushServerSetPushAllowRequestBody : IJsonRecord
{
    public PushServerSetPushAllowRequestBody(string? serviceCode, string? userKey, string? registrationId, AllowTypes allowTypes)
    {
        (ServiceCode, UserKey, RegistrationId) = (serviceCode, userKey, registrationId);
        (AllowNoticePush, AllowGamePush, AllowNightNoticePush) = (ToSwitch(allowTypes.Notice), ToSwitch(allowTypes.Game), ToSwitch(allowTypes.Night));
    }

    [JsonKey("serviceCode")] public string? ServiceCode { get; set; }
    [JsonKey("userKey")] public string? UserKey { get; set; }
    [JsonKey("registrationId")] public string? RegistrationId { get; set; }
    [JsonKey("allowNoticePush", OmitsNull = true)] public bool? AllowNoticePush { get; set; }
    [JsonKey("allowGamePush", OmitsNull = true)] public bool? AllowGamePush { get; set; }
    [JsonKey("allowNightNoticePush", OmitsNull = true)] public bool? AllowNightNoticePush { get; set; }

    private static bool? ToSwitch(AllowType allowType) => allowType == AllowType.None ? null : allowType == AllowType.On;
}

public record struct PushServerSetPushAllowResponse : IServerResponse
{
    [JsonKey("success")] public bool IsSuccess { get; set; }
    [JsonKey("errorCode")] public int ErrorCode { get; set; }
    [JsonKey("errorMessage")] public string? ErrorMessage { get; set; }
    [JsonKey("errorCause")] public string? ErrorCause { get; set; }
}
