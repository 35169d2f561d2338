using System.Net;
using System.Net.Sockets;

namespace Honeymoor.Server.Platform;

/// <summary>The platform server behind a real connection, on this machine and a free port.</summary>
public sealed class PlatformListener : IDisposable
{
    private const int MostAttempts = 20;

    private readonly PlatformServer _server;
    private readonly bool _hasPagesOnly;
    private readonly HttpListener _listener;
    private readonly CancellationTokenSource _stop = new();

    /// <param name="hasPagesOnly">For the player's own browser, which every other program here could be.</param>
    public PlatformListener(PlatformServer server, bool hasPagesOnly = false)
    {
        (_server, _hasPagesOnly) = (server, hasPagesOnly);
        (_listener, Address) = Listen();
        _ = Accept();
    }

    /// <summary>Where it is asked, such as "http://127.0.0.1:51234".</summary>
    public string Address { get; }

    public void Dispose()
    {
        _stop.Cancel();
        _listener.Close();
    }

    private static (HttpListener Listener, string Address) Listen()
    {
        for (var attempt = 1; ; attempt++)
        {
            // A free port may be taken before it is listened on; then the next one is.
            var address = $"http://127.0.0.1:{FindFreePort()}";
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) when (attempt < MostAttempts)
            {
                listener.Close();
            }
        }
    }

    private static int FindFreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    private async Task Accept()
    {
        while (_listener.IsListening)
        {
            try
            {
                _ = Serve(await _listener.GetContextAsync().ConfigureAwait(false));
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                // The listener was closed, or somebody left before they were served.
            }
        }
    }

    private async Task Serve(HttpListenerContext context)
    {
        try
        {
            using var request = Read(context.Request);
            using var answer = await (_hasPagesOnly ? _server.AnswerPage(request, _stop.Token) : _server.Answer(request, _stop.Token)).ConfigureAwait(false);
            context.Response.StatusCode = (int)answer.StatusCode;
            foreach (var (name, values) in answer.Headers)
            {
                foreach (var value in values) context.Response.Headers.Add(name, value);
            }
            context.Response.ContentType = answer.Content.Headers.ContentType?.ToString();
            context.Response.ContentLength64 = answer.Content.Headers.ContentLength ?? 0;
            await answer.Content.CopyToAsync(context.Response.OutputStream, _stop.Token).ConfigureAwait(false);
            context.Response.Close();
        }
        catch (Exception)
        {
            // Faults and players who leave end in a cut connection: more is promised than comes.
            Cut(context.Response);
        }
    }

    private static void Cut(HttpListenerResponse response)
    {
        try
        {
            response.KeepAlive = false;
            response.ContentLength64 = Math.Max(1, response.ContentLength64);
        }
        catch (Exception error) when (error is InvalidOperationException or ObjectDisposedException)
        {
            // The head is on its way already.
        }
        response.Abort();
    }

    private static HttpRequestMessage Read(HttpListenerRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.HttpMethod), request.Url) { Content = new StreamContent(request.InputStream) };
        foreach (var name in request.Headers.AllKeys)
        {
            if (name is null) continue;
            if (!message.Headers.TryAddWithoutValidation(name, request.Headers[name]))
                message.Content.Headers.TryAddWithoutValidation(name, request.Headers[name]);
        }
        return message;
    }
}
