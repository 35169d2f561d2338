using System.Net;
using System.Net.Http.Headers;

namespace Honeymoor.Server.Platform;

/// <summary>
/// The publisher's platform for the game on this machine: one function from a request to its answer, whoever brings it.
/// <see cref="PlatformHandler"/> does so within the program, <see cref="PlatformListener"/> over a real connection.
/// </summary>
public sealed class PlatformServer
{
    private readonly Dictionary<string, Route> _routes = new(StringComparer.Ordinal);
    private readonly Action<string>? _log;

    /// <param name="contentFolder">The folder with the game's data.</param>
    /// <param name="log">Takes lines about what went wrong; they hold no names and no secrets.</param>
    public PlatformServer(string contentFolder, Action<string>? log = null)
    {
        _log = log;
        new ConstantsRoute(Path.Combine(contentFolder, "platform", "constants.json")).AddTo(this);
    }

    public PlatformFaults Faults { get; } = new();

    /// <summary>Answers a request.</summary>
    /// <exception cref="HttpRequestException">The server can't be reached, because a fault was switched on.</exception>
    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        await Faults.Before(stop).ConfigureAwait(false);
        var answer = await Find(request, stop).ConfigureAwait(false);
        answer.RequestMessage = request;
        return Faults.Spoil(answer);
    }

    /// <summary>Adds an answer for a method and path, such as "GET /auth/v1/ping".</summary>
    internal void Add(string methodAndPath, Route route) => _routes.Add(methodAndPath, route);

    private async Task<HttpResponseMessage> Find(HttpRequestMessage request, CancellationToken stop)
    {
        if (!_routes.TryGetValue($"{request.Method} {request.RequestUri?.AbsolutePath}", out var route))
            return PlatformAnswer.Refuse(HttpStatusCode.NotFound, "There is nothing here.");
        try
        {
            return await route(request, stop).ConfigureAwait(false);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            _log?.Invoke($"{request.RequestUri?.AbsolutePath} failed: {error}");
            return PlatformAnswer.Refuse(HttpStatusCode.InternalServerError, "The server failed.");
        }
    }

    internal delegate Task<HttpResponseMessage> Route(HttpRequestMessage request, CancellationToken stop);
}

/// <summary>Answers as all platform servers give them: an error's code, 0 for none, and the result.</summary>
internal static class PlatformAnswer
{
    public static HttpResponseMessage Give(object? resultData, int errorCode = 0, string errorMessage = "", HttpStatusCode status = HttpStatusCode.OK)
    {
        var body = System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(new { errorCode, errorMessage, errorCause = "", resultData });
        var content = new ByteArrayContent(body);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/json", "utf-8");
        return new HttpResponseMessage(status) { Content = content };
    }

    public static HttpResponseMessage Refuse(HttpStatusCode status, string errorMessage) => Give(null, (int)status, errorMessage, status);
}
