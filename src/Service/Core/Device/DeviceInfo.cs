using System.Globalization;

namespace Korvath.Service.Core.Device.Internal;

/// <inheritdoc cref="IDeviceInfo"/>
public sealed partial class DeviceInfo(IService service) : IDeviceInfo, IDeviceInfoExtension, IInitializeAsync, IResetAsync
{
    private const string UseAdvertisingIdKey = "Korvath.Service.Core.Device.Internal.useAdvertisingIdKey.";

    private readonly INativeDeviceInfo _native = CreateNative();
    private readonly ServiceHost _host = ServiceHost.Current;
    private INativeDeviceInfo? _customNative;
    private DeviceDisplayData _customDevice;
    private bool _useNativeDeviceDisplay;
    private OsCode _customOsCode = OsCode.Unknown;
    private DeviceDisplayOrientation _deviceDisplayOrientation = DeviceDisplayOrientation.Portrait;

    public NotificationDelegate<IDeviceInfo>? OnRefreshDeviceInfoEvent { get; set; }

    public Action? OnGetAppSetIdEvent { get; set; }

    public NotificationDelegate<AdvertisingIdAndPermissionState>? OnRefreshAdvertisingIdEvent { get; set; }

    private INativeDeviceInfo Display => _useNativeDeviceDisplay ? GetNative() : _native;

    public void Initialize(ResultDelegate? listener) => (_customNative ?? _native).Initialize((_, state) =>
    {
        if (_native != _customNative) OnRefreshDeviceInfoEvent?.Invoke(this);
        OnRefreshAdvertisingIdEvent?.Invoke(state);
        listener?.Invoke();
    });

    public void Reset(ResultDelegate? listener) => GetNative().Reset(() =>
    {
        _customNative = null;
        listener?.Invoke();
    });

    public string GetPlatformName() => GetOsCode() switch
    {
        OsCode.iOS => "iOS",
        OsCode.Android => "Android",
        OsCode.Windows => "PC",
        _ => "UNKNOWN",
    };

    public OsCode GetOsCode() => _customDevice.Use ? _customDevice.Os : _customOsCode != OsCode.Unknown ? _customOsCode : Display.GetOsCode();

    public string GetOsCodeAsString() => ((int)GetOsCode()).ToString(CultureInfo.InvariantCulture);

    public bool IsMobile() => GetOsCode() is OsCode.iOS or OsCode.Android;

    public string GetDeviceModelForDisplay() => _customDevice.Use ? _customDevice.Name ?? "" : Display.GetDeviceModel();

    public void RequestAdvertisingIdAndPermissionState(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener) =>
        GetNative().RequestAdvertisingId((result, state) =>
        {
            if (result.IsSuccess)
            {
                result = ResultFactory.CreateResult(0);
                OnRefreshAdvertisingIdEvent?.Invoke(state);
            }
            listener?.Invoke(result, state);
        });

    public void GetAdvertisingIdAndPermissionState(ResultDelegate<AdvertisingIdAndPermissionState>? listener) =>
        GetNative().GetAdvertisingIdAndPermissionStateAsync(state =>
        {
            OnRefreshAdvertisingIdEvent?.Invoke(state);
            listener?.Invoke(state);
        });

    public void GetAdvertisingIdAndPermissionStateAsync(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener) =>
        GetAdvertisingIdAndPermissionState(state => listener?.Invoke(ResultFactory.CreateResult(0), state));

    public void GetAppSetId(ResultDelegate<string>? listener) => GetNative().GetAppSetIdAsync(id =>
    {
        OnGetAppSetIdEvent?.Invoke();
        listener?.Invoke(id);
    });

    public FloatRect GetSafeArea() => TryGetCustomOrientation(out var custom) ? custom.SafeArea : Display.GetSafeArea();

    public float GetDpi() => _customDevice.Use ? _customDevice.Dpi : Display.GetDpi();

