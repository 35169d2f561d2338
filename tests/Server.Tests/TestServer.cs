using System.Collections.Concurrent;
using Honeymoor.Server.Platform;

namespace Honeymoor.Server.Tests;

/// <summary>The real server with the real content, its state in a folder of its own.</summary>
public sealed class TestServer : IAsyncDisposable
{
    private static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly string _folder = Directory.CreateTempSubdirectory("honeymoor-server-").FullName;

    private string _content = Content;

    private readonly bool _isDeveloperMode;

    private readonly TimeSpan _farewell;

    private readonly TimeSpan _strangerTime;

    private TestServer(bool isDeveloperMode, TimeSpan farewell, TimeSpan strangerTime)
    {
        _strangerTime = strangerTime;
        _isDeveloperMode = isDeveloperMode;
        _farewell = farewell;
        Server = Start(port: 0);
    }

    public GameServer Server { get; private set; }

    public DocumentSeal Seal { get; } = DocumentSeal.Create();

    public ManualClock Clock { get; } = new();

    /// <summary>What the server has logged.</summary>
    public ConcurrentQueue<string> Lines { get; } = [];

    public string DatabaseFile => Path.Combine(_folder, "Server.db");

    /// <param name="isDeveloperMode">Takes the commands of the developers' console.</param>
    /// <param name="farewell">How long it listens to leaving games when it stops.</param>
    /// <param name="strangerTime">How long it waits for a login, and for one message before.</param>
    public static async Task<TestServer> Create(bool isDeveloperMode = false, TimeSpan farewell = default, TimeSpan? strangerTime = null)
    {
        var server = new TestServer(isDeveloperMode, farewell, strangerTime ?? TimeSpan.FromMinutes(5));
        await server.Server.Ready;
        return server;
    }

    /// <summary>Stops the server and starts it again on the same state and port.</summary>
    public async Task Restart()
    {
        await Server.DisposeAsync();
        Server = Start(Server.Port);
        await Server.Ready;
    }

    /// <summary>Starts again with tables in which texts were replaced.</summary>
    public async Task Restart(params (string Table, string Old, string New)[] changes)
    {
        _content = Path.Combine(_folder, "content");
        var tables = Directory.CreateDirectory(Path.Combine(_content, "tables")).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(Content, "tables")))
            File.Copy(file, Path.Combine(tables, Path.GetFileName(file)));
        foreach (var (table, old, changed) in changes)
        {
            var file = Path.Combine(tables, $"{table}.json");
            var text = await File.ReadAllTextAsync(file);
            Assert.Contains(old, text);
            await File.WriteAllTextAsync(file, text.Replace(old, changed));
        }
        await Restart();
    }

    /// <summary>Leaves the state as a killed process would, whatever a stopping server may still write, and starts again on it.</summary>
    /// <param name="meanwhile">What happens to the files in the folder.</param>
    public async Task Kill(Action<string>? meanwhile = null)
    {
        var files = Directory.GetFiles(_folder).ToDictionary(file => file, File.ReadAllBytes);
        await Server.DisposeAsync();
        foreach (var file in Directory.GetFiles(_folder)) File.Delete(file);
        foreach (var (file, bytes) in files) await File.WriteAllBytesAsync(file, bytes);
        meanwhile?.Invoke(_folder);
        await Restart();
    }

    public Task<TestGame> Connect() => TestGame.Connect(Server);

    /// <summary>A game with a new player in play.</summary>
    public async Task<TestGame> Join(string name = "Lumo")
    {
        var game = await Connect();
        await game.LogIn(name);
        await game.Create(name);
        return game;
    }

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    private GameServer Start(int port) => new(new GameServerOptions
    {
        ContentFolder = _content,
        DatabaseFile = DatabaseFile,
        Seal = Seal,
        Port = port,
        Farewell = _farewell,
        StrangerTime = _strangerTime,
        StrangerMessageTime = _strangerTime,
        Clock = Clock,
        Random = new Random(7),
        IsDeveloperMode = _isDeveloperMode,
        Log = line =>
        {
            Lines.Enqueue(line);
            TestContext.Current.TestOutputHelper?.WriteLine(line);
        },
    });
}
