using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Korvath.Service.Internal;

/// <summary>What the browser shows when the player comes back.</summary>
public sealed class ReturnPage
{
    public string ContentType { get; set; } = "text/html; charset=utf-8";
}

/// <summary>
/// An address on this machine to which a page in the system's browser sends the player back. It ends in a path that nobody
/// can guess; whoever asks for another one gets nothing, and the wait goes on. The port is its own from the first moment
/// until somebody came back, the wait is stopped, or the game ends.
/// </summary>
internal sealed class ReturnAddress : IDisposable
{
    public const string HOST_LOCALHOST = "127.0.0.1";

    private const int SecretBytes = 16;
    private const int LongestHead = 16 << 10;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly TcpListener _listener;
    private readonly CancellationToken _ended = ServiceHost.Current.Ended;
    private readonly CancellationTokenSource _stop;
    private readonly Func<ReturnPage, string> _answer;
    private readonly Action<string> _returned;
    private readonly string _path = $"/{GenerateRandomUtility.RandomDataBase64url(SecretBytes)}";

    private ReturnAddress(TcpListener listener, Func<ReturnPage, string> answer, Action<string> returned)
    {
        (_listener, _answer, _returned) = (listener, answer, returned);
        _stop = CancellationTokenSource.CreateLinkedTokenSource(_ended);
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Task.Run(Accept);
    }

    public int Port { get; }

    public string Url => string.Create(Helpers.InvariantCulture, $"http://{HOST_LOCALHOST}:{Port}{_path}");

    /// <summary>Begins to listen; none when the machine has no port left.</summary>
    /// <param name="answer">Gives the text that the browser shows.</param>
    /// <param name="returned">Hears once, on the game's thread, with which address the player came back.</param>
    public static ReturnAddress? Open(Func<ReturnPage, string> answer, Action<string> returned)
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        try
        {
            listener.Start();
            return new ReturnAddress(listener, answer, returned);
        }
        catch (SocketException)
        {
            listener.Dispose();
            return null;
        }
    }

    public void Dispose()
    {
        if (!_stop.IsCancellationRequested) _stop.Cancel();
        _listener.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await _listener.AcceptTcpClientAsync(_stop.Token));
        }
        catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // Somebody came back, or nobody waits any more.
        }
        _listener.Dispose();
    }

    private async Task Serve(TcpClient browser)
    {
        using var _ = browser;
        try
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(_ended);
            patience.CancelAfter(Patience);
            var stream = browser.GetStream();
            // Browsers name the target in the first line: "GET /path?query HTTP/1.1".
            var target = (await ReadHead(stream, patience.Token)).Split('\n')[0].Split(' ') is [_, var asked, _] ? asked : "";
            // Pages may add below it what they have to say.
            var isMeant = $"{target.Split('?')[0]}/".StartsWith($"{_path}/", StringComparison.Ordinal);
            var page = new ReturnPage();
            var body = Encoding.UTF8.GetBytes(isMeant ? _answer(page) : "");
            var status = isMeant ? "200 OK" : "404 Not Found";
            var head = $"HTTP/1.1 {status}\r\nContent-Type: {page.ContentType}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n";
            // Whoever reads that they may go back finds that the game knows.
            if (isMeant) Finish(string.Create(Helpers.InvariantCulture, $"http://{HOST_LOCALHOST}:{Port}{target}"));
            await stream.WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. body], patience.Token);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or ObjectDisposedException)
        {
            // The browser that asked went away; another may come.
        }
    }

    private static async Task<string> ReadHead(NetworkStream stream, CancellationToken stop)
    {
        var head = new byte[LongestHead];
        var length = 0;
        while (length < head.Length && !head.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
        {
            var count = await stream.ReadAsync(head.AsMemory(length), stop);
            if (count == 0) break;
            length += count;
        }
        return Encoding.ASCII.GetString(head, 0, length);
    }

    private void Finish(string url)
    {
        lock (_path)
        {
            if (_stop.IsCancellationRequested) return;
            _stop.Cancel();
        }
        EngineMainThreadDispatcher.Enqueue(() => _returned(url));
    }
}
