namespace Honeymoor.Framework;

/// <summary>Where this build of the game finds its services. The program may put others into the services of the running game before it starts.</summary>
public sealed record BuildSettings
{
    /// <summary>The zone whose servers are for development.</summary>
    public const string DevelopmentZone = "dev_ftp";

    /// <summary>Base addresses of the content delivery; each ends with a slash. Empty where the game brings its content along.</summary>
    public string LiveBaseUrl { get; init; } = "";

    public string DevelopmentBaseUrl { get; init; } = "";

    /// <summary>Opens the configuration and the list of servers: a key of 32 bytes and a vector of 16, both as Base64.</summary>
    public string DocumentKey { get; init; } = "";

    public string DocumentVector { get; init; } = "";

    /// <summary>The platform as the content delivery names it.</summary>
    public string OSName { get; init; } = "android";

    /// <summary>The page of the game in its store.</summary>
    public string MarketUrl { get; init; } = "";

    /// <summary>The publisher's help pages, without a slash at the end; empty where there are none.</summary>
    public string HelpUrl { get; init; } = "";

    /// <summary>Seals the save files.</summary>
    public string SavePassword { get; init; } = "";

    /// <summary>The game's key at the advertising service, for Android and for Apple's phones.</summary>
    public string AOSAppKey { get; init; } = "";

    public string IOSAppKey { get; init; } = "";

    /// <summary>The game at the service that counts installs: the developer's key and the id in the store.</summary>
    public string AttributionDevKey { get; init; } = "";

    public string AttributionAppID { get; init; } = "";
}
