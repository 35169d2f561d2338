using System.Collections.Concurrent;
using Honeymoor.Game.Title;
using Honeymoor.Server.Platform;
using Honeymoor.Server.Tests;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>A server that others reach over the network. Each game that comes has files of its own, as on another machine.</summary>
internal sealed class Site : IDisposable
{
    private readonly List<string> _folders = [];

    public Site()
    {
        Server = Play.Do(static () => TestServer.Create(isDeveloperMode: true));
        Platform = new PlatformListener(Server.Server.Platform);
        Server.Server.Documents.Configuration["EnableSignInEmail"] = true;
        Server.Server.Documents.Configuration["KorvathS"]!["UseLog"] = true;
    }

    public TestServer Server { get; }

    /// <summary>What all games have logged, with every step of the service.</summary>
    public ConcurrentQueue<string> Lines { get; } = [];

    public PlatformListener Platform { get; }

    /// <summary>A new machine's files.</summary>
    public string AddMachine()
    {
        _folders.Add(Directory.CreateTempSubdirectory("honeymoor-machine-").FullName);
        return _folders[^1];
    }

    /// <summary>Makes an e-mail account, with which nobody plays yet.</summary>
    public void AddAccount(string address, string password) => Play.Do(async () =>
    {
        using var client = new HttpClient(new HttpClientHandler { AllowAutoRedirect = false });
        using var answer = await client.PostAsync($"{Platform.Address}/pages/emailauth/login?gameCode=drovel", new FormUrlEncodedContent(
            [new("action", "sign-up"), new("address", address), new("password", password), new("repeated", password)]));
        Assert.Equal(System.Net.HttpStatusCode.Found, answer.StatusCode);
    });

    /// <summary>Starts the game on a machine; its title waits for taps.</summary>
    /// <param name="handler">Carries the requests in place of the network.</param>
    public Play Open(string machine, IWebEngine web, HttpMessageHandler? handler = null) => Play.Visit(Server, new Game.Tests.TestGame(folder: machine), runtime =>
    {
        runtime.Services.Add(new BuildSettings
        {
            LiveBaseUrl = $"{Platform.Address}/cdn/", DocumentKey = Server.Seal.Key, DocumentVector = Server.Seal.Vector,
        });
        runtime.Services.Add(new ServiceSettings
        {
            Hosts = new Dictionary<string, string> { ["alpha"] = Platform.Address, ["dev"] = Platform.Address, ["real"] = Platform.Address },
            Handler = handler ?? ServiceSettings.CreateNetworkHandler(),
            WebEngine = web,
        });
        runtime.Log.Written += (_, line) => Lines.Enqueue(line);
        ServiceHost.Begin(runtime);
        TitleScene.Begin(runtime);
    });

    public void Dispose()
    {
        Platform.Dispose();
        Play.Do(() => Server.DisposeAsync().AsTask());
        foreach (var folder in _folders) Directory.Delete(folder, recursive: true);
    }
}
