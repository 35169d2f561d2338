namespace Honeymoor.Game.Player;

/// <summary>What the publisher may change about the game without a new version. Keys that the document leaves out keep these values.</summary>
public sealed class CDNConfig
{
    /// <summary>Empty for the page that the build names.</summary>
    public string MarketUrl { get; set; } = "";

    public bool MultiTouchEnabled { get; set; } = true;

    public bool CrashReport { get; set; } = true;

    /// <summary>The servers are being worked on: the start ends with a message.</summary>
    public bool CDNCheck { get; set; }

    /// <summary>Without an update the game doesn't start.</summary>
    public bool ForcedUpdate { get; set; }

    public bool Recommendupdate { get; set; }

    /// <summary>The player chooses among the servers before the start.</summary>
    public bool ShowServerList { get; set; }

    /// <summary>The store may ask for a review.</summary>
    public bool EnableGoogleReview { get; set; } = true;

    /// <summary>Below the base address of the content delivery.</summary>
    public string PathServerList { get; set; } = "ServerList/serverlist_dev.config";

    public bool EnableSignInGoogle { get; set; } = true;

    public bool EnableSignInApple { get; set; } = true;

    public bool EnableSignInEmail { get; set; } = true;

    public bool EnableSignInGuest { get; set; } = true;

    /// <summary>Seconds for which a staff login holds.</summary>
    public int HxTime { get; set; } = 3600;

    public bool EnableHxOtp { get; set; }

    /// <summary>Only staff may log in.</summary>
    public bool EnableHxLogin { get; set; }

    /// <summary>Every screen is marked, but for these players.</summary>
    public bool EnableWatermark { get; set; }

    public string[] WatermarkRemovePids { get; set; } = [];

    public KorvathSDK KorvathS { get; set; } = new();

    /// <summary>Players who start with the mirror of this configuration.</summary>
    public string[] LiveMirrorPids { get; set; } = [];

    public sealed class KorvathSDK
    {
        public string Zone { get; set; } = "dev";

        public string Market { get; set; } = "korvath";

        public bool UseLog { get; set; } = true;
    }

    /// <exception cref="InvalidDataException">The text is no configuration that the game could use.</exception>
    public static CDNConfig Read(string json)
    {
        var config = ConfigText.Read<CDNConfig>(json);
        ConfigText.Check(config.MarketUrl is "" || ConfigText.IsWebAddress(config.MarketUrl), "store page");
        ConfigText.Check(ConfigText.IsPathBelow(config.PathServerList), "server list");
        ConfigText.Check(config.HxTime >= 0, "time for staff logins");
        ConfigText.Check(config.WatermarkRemovePids.Concat(config.LiveMirrorPids).All(static player => player is not null), "player");
        return config;
    }
}
