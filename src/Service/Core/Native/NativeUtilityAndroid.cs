namespace Korvath.Service;

/// <summary>Shares by the platform's own sheet.</summary>
public sealed class NativeUtilityAndroid(IAndroid android) : INativeUtility
{
    public const string TYPE_NAME = "com.korvath.core.utility.Utility";
    public const string METHOD_NAME_SHARE = "share";

    public void Share(string text, ResultDelegate? listener) => android.RunOnUiThread(activity =>
    {
        using var utility = android.FindClass(TYPE_NAME);
        utility?.Call(METHOD_NAME_SHARE, activity, text);
        EngineMainThreadDispatcher.Enqueue(() => listener?.Invoke());
    });
}

/// <summary>There is no sheet on this platform; the listener hears all the same.</summary>
public sealed class NativeUtilityIos : INativeUtility
{
    public void Share(string text, ResultDelegate? listener) => EngineMainThreadDispatcher.Enqueue(() => listener?.Invoke());
}
