/*
 * Checks how GlobalManager serves the server connection from frame to frame and how it loads
 * scenes one at a time. The constructor registers a Connection that only counts calls and keeps
 * flags, so a test sets Started, IsConnect and AID, runs frames and compares the counts. Scenes
 * are registered by name with a function that builds them, and frames are run to let a load
 * finish.
 */
namespace Honeymoor.Game.Tests.Framework;

public sealed class GlobalManagerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Connection _connection = new();

    public GlobalManagerTests() => _game.Runtime.Services.Add<IGameConnection>(_connection);

    private static GlobalManager Global => GlobalManager.Instance;

    [Theory]
    [InlineData(false, true, 5, 0, 0)]
    [InlineData(true, false, 5, 0, 0)]
    [InlineData(true, true, 0, 3, 0)]
    [InlineData(true, true, 5, 3, 1)]
    public void Messages_are_handled_once_started_and_kept_alive_once_logged_in(bool started, bool connected, long account, int dispatches, int keepAlives)
    {
        Global.Started = started;
        (_connection.IsConnect, _connection.AID) = (connected, account);
        // Frames that ran earlier may have counted already, as UpdateLate depends on neither
        // Started nor the connection.
        _connection.LateUpdates = 0;

        _game.Host.Run(3);

        // UpdateFrame needs both a started game and a connection, and the keep-alive needs an
        // account other than 0 as well. The first keep-alive is due at once, so three frames give
        // one; UpdateLate comes in each frame in all four cases.
        Assert.Equal((dispatches, keepAlives, 3), (_connection.Updates, _connection.KeepAlives, _connection.LateUpdates));
    }

    [Fact]
    public void Without_tables_the_server_hears_of_the_client_every_thirty_seconds_of_game_time()
    {
        Global.Started = true;
        (_connection.IsConnect, _connection.AID) = (true, 5);
        _game.Runtime.Clock.Scale = 2f;

        // At double speed 14.5 seconds are 29 of game time, so only the keep-alive sent at the
        // start has gone out. One more second makes 31 and brings the second.
        _game.Host.RunSeconds(14.5f, 0.1f);
        Assert.Equal(1, _connection.KeepAlives);
        _game.Host.RunSeconds(1f, 0.1f);
        Assert.Equal(2, _connection.KeepAlives);
    }

    [Fact]
    public void Only_one_scene_is_loaded_at_a_time()
    {
        var built = new List<string>();
        foreach (var name in (string[])["First", "Second"]) _game.Runtime.Scenes.Register(name, _ => built.Add(name));
        var completed = 0;

        Global.LoadScene("First", completeFunc: () =>
        {
            completed++;
            // The load still counts as running while its completeFunc is called, so this request
            // is turned down like the one made right after LoadScene("First").
            Global.LoadScene("Second");
        });
        Global.LoadScene("Second");
        _game.Host.Run(2);

        Assert.Equal(["First"], built);
        Assert.Equal(1, completed);
        // The same request is accepted now that "First" is done, which shows that it was refused
        // only for the time of the load.
        Global.LoadScene("Second");
        _game.Host.Run(1);
        Assert.Equal("Second", Global.GetLastScene()!.Name);
    }

    [Theory]
    [InlineData("Missing", 1)]
    [InlineData("Broken", 0)]
    public void A_scene_that_fails_to_load_keeps_none_from_loading_later(string name, int listenersLeft)
    {
        _game.Runtime.Scenes.Register("Broken", _ => throw new InvalidOperationException("broken"));
        _game.RecordEvents();

        Global.LoadScene(name);
        _game.Host.Run(1);
        // "Missing" was never registered, and the listener from RecordEvents is still there after
        // it fails. "Broken" fails only while it is being built, when the listeners are already
        // gone.
        Assert.Equal(listenersLeft, EventManager.Instance.ListenerCount);
        Assert.Single(_game.Host.Errors);

        // Would be refused as a second load if the failure had left the first one marked as
        // running.
        Global.LoadScene("Empty");
        _game.Host.Run(1);
        Assert.Equal("Empty", Global.GetLastScene()!.Name);
    }

    [Fact]
    public void Back_to_the_title_closes_the_connection_for_good_unless_it_was_lost()
    {
        _game.Runtime.Scenes.Register(GlobalManager.TitleScene, _ => { });

        Global.LoadScene(GlobalManager.TitleScene);
        _game.Host.Run(1);
        Assert.Empty(_connection.Disconnects);

        Global.SetNetworkConnecting(false, false);
        Global.LoadScene(GlobalManager.TitleScene);
        // Checked without running a frame: the connection is closed within LoadScene itself. The
        // false says that no reconnecting is wanted.
        Assert.Equal([false], _connection.Disconnects);
        // After such a closing, later reports about the network are ignored: both flags stay false
        // although true is passed for each.
        Global.SetNetworkConnecting(true, true);
        Assert.Equal((false, false), (Global.NetworkConnecting, Global.NetworkDisconnected));
    }

    public void Dispose() => _game.Dispose();

    private sealed class Connection : IGameConnection
    {
        public string WatermarkText => "";

        public bool IsConnect { get; set; }

        public long AID { get; set; }

        public bool IsReconnectFlow => false;

        public bool ShowNetworkConnectionPopup => false;

        public int Updates { get; private set; }

        public int LateUpdates { get; set; }

        public int KeepAlives { get; private set; }

        /// <summary>
        /// Keeps the argument of each call, so that a test can compare both how often the
        /// connection was closed and in which way.
        /// </summary>
        public List<bool> Disconnects { get; } = [];

        public void ConnectClient() => IsConnect = true;

        public void DisconnectClient(bool reconnectEnabled) => Disconnects.Add(reconnectEnabled);

        public void ReqKeepAlive() => KeepAlives++;

        public void ReqClearMap() { }

        public void UpdateFrame() => Updates++;

        public void UpdateLate() => LateUpdates++;
    }
}
