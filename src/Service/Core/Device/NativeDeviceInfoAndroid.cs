using System.Globalization;

namespace Korvath.Service.Core.Device.Internal;

/// <summary>Asks the publisher's Android library, which answers some questions later and from threads of its own.</summary>
public sealed class NativeDeviceInfoAndroid(IAndroid android) : NativeDeviceInfoDefault
{
    private const string AdvertisingIdListener = "com.korvath.engine.ADIDManager$ADIDListener";
    private const string AppSetIdListener = "com.korvath.core.device.NativeDeviceInfo$AppSetIdCallback";

    private static readonly float[] TargetDpiScaleFactors = [0.75f, 1f, 1.5f, 2f, 3f, 4f];

    private readonly IAndroidObject? _device = android.Create("com.korvath.core.device.NativeDeviceInfo");
    private readonly IAndroidObject? _advertising = android.FindClass("com.korvath.engine.ADIDManager");
    private readonly IAndroidObject? _activity = android.CurrentActivity;
    private AdvertisingIdAndPermissionState _advertisingId = new() { AdvertisingId = "" };
    private string _appSetId = "";
    private bool _isInitialized;

    public override bool IsInitialized() => _isInitialized;

    public override void Initialize(ResultDelegate<IResult, AdvertisingIdAndPermissionState>? listener) =>
        GetAdvertisingIdAndPermissionStateAsync(state => GetAppSetIdAsync(_ =>
        {
            _isInitialized = true;
            listener?.Invoke(ResultFactory.CreateResult(0), state);
        }));

    public override OsCode GetOsCode() => OsCode.Android;

    public override string GetOsVersion() => Ask("getDeviceOsVersion");

    public override string GetTargetSdkVersion() =>
        _device is null ? "" : _device.Call<int>("getTargetSdkVersion", _activity).ToString(CultureInfo.InvariantCulture);

    public override string GetManufacturer() => Ask("getDeviceManufacturer");

    public override string GetModel() => Ask("getDeviceModel");

    public override string GetLanguageCode() => Ask("getDeviceLanguageCode", _activity);

    public override string GetKvDeviceKey() => Ask("getDeviceKey", _activity);

    public override string GetUdid() => Ask("getUdid", _activity);

    public override string GetApplicationVersion() => Ask("getApplicationVersion", _activity);

    public override string GetNetworkCarrierName() => Ask("getNetworkCarrierName", _activity);

    public override AdvertisingIdPermissionState GetAdvertisingIdPermissionState() => _advertisingId.PermissionState;

    public override string GetAdvertisingId() => _advertisingId.AdvertisingId ?? "";

    public override void GetAdvertisingIdAndPermissionStateAsync(ResultDelegate<AdvertisingIdAndPermissionState>? listener)
    {
        if (_advertising is null)
        {
            listener?.Invoke(new AdvertisingIdAndPermissionState { AdvertisingId = "" });
            return;
        }
        using var context = GetContext();
        _advertising.Call("getAdvertisingId", context, Listen(AdvertisingIdListener, "AdvertisingIdCallbackProxy", "onNewAdId", ["State", "AdvertisingId"], answer =>
        {
            _advertisingId = new() { PermissionState = (AdvertisingIdPermissionState)(int)answer[0]!, AdvertisingId = (string?)answer[1] };
            listener?.Invoke(_advertisingId);
        }));
    }

    /// <summary>Gives what is known now, and asks again for the next time.</summary>
    public override string GetAppSetId(ResultDelegate? listener)
    {
        var known = _appSetId;
        GetAppSetIdAsync(null);
        return known;
    }

    public override void GetAppSetIdAsync(ResultDelegate<string>? listener)
    {
        if (_device is null)
        {
            listener?.Invoke("");
            return;
        }
        using var context = GetContext();
        _device.Call("getAppSetId", context, Listen(AppSetIdListener, "AppSetIdCallbackProxy", "onAppSetId", ["AppSetid"], answer =>
        {
            ServiceHost.Current.Runtime.Log.Info($"AppSetIdCallbackProxy.received({answer[0]})");
            _appSetId = (string?)answer[0] ?? "";
            listener?.Invoke(_appSetId);
        }));
    }

    public override float GetScaleFactor() => _device?.Call<float>("getScaleFactor", _activity) ?? 1f;

    /// <summary>The display in the units of the next density that the platform knows.</summary>
    public override Int2 GetViewportSize()
    {
        if (_device is null) return GetScreenSize();
        var (size, scale) = (GetDisplaySize(), GetScaleFactor());
        var bucket = Array.Find(TargetDpiScaleFactors, known => known > scale - 1e-6f * MathF.Max(known, scale));
        if (bucket == 0f) bucket = TargetDpiScaleFactors[^1];
        return new Int2(UIUtility.Round(size.X / bucket), UIUtility.Round(size.Y / bucket));
    }

    /// <summary>The library answers from threads of its own; the game hears on its one.</summary>
    /// <param name="name">Under which the listener writes its lines.</param>
    /// <param name="tags">One for each value of the answer.</param>
    private static AndroidListener Listen(string listener, string name, string method, string[] tags, Action<object?[]> answered)
    {
        DebugLog.Log(name, "Constructor", "Param", null);
        return new(listener, method, answer =>
        {
            foreach (var (tag, value) in tags.Zip(answer)) DebugLog.Log(name, method, tag, value);
            EngineMainThreadDispatcher.Enqueue(() => answered(answer));
        });
    }

    private IAndroidObject? GetContext() => _activity?.Call<IAndroidObject>("getApplicationContext");

    private string Ask(string method, params object?[] arguments) => _device?.Call<string?>(method, arguments) ?? "";
}
