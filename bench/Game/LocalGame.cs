using System.Globalization;
using Honeymoor.Engine;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Title;
using Honeymoor.Server;
using Honeymoor.Server.Platform;
using Honeymoor.Server.Tests;
using Network;

namespace Honeymoor.Bench.Game;

/// <summary>The whole game without a window beside its own server, on one clock that runs as fast as both can.</summary>
public sealed class LocalGame : IAsyncDisposable
{
    private const float Frame = 1f / 30f;
    private const float LongestWait = 300f;

    private readonly string _folder = Directory.CreateTempSubdirectory("honeymoor-bench-").FullName;
    private readonly ManualClock _clock = new();

    /// <param name="isDeveloperMode">The server takes the commands of the developers' console.</param>
    public LocalGame(int seed = 1, bool isDeveloperMode = false)
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        StandardServices.AddTo(Host.Runtime, _folder);
        Host.Runtime.Services.Add<TimeProvider>(_clock);
        GameAssets.Register(Host.Runtime, content);
        var seal = DocumentSeal.Create();
        Server = new GameServer(new GameServerOptions
        {
            ContentFolder = content,
            DatabaseFile = DatabaseFile,
            Seal = seal,
            Port = 0,
            Clock = _clock,
            IsDeveloperMode = isDeveloperMode,
            Random = new Random(seed),
            Log = Faults.Add,
        });
        PlatformService.Begin(Host.Runtime, Server.Platform, seal);
    }

    public static Client Client => NetworkManager.Instance.Client;

    public static DataManager Player => DataManager.Instance;

    public HeadlessHost Host { get; } = new();

    public GameServer Server { get; }

    public string DatabaseFile => Path.Combine(_folder, "Server.db");

    /// <summary>What the server logged, and whatever else went wrong.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Done after each frame.</summary>
    public Action? Framed { get; set; }

    /// <summary>There from the sign-in on.</summary>
    public Ledger Ledger { get => field ?? throw new InvalidOperationException("Nobody has signed in."); private set; }

    /// <summary>Signs in and waits until somebody stands on the field.</summary>
    public void Enter()
    {
        TitleScene.Begin(Host.Runtime);
        var signIn = LocalSignIn.Begin();
        Ledger = new Ledger(Host.Runtime.Services);
        // Tables and first answers take real time.
        while (!signIn.IsDone)
        {
            Run(Frame);
            Thread.Sleep(5);
        }
        Until(static () => CharacterManager.Instance.MyLeader is not null, "nobody came to the field");
    }

    /// <summary>The game's clock outruns real answers, so it waits a little whenever one is due.</summary>
    public void Run(float seconds)
    {
        for (var left = seconds; left > Frame / 2; left -= Frame)
        {
            RunFrame(Frame);
            if (!Client.IsIdle) Thread.Sleep(1);
        }
    }

    public void RunFrame(float seconds)
    {
        _clock.Advance(TimeSpan.FromSeconds(seconds));
        Host.Run(1, seconds);
        Framed?.Invoke();
    }

    /// <summary>The connection ends, and somebody signs in again after so long.</summary>
    public void Return(TimeSpan away)
    {
        Client.DisconnectClient(reconnectEnabled: true);
        Until(static () => Client.IsReconnectFlow, "the end of the connection went unseen");
        _clock.Advance(away);
        Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true }, "there was no way back");
    }

    public void Until(Func<bool> condition, string fault)
    {
        if (Comes(condition)) return;
        throw new InvalidOperationException(string.Create(
            CultureInfo.InvariantCulture,
            $"In {LongestWait} seconds {fault}: connected {Client.IsConnect}, coming back {Client.IsReconnectFlow}, waiting for {Client.LastSendedPacketType?.Name ?? "nothing"}.\n{string.Join('\n', Host.Errors)}"));
    }

    /// <returns>Whether something becomes so before long.</returns>
    public bool Comes(Func<bool> condition)
    {
        for (var waited = 0f; !condition(); waited += Frame)
        {
            if (waited > LongestWait) return false;
            Run(Frame);
            // The server may have something to say that nobody asked for.
            Thread.Sleep(1);
        }
        return true;
    }

    /// <summary>Sends a request and waits for the answer.</summary>
    /// <returns>Whether it went out.</returns>
    public bool Ask(Func<bool> request)
    {
        Until(static () => Client.IsIdle, "the server didn't answer");
        var isSent = request();
        Until(static () => Client.LastSendedPacketType is null, "the server didn't answer");
        return isSent;
    }

    /// <summary>Gives a command of the developers' console.</summary>
    public void Command(eAdminCommandType type, long first = 0, long second = 0)
    {
        Ask(() => Client.Send(new ReqAdminCommand { Type = type, Variable1 = first, Variable2 = second }));
        Run(0.5f);
    }

    /// <summary>Every hero at a high level, every mode open, and tickets for them.</summary>
    public void GrowUp()
    {
        Command(eAdminCommandType.AllHeroes, 1);
        Command(eAdminCommandType.AllHeroLevel, 220);
        Command(eAdminCommandType.FieldMapRank, 200);
        Command(eAdminCommandType.ArenaScoreChange, 4100);
        Command(eAdminCommandType.UpdateGoods, (long)eDefineGoods.ArenaTicket, 90);
        Command(eAdminCommandType.UpdateGoods, (long)eDefineGoods.BossRushTicket, 5);
        Command(eAdminCommandType.UpdateGoods, (long)eDefineGoods.ChaosRuinsTicket, 5);
    }

    public async ValueTask DisposeAsync()
    {
        Host.Dispose();
        await Server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }
}
