using System.Diagnostics;
using System.Globalization;
using Honeymoor.Engine;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Title;
using Honeymoor.Play.Tests;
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
        Host.BeforeFrame = new Lockstep(Host.Runtime, () => Server).Await;
        Host.BeforeFrame += seconds =>
        {
            _clock.Advance(TimeSpan.FromSeconds(seconds));
            FrameStart = Stopwatch.GetTimestamp();
        };
    }

    public static Client Client => NetworkManager.Instance.Client;

    public static DataManager Player => DataManager.Instance;

    public HeadlessHost Host { get; } = new();

    public GameServer Server { get; }

    public string DatabaseFile => Path.Combine(_folder, "Server.db");

    /// <summary>When the latest frame began, after all that it had waited for.</summary>
    public long FrameStart { get; private set; }

    /// <summary>What the server logged, and whatever else went wrong.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>There from the sign-in on.</summary>
    public Ledger Ledger { get => field ?? throw new InvalidOperationException("Nobody has signed in."); private set; }

    /// <summary>Signs in and waits until somebody stands on the field.</summary>
    public void Enter()
    {
        TitleScene.Begin(Host.Runtime);
        var signIn = LocalSignIn.Begin();
        Ledger = new Ledger(Host.Runtime.Services);
        // The title looks for new files beside its frames, for as long as the machine needs.
        while (!signIn.IsDone) Host.Run(1, Frame);
        Until(static () => CharacterManager.Instance.MyLeader is not null, "nobody came to the field");
    }

    public void Run(float seconds) => Host.RunSeconds(seconds, Frame);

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
        if (Host.RunUntil(condition, LongestWait, Frame)) return;
        throw new InvalidOperationException(string.Create(
            CultureInfo.InvariantCulture,
            $"In {LongestWait} seconds {fault}: connected {Client.IsConnect}, coming back {Client.IsReconnectFlow}, waiting for {Client.LastSendedPacketType?.Name ?? "nothing"}.\n{string.Join('\n', Host.Errors)}"));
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
