using System.Globalization;
using System.Text.Json;

namespace Honeymoor.Framework;

/// <summary>The few values that the game keeps outside its save files. Every change is stored at once.</summary>
public static class PrefsManager
{
    /// <summary>The language of those whose own isn't offered.</summary>
    public const int English = 10;

    /// <summary>Names of the stored values. They lie on the players' devices, so they stay as they are.</summary>
    public static class KeyType
    {
        public const string LanguageKey = "Language";
        public const string HxIdKey = "HxId";
        public const string HxNameKey = "HxName";
        public const string HxOtpKey = "HxOtp";
        public const string HxTime = "HxTime";
        public const string LastBoxCheckList = "LastBoxCheckList";
        public const string MusicVolume = "MusicVolume";
    }

    /// <summary>Settings of the developers' effect viewer.</summary>
    public static class CheatKeyType
    {
        public const string IsEffectViewerMode = "IsEffectViewerMode";
        public const string SelectActionType = "SelectActionType";
        public const string SelectActionNum = "SelectActionNum";
        public const string SelectCharacterType = "SelectCharacterType";
        public const string ToolTab = "ToolTab";
    }

    private static Services Services => GlobalManager.Instance.Runtime.Services;

    private static Preferences Store => Services.Get<Preferences>();

    public static bool HasLanguage => HasKey(KeyType.LanguageKey);

    public static bool HasKey(string key) => Store.Has(key);

    public static void DeleteAll() => Store.Clear();

    public static void DeleteKey(string key) => Store.Remove(key);

    public static bool GetBoolean(string key) => GetInt(key) == 1;

    public static void SetBoolean(string key, bool value) => Store.Set(key, value);

    public static int GetInt(string key) => (int)Store.GetNumber(key);

    public static void SetInt(string key, int value) => Store.Set(key, (long)value);

    public static float GetFloat(string key, float otherwise = 0f) => Store.GetFraction(key, otherwise);

    public static void SetFloat(string key, float value) => Store.Set(key, value);

    public static string GetString(string key) => Store.GetText(key);

    public static void SetString(string key, string value) => Store.Set(key, value);

    /// <summary>A value kept as JSON; none when the key is missing or holds something else.</summary>
    public static T? Get<T>(string key)
    {
        if (!HasKey(key)) return default;
        try
        {
            return JsonSerializer.Deserialize<T>(GetString(key), TableManager.PlainFormat);
        }
        catch (JsonException error)
        {
            GlobalManager.Instance.Runtime.Log.Warning($"The preference \"{key}\" can't be read: {error.Message}");
            return default;
        }
    }

    public static void Set<T>(string key, T value) => SetString(key, JsonSerializer.Serialize(value, TableManager.PlainFormat));

    /// <summary>The stored language, or English where no font has its letters.</summary>
    public static int GetLanguage() => Languages.OrEnglish(GetInt(KeyType.LanguageKey));

    public static void SetLanguage(int language) => SetInt(KeyType.LanguageKey, language);

    /// <summary>The stored language; at the first start the device's own if the game offers it, else English.</summary>
    public static int GetInitLanguage()
    {
        if (!HasLanguage) SetLanguage(GetDeviceLanguage());
        return GetLanguage();
    }

    /// <summary>The device's own language if the game offers it, else English.</summary>
    public static int GetDeviceLanguage()
    {
        var device = Services.Find<Engine.Device>()?.Language ?? "";
        var own = Languages.Offered.Where(row => row.Code.Length > 0 && device.StartsWith(row.Code, StringComparison.OrdinalIgnoreCase))
            .MaxBy(static row => row.Code.Length);
        return (int)(own?.ID ?? English);
    }

    /// <summary>The one-time password of a staff account for the chosen server; 0 for none. It never lies in the open.</summary>
    public static int GetHxOtp() =>
        int.TryParse(Services.Get<ProtectedStore>().Get(GetHxOtpKey()), NumberStyles.Integer, CultureInfo.InvariantCulture, out var otp) ? otp : 0;

    public static void SetHxOtp(int otp) => Services.Get<ProtectedStore>().Set(GetHxOtpKey(), otp.ToString(CultureInfo.InvariantCulture));

    /// <summary>Each server has its own password.</summary>
    public static string GetHxOtpKey() =>
        Services.Find<IPlayerState>()?.CurrentServerAddress is { Length: > 0 } address ? $"{KeyType.HxOtpKey}_{address}" : KeyType.HxOtpKey;
}
