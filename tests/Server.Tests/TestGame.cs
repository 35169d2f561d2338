/*
 * Plays a game client over a real TCP connection. Connect opens the socket and takes the key from
 * the server's greeting; LogIn comes next, then Create or Select, which gather the player's state
 * through Enter. Send encodes and Next decodes, while messages not yet asked for wait in a queue.
 * To know when the answers to a request have ended, Everything sends a keep-alive behind it and
 * reads up to the answer of that. Calls must follow one another, as they share queue and buffer.
 */
using System.Net;
using System.Net.Sockets;

namespace Honeymoor.Server.Tests;

/// <summary>The protocol's other side, as plain as can be: it sends what it is told and keeps what arrives.</summary>
public sealed class TestGame : IAsyncDisposable
{
    private static readonly DefaultTypeHeader Messages = new(GameMessages.Table, BattleMessages.Table);
    /// <summary>
    /// Limits one call of Next, so a wait for several messages may take longer in all.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly Socket _socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    private readonly DefaultClientPacket _codec = new(Messages);
    private readonly Queue<IMessage> _received = new();
    private readonly byte[] _buffer = new byte[1 << 16];
    private PacketKeyGenerator _keys = new(0);

    private readonly GameServer _server;

    private TestGame(GameServer server)
    {
        _server = server;
        // Runs within Decode; one receive may complete several messages, or none.
        _codec.Completed = _received.Enqueue;
    }

    /// <summary>
    /// Zero until LogIn succeeds, which Everything takes as not logged in.
    /// </summary>
    public long AccountID { get; private set; }

    public BrevansDataPacket Entity { get; private set; } = new();

    /// <summary>
    /// The greeting has to be the first message, as the keys of secure messages are generated from
    /// its Key.
    /// </summary>
    public static async Task<TestGame> Connect(GameServer server)
    {
        var game = new TestGame(server);
        await game._socket.ConnectAsync(new IPEndPoint(IPAddress.Loopback, server.Port));
        game._keys = new PacketKeyGenerator((await game.Next<AnsServerInfo>()).Key);
        return game;
    }

    /// <param name="token">A good one when none is given.</param>
    public async Task<AnsLogin> LogIn(string playerID, string? token = null)
    {
        var answer = await Ask<AnsLogin>(new ReqLoginWithKorvath { PID = playerID, token = token ?? await _server.SignToken(playerID) });
        AccountID = answer.AID;
        return answer;
    }

    /// <summary>Makes a player and takes note of the whole state.</summary>
    public async Task<List<IMessage>> Create(string name)
    {
        await Send(new ReqCreateBrevans { Server = "1", Name = name });
        return await Enter();
    }

    /// <summary>
    /// Needs an account with exactly one player, or Single throws.
    /// </summary>
    public async Task<List<IMessage>> Select(bool isCompact = false)
    {
        var list = await Ask<AnsBrevansList>(new ReqBrevansList { AID = AccountID });
        await Send(new ReqSelectBrevans { KID = list.BrevansList.Single().KID, Compact = isCompact });
        return await Enter();
    }

    public ValueTask Send(IMessage message)
    {
        // Secure messages draw their keys in the order of sending; the key is written into the
        // caller's object.
        if (message is SecurePacket secure) secure.Key = _keys.Next();
        return SendRaw(_codec.Encode(message));
    }

    /// <summary>
    /// The socket may take only some of the bytes, so the rest is offered until none is left.
    /// </summary>
    public async ValueTask SendRaw(ReadOnlyMemory<byte> bytes)
    {
        while (!bytes.IsEmpty) bytes = bytes[await _socket.SendAsync(bytes)..];
    }

    /// <summary>Sends a request and picks its answer from everything that comes back.</summary>
    public async Task<T> Ask<T>(IMessage request) where T : IMessage => (await Everything(request)).OfType<T>().Single();

    /// <summary>Sends a request whose answer may be a refusal; then there is none.</summary>
    public async Task<T?> Try<T>(IMessage request) where T : class, IMessage
    {
        await Send(request);
        // Passes over other messages, refusals of other requests among them. A refusal of this one
        // comes last, and the cast turns it into null.
        return (await Until(message => message is T || message is AnsNak refusal && refusal.Type == request.GetType().Name))[^1] as T;
    }

    public async Task<eErrorCode> Refused(IMessage request)
    {
        // The refusal has to come alone; another message beside it fails the test.
        var nak = Assert.IsType<AnsNak>(Assert.Single(await Everything(request)));
        Assert.Equal(request.GetType().Name, nak.Type);
        return nak.Error;
    }

    /// <summary>Sends a request and gives everything that comes back: once logged in, up to the answer of a keep-alive behind it.</summary>
    public async Task<List<IMessage>> Everything(IMessage request)
    {
        await Send(request);
        if (AccountID == 0) return [await Next()];
        await Send(new ReqKeepAlive());
        // A keep-alive sent as the request is answered too. Its answer takes left from 2 to 1 and
        // stays in the list; the second takes it to 0 and is removed.
        var left = request is ReqKeepAlive ? 2 : 1;
        var messages = await Until(message => message is AnsKeepAlive && --left == 0);
        messages.RemoveAt(messages.Count - 1);
        return messages;
    }

    /// <summary>Reports so many fallen caplings.</summary>
    /// <returns>The gold that they brought.</returns>
    public async Task<long> Hunt(int kills)
    {
        const long capling = 1210101;
        var answer = await Ask<AnsDrop>(new ReqDrop { Drops = [.. Enumerable.Range(1, kills).Select(serial => (serial, capling))] });
        return answer.Drops.SelectMany(drop => drop.Reward.Rewards)
            .Where(line => line is { Type: eDefineMetaType.Goods, TID: (long)eDefineGoods.Gold })
            .Sum(line => line.Amount);
    }

    public async Task<T> Next<T>() where T : IMessage => Assert.IsType<T>(await Next());

    public async Task<IMessage> Next()
    {
        using var patience = new CancellationTokenSource(Patience);
        while (_received.Count == 0)
        {
            // Running out of patience throws an OperationCanceledException, which IsClosed doesn't
            // catch: silence isn't taken for an end.
            var count = await _socket.ReceiveAsync(_buffer, patience.Token);
            if (count == 0) throw new EndOfStreamException("The server closed the connection.");
            _codec.Decode(_buffer.AsSpan(0, count));
        }
        return _received.Dequeue();
    }

    /// <summary>Whether the server ends the connection without another message.</summary>
    public async Task<bool> IsClosed()
    {
        try
        {
            await Next();
            return false;
        }
        catch (Exception error) when (error is EndOfStreamException or SocketException)
        {
            return true;
        }
    }

    /// <summary>Says no more, and doesn't listen either.</summary>
    public void Leave() => _socket.Shutdown(SocketShutdown.Send);

    public ValueTask DisposeAsync()
    {
        _socket.Dispose();
        return ValueTask.CompletedTask;
    }

    private async Task<List<IMessage>> Enter()
    {
        await Send(new ReqKeepAlive());
        var state = await Until(message => message is AnsKeepAlive);
        state.RemoveAt(state.Count - 1);
        Entity = state.OfType<AnsSelectBrevans>().Single().Brevans;
        return state;
    }

    /// <summary>
    /// Asks isLast once for each message, in order, which the countdown in Everything relies on.
    /// </summary>
    private async Task<List<IMessage>> Until(Predicate<IMessage> isLast)
    {
        var messages = new List<IMessage>();
        do
            messages.Add(await Next());
        while (!isLast(messages[^1]));
        return messages;
    }
}
