using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Network;

/// <summary>One TCP connection to the game server, from the attempt to its end. It tells what happens on threads of its own.</summary>
internal sealed class ServerConnection(DefaultClientPacket codec)
{
    private readonly Socket _socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    private volatile bool _isConnected;
    private volatile int _isClosed;
    private int _port;

    /// <summary>Takes each message that arrives, in order.</summary>
    public required Action<ServerConnection, IMessage> Received { private get; init; }

    /// <summary>Called once when a connection that stood has ended, after its last message. With the error, if one ended it.</summary>
    public required Action<ServerConnection, Exception?> Closed { private get; init; }

    public bool IsConnected => _isConnected && _isClosed == 0;

    public Traffic Traffic => new(_port, codec.Encoded, codec.Decoded);

    /// <returns>Why the server couldn't be reached; none when it was.</returns>
    public async Task<Exception?> ConnectAsync(string host, int port, TimeSpan timeout)
    {
        try
        {
            using var limit = new CancellationTokenSource(timeout);
            await _socket.ConnectAsync(host, port, limit.Token).ConfigureAwait(false);
            _port = ((IPEndPoint)_socket.LocalEndPoint!).Port;
        }
        catch (Exception error)
        {
            _socket.Dispose();
            return error;
        }
        codec.Completed = message => Received(this, message);
        _isConnected = true;
        _ = ReceiveAsync();
        _ = SendAsync();
        return null;
    }

    /// <summary>Puts a message into the queue. It is written down here and now, so the caller may change it afterwards.</summary>
    /// <exception cref="InvalidDataException">The message can't be sent; the connection goes on without it.</exception>
    public void Send(IMessage message) => _outgoing.Writer.TryWrite(codec.Encode(message).ToArray());

    /// <summary>Says no more. What was said before still goes out, and then the server ends the connection.</summary>
    public void Finish() => _outgoing.Writer.TryComplete();

    public void Close(Exception? error = null)
    {
        if (Interlocked.Exchange(ref _isClosed, 1) != 0) return;
        _outgoing.Writer.TryComplete();
        _socket.Dispose();
        if (_isConnected) Closed(this, error);
    }

    private async Task ReceiveAsync()
    {
        var buffer = new byte[16 << 10];
        try
        {
            while (await _socket.ReceiveAsync(buffer).ConfigureAwait(false) is > 0 and var count) codec.Decode(buffer.AsSpan(0, count));
            Close();
        }
        catch (Exception error)
        {
            Close(error);
        }
    }

    private async Task SendAsync()
    {
        try
        {
            await foreach (var frame in _outgoing.Reader.ReadAllAsync().ConfigureAwait(false))
            {
                for (var sent = 0; sent < frame.Length;) sent += await _socket.SendAsync(frame.AsMemory(sent)).ConfigureAwait(false);
            }
            _socket.Shutdown(SocketShutdown.Send);
        }
        catch (Exception error)
        {
            Close(error);
        }
    }
}
