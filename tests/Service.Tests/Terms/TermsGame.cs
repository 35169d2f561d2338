using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Server;
using Honeymoor.Server.Platform;

namespace Honeymoor.Service.Tests;

/// <summary>A publisher who asks: the real server with the example's terms, and one game after the other on the same device.</summary>
internal sealed class TermsGame : IDisposable
{
    public const string Host = "https://platform.invalid";

    private static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly string _folder = Directory.CreateTempSubdirectory("honeymoor-terms-").FullName;
    private readonly string? _look;
    private readonly bool _hasBrowser;

    /// <param name="look">Files of the service in place of its own.</param>
    /// <param name="hasBrowser">Pages are shown by the player's own browser.</param>
    public TermsGame(string? look = null, bool hasBrowser = false)
    {
        (_look, _hasBrowser) = (look, hasBrowser);
        (Server, Game) = (StartServer(), null!);
        Begin();
    }

    public GameServer Server { get; private set; }

    public TestService Game { get; private set; }

    public MemoryWebEngine Web { get; private set; } = new();

    public IService Service => Game.Service;

    public ITermsOfService Terms => Service.GetTermsOfService();

    /// <summary>The uppermost one; toasts stand above all.</summary>
    public Dialog Dialog => Game.Host.Runtime.ScreenParts.OfType<Canvas>().Select(static canvas => canvas.Root).OfType<Dialog>().Last();

    /// <summary>What the shown toast says; empty without one.</summary>
    public string Notice => Game.Host.Runtime.ScreenParts.OfType<Canvas>().Select(static canvas => canvas.Root).FirstOrDefault(static root => root.Name == "Toast")
        ?.GetComponentInChildren<LocalizationText>()?.Text.Text ?? "";

    /// <summary>Everything that the game has told the platform's log about terms, as event and code. Batches may come late, and twice.</summary>
    public string Log => string.Join(' ', Server.Platform.Logs.Records
        .Where(static record => record.GetProperty("I_LogId").GetInt32() == 401).Select(static record => record.GetProperty("I_LogDes"))
        .Select(static terms => terms.GetProperty("eventType").GetString() + (terms.TryGetProperty("extraValue", out var code) ? $":{code.GetString()}" : ""))
        .Distinct().Order());

    /// <summary>Ends the game and begins another one with its files.</summary>
    public void Restart(bool withServer = false)
    {
        Game.DisposeButKeepFiles();
        if (withServer)
        {
            Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
            Server = StartServer();
        }
        Begin();
    }

    /// <summary>Signs a guest up, or in again.</summary>
    public void SignIn()
    {
        var channels = Service.GetChannelManager();
        if (!Service.GetPlayer().Exists()) Assert.True(Game.Wait<IResult>(channels.SignUp).IsSuccess);
        Assert.True(Game.Wait<IResult>(channels.SignIn).IsSuccess);
    }

    /// <summary>All controls of a kind in the uppermost dialog.</summary>
    public T[] All<T>() where T : Control => [.. Below(Dialog).OfType<T>().Where(static control => control.IsActive)];

    public T Find<T>(Predicate<T> isMeant) where T : Control => Array.Find(All<T>(), isMeant) ?? throw new InvalidOperationException("It isn't there.");

    public void Press(string text) => Find<Button>(button => button.Text == text).Click();

    /// <summary>Follows one of the two links on the parents' page.</summary>
    public void DecideAsParents(MemoryWebPage page, int decision)
    {
        var address = $"{Host}/pages/parents/decide/{decision}?playerId={Service.GetPlayer().GetPlayerId()}";
        var answer = Task.Run(() => Server.Platform.AnswerPage(new HttpRequestMessage(HttpMethod.Get, address), default)).GetAwaiter().GetResult();
        page.Redirect(address, answer.Headers.Location!.OriginalString);
    }

    public void Dispose()
    {
        Game.DisposeButKeepFiles();
        Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(_folder, recursive: true);
    }

    private static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(static child => Below(child).Prepend(child));

    private void Begin()
    {
        Web = new MemoryWebEngine();
        // The browser may still write when the game is over, so its files are its own.
        IWebEngine web = _hasBrowser ? new ChromiumEngine(Directory.CreateTempSubdirectory("honeymoor-web-").FullName, new PageHandler(Server.Platform), Host) : Web;
        Game = new TestService(_folder, new PlatformHandler(() => Server.Platform), web: web, content: _look);
        Assert.True(Game.Start().IsSuccess);
        Game.Host.Runtime.Scenes.Register("Next", static _ => { });
        Game.Host.Runtime.Scenes.Load("Next");
        Game.Host.Run(1);
    }

    private GameServer StartServer()
    {
        var server = new GameServer(new GameServerOptions { ContentFolder = Content, DatabaseFile = Path.Combine(_folder, "Server.db"), Port = 0 });
        server.Platform.Terms = TermsData.Read(Path.Combine(Content, "platform", "terms.json"));
        return server;
    }
}

/// <summary>Keeps what the caller of a question hears.</summary>
internal sealed class Heard
{
    private readonly List<string> _all = [];

    public bool IsOpen => _all is [.., "OPENED 0"];

    public bool IsOver => _all.Exists(static heard => !heard.StartsWith("OPENED", StringComparison.Ordinal));

    public void Hear(IResult result, UIViewState state) => _all.Add($"{state} {result.TotalCode}");

    public override string ToString() => string.Join(", ", _all);
}
