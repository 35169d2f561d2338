using System.Text.RegularExpressions;
using Honeymoor.Engine;
using Honeymoor.Server.Platform;
using Korvath.Service;

/// <summary>Joins the game and the publisher's service SDK to the platform server that comes with the game.</summary>
internal static class PlatformService
{
    /// <summary>Nobody can own a name under "invalid", so what is meant for the game's own server never goes elsewhere.</summary>
    private const string Host = "https://platform.honeymoor.invalid";

    /// <param name="seal">Opens the documents that the platform gives out; none for programs that read none.</param>
    /// <param name="hasPages">Pages open in the game, if the player has a browser for them.</param>
    /// <param name="handler">Carries requests in place of the program itself.</param>
    /// <returns>The browser that shows pages, for whoever ends the program: it still has to end, too.</returns>
    public static ChromiumEngine? Begin(
        Runtime runtime, PlatformServer server, DocumentSeal? seal = null, bool hasPages = false, bool isDeveloper = false, HttpMessageHandler? handler = null)
    {
        var outside = new OutsidePages(server, Host);
        runtime.Services.Add(outside);
        runtime.Services.Add(new Honeymoor.Framework.BuildSettings
        {
            LiveBaseUrl = $"{Host}/cdn/", DocumentKey = seal?.Key ?? "", DocumentVector = seal?.Vector ?? "",
        });
        var browser = hasPages
            ? new ChromiumEngine(Path.Combine(runtime.Services.Get<Device>().DataFolder, "Web"), new PageHandler(server), Host) { Shorten = outside.Shorten }
            : null;
        runtime.Services.Add(new ServiceSettings
        {
            Hosts = new Dictionary<string, string> { ["alpha"] = Host, ["dev"] = Host, ["real"] = Host },
            Handler = handler ?? new PlatformHandler(server),
            WebEngine = browser,
            ToOutside = outside.Find,
            StoreSite = "https://play.google.com",
            IsDeveloper = isDeveloper,
        });
        ServiceHost.Begin(runtime);
        return browser;
    }
}

/// <summary>Lets the player's own browser see the pages of the game's server: from the first one on, they have a port.</summary>
internal sealed partial class OutsidePages(PlatformServer server, string host) : IDisposable
{
    private PlatformListener? _listener;

    public string Find(string url) => IsOwn(url) ? (_listener ??= new PlatformListener(server, hasPagesOnly: true)).Address + Shorten(url)[host.Length..] : url;

    /// <summary>The game's own pages don't ask who plays, and a browser writes down every address that it is given.</summary>
    public string Shorten(string url) => IsOwn(url) ? Secrets.Replace(url, "") : url;

    public void Dispose() => _listener?.Dispose();

    private bool IsOwn(string url) => url.StartsWith($"{host}/", StringComparison.Ordinal);

    [GeneratedRegex("(?<=[?&])KV(?:GameToken|DeviceKey|PlayerID|ChannelUserID)=[^&]*&")]
    private static partial Regex Secrets { get; }
}
