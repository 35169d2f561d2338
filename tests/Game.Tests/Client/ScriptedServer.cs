using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Network;

namespace Honeymoor.Game.Tests.Client;

/// <summary>The other end of the socket, without a mind of its own: it keeps what arrives and sends what it is told.</summary>
public sealed class ScriptedServer : IDisposable
{
    public const int Key = 4711;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly DefaultPacket _codec = PacketHelper.RegisterServerPacket();
    private volatile Socket? _socket;

    public ScriptedServer()
    {
        _listener.Start();
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _ = Accept();
    }

    public int Port { get; }

    public ConcurrentQueue<IMessage> Requests { get; } = [];

    public int Connections { get; private set; }

    /// <summary>Sent to everybody who connects, in place of the server's greeting.</summary>
    public byte[]? Greeting { get; set; }

    public void Send(IMessage message) => SendRaw(_codec.Encode(message).ToArray());

    public void SendRaw(byte[] bytes) => _socket!.Send(bytes);

    public void Cut() => _socket!.Dispose();

    public void Dispose()
    {
        _listener.Dispose();
        _socket?.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true)
            {
                _socket = await _listener.AcceptSocketAsync().ConfigureAwait(false);
                Connections++;
                if (Greeting is null) Send(new AnsServerInfo { Key = Key, ServerTime = Player.PlayerGame.Now });
                else SendRaw(Greeting);
                _ = Receive(_socket);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Receive(Socket socket)
    {
        var codec = PacketHelper.RegisterServerPacket();
        codec.Completed = Requests.Enqueue;
        var buffer = new byte[1 << 16];
        try
        {
            while (await socket.ReceiveAsync(buffer).ConfigureAwait(false) is > 0 and var count) codec.Decode(buffer.AsSpan(0, count));
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The connection has ended.
        }
    }
}
