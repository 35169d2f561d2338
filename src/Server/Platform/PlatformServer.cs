using System.Net;
using System.Net.Http.Headers;
using Honeymoor.Server.Platform.Mail;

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
        Pages = new PageRoutes(contentFolder);
        Pages.AddTo(this);
        new TermsRoutes(this).AddTo(Pages);
        Logs.AddTo(this);
    }

    public PlatformFaults Faults { get; } = new();

    public PageRoutes Pages { get; }

    /// <summary>What players have to agree to. Nothing, unless somebody gives it.</summary>
    public TermsData Terms { get; set; } = new();

    /// <summary>What the game has told lately.</summary>
    public LogRoute Logs { get; } = new();

    /// <summary>Answers a request.</summary>
    /// <exception cref="HttpRequestException">The server can't be reached, because a fault was switched on.</exception>
    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        await Faults.Before(request, stop).ConfigureAwait(false);
        var answer = await Find(request, stop).ConfigureAwait(false);
        answer.RequestMessage = request;
        return Faults.Spoil(answer);
    }

    /// <summary>Answers a request for a web page, from wherever it comes; there is nothing else for it.</summary>
    /// <inheritdoc cref="Answer"/>
    public Task<HttpResponseMessage> AnswerPage(HttpRequestMessage request, CancellationToken stop) =>
        request.RequestUri?.AbsolutePath is { } path
        && path.StartsWith(request.Method == HttpMethod.Post ? MailPages.Folder : PageRoutes.Folder, StringComparison.Ordinal)
        && (request.Method == HttpMethod.Get || request.Method == HttpMethod.Post)
            ? Answer(request, stop)
            : Task.FromResult(PlatformAnswer.Refuse(HttpStatusCode.NotFound, "There is nothing here."));

    /// <summary>Adds an answer for a method and path, such as "GET /auth/v1/ping". A star stands for any one name between two slashes.</summary>
    internal void Add(string methodAndPath, Route route) => _routes.Add(methodAndPath, route);

    private async Task<HttpResponseMessage> Find(HttpRequestMessage request, CancellationToken stop)
    {
        if (FindRoute($"{request.Method} {request.RequestUri?.AbsolutePath}") is not { } route)
            return PlatformAnswer.Refuse(HttpStatusCode.NotFound, "There is nothing here.");
        try
        {
            return await route(request, stop).ConfigureAwait(false);
        }
        catch (HttpListenerException)
        {
            // Its body came in chunks that can't be read, or broke off.
            return PlatformAnswer.Refuse(HttpStatusCode.BadRequest, "This request can't be read.");
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            _log?.Invoke($"{request.RequestUri?.AbsolutePath} failed: {error}");
            return PlatformAnswer.Refuse(HttpStatusCode.InternalServerError, "The server failed.");
        }
    }

    private Route? FindRoute(string methodAndPath)
    {
        if (_routes.TryGetValue(methodAndPath, out var route)) return route;
        var names = methodAndPath.Split('/');
        return _routes.FirstOrDefault(known => known.Key.Contains('*') && Fits(known.Key.Split('/'), names)).Value;

        static bool Fits(string[] pattern, string[] names) =>
            pattern.Length == names.Length && pattern.Zip(names).All(static pair => pair.First == "*" || pair.First == pair.Second);
    }

    internal delegate Task<HttpResponseMessage> Route(HttpRequestMessage request, CancellationToken stop);
}

/// <summary>Answers as all platform servers give them: an error's code, 0 for none, and the result.</summary>
internal static class PlatformAnswer
{
    public static HttpResponseMessage Give(object? resultData, int errorCode = 0, string errorMessage = "", HttpStatusCode status = HttpStatusCode.OK) =>
        GivePlain(new { errorCode, errorMessage, errorCause = "", resultData }, status);

    /// <summary>For the few servers with an answer of their own form.</summary>
    public static HttpResponseMessage GivePlain(object answer, HttpStatusCode status = HttpStatusCode.OK)
    {
        var content = new ByteArrayContent(System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(answer));
        content.Headers.ContentType = new MediaTypeHeaderValue("application/json", "utf-8");
        return new HttpResponseMessage(status) { Content = content };
    }

    public static HttpResponseMessage Refuse(HttpStatusCode status, string errorMessage) => Give(null, (int)status, errorMessage, status);
}