    public float GetScaleFactor() => _customDevice.Use ? _customDevice.ScaleFactor : Display.GetScaleFactor();

    public Int2 GetDisplaySize() => Display.GetDisplaySize();

    public Int2 GetScreenSize() => TryGetCustomOrientation(out var custom) ? custom.ScreenSize : Display.GetScreenSize();

    public Int2 GetViewportSize() => TryGetCustomOrientation(out var custom) ? custom.ViewportSize : Display.GetViewportSize();

    public DeviceDisplayOrientation GetDeviceDisplayOrientation()
    {
        if (IsPossibleToSetDeviceDisplayOrientation()) return _deviceDisplayOrientation;
        // The real screen decides: asking for that of a simulated device would lead back here.
        var size = Display.GetScreenSize();
        return size.Y < size.X ? DeviceDisplayOrientation.LandscapeRight : DeviceDisplayOrientation.Portrait;
    }

    public IDeviceInfoExtension GetExtension() => this;

    public bool TryGetCustomDevice(out DeviceDisplayData customDevice)
    {
        customDevice = _customDevice;
        return customDevice.Use || customDevice.UseDeviceInfo;
    }

    public bool SetCustomDevice(DeviceDisplayData customDevice)
    {
        if (!_host.Settings.IsDeveloper) return false;
        _customDevice = customDevice;
        // The next one begins upright.
        if (!customDevice.Use) _deviceDisplayOrientation = DeviceDisplayOrientation.Portrait;
        return true;
    }

    public INativeDeviceInfo GetNative() => _customNative is { } custom && custom.IsInitialized() ? custom : _native;

    public bool SetNative(INativeDeviceInfo? native)
    {
        _customNative = native;
        return true;
    }

    public void SetUseNativeDeviceDisplay(bool useNativeDeviceDisplay) => _useNativeDeviceDisplay = useNativeDeviceDisplay;

    public void SetOsCode(OsCode osCode) => _customOsCode = osCode;

    public bool IsPossibleToSetDeviceDisplayOrientation() => _native.GetOsCode() is not (OsCode.iOS or OsCode.Android);

    public bool SetDeviceDisplayOrientation(DeviceDisplayOrientation orientation)
    {
        if (!IsPossibleToSetDeviceDisplayOrientation()) return false;
        _deviceDisplayOrientation = orientation;
        return true;
    }

    public string GetAdvertisingId() => GetUseAdvertisingId() ? GetNative().GetAdvertisingId() : "";

    /// <summary>The player's choice counts before the server's, and that before the game's.</summary>
    public bool GetUseAdvertisingId()
    {
        if (!service.GetVexa2().TryGetConstants("advertisingIdEnabledDefault", out bool use)) use = service.GetConfiguration().GetUseAdvertisingId();
        var playerId = service.GetPlayer().GetPlayerId();
        return playerId != "" && bool.TryParse(_host.Secrets.Values.Find(UseAdvertisingIdKey + playerId), out var chosen) ? chosen : use;
    }

    /// <summary>The choice lies with the secrets, since its key names the player.</summary>
    public void SetUseAdvertisingId(bool useAdvertisingId)
    {
        var playerId = service.GetPlayer().GetPlayerId();
        if (playerId == "") return;
        _host.Secrets.Values.Set(UseAdvertisingIdKey + playerId, useAdvertisingId ? "True" : "False");
        _host.Secrets.Values.Save();
        OnRefreshAdvertisingIdEvent?.Invoke(default);
    }

    private static INativeDeviceInfo CreateNative()
    {
        if (Phone.Android is { } android) return new NativeDeviceInfoAndroid(android);
        return Phone.Ios is { } ios ? new NativeDeviceInfoIOS(ios) : new NativeDeviceInfoDesktop();
    }

    private bool TryGetCustomOrientation(out DeviceDisplayOrientationData data)
    {
        data = default;
        return _customDevice.Use && _customDevice.TryGetOrientationData(GetDeviceDisplayOrientation(), out data);
    }
}
