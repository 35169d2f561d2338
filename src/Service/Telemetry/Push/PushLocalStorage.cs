namespace Korvath.Service.Internal;

/// <summary>What was last registered; as long as it stays the same, the server needn't be asked again.</summary>
internal record struct PushInfo
{
    public PushInfo(PushServerRegisterPushRequestBody registration, string worldId)
    {
        (PlayerId, RegistrationId, GeoLocation) = (registration.PlayerId, registration.RegistrationId, registration.GeoLocation);
        (JoinedCountry, TimeZone, Locale) = (registration.JoinedCountry, registration.TimeZone, registration.Locale);
        (Region, WorldId, SdkVersion, GameVersion) = (registration.Region, worldId, registration.SdkVersion, registration.GameVersion);
    }

    public string? PlayerId { get; set; }
    public string? RegistrationId { get; set; }
    public string? GeoLocation { get; set; }
    public string? JoinedCountry { get; set; }
    public string? TimeZone { get; set; }
    public string? Locale { get; set; }
    public string? Region { get; set; }

    /// <summary>Where the player was then, also when another world's registration was taken back.</summary>
    public string? WorldId { get; set; }
    public string? SdkVersion { get; set; }
    public string? GameVersion { get; set; }
}

/// <summary>What the device keeps of the player's messages.</summary>
internal sealed class PushLocalStorage
{
    private const string CalledRegisterPushKey = "Korvath.Push.CalledRegisterPush.V2";
    private const string PushInfoKey = "Korvath.Push.Info.V2";
    private const string PushAllowCodeKey = "Korvath.Push.AllowCode.V2";

    /// <summary>Korean law wants the player's own word before they get notices at night.</summary>
    private const int DEFAULT_PUSH_ALLOW_CODE_KR = 1000110;
    private const int DEFAULT_PUSH_ALLOW_CODE_GLOBAL = 1000111;

    private readonly IPlayer _player;

    public PushLocalStorage(IPlayer player)
    {
        _player = player;
        Preferences.MigrateInt("PushCalledRegisterPush", CalledRegisterPushKey);
        Preferences.MigrateString("PushInfo", PushInfoKey);
        Preferences.MigrateInt("PushAllowCode", PushAllowCodeKey);
    }

    /// <summary>The game has asked for a registration since it was installed.</summary>
    public bool IsCalledRegisterPush() => Preferences.GetInt(CalledRegisterPushKey) == 1;

    public void SetCalledRegisterPush() => Set(CalledRegisterPushKey, 1);

    public bool TryGetPushInfo(out PushInfo pushInfo) => Json.TryGetFromJson(Preferences.GetString(PushInfoKey), out pushInfo);

    public void SetPushInfo(PushInfo pushInfo)
    {
        Preferences.SetString(PushInfoKey, Json.ToJson(pushInfo));
        Preferences.Save();
    }

    /// <summary>What the player wants, or what their country presumes while they haven't said.</summary>
    public int GetPushAllowCode()
    {
        if (Preferences.GetInt(PushAllowCodeKey) is not 0 and var known) return known;
        var country = _player.GetJoinedCountryCode() is { Length: > 0 } joined ? joined : _player.GetCountryCode();
        return country == "KR" ? DEFAULT_PUSH_ALLOW_CODE_KR : DEFAULT_PUSH_ALLOW_CODE_GLOBAL;
    }

    public void SetPushAllowCode(int pushAllowCode) => Set(PushAllowCodeKey, pushAllowCode);

    public void DeletePushAllowCode() => Preferences.Reset(PushAllowCodeKey);

    public void Reset()
    {
        foreach (var key in (string[])[CalledRegisterPushKey, PushInfoKey, PushAllowCodeKey]) Preferences.Reset(key);
    }

    private static void Set(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }
}
