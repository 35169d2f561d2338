/*
 * Shows a toast through a Java class reached over the Android bridge. The setters only store
 * values; Show hands them to the UI thread and returns without giving back a toast.
 */
namespace Korvath.Service.Internal;

/// <summary>Shows the platform's own toast, which has a queue of its own.</summary>
public sealed class ToastBuilderNativeAndroid(IAndroid android) : IToastBuilder
{
    private const string ToastClass = "com.korvath.util.KVToast";

    private string? _message;
    private ToastDuration _duration;

    /// <summary>The platform finds the direction itself.</summary>
    public IToastBuilder SetUseRtl(bool useRtl) => this;

    public IToastBuilder SetDuration(ToastDuration duration)
    {
        _duration = duration;
        return this;
    }

    public IToastBuilder SetDuration(float seconds) => SetDuration(ToastDurationConverter.GetDuration(seconds));

    public IToastBuilder SetMessage(string? message)
    {
        _message = message;
        return this;
    }

    public IToastBuilder Show()
    {
        // Copied before the jump to the UI thread, so later changes to the builder don't reach
        // this toast. A null message becomes empty text.
        var (message, length) = (_message ?? "", _duration == ToastDuration.Long ? "LENGTH_LONG" : "LENGTH_SHORT");
        android.RunOnUiThread(activity =>
        {
            using var toasts = android.FindClass(ToastClass);
            // The length is read from the class by its constant's name. If the class isn't found,
            // nothing is shown.
            using var toast = toasts?.Call<IAndroidObject>("makeText", activity, message, toasts.Get<int>(length));
            toast?.Call("show");
        });
        return this;
    }
}
