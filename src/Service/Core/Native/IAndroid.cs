namespace Korvath.Service;

/// <summary>
/// Calls Android's classes and those of the publisher's libraries by name. A host on Android puts one into
/// <see cref="Runtime.Services"/>; everything here that is for Android stands on it.
/// </summary>
public interface IAndroid
{
    /// <summary>The game's activity; none while there is none.</summary>
    IAndroidObject? CurrentActivity { get; }

    /// <summary>A class with its static members; none when the program doesn't have it.</summary>
    IAndroidObject? FindClass(string name);

    /// <summary>A new object; none when the program doesn't have its class.</summary>
    IAndroidObject? Create(string className, params object?[] arguments);
}

/// <summary>An object or class of Android; disposing lets go of it.</summary>
public interface IAndroidObject : IDisposable
{
    /// <param name="arguments">Texts, numbers, other objects, <see cref="AndroidListener"/>s, and actions that Android runs.</param>
    T Call<T>(string method, params object?[] arguments);

    void Call(string method, params object?[] arguments);

    T Get<T>(string field);
}

/// <summary>Answers to an interface of Android with one method.</summary>
/// <param name="Interface">Its full name.</param>
/// <param name="Method">The method that is called, on any thread.</param>
public sealed record AndroidListener(string Interface, string Method, Action<object?[]> Called);

/// <summary>Calls the functions of the publisher's iOS library; a host on iOS puts one into <see cref="Runtime.Services"/>.</summary>
public interface IIosFunctions
{
    /// <param name="arguments">Numbers, texts, and delegates that the library calls on any thread.</param>
    T Call<T>(string function, params object[] arguments);
}

/// <summary>Which phone the game runs on, if it does.</summary>
internal static class Phone
{
    public static IAndroid? Android => ServiceHost.Current.Runtime.Services.Find<IAndroid>();

    public static IIosFunctions? Ios => ServiceHost.Current.Runtime.Services.Find<IIosFunctions>();

    /// <summary>Runs something with the activity on Android's own thread for dialogs; without an activity nothing happens.</summary>
    public static void RunOnUiThread(this IAndroid android, Action<IAndroidObject> method)
    {
        if (android.CurrentActivity is not { } activity) return;
        activity.Call("runOnUiThread", () =>
        {
            using (activity) method(activity);
        });
    }
}
