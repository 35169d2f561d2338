using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Honeymoor.Server.Net;
using Honeymoor.Server.Platform;
using Honeymoor.Server.Platform.Mail;
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server;

/// <summary>The game server of one machine. It listens on that machine only.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private static readonly DefaultTypeHeader Messages = new(GameMessages.Table, BattleMessages.Table);

    /// <summary>All that a game may send. Some answers grow when they are read, which strangers could use to fill the memory.</summary>
    private static readonly DefaultTypeHeader Requests = new([.. Messages.Mappers.Where(static message => RequestTable.IsRequest(message.Type))]);

    private readonly GameServerOptions _options;
    private readonly ConcurrentDictionary<Connection, Task> _connections = new();
    private readonly Task<World> _world;
    private readonly Lock _gate = new();
    private TcpListener? _listener;

    /// <summary>Ends once nobody is let in any more.</summary>
    private Task _accepting;

    /// <summary>
    /// Listens at once; the tables load in the meantime, and whoever connects waits for them.
    /// </summary>
    public GameServer(GameServerOptions options)
    {
        _options = options;
        Faults = new ServerFaults(this);
        Platform = new PlatformServer(options.ContentFolder, options.Log);
        _listener = Listen(options.Port);
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _world = Task.Run(() => new World(options));
        Platform.Pages.Game = new PlayedGame
        {
            DataFolder = Path.GetDirectoryName(options.DatabaseFile) ?? "",
            Clock = options.Clock,
            IsNew = async playerID => (await _world).IsNew(playerID),
            ListChat = async () => (await _world).ListWorldChat(),
            ListNotices = async () => (await _world).ListNotices(),
        };
        new AccountRoutes(_world).AddTo(Platform);
        new PushRoutes(_world).AddTo(Platform);
        new AgreementRoutes(_world).AddTo(Platform);
        var mail = new MailAccounts(_world);
        new MailRoutes(mail).AddTo(Platform);
        new MailPages(mail, Platform.Pages).AddTo(Platform);
        Documents = new PlatformDocuments(options.ContentFolder, Port);
        if (options.Seal is { } seal) Documents.AddTo(Platform, seal);
        _accepting = Accept(_listener);
    }

    /// <summary>The port that games connect to.</summary>
    public int Port { get; }

    public ServerFaults Faults { get; }

    /// <summary>The publisher's platform, which shares the accounts.</summary>
    public PlatformServer Platform { get; }

    /// <summary>What the platform tells of this server before anybody has signed in.</summary>
    public PlatformDocuments Documents { get; }

    /// <summary>Ends when the server can answer. Fails when its tables or its state can't be read.</summary>
    public Task Ready => _world;

    /// <summary>The id of the player on this machine, made at the first start.</summary>
    /// <param name="known">The one that the settings of an earlier version name.</param>
    public async Task<string> FindOrMakeOwnPlayerID(string? known = null) => (await _world).Change(world => world.FindOrMakeOwnPlayerID(known));

    /// <summary>Vouches for a player, as the platform does when they sign in.</summary>
    public async Task<string> SignToken(string playerID) => (await _world).Change(world => world.Accounts.Tokens.Sign(playerID));

    /// <summary>What had to be done to the state before the server could begin; null when it was fine.</summary>
    public async Task<Restoration?> FindRestoration() => (await _world).Restoration;

    /// <summary>Whether a connection from this port of a game hasn't ended yet.</summary>
    public bool Serves(int gamePort) => FindConnection(gamePort) is not null;

    /// <summary>Whether all that a game has said is answered, and all answers are there. What <see cref="Faults"/> hold back doesn't count.</summary>
    public bool IsInStepWith(Traffic game) => FindConnection(game.Port)?.IsInStepWith(game) ?? Faults.EntryDelay > TimeSpan.Zero;

    internal bool IsListening
    {
        get => _listener is not null;
        set
        {
            lock (_gate)
            {
                if (value == IsListening) return;
                _listener?.Dispose();
                _listener = value ? Listen(Port) : null;
                if (_listener is not null) _accepting = Task.WhenAll(_accepting, Accept(_listener));
            }
        }
    }

    /// <summary>Ends every connection and frees the port and the file.</summary>
    public async ValueTask DisposeAsync()
    {
        IsListening = false;
        // Somebody who has just connected is about to become one of the connections.
        await _accepting;
        await Task.WhenAny(Task.WhenAll(_connections.Values), Task.Delay(_options.Farewell));
        foreach (var connection in _connections.Keys) connection.Close();
        await Task.WhenAll(_connections.Values);
        await Task.WhenAny(_world);
        // Why it never began, whoever waited for Ready knows.
        if (_world.IsCompletedSuccessfully) (await _world).Dispose();
    }

    /// <inheritdoc cref="ServerFaults.SetDiskFull"/>
    internal async Task SetDiskFull(bool isFull) => (await _world).IsDiskFull = isFull;

    /// <inheritdoc cref="ServerFaults.FailWrite"/>
    internal async Task FailWrite(int after) => (await _world).FailWrite(after);

    internal GameServerOptions Options => _options;

    internal void Log(string line) => _options.Log?.Invoke(line);

    internal void Push(IMessage message)
    {
        foreach (var connection in _connections.Keys.Where(connection => connection.Session.IsLoggedIn)) connection.Send(message);
    }

    /// <summary>A player plays in one place at a time, the latest. Somebody may have logged in after this one already.</summary>
    internal void CloseEarlier(Connection latest)
    {
        foreach (var other in _connections.Keys)
        {
            if (other.Session.AccountID != latest.Session.AccountID || other.Session.LoginNumber >= latest.Session.LoginNumber) continue;
            other.Session.IsOver = true;
            other.Send(new AnsNak { Error = eErrorCode.DuplicateLogin });
            other.Finish();
        }
    }

    private void Call(IMessage message, Predicate<Player> hears)
    {
        foreach (var connection in _connections.Keys)
        {
            if (connection.Session.Player is { } player && hears(player)) connection.Send(message);
        }
    }

    private Connection? FindConnection(int gamePort)
    {
        foreach (var (connection, _) in _connections)
        {
            if (connection.GamePort == gamePort) return connection;
        }
        return null;
    }

    private static TcpListener Listen(int port)
    {
        try
        {
            return Start(port);
        }
        catch (SocketException error) when (error.SocketErrorCode is SocketError.AddressAlreadyInUse or SocketError.AccessDenied)
        {
            return Start(0);
        }
        static TcpListener Start(int port)
        {
            var listener = new TcpListener(IPAddress.Loopback, port);
            try
            {
                listener.Start();
                return listener;
            }
            catch
            {
                listener.Dispose();
                throw;
            }
        }
    }

    private async Task Accept(TcpListener listener)
    {
        try
        {
            var world = await _world;
            world.Called = Call;
            while (true)
            {
                if (await TakeNext(listener) is not { } socket) continue;
                if (Faults.EntryDelay > TimeSpan.Zero) await Task.Delay(Faults.EntryDelay);
                Serve(world, socket);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // The listener was stopped.
        }
        catch (Exception error)
        {
            Log($"The server didn't start: {error.Message}");
            listener.Dispose();
        }
    }

    /// <summary>None when a connection failed before it was there; that must not keep out those who come later.</summary>
    private async Task<Socket?> TakeNext(TcpListener listener)
    {
        try
        {
            return await listener.AcceptSocketAsync();
        }
        catch (SocketException) when (_listener == listener)
        {
            await Task.Delay(100);
            return null;
        }
    }

    private void Serve(World world, Socket socket)
    {
        var connection = new Connection(this, world, socket, Requests, Messages);
        var start = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _connections[connection] = Run();
        start.SetResult();

        async Task Run()
        {
            await start.Task;
            await connection.Run();
            _connections.TryRemove(connection, out _);
        }
    }
}
