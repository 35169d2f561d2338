namespace Network;

/// <summary>Owns the running game's one connection to its server.</summary>
public sealed class NetworkManager : Singleton<NetworkManager>
{
    // Games side by side, each on its thread, share this object but not what it holds.
    [ThreadStatic] private static Client? _client;
    [ThreadStatic] private static bool _isInit;

    /// <summary>There from the moment that the managers are made, connected or not.</summary>
    public Client Client => _client ?? throw new InvalidOperationException("There is no running game yet.");

    /// <summary>The first connection was begun; later ones go through <see cref="GlobalManager.ConnectNetwork"/>.</summary>
    public bool IsInit
    {
        get => _isInit;
        private set => _isInit = value;
    }

    public void Init(string host, int port)
    {
        if (IsInit) return;
        IsInit = true;
        Client.ConnectClient(host, port, showNetworkPopup: true);
    }

    /// <summary>Gives a new game its client. A game that has one keeps it.</summary>
    internal void CreateClient(Runtime runtime)
    {
        if (_client?.Runtime == runtime) return;
        IsInit = false;
        _client = new Client(runtime);
        runtime.Services.Add<IGameConnection>(_client);
        runtime.Services.Add<IGameRequests>(_client);
        runtime.Services.Add<IFieldRequests>(_client);
    }
}
