namespace Honeymoor.Game.Player;

/// <summary>The downloaded configuration and the addresses that follow from it.</summary>
public sealed partial class DataManager
{
    private static readonly BuildSettings PlainSettings = new();

    [ThreadStatic] private static string? _serverZone;

    /// <summary>The zone whose servers the game plays on.</summary>
    public static string ServerZone
    {
        get => _serverZone ?? "real";
        set => _serverZone = value;
    }

    /// <summary>None until it is downloaded.</summary>
    public CDNConfig? CDNConfig { get; set; }

    public ServerListConfig? ServerListConfig { get; set; }

    /// <summary>False while the player chooses a server.</summary>
    public bool IsSelectServer { get; set; } = true;

    /// <summary>Where the content delivery begins; ends with a slash.</summary>
    public static string BaseUrl => ServerZone == BuildSettings.DevelopmentZone ? Settings.DevelopmentBaseUrl : Settings.LiveBaseUrl;

    public static string OSName => Settings.OSName;

    /// <summary>The folder of this version's configuration; ends without a slash.</summary>
    public static string CDNUrl => $"{BaseUrl}{ServerZone}/{OSName}/{Instance.Runtime.Services.Get<Device>().Version}";

    /// <summary>The page of the game in its store: the configuration's, or that of this build.</summary>
    public string MarketUrl => CDNConfig is { MarketUrl.Length: > 0 } config ? config.MarketUrl : Settings.MarketUrl;

    /// <summary>The folder of the chosen server's assets; empty without a server or when the game brings them along.</summary>
    public string GetBundleUrl => Server is { RemoteLoadPath.Length: > 0 } server
        ? $"{server.RemoteLoadPath.TrimEnd('/')}/bundle/{OSName}/{server.AssetVersion}"
        : "";

    /// <summary>Address of the chosen server; empty without one.</summary>
    public string IP => Server?.Address ?? "";

    public int Port => Server?.Port ?? 0;

    string IPlayerState.CurrentServerAddress => IP;

    bool IPlayerState.ShowsWatermark => CDNConfig is { EnableWatermark: true } config && !config.WatermarkRemovePids.Contains(PID);

    private static BuildSettings Settings => Instance.Runtime.Services.Find<BuildSettings>() ?? PlainSettings;

    private ServerListConfig.ServerInfo? Server => ServerListConfig?.GetCurrentServerInfo();
}
