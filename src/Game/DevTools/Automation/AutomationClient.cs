/*
 * Talks with one connected program in lines of JSON. Serve reads the secret first and then hands
 * each later line to the agent as a question, while Write sends what Send has queued from other
 * threads. Only Serve's own loop reads the stream, so _buffer and _held need no lock.
 */
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Honeymoor.Game.DevTools.Automation;

/// <summary>One program that asks. Before it has said the secret nothing is told to it, not even that it was wrong.</summary>
internal sealed class AutomationClient(TcpClient client, AutomationAgent agent)
{
    /// <summary>
    /// A line can have at most 65,535 bytes before its newline, since both must fit into the
    /// buffer; a longer one ends the connection.
    /// </summary>
    private const int LongestLine = 1 << 16;
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);
    private static readonly JsonSerializerOptions Names = new(JsonSerializerDefaults.Web);

    private readonly Channel<byte[]> _lines = Channel.CreateUnbounded<byte[]>();
    private readonly byte[] _buffer = new byte[LongestLine];
    /// <summary>
    /// Bytes at the front of _buffer that were received but not yet returned: part of a line, or
    /// several lines.
    /// </summary>
    private int _held;
    private volatile bool _isKnown;

    /// <summary>Queues a line; called on any thread.</summary>
    public void Send(object line)
    {
        // Once the queue is completed TryWrite returns false, so a late answer is dropped without
        // an exception.
        if (_isKnown) _lines.Writer.TryWrite([.. JsonSerializer.SerializeToUtf8Bytes(line), (byte)'\n']);
    }

    public async Task Serve()
    {
        using var _ = client;
        try
        {
            var stream = client.GetStream();
            using (var patience = CancellationTokenSource.CreateLinkedTokenSource(agent.Ended))
            {
                // The minute covers only the secret; later reads wait without a limit until the
                // agent ends.
                patience.CancelAfter(Patience);
                var said = await ReadLine(stream, patience.Token);
                if (said is null || !CryptographicOperations.FixedTimeEquals(said, Encoding.ASCII.GetBytes(agent.Secret))) return;
            }
            _isKnown = true;
            var writing = Write(stream);
            while (await ReadLine(stream, agent.Ended) is { } line)
            {
                if (JsonSerializer.Deserialize<AutomationQuestion>(line, Names) is { } question) agent.Ask(this, question);
            }
            // Lets Write finish after the lines still queued; without this the await would last
            // until the agent ends.
            _lines.Writer.Complete();
            await writing;
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or ObjectDisposedException or JsonException)
        {
            // The other program went away, or speaks another language.
        }
        finally
        {
            _lines.Writer.TryComplete();
            agent.Leave(this);
        }
    }

    private async Task Write(NetworkStream stream)
    {
        await foreach (var line in _lines.Reader.ReadAllAsync(agent.Ended)) await stream.WriteAsync(line, agent.Ended);
    }

    /// <returns>None at the end, and for a line that has none.</returns>
    private async Task<byte[]?> ReadLine(NetworkStream stream, CancellationToken stop)
    {
        while (true)
        {
            var end = Array.IndexOf(_buffer, (byte)'\n', 0, _held);
            if (end >= 0)
            {
                var line = _buffer[..end];
                _held -= end + 1;
                // With "ab\ncd" held, end is 2: "ab" is returned, "cd" moves to the front and
                // _held falls from 5 to 2.
                Array.Copy(_buffer, end + 1, _buffer, 0, _held);
                return line;
            }
            if (_held == _buffer.Length) return null;
            var count = await stream.ReadAsync(_buffer.AsMemory(_held), stop);
            if (count == 0) return null;
            _held += count;
        }
    }
}
