using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Threading.Channels;
using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Net;

/// <summary>One game at the other end of a socket. Whatever it sends can end its own connection, and nothing else.</summary>
internal sealed class Connection
{
    /// <summary>Reports of long battles are larger than the codec's usual limit.</summary>
    private const int LargestRequest = 1 << 18;

    /// <summary>Nothing that leads to a login is longer.</summary>
    private const int LargestOfStranger = 8192;

    /// <summary>A game that leaves more than this unread is gone.</summary>
    private const int MostUnsent = 4096;

    private readonly GameServer _server;
    private readonly World _world;
    private readonly Socket _socket;
    private readonly DefaultPacket _incoming;
    private readonly DefaultPacket _outgoing;
    private readonly Channel<IMessage> _unsent = Channel.CreateBounded<IMessage>(MostUnsent);
    private volatile bool _isHeldBack;

    public Connection(GameServer server, World world, Socket socket, DefaultTypeHeader requests, DefaultTypeHeader messages)
    {
        _server = server;
        _world = world;
        _socket = socket;
        _socket.NoDelay = true;
        _incoming = new DefaultPacket(requests) { MaximumSize = LargestOfStranger, Completed = Receive };
        _outgoing = new DefaultPacket(messages);
        var seed = RandomNumberGenerator.GetInt32(int.MaxValue);
        GamePort = ((IPEndPoint)socket.RemoteEndPoint!).Port;
        Session = new Session { Keys = new PacketKeyGenerator(seed) };
        Send(new AnsServerInfo { Key = seed, ServerTime = _world.Now });
    }

    public Session Session { get; }

    /// <summary>From which the game speaks.</summary>
    public int GamePort { get; }

    private bool HasHungUp => _socket.Poll(0, SelectMode.SelectRead) && _socket.Available == 0;

    /// <summary>Neither side has anything to say that the other one hasn't heard, except for what faults hold back.</summary>
    public bool IsInStepWith(Traffic game) =>
        _incoming.Decoded == game.Sent && (_isHeldBack || _unsent.Reader is { Count: 0, Completion.IsCompleted: false }) && _outgoing.Encoded == game.Received;

    /// <summary>Serves the game until either side ends the connection.</summary>
    public async Task Run()
    {
        var sending = SendAll();
        try
        {
            await ReceiveAll();
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The game is gone, which is how connections end.
        }
        catch (OperationCanceledException)
        {
            _server.Log("A connection was closed: nobody has logged in.");
        }
        catch (InvalidDataException error)
        {
            _server.Log($"A connection was closed: {error.Message}");
        }
        finally
        {
            Close();
            await sending;
        }
    }

    public void Send(IMessage message)
    {
        if (!_unsent.Writer.TryWrite(message)) Close();
    }

    /// <summary>Sends what is still waiting and then ends the connection.</summary>
    public void Finish() => _unsent.Writer.TryComplete();

    public void Close()
    {
        _unsent.Writer.TryComplete();
        _socket.Dispose();
    }

    private async Task ReceiveAll()
    {
        var buffer = new byte[8192];
        await ReceiveFromStranger(buffer);
        while (await _socket.ReceiveAsync(buffer) is > 0 and var received) _incoming.Decode(buffer.AsSpan(0, received));
    }

    /// <summary>Until the login, which has to come in time.</summary>
    private async Task ReceiveFromStranger(byte[] buffer)
    {
        using var all = new CancellationTokenSource(_server.Options.StrangerTime);
        while (!Session.IsLoggedIn)
        {
            // Time for one message begins with its first byte.
            using var one = CancellationTokenSource.CreateLinkedTokenSource(all.Token);
            do
            {
                if (await _socket.ReceiveAsync(buffer, one.Token) is not (> 0 and var received)) return;
                var wasReading = _incoming.IsReading;
                _incoming.Decode(buffer.AsSpan(0, received));
                if (!wasReading && _incoming.IsReading) one.CancelAfter(_server.Options.StrangerMessageTime);
            }
            while (_incoming.IsReading && !Session.IsLoggedIn);
        }
    }

    private void Receive(IMessage request)
    {
        if (_server.Faults.TakeCut(request)) throw new ObjectDisposedException(nameof(Connection));
        var wasLoggedIn = Session.IsLoggedIn;
        _world.Answer(Session, request, Send, _server.Faults.TakeRefusal(request));
        if (!Session.IsLoggedIn || wasLoggedIn) return;
        _incoming.MaximumSize = LargestRequest;
        // Whoever lost this connection while the login was waiting may be back on another one, which must not end for it.
        if (!HasHungUp) _server.CloseEarlier(this);
    }

    private async Task SendAll()
    {
        try
        {
            while (await _unsent.Reader.WaitToReadAsync())
            {
                // Each counts as unsent until it is out.
                while (_unsent.Reader.TryPeek(out var message))
                {
                    if (!_server.Faults.IsSilent) await SendFrame(message);
                    _unsent.Reader.TryRead(out _);
                }
            }
            _socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // Whoever reads the other half of the connection notices as well.
        }
        finally
        {
            _socket.Dispose();
        }
    }

    private async Task SendFrame(IMessage message)
    {
        if (_server.Faults.FindDelay(message) is var delay && delay > TimeSpan.Zero)
        {
            _isHeldBack = true;
            await Task.Delay(delay);
            _isHeldBack = false;
        }
        var frame = _outgoing.Encode(message);
        if (_server.Faults.TakeCut(message))
        {
            await SendAll(frame[..(frame.Length / 2)]);
            throw new ObjectDisposedException(nameof(Connection));
        }
        if (!_server.Faults.IsByteByByte)
        {
            await SendAll(frame);
            return;
        }
        for (var i = 0; i < frame.Length; i++) await SendAll(frame.Slice(i, 1));
    }

    private async Task SendAll(ReadOnlyMemory<byte> bytes)
    {
        while (!bytes.IsEmpty) bytes = bytes[await _socket.SendAsync(bytes)..];
    }
}
