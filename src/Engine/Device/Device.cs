using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;

namespace Honeymoor.Engine;

/// <summary>What the game may know and ask of the machine it runs on. The screen is <see cref="Runtime.Screen"/>, the end <see cref="Runtime.Quit"/>.</summary>
public sealed class Device : IDisposable
{
    private readonly Func<Uri, bool> _browser;
    private volatile bool _online = NetworkInterface.GetIsNetworkAvailable();

    /// <param name="browser">Shows an address to the player; the system's browser when none is given.</param>
    public Device(string dataFolder, Func<Uri, bool>? browser = null)
    {
        DataFolder = dataFolder;
        Version = Build.Split('+')[0];
        _browser = browser ?? OpenSystemBrowser;
        NetworkChange.NetworkAvailabilityChanged += OnNetworkChanged;
    }

    /// <summary>Where the game keeps its files; made on the first write.</summary>
    public string DataFolder { get; }

    public string Version { get; }

    /// <summary>The version and the commit that the game was built from. A source tree without git has only the version.</summary>
    public string Build { get; } =
        Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "1.0.0";

    /// <summary>The player's language as the system names it, such as "de-DE".</summary>
    public string Language { get; } = CultureInfo.CurrentUICulture.Name is { Length: > 0 } name ? name : "en";

    public string SystemName { get; } = Environment.OSVersion.VersionString;

    /// <summary>Memory that the program may use, in megabytes.</summary>
    public long MemorySize { get; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>What draws the picture, as the host names it.</summary>
    public string Graphics { get; set; } = "";

    /// <summary>Whether a player sees the game; in tests and measurements it has no window.</summary>
    public bool HasWindow => Graphics.Length > 0;

    /// <summary>The pixels of every connected display, the main one first; none without a window.</summary>
    public IReadOnlyList<(int Width, int Height)> Displays { get; set; } = [];

    /// <summary>Whether the machine is in any network; a server on this machine can be reached all the same.</summary>
    public bool IsOnline => _online;

    /// <summary>The most frames a second the host draws.</summary>
    public int FrameRate
    {
        get;
        set => field = Math.Clamp(value, 1, 1000);
    } = 60;

    /// <summary>1 draws every frame, 2 every second one; the game itself goes on in all of them.</summary>
    public int DrawInterval
    {
        get;
        set => field = Math.Max(1, value);
    } = 1;

    /// <summary>The game goes on while another window has the player's attention.</summary>
    public bool RunsInBackground { get; set; } = true;

    /// <summary>
    /// The game turns several times for each frame that is drawn. Most steps of a start only wait for the next turn, so it is over
    /// sooner.
    /// </summary>
    public bool IsHurried { get; set; }

    /// <summary>The charge of the battery from 0 to 1; none on machines without one.</summary>
    public Func<float?> ReadBattery { get; set; } = static () => null;

    /// <summary>Bytes left on the disk with the game's files; as many as there can be where the system won't tell.</summary>
    public long FreeSpace()
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(DataFolder)).AvailableFreeSpace;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return long.MaxValue;
        }
    }

    /// <summary>The folder for a game's files by the system's convention, below the user's own.</summary>
    public static string StandardDataFolder(string game) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        OperatingSystem.IsLinux() ? game.ToLowerInvariant() : game);

    /// <summary>Opens a web address in the system's browser. Anything but http and https is refused.</summary>
    public bool OpenAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp)
        && _browser(uri);

    /// <summary>Starts the program that has registered a scheme for its links, without telling it anything.</summary>
    /// <param name="scheme">Letters and digits; anything else is refused, and so are the schemes of files and pages.</param>
    public bool OpenProgram(string scheme) =>
        scheme.All(char.IsAsciiLetterOrDigit)
        && Uri.TryCreate($"{scheme}://", UriKind.Absolute, out var uri)
        && !uri.IsFile && !uri.Scheme.StartsWith(Uri.UriSchemeHttp, StringComparison.Ordinal)
        && _browser(uri);

    public void Dispose() => NetworkChange.NetworkAvailabilityChanged -= OnNetworkChanged;

    private void OnNetworkChanged(object? sender, NetworkAvailabilityEventArgs change) => _online = change.IsAvailable;

    private static bool OpenSystemBrowser(Uri address)
    {
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return false;
        }
    }
}
