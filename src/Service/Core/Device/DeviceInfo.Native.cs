namespace Korvath.Service.Core.Device.Internal;

// What the device answers itself.
public sealed partial class DeviceInfo
{
    public string GetSystemVersion() => GetNative().GetSystemVersion();

    public string GetOsVersion() => GetNative().GetOsVersion();

    public string GetTargetSdkVersion() => GetNative().GetTargetSdkVersion();

    public string GetApplicationVersion() => GetNative().GetApplicationVersion();

    public string GetBundleIdentifier() => GetNative().GetBundleIdentifier();

    public string GetBundleName() => GetNative().GetBundleName();

    public string GetUdid() => GetNative().GetUdid();

    public string GetTrackingId() => GetNative().GetTrackingId();

    public string GetManufacturer() => GetNative().GetManufacturer();

    public string GetModel() => GetNative().GetModel();

    public string GetDeviceModel() => GetNative().GetDeviceModel();

    public string GetDeviceKey() => GetNative().GetDeviceKey();

    public string GetIdentifierforVendor() => GetNative().GetIdentifierforVendor();

    public string GetRam() => GetNative().GetRam();

    public string GetResolution() => GetNative().GetResolution();

    public string GetCpu() => GetNative().GetCpu();

    public string GetVga() => GetNative().GetVga();

    public string GetTimeZone() => GetNative().GetTimeZone();

    public string GetTimeZoneForDaylightSavingTime() => GetNative().GetTimeZoneForDaylightSavingTime();

    public string GetNetworkCarrierName() => GetNative().GetNetworkCarrierName();

    public string GetNetworkKind() => GetNative().GetNetworkKind();

    public string GetDeviceLanguageCode() => GetNative().GetLanguageCode();

    public string GetDeviceEngineLanguage() => GetNative().GetEngineLanguage();

    public string GetKvDeviceKey() => GetNative().GetKvDeviceKey().Replace("-", "", StringComparison.Ordinal);

    public AdvertisingIdPermissionState GetAdvertisingIdPermissionState() => GetNative().GetAdvertisingIdPermissionState();

    public bool IsNetworkConnected() => GetNative().IsNetworkConnected();

    public bool IsDarkMode() => GetNative().IsDarkMode();

    public string GetAppSetId() => GetNative().GetAppSetId(() => OnGetAppSetIdEvent?.Invoke());

    public void ResetDeviceKey() => GetNative().ResetDeviceKey();
}
