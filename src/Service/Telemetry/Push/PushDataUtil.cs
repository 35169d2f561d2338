/*
 * Collects the values that registration and consent requests need, and builds their headers and
 * bodies. Properties ask the service at each access, so one read after a wait may differ from one
 * read before it. Missing texts mostly become empty strings, which lets callers test the length
 * alone.
 */
namespace Korvath.Service.Internal;

/// <summary>What the publisher's server has to know of player, game and device, gathered afresh each time.</summary>
internal sealed class PushDataUtil(IService service)
{
    public const string PUSH_OPERATE_TYPE_UPDATE = "U";
    public const string PUSH_OPERATE_TYPE_DELETE = "D";

    private const string SdkVersion = "SDK " + ServiceConstants.Version + ".0";

    private IPlayer Player => service.GetPlayer();

    public string? GameCode => service.GetConfiguration().GetGameCode();

    public string PlayerId => Player.GetPlayerId();

    /// <summary>
    /// Empty when the player has no token, which the registration routine reports as 30048005.
    /// </summary>
    public string AccessToken => Player.GetAccessToken() ?? "";

    public string WorldId => Player.GetWorldId() ?? "";

    private string GameVersion => service.GetDeviceInfo().GetApplicationVersion();

    public bool HasApiHost => ServiceConstants.TryGetHost(service.GetConfiguration().GetZone(), out _);

    /// <summary>
    /// A constant that is missing and one that is empty both count as no address.
    /// </summary>
    public bool HasPushUrl => service.GetVexa2().TryGetConstants("pushUrl", out string? url) && !string.IsNullOrEmpty(url);

    public PushServerRegisterPushRequestHeaders CreateRegisterHeaders() => new(GameCode, service.GetConfiguration().GetBuildCode(), AccessToken);

    public PushServerPushAllowRequestHeaders CreateAllowHeaders() => new(AccessToken, GameVersion);

    /// <param name="savedWorldId">The world that it is about; empty for the present one.</param>
    public PushServerRegisterPushRequestBody CreateRegistration(string registrationId, int pushAllowCode, string savedWorldId, string operateType)
    {
        var device = service.GetDeviceInfo();
        // The world given wins over the present one: "w1" sends "w1" even if the player is in
        // "w2", while an empty text sends "w2". Without either, the field is empty.
        return new PushServerRegisterPushRequestBody
        {
            PlayerId = PlayerId,
            DeviceKey = device.GetKvDeviceKey(),
            RegistrationId = registrationId,
            Agreements = pushAllowCode,
            OsType = device.GetOsCode() switch { OsCode.Android => 0, OsCode.iOS => 1, _ => 2 },
            GeoLocation = Player.GetCountryCode() ?? "",
            JoinedCountry = Player.GetJoinedCountryCode() ?? "",
            TimeZone = device.GetTimeZoneForDaylightSavingTime(),
            Locale = service.GetLocalization().GetLanguageCode(),
            Region = Player.GetRegion() ?? "",
            WorldId = savedWorldId.Length > 0 ? savedWorldId : WorldId,
            SdkVersion = SdkVersion,
            ModuleVersion = "push",
            GameVersion = GameVersion,
            OperateType = operateType,
        };
    }
}
