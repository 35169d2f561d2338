using System.Text.RegularExpressions;
using Honeymoor.Engine;
using Honeymoor.Framework;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Service;
using Honeymoor.Server.Platform;
using Korvath.Service;
using Korvath.Service.Core.Utility;

/// <summary>Joins the publisher's service SDK to the platform server that comes with the game.</summary>
internal static class PlatformService
{
    /// <summary>Nobody can own a name under "invalid", so what is meant for the game's own server never goes elsewhere.</summary>
    private const string Host = "https://platform.honeymoor.invalid";

    public static void Begin(Runtime runtime, PlatformServer server, bool isDeveloper = false)
    {
        var outside = new OutsidePages(server, Host);
        runtime.Services.Add(outside);
        runtime.Services.Add(new ServiceSettings
        {
            Hosts = new Dictionary<string, string> { ["alpha"] = Host, ["dev"] = Host, ["real"] = Host },
            Handler = new PlatformHandler(server),
            WebEngine = new ChromiumEngine(Path.Combine(runtime.Services.Get<Device>().DataFolder, "Web"), new PageHandler(server), Host),
            ToOutside = outside.Find,
            IsDeveloper = isDeveloper,
        });
        ServiceHost.Begin(runtime);
    }

    /// <summary>Collects crashes from now on, starts the service and notes in the log how that went; nobody has to wait for it.</summary>
    public static void Start(Runtime runtime)
    {
        ZED5Manager.Instance.InitCrashReport();
        runtime.Services.Get<IMarketing>().Init();
        StaticRoutine.StartRoutine(StartInTime(runtime));
    }

    /// <summary>Parts the work, so that no frame of the game's own start takes longer for it.</summary>
    private static IEnumerator<Wait> StartInTime(Runtime runtime)
    {
        // Tables come first: the field waits for them, and nobody waits for this.
        while (TableManager.InstanceOrNone is not { IsInit: true }) yield return Wait.NextFrame;
        yield return Wait.For(ServiceHost.Current.ReadAhead());
        var service = ServiceFactory.GetService();
        yield return Wait.NextFrame;
        service.Initialize(result =>
        {
            AdManager.Instance.Init();
            if (result.IsSuccess) runtime.Log.Info($"The service has started: {result}");
            else runtime.Log.Warning($"The service didn't start: {result}");
        });
    }
}

/// <summary>Lets the player's own browser see the pages of the game's server: from the first one on, they have a port.</summary>
internal sealed partial class OutsidePages(PlatformServer server, string host) : IDisposable
{
    private PlatformListener? _listener;

    public string Find(string url) => url.StartsWith($"{host}/", StringComparison.Ordinal)
        ? (_listener ??= new PlatformListener(server, hasPagesOnly: true)).Address + Secrets.Replace(url[host.Length..], "")
        : url;

    public void Dispose() => _listener?.Dispose();

    /// <summary>These pages don't ask who plays, and a browser writes down every address that it is given.</summary>
    [GeneratedRegex("(?<=[?&])KV(?:GameToken|DeviceKey|PlayerID|ChannelUserID)=[^&]*&")]
    private static partial Regex Secrets { get; }
}
