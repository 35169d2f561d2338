namespace Korvath.Service;

/// <summary>What one kind of device knows of itself. A text that it can't know is empty.</summary>
public interface INativeDeviceInfo
{
    bool IsInitialized();
    void Initialize(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener);
    OsCode GetOsCode();
    string GetOsVersion();
    string GetSystemVersion();
    string GetTargetSdkVersion();
    string GetManufacturer();
    string GetModel();
    string GetDeviceModel();
    string GetLanguageCode();

    /// <summary>The system's language by its two letters; empty when it is unknown.</summary>
    string GetEngineLanguage();

    /// <summary>The SDK's own key of this device; it opens a guest's account.</summary>
    string GetDeviceKey();

    /// <summary>The platform's key of this device; it opens a guest's account.</summary>
    string GetKvDeviceKey();
    string GetUdid();
    AdvertisingIdPermissionState GetAdvertisingIdPermissionState();
    string GetAdvertisingId();
    void RequestAdvertisingId(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener);
    void GetAdvertisingIdAndPermissionStateAsync(ResultDelegate<AdvertisingIdAndPermissionState>? listener);

    /// <summary>What is known now.</summary>
    string GetAppSetId(ResultDelegate? listener);
    void GetAppSetIdAsync(ResultDelegate<string>? listener);
    string GetIdentifierforVendor();
    string GetApplicationVersion();
    string GetBundleIdentifier();
    string GetBundleName();

    /// <summary>Goes with every log.</summary>
    string GetTrackingId();
    string GetCpu();

    /// <summary>In megabytes.</summary>
    string GetRam();
    string GetVga();

    /// <summary>Of every display.</summary>
    string GetResolution();
    Int2 GetDisplaySize();
    Int2 GetScreenSize();
    int GetScreenWidth();
    int GetScreenHeight();
    Int2 GetViewportSize();
    FloatRect GetSafeArea();
    float GetDpi();
    float GetScaleFactor();

    /// <summary>Without daylight saving, such as "+09:00".</summary>
    string GetTimeZone();
    string GetTimeZoneForDaylightSavingTime();
    bool IsNetworkConnected();
    string GetNetworkCarrierName();
    string GetNetworkKind();
    bool IsDarkMode();
    void ResetDeviceKey();
    void Reset(ResultDelegate? listener);
}
