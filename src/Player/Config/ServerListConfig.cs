namespace Honeymoor.Game.Player;

/// <summary>The game servers, by the zone that each serves.</summary>
public sealed class ServerListConfig
{
    private ServerInfo? _current;

    public List<ServerInfo> ServerList { get; set; } = [];

    public sealed class ServerInfo
    {
        /// <summary>The zone.</summary>
        public string Type { get; set; } = BuildSettings.DevelopmentZone;

        public string Address { get; set; } = "127.0.0.1";

        public int Port { get; set; } = 14000;

        /// <summary>The folder of the server's assets.</summary>
        public string AssetVersion { get; set; } = "0.01.01";

        /// <summary>Where those folders lie; empty when the game brings its assets along.</summary>
        public string RemoteLoadPath { get; set; } = "";
    }

    /// <exception cref="InvalidDataException">The text is no list that the game could use.</exception>
    public static ServerListConfig Read(string json)
    {
        var config = ConfigText.Read<ServerListConfig>(json);
        ConfigText.Check(config.ServerList.TrueForAll(static server => server is not null), "server");
        foreach (var server in config.ServerList)
        {
            ConfigText.Check(Uri.CheckHostName(server.Address) != UriHostNameType.Unknown, "address of a server");
            ConfigText.Check(server.Port is > 0 and <= ushort.MaxValue, "port of a server");
            ConfigText.Check(server.RemoteLoadPath is "" || ConfigText.IsWebAddress(server.RemoteLoadPath), "place of a server's assets");
            ConfigText.Check(ConfigText.IsPathBelow(server.AssetVersion), "version of a server's assets");
        }
        return config;
    }

    /// <summary>The first server of the chosen zone, kept until <see cref="ResetCurrentServerInfo"/>.</summary>
    public ServerInfo? GetCurrentServerInfo() => _current ??= ServerList.Find(static server => server.Type == DataManager.ServerZone);

    public void ResetCurrentServerInfo() => _current = null;
}
