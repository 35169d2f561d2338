using System.Globalization;

namespace Korvath.Service.Core.Device.Internal;

/// <summary>Asks the publisher's iOS library.</summary>
public sealed class NativeDeviceInfoIOS : NativeDeviceInfoDefault
{
    private const string Prefix = "korvath_service_core_device_nativedeviceinfo_";

    private readonly IIosFunctions _library;
    private readonly Queue<ResultDelegate<IResult, AdvertisingIdAndPermissionState>?> _callbacks = new();
    private readonly float _scaleFactor;
    private bool _isInitialized;

    public NativeDeviceInfoIOS(IIosFunctions library)
    {
        _library = library;
        _scaleFactor = Ask<float>("getScaleFactor") is var scale and not 0f ? scale : 1f;
    }

    public override bool IsInitialized() => _isInitialized;

    public override void Initialize(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener)
    {
        var state = AdvertisingState;
        _isInitialized = true;
        listener?.Invoke(ResultFactory.CreateResult(0), state);
    }

    public override OsCode GetOsCode() => OsCode.iOS;

    public override string GetOsVersion() => Ask("getDeviceOsVersion");

    public override string GetManufacturer() => Ask("getDeviceManufacturer");

    public override string GetModel() => Ask("getDeviceModel");

    public override string GetDeviceModel() => GetModel();

    public override string GetLanguageCode() => Ask("getDeviceLanguageCode");

    public override string GetKvDeviceKey() => Ask("getDeviceKey");

    public override string GetUdid() => Ask("getUdid");

    public override AdvertisingIdPermissionState GetAdvertisingIdPermissionState() =>
        (AdvertisingIdPermissionState)Ask<int>("getAdvertisingIdPermissionState");

    public override string GetAdvertisingId() => Ask("getAdvertisingId");

    /// <summary>One answer of the library serves everybody who waits for it.</summary>
    public override void RequestAdvertisingId(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener)
    {
        _callbacks.Enqueue(listener);
        _library.Call<object?>(Prefix + "requestAdvertisingId", (int status, string id) => EngineMainThreadDispatcher.Enqueue(() =>
        {
            var state = new AdvertisingIdAndPermissionState { PermissionState = (AdvertisingIdPermissionState)status, AdvertisingId = id };
            while (_callbacks.TryDequeue(out var waiting)) waiting?.Invoke(ResultFactory.CreateResult(0), state);
        }));
    }

    public override void GetAdvertisingIdAndPermissionStateAsync(ResultDelegate<AdvertisingIdAndPermissionState>? listener) =>
        listener?.Invoke(AdvertisingState);

    public override string GetIdentifierforVendor() => Ask("getIdfv");

    public override string GetApplicationVersion() => Ask("getApplicationVersion");

    public override string GetRam() => Ask("getRam");

    public override string GetResolution() => string.Create(CultureInfo.InvariantCulture, $"{GetDisplaySize().X}x{GetDisplaySize().Y}");

    public override Int2 GetDisplaySize() => AskSize("Display");

    public override Int2 GetViewportSize() => AskSize("Viewport");

    /// <summary>The library's text "x,y,width,height"; the engine's own area when it isn't one.</summary>
    public override FloatRect GetSafeArea()
    {
        var parts = (_library.Call<string?>(Prefix + "getSafeArea", GetScreenWidth(), GetScreenHeight()) ?? "").Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])) return base.GetSafeArea();
        }
        return numbers is [var x, var y, var width, var height] ? new FloatRect(x, y, width, height) : base.GetSafeArea();
    }

    public override float GetScaleFactor() => _scaleFactor;

    public override string GetNetworkCarrierName() => Ask("getCarrierName");

    private AdvertisingIdAndPermissionState AdvertisingState =>
        new() { PermissionState = GetAdvertisingIdPermissionState(), AdvertisingId = GetAdvertisingId() };

    private Int2 AskSize(string of) => new(UIUtility.Round(Ask<float>($"get{of}Width")), UIUtility.Round(Ask<float>($"get{of}Height")));

    private string Ask(string function) => Ask<string?>(function) ?? "";

    private T Ask<T>(string function) => _library.Call<T>(Prefix + function);
}
