using System.Runtime.CompilerServices;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Tests;
using Honeymoor.Game.Title;
using Honeymoor.Server;
using Honeymoor.Server.Platform;
using Honeymoor.Server.Tests;
using Network;

namespace Honeymoor.Play.Tests;

/// <summary>The whole game without a window, signed in with the real server over a real socket.</summary>
public sealed class Play : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly bool _ownsServer;

    private Play(TestServer server, Game.Tests.TestGame? game = null)
    {
        (Server, _ownsServer) = (server, game is null);
        Game = game ?? new Game.Tests.TestGame();
        Game.Host.BeforeFrame = new Lockstep(Game.Runtime, () => server.Server).Await;
    }

    public TestServer Server { get; }

    public Game.Tests.TestGame Game { get; }

    public TestWorld World { get; } = new();

    public static Client Client => NetworkManager.Instance.Client;

    public static DataManager Player => DataManager.Instance;

    /// <param name="prepare">Done before the game starts, on another thread. Names the player who goes on; none for a new one.</param>
    /// <param name="isHunting">The party hunts on the real field; else nothing happens by itself.</param>
    /// <param name="knowsHelp">No page of help opens by itself.</param>
    /// <param name="equip">Adds to the machine on which the game runs.</param>
    /// <param name="isDeveloper">The service lets other devices be simulated.</param>
    /// <param name="isOnNetwork">The publisher's platform is asked over real connections, too, and knows the player by their device's key.</param>
    public static Play Begin(
        Func<TestServer, Task<string?>>? prepare = null, bool isHunting = false, bool knowsHelp = true, Action<Honeymoor.Engine.Runtime>? equip = null,
        bool isDeveloper = false, bool isOnNetwork = false)
    {
        var play = Open(prepare, isHunting, equip, isDeveloper, isOnNetwork);
        var runtime = play.Game.Runtime;
        var signIn = LocalSignIn.Begin();
        play.Until(() => signIn.IsDone);
        if (!isHunting) runtime.Scenes.Load("Empty");
        play.Settle();
        // From here on the player stands on the field.
        play.World.MapTable = TableManager.Instance.Get<TableMap>(Player.MapID);
        play.World.Playing = true;
        if (!knowsHelp) return play;
        foreach (var page in TableManager.Instance.Rows<TableHelp>()) Player.BrevansSaveData!.AddHelp(page.ID);
        return play;
    }

    /// <summary>A game at a server that others use as well.</summary>
    internal static Play Visit(TestServer server, Game.Tests.TestGame game, Action<Honeymoor.Engine.Runtime> start)
    {
        var play = new Play(server, game);
        // Both sides agree on how long a login holds.
        game.Runtime.Services.Add<TimeProvider>(server.Clock);
        start(game.Runtime);
        return play;
    }

    /// <summary>The game as it opens: the clip runs, and nobody taps.</summary>
    /// <inheritdoc cref="Begin"/>
    public static Play Open(
        Func<TestServer, Task<string?>>? prepare = null, bool isHunting = true, Action<Honeymoor.Engine.Runtime>? equip = null, bool isDeveloper = false,
        bool isOnNetwork = false)
    {
        var play = new Play(Do(static () => TestServer.Create(isDeveloperMode: true)));
        var runtime = play.Game.Runtime;
        // Whoever was prepared is the one who has always played on this machine.
        if (prepare is not null && Do(() => prepare(play.Server)) is { } player) Do(() => play.Server.Server.FindOrMakeOwnPlayerID(player));
        if (!isHunting) runtime.Services.Add<IGameWorld>(play.World);
        // Both sides agree on how long a login holds.
        runtime.Services.Add<TimeProvider>(play.Server.Clock);
        equip?.Invoke(runtime);
        PlatformService.Begin(runtime, play.Server.Server.Platform, play.Server.Seal, isDeveloper: isDeveloper, handler: isOnNetwork
            ? new NetworkCarrier(play.Server.Server.Platform)
            : new PlatformHandler(() => play.Server.Server.Platform));
        TitleScene.Begin(runtime);
        play.Until(static () => Screen.Title is not null);
        return play;
    }

    /// <summary>A new player whose server misbehaves.</summary>
    public static Play BeginWith(Action<ServerFaults> fault) => Begin(server =>
    {
        fault(server.Server.Faults);
        return Task.FromResult<string?>(null);
    });

    /// <summary>Prepares a player whom the commands of developers have helped.</summary>
    public static Func<TestServer, Task<string?>> With(params ReqAdminCommand[] commands) => async server =>
    {
        await using var player = await server.Join("Lumo");
        foreach (var command in commands) await player.Ask<AnsAdminCommand>(command);
        return "Lumo";
    };

    /// <summary>Waits for the other side, whose work must not resume on the game's thread while that one waits.</summary>
    public static void Do(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    public static T Do<T>(Func<Task<T>> work) => Task.Run(work).GetAwaiter().GetResult();

    /// <summary>Runs frames until something is so.</summary>
    public void Until(Func<bool> condition, float secondsPerFrame = 1f / 30f, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        if (Comes(condition, secondsPerFrame)) return;
        var state = $"Connected: {Client.IsConnect}, in play: {Client.IsInPlay}, waits for {Client.LastSendedPacketType?.Name ?? "nothing"}, last refusal: {Client.ErrorCode}.";
        Assert.Fail($"It never came to {awaited}. {state} {string.Join(' ', Game.Host.Errors)}");
    }

    /// <summary>The same for tests that say by themselves what is wrong.</summary>
    public bool Comes(Func<bool> condition, float secondsPerFrame = 1f / 30f) => SpinWait.SpinUntil(() =>
    {
        Game.Host.Run(1, secondsPerFrame);
        return condition();
    }, Patience);

    /// <summary>Runs until the server has answered everything that was asked so far.</summary>
    public void Settle()
    {
        var isAnswered = false;
        Until(static () => Client.LastSendedPacketType is null);
        Assert.True(Client.ReqContentsAccess(eDefineContentsType.Mission, 0, () => isAnswered = true));
        Until(() => isAnswered);
    }

    /// <summary>Turns the clocks of both sides. Turned alone, the game's would go back with the server's next answer.</summary>
    public void MoveTo(DateTime time)
    {
        Server.Clock.Advance(time - Server.Clock.Now);
        Player.SetServerTime(time);
        Game.Host.RunSeconds(0.5f);
    }

    /// <summary>Loses the connection and runs until the game has found a new one.</summary>
    public void Reconnect()
    {
        Client.DisconnectClient(reconnectEnabled: true);
        Until(static () => Client.IsReconnectFlow);
        Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
    }

    /// <summary>Kills monsters of the first map. Each drops gold and experience for heroes.</summary>
    public void Hunt(int kills)
    {
        const long capling = 1210101;
        foreach (var report in Enumerable.Range(1, kills).Chunk(AnsDrop.MostRepeated))
        {
            Assert.True(Client.ReqDrop(report.Select(static serial => (serial, capling))));
            Settle();
        }
    }

    /// <summary>Does what the steps before one ask for.</summary>
    public void FollowGuide(long step)
    {
        while (QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest) is { } quest && quest.QuestID != step)
        {
            QuestManager.Instance.AddQuestUpdate(quest.QuestID, quest.QuestTable!.ConditionCount, overwrite: true);
            Settle();
            QuestManager.Instance.AddQuestReward(quest.QuestID);
            var done = quest.QuestID;
            Until(() =>
            {
                if (QuestManager.Instance.FindQuestData(done) is not { RewardCompleted: false }) return true;
                // The connection may be lost on the way, and the claim with it.
                if (Client.IsIdle) QuestManager.Instance.AddQuestReward(done);
                return false;
            });
            // As the screen does once the reward was seen.
            QuestManager.Instance.SetNextQuest();
            Assert.NotEqual(done, QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)?.QuestID);
        }
    }

    public void Dispose()
    {
        Assert.True(Game.Host.Errors.Count == 0, string.Join("\n", Game.Host.Errors));
        Game.Dispose();
        if (_ownsServer) Do(() => Server.DisposeAsync().AsTask());
    }
}
