namespace Korvath.Service;

public interface INativeUtility
{
    /// <summary>Hands a text to other programs.</summary>
    void Share(string text, ResultDelegate? listener);
}

/// <summary>The platform's <see cref="INativeUtility"/>, or one that was put in its place.</summary>
public static class NativeUtility
{
    public static INativeUtility Instance => SingletonLazy<Choice>.Instance.Custom ?? SingletonLazy<Choice>.Instance.Native;

    /// <summary>Puts another one in place; none takes it away.</summary>
    public static void SetNative(INativeUtility? native) => SingletonLazy<Choice>.Instance.Custom = native;

    private sealed class Choice
    {
        public INativeUtility Native { get; } =
            Phone.Android is { } android ? new NativeUtilityAndroid(android) : Phone.Ios is not null ? new NativeUtilityIos() : new NativeUtilityDefault();

        public INativeUtility? Custom { get; set; }
    }
}

/// <summary>Shares by the clipboard.</summary>
public sealed class NativeUtilityDefault : INativeUtility
{
    public void Share(string text, ResultDelegate? listener)
    {
        ServiceHost.Current.Runtime.Services.Get<IClipboard>().Text = text;
        listener?.Invoke();
    }
}
