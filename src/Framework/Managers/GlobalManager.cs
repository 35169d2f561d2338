namespace Honeymoor.Framework;

/// <summary>Runs the connection from frame to frame, keeps the flags of the whole program and is the only way to load a scene.</summary>
public sealed class GlobalManager : PersistentManager<GlobalManager>
{
    public const string TitleScene = "TitleScene";

    private SceneLoad? _sceneLoad;

    /// <summary>Seconds until the next keep-alive.</summary>
    private float _remainKeepAlivePacketTime;

    public bool VersionChecked { get; private set; }

    public bool VersionUpdated { get; private set; }

    /// <summary>An attempt to connect is running.</summary>
    public bool NetworkConnecting { get; private set; } = true;

    public bool NetworkDisconnecting { get; set; } = true;

    /// <summary>The client reported the connection as lost.</summary>
    public bool NetworkDisconnected { get; private set; } = true;

    /// <summary>The connection dropped in the middle of the game, not while it was starting.</summary>
    public bool GameNetworkDisconnected { get; set; }

    /// <summary>The game closed the connection itself; until this is cleared, the client's reports change nothing.</summary>
    public bool ClientDisconnected { get; set; }

    /// <summary>Assets and tables are there: from now on messages are handled.</summary>
    public bool Started { get; set; }

    /// <summary>The program is about to end; no scene is loaded any more.</summary>
    public bool Quitted { get; set; }

    public bool StartFlowPlaying { get; set; }

    public override int FrameOrder => ManagerOrder.Global;

    public override int LateOrder => ManagerOrder.LateGlobal;

    public bool IsNetworkConnected => Connection is { IsConnect: true };

    public bool IsNetworkLoggedIn => Connection is { IsConnect: true, AID: > 0 };

    public bool IsSceneLoading => _sceneLoad is { IsDone: false };

    private IGameConnection? Connection => Runtime.Services.Find<IGameConnection>();

    public void SetNetworkConnecting(bool connecting, bool disconnected)
    {
        if (ClientDisconnected) return;
        NetworkConnecting = connecting;
        NetworkDisconnected = disconnected;
        if (connecting || disconnected) SetVersionChecked(false, false);
    }

    public void ConnectNetwork()
    {
        if (!IsNetworkConnected) Connection?.ConnectClient();
    }

    public void DisconnectNetwork()
    {
        if (IsNetworkConnected) Connection!.DisconnectClient(reconnectEnabled: true);
    }

    /// <summary>The server told its version; any version is accepted.</summary>
    public void CheckVersion(string version) => SetVersionChecked(true, false);

    public void SetVersionChecked(bool isChecked, bool updated)
    {
        VersionChecked = isChecked;
        VersionUpdated = updated;
    }

    /// <summary>The scene that was loaded last.</summary>
    public Scene? GetLastScene() => Runtime.Scenes.Last;

    /// <summary>
    /// Loads a scene at the end of this frame. One at a time: a call while another load runs is dropped.
    /// <paramref name="completeFunc"/> is called after the start steps of the new scene.
    /// </summary>
    public void LoadScene(string name, bool additive = false, Action? completeFunc = null)
    {
        if (Quitted || IsSceneLoading) return;
        if (Runtime.Scenes.CanLoad(name))
        {
            // Listeners live until the next scene, which registers its own.
            EventManager.InstanceOrNone?.ClearListener();
            if (name == TitleScene && !NetworkDisconnected)
            {
                ClientDisconnected = true;
                Connection?.DisconnectClient(reconnectEnabled: false);
            }
        }
        _sceneLoad = Runtime.Scenes.Load(name, additive, _ => completeFunc?.Invoke());
        if (!_sceneLoad.IsValid) _sceneLoad = null;
    }

    public void UnloadScene(string name) => Runtime.Scenes.Unload(name);

    protected override void OnFrame()
    {
        if (!Started || !IsNetworkConnected) return;
        Connection!.UpdateFrame();
        if (IsNetworkLoggedIn) CountDownKeepAlive();
    }

    protected override void OnLateFrame() => Connection?.UpdateLate();

    private void CountDownKeepAlive()
    {
        if (_remainKeepAlivePacketTime > 0f)
        {
            // Replays may run at several times the speed; the server's patience doesn't.
            _remainKeepAlivePacketTime -= Runtime.Services.Find<IGameWorld>() is { IsSimulationMap: true } ? Clock.RealDelta : Clock.Delta;
            return;
        }
        _remainKeepAlivePacketTime = TableManager.Instance.Context.KeepAliveTime;
        Connection!.ReqKeepAlive();
    }
}
