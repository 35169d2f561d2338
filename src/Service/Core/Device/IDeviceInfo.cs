namespace Korvath.Service;

/// <summary>Everything about the device, the installed game and the display. What nobody knows is empty.</summary>
public interface IDeviceInfo
{
    string GetPlatformName();
    OsCode GetOsCode();
    string GetOsCodeAsString();
    string GetSystemVersion();
    string GetOsVersion();
    string GetTargetSdkVersion();

    /// <summary>Whether it is a phone.</summary>
    bool IsMobile();
    string GetApplicationVersion();
    string GetBundleIdentifier();
    string GetBundleName();
    string GetUdid();
    string GetTrackingId();
    string GetManufacturer();
    string GetModel();
    string GetDeviceModel();
    string GetDeviceModelForDisplay();

    /// <inheritdoc cref="INativeDeviceInfo.GetDeviceKey"/>
    string GetDeviceKey();
    string GetDeviceLanguageCode();
    string GetDeviceEngineLanguage();

    /// <inheritdoc cref="INativeDeviceInfo.GetKvDeviceKey"/>
    string GetKvDeviceKey();
    void RequestAdvertisingIdAndPermissionState(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener);
    void GetAdvertisingIdAndPermissionState(ResultDelegate<AdvertisingIdAndPermissionState>? listener);
    AdvertisingIdPermissionState GetAdvertisingIdPermissionState();

    /// <summary>Empty while it may not be used.</summary>
    string GetAdvertisingId();
    string GetIdentifierforVendor();
    string GetRam();
    string GetResolution();
    FloatRect GetSafeArea();
    float GetDpi();
    float GetScaleFactor();
    string GetCpu();
    string GetVga();
    string GetTimeZone();
    string GetTimeZoneForDaylightSavingTime();
    bool IsNetworkConnected();
    string GetNetworkCarrierName();
    string GetNetworkKind();
    DeviceDisplayOrientation GetDeviceDisplayOrientation();
    Int2 GetDisplaySize();
    Int2 GetScreenSize();
    Int2 GetViewportSize();
    bool IsDarkMode();
    string GetAppSetId();
    void GetAppSetId(ResultDelegate<string>? listener);

    /// <summary>The next question gets a new key.</summary>
    void ResetDeviceKey();
    IDeviceInfoExtension GetExtension();
}

/// <summary>Lets others stand in for the device, and tells of what changes.</summary>
public interface IDeviceInfoExtension
{
    NotificationDelegate<IDeviceInfo>? OnRefreshDeviceInfoEvent { get; set; }
    Action? OnGetAppSetIdEvent { get; set; }
    NotificationDelegate<AdvertisingIdAndPermissionState>? OnRefreshAdvertisingIdEvent { get; set; }
    bool TryGetCustomDevice(out DeviceDisplayData customDevice);

    /// <summary>Shows screens as another device would; for developers alone.</summary>
    bool SetCustomDevice(DeviceDisplayData customDevice);

    /// <summary>Who answers.</summary>
    INativeDeviceInfo GetNative();

    /// <summary>Puts another one in place of the machine's own; none takes it away.</summary>
    bool SetNative(INativeDeviceInfo? native);

    /// <summary>Whether the one in place answers questions about the display, too.</summary>
    void SetUseNativeDeviceDisplay(bool useNativeDeviceDisplay);

    /// <summary><see cref="OsCode.Unknown"/> goes back to the real one.</summary>
    void SetOsCode(OsCode osCode);
    bool IsPossibleToSetDeviceDisplayOrientation();
    bool SetDeviceDisplayOrientation(DeviceDisplayOrientation orientation);

    /// <summary>The player's own choice; without a player nothing happens.</summary>
    void SetUseAdvertisingId(bool useAdvertisingId);
    bool GetUseAdvertisingId();
}
