using System.Globalization;
using System.Runtime.InteropServices;
using EngineDevice = Honeymoor.Engine.Device;
using EngineScreen = Honeymoor.Engine.Screen;

namespace Korvath.Service.Core.Device.Internal;

/// <summary>Answers from the engine alone; the base of every kind of device.</summary>
public class NativeDeviceInfoDefault : INativeDeviceInfo
{
    private const string DeviceKey = "Korvath.Device.DeviceKey";
    private const string TrackingIdKey = "Korvath.Device.TrackingId";
    private const float UsualDpi = 96f;

    private readonly ServiceHost _host = ServiceHost.Current;

    public NativeDeviceInfoDefault()
    {
        Preferences.MigrateString("SDK_TRACKING_ID", TrackingIdKey);
        // The device's key opens accounts, so it doesn't stay where everybody can read it.
        Secrets.Migrate(_host.Preferences, DeviceKey, DeviceKey);
        Secrets.Migrate(_host.Preferences, "SDK_DEVICE_KEY", DeviceKey);
    }

    private protected EngineDevice Machine => _host.Runtime.Services.Get<EngineDevice>();

    private protected EngineScreen Screen => _host.Runtime.Screen;

    private ValueStore Secrets => _host.Secrets.Values;

    private TimeProvider Time => _host.Runtime.Services.Get<TimeProvider>();

    /// <summary>The machine as its maker calls it, with the maker in brackets at the end.</summary>
    protected virtual string ModelText => $"PC ({RuntimeInformation.OSArchitecture})";

    public virtual bool IsInitialized() => true;

    public virtual void Initialize(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener) =>
        listener?.Invoke(ResultFactory.CreateResult(0), NoAdvertisingId);

    public virtual OsCode GetOsCode() => OsCode.Unknown;

    public virtual string GetOsVersion() => Machine.SystemName;

    public virtual string GetSystemVersion() => GetOsVersion().Split('/')[0].Trim().Split(' ')[^1];

    public virtual string GetTargetSdkVersion() => "";

    public virtual string GetManufacturer() =>
        ModelText.LastIndexOf('(') is >= 0 and var maker ? ModelText[maker..].Trim('(', ')') : ModelText;

    public virtual string GetModel() => ModelText.LastIndexOf('(') is >= 0 and var maker ? ModelText[..maker].Trim() : ModelText;

    public virtual string GetDeviceModel() => $"{GetManufacturer()} {GetModel()}";

    public virtual string GetLanguageCode() => "";

    public virtual string GetEngineLanguage() => Machine.Language.Split('-')[0];

    public virtual string GetDeviceKey() => FindOrMake(Secrets, DeviceKey);

    public virtual string GetKvDeviceKey() => "";

    public virtual string GetUdid() => "";

    public virtual AdvertisingIdPermissionState GetAdvertisingIdPermissionState() => AdvertisingIdPermissionState.NotDetermined;

    public virtual string GetAdvertisingId() => "";

    public virtual void RequestAdvertisingId(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener) =>
        listener?.Invoke(ResultFactory.CreateResult(ErrorType.NOT_SUPPORTED), NoAdvertisingId);

    public virtual void GetAdvertisingIdAndPermissionStateAsync(ResultDelegate<AdvertisingIdAndPermissionState>? listener) => listener?.Invoke(NoAdvertisingId);

    public virtual string GetAppSetId(ResultDelegate? listener) => "";

    public virtual void GetAppSetIdAsync(ResultDelegate<string>? listener) => listener?.Invoke("");

    public virtual string GetIdentifierforVendor() => "";

    public virtual string GetApplicationVersion() => Machine.Version;

    public virtual string GetBundleIdentifier() => AppDomain.CurrentDomain.FriendlyName;

    public virtual string GetBundleName() => AppDomain.CurrentDomain.FriendlyName.Split('.')[0];

    public virtual string GetTrackingId() => FindOrMake(_host.Preferences, TrackingIdKey);

    public virtual string GetCpu() => string.Create(CultureInfo.InvariantCulture, $"{RuntimeInformation.ProcessArchitecture} x{Environment.ProcessorCount}");

    public virtual string GetRam() => Machine.MemorySize.ToString(CultureInfo.InvariantCulture);

    public virtual string GetVga() => Machine.Graphics;

    public virtual string GetResolution() =>
        string.Join(',', Machine.Displays.Select(static size => string.Create(CultureInfo.InvariantCulture, $"{size.Width}x{size.Height}")));

    public virtual Int2 GetDisplaySize() => Machine.Displays is [var main, ..] ? new Int2(main.Width, main.Height) : GetScreenSize();

    public virtual Int2 GetScreenSize() => new(GetScreenWidth(), GetScreenHeight());

    public virtual int GetScreenWidth() => Screen.PixelWidth;

    public virtual int GetScreenHeight() => Screen.PixelHeight;

    public virtual Int2 GetViewportSize() => GetScreenSize();

    public virtual FloatRect GetSafeArea()
    {
        var (left, top) = Screen.ToPixels(Screen.SafeArea.Left, Screen.SafeArea.Top);
        var (right, bottom) = Screen.ToPixels(Screen.SafeArea.Right, Screen.SafeArea.Bottom);
        return new FloatRect(left, GetScreenHeight() - bottom, right - left, bottom - top);
    }

    public virtual float GetDpi() => UsualDpi;

    public virtual float GetScaleFactor() => 1f;

    public virtual string GetTimeZone() => Format(LocalZone.BaseUtcOffset);

    public virtual string GetTimeZoneForDaylightSavingTime() => Format(LocalZone.GetUtcOffset(Time.GetUtcNow()));

    public virtual bool IsNetworkConnected() => Machine.IsOnline;

    public virtual string GetNetworkCarrierName() => "NONE";

    public virtual string GetNetworkKind() => Machine.IsOnline ? "WIFI" : "NONE";

    public virtual bool IsDarkMode() => false;

    public virtual void ResetDeviceKey() => Secrets.Reset(DeviceKey);

    public virtual void Reset(ResultDelegate? listener)
    {
        Preferences.Reset(TrackingIdKey);
        ResetDeviceKey();
        listener?.Invoke();
    }

    /// <summary>A key that opens accounts, made when it is first asked for and kept with the machine's secrets.</summary>
    private protected string FindOrMakeSecret(string key) => FindOrMake(Secrets, key);

    private static AdvertisingIdAndPermissionState NoAdvertisingId => new() { AdvertisingId = "" };

    /// <summary>Read anew each time: the player may travel while the game runs.</summary>
    private TimeZoneInfo LocalZone
    {
        get
        {
            TimeZoneInfo.ClearCachedData();
            return Time.LocalTimeZone;
        }
    }

    private static string Format(TimeSpan offset) =>
        (offset < TimeSpan.Zero ? "-" : "+") + offset.ToString(@"hh\:mm", CultureInfo.InvariantCulture);

    private static string FindOrMake(ValueStore store, string key)
    {
        if (store.Find(key) is { Length: > 0 } known) return known;
        var made = GenerateRandomUtility.GenerateGuid();
        store.Set(key, made);
        store.Save();
        return made;
    }
}
