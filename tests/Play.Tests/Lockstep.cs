using Honeymoor.Engine;
using Honeymoor.Server;
using Network;

namespace Honeymoor.Play.Tests;

/// <summary>
/// Lets the frames of a game begin only when nothing is under way beside it. The game's seconds pass in no time, while its server, the
/// platform and other threads need real ones.
/// </summary>
/// <param name="server">The one that runs now: a restart brings another.</param>
internal sealed class Lockstep(Runtime runtime, Func<GameServer> server)
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>Some work goes on until the test lets it end.</summary>
    private static readonly TimeSpan PatienceWithTasks = TimeSpan.FromSeconds(10);

    /// <summary>The game has to go on without answers that the platform holds back on purpose.</summary>
    private static readonly TimeSpan PatienceWithDelays = TimeSpan.FromSeconds(1);

    private readonly HashSet<Task> _late = [];
    private int _port;

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>The game can't go on without the server's answer: to a request, or to a login, which isn't counted among these.</summary>
    private static bool IsWaitingForServer => Client is { LastSendedPacketType: not null } or { IsConnect: true, AID: 0, PID.Length: > 0 }
        or { IsReconnectFlow: true } || GlobalManager.Instance.NetworkConnecting;

    private bool IsServerInStep
    {
        get
        {
            var traffic = Client.Traffic;
            // What the game has said last on an earlier connection counts as well.
            if (_port != traffic?.Port && server().Serves(_port)) return false;
            _port = traffic?.Port ?? 0;
            return traffic is not { } game || server().IsInStepWith(game);
        }
    }

    /// <summary>A task may itself wait for the next frame.</summary>
    private bool AreTasksDone => runtime.MainThread.HasWork || (!IsReadingTables && runtime.Routines.Awaited.All(task => task.IsCompleted || _late.Contains(task)));

    private static bool IsReadingTables => ResourceManager.InstanceOrNone is { Loading: true } resources && resources.GetDownloadException() is null;

    /// <param name="seconds">How long the frame is.</param>
    public void Await(float seconds)
    {
        var patience = server().Platform.Faults.Delay > TimeSpan.Zero ? PatienceWithDelays : PatienceWithTasks;
        if (!SpinWait.SpinUntil(() => IsServerInStep && AreTasksDone, patience))
        {
            if (!SpinWait.SpinUntil(() => IsServerInStep, Patience)) throw new TimeoutException($"The game and its server never came to rest: {Client.Traffic}.");
            _late.UnionWith(runtime.Routines.Awaited.Where(static task => !task.IsCompleted));
        }
        // What the server holds back comes as late in the game as it does here.
        if (IsWaitingForServer && server().Faults is { Delay.Ticks: > 0 } or { EntryDelay.Ticks: > 0 })
            Thread.Sleep(TimeSpan.FromSeconds(Math.Min(seconds, Clock.LongestFrame)));
    }
}
