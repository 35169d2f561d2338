namespace Korvath.Service;

/// <summary>The way to pages outside the game, and back.</summary>
public static class GameEngine
{
    /// <summary>Hears of each link of the game's own scheme that brings the player back to it.</summary>
    public static NotificationDelegate<string>? OnDeepLinkActivated
    {
        get => SingletonLazy<Listeners>.Instance.OnDeepLinkActivated;
        set => SingletonLazy<Listeners>.Instance.OnDeepLinkActivated = value;
    }

    /// <inheritdoc cref="OpenUrl"/>
    public static bool Open(string path) => OpenUrl(path);

    /// <summary>Shows a page in the system's browser. Anything but http and https could start a program, and is refused.</summary>
    /// <returns>Whether it could be opened.</returns>
    public static bool OpenUrl(string url) => Machine.OpenAddress(ServiceHost.Current.Settings.ToOutside?.Invoke(url) ?? url);

    /// <summary>Starts another of the publisher's games, if it is installed. Its code is letters and digits; it learns nothing else.</summary>
    public static bool OpenGame(string gameCode) => gameCode.Length > 0 && gameCode.All(char.IsAsciiLetterOrDigit) && Machine.OpenProgram($"kv{gameCode}");

    /// <summary>Opens a page as <see cref="OpenUrl"/> does.</summary>
    /// <returns>False: there is no browser within the game.</returns>
    public static bool OpenUrlInAppMode(string url)
    {
        OpenUrl(url);
        return false;
    }

    public static bool CloseAppMode() => false;

    private static Honeymoor.Engine.Device Machine => ServiceHost.Current.Runtime.Services.Get<Honeymoor.Engine.Device>();

    private sealed class Listeners
    {
        public NotificationDelegate<string>? OnDeepLinkActivated { get; set; }
    }
}
