using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Honeymoor.Server.Platform;

namespace Honeymoor.Service.Tests;

/// <summary>A game without a window, with the SDK and the real platform server behind a real connection.</summary>
internal sealed class TestService : IDisposable
{
    private static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>Stands for the address of the game's own server.</summary>
    public const string Local = "local";

    private readonly string _folder;
    private readonly bool _ownsFolder;

    /// <param name="folder">The files of an earlier game; new ones when none is given.</param>
    /// <param name="handler">Carries the requests in place of the network.</param>
    /// <param name="useLog">The SDK's log switch.</param>
    /// <param name="host">The address of the servers; <see cref="Local"/> for the game's own one.</param>
    /// <param name="web">Shows web pages.</param>
    /// <param name="content">Files in place of those that come with the game.</param>
    /// <param name="android">Makes a phone of the machine.</param>
    /// <param name="diagramServer">Draws diagrams.</param>
    public TestService(
        string? folder = null, HttpMessageHandler? handler = null, bool useLog = false, string? host = null, IWebEngine? web = null, string? content = null,
        IAndroid? android = null, string diagramServer = "")
    {
        _ownsFolder = folder is null;
        _folder = folder ?? Directory.CreateTempSubdirectory("honeymoor-service-").FullName;
        StandardServices.AddTo(Host.Runtime, _folder, content ?? Content);
        Host.Runtime.Services.Add<TimeProvider>(Clock);
        Host.Runtime.Log.Written += (_, line) => Lines.Enqueue(line);
        Listener = new PlatformListener(Server);
        host = host == Local ? Listener.Address : host ?? (handler is null ? Listener.Address : "https://platform.invalid");
        Host.Runtime.Services.Add(new ServiceSettings
        {
            Hosts = new Dictionary<string, string> { ["alpha"] = host, ["dev"] = host, ["real"] = host },
            Handler = handler ?? ServiceSettings.CreateNetworkHandler(),
            WebEngine = web,
            DiagramServer = diagramServer,
            IsDeveloper = true,
        });
        if (android is not null) Host.Runtime.Services.Add(android);
        ServiceHost.Begin(Host.Runtime);
        Service.GetConfiguration().SetUseLog(useLog);
    }

    public HeadlessHost Host { get; } = new();

    public PlatformServer Server { get; } = new(Content);

    public PlatformListener Listener { get; }

    public TestClock Clock { get; } = new();

    /// <summary>What was logged so far, from whichever thread.</summary>
    public ConcurrentQueue<string> Lines { get; } = [];

    /// <summary>Where the game keeps its files.</summary>
    public string Folder => _folder;

    public IService Service => ServiceFactory.GetService();

    public IResult Start() => Wait<IResult>(listener => Service.Initialize(listener));

    public void Reset()
    {
        var isOver = false;
        Service.Reset(() => isOver = true);
        Until(() => isOver);
    }

    /// <summary>Runs frames until an operation has answered.</summary>
    public T Wait<T>(Action<ResultDelegate<T>> operation)
    {
        var answers = new List<T>();
        operation(answers.Add);
        Until(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    /// <summary>Runs frames, with time for the other side in between, until something is so.</summary>
    /// <param name="look">Tells what there is instead.</param>
    public void Until(Func<bool> condition, Func<string>? look = null, [CallerArgumentExpression(nameof(condition))] string awaited = "") =>
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Host.Run(1);
            return condition();
        }, Patience), $"It never came to {awaited}. {look?.Invoke()}");

    public void Dispose()
    {
        DisposeButKeepFiles();
        if (_ownsFolder) Directory.Delete(_folder, recursive: true);
    }

    public void DisposeButKeepFiles()
    {
        Host.Dispose();
        Listener.Dispose();
    }
}

/// <summary>Stands still until a test moves it; timers go by the real time.</summary>
internal sealed class TestClock : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2026, 12, 23, 12, 0, 0, TimeSpan.Zero);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => Now;
}
