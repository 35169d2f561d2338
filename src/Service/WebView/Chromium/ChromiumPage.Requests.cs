/*
 * Settles what becomes of the requests that the browser pauses under Patterns. AnswerRequest sorts
 * them by stage and host: responses are searched for a redirect to a link of another scheme,
 * requests to the engine's own hosts are sent by the engine's HTTP client in Fulfil, and the rest
 * go on to the network. A paused request waits until it is continued, failed or fulfilled, so a
 * new path that does none of these leaves the page hanging. Headers given to Load wait in _headers
 * until one request takes them and clears the field.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;

namespace Korvath.Service.Internal;

// What the page loads: the game answers for hosts that only it can reach, and looks where others lead.
internal sealed partial class ChromiumPage
{
    /// <summary>For the next request for a whole page.</summary>
    private IReadOnlyDictionary<string, string?>? _headers;

    /// <summary>
    /// Own hosts are paused for all kinds of resources, since Fulfil has to fetch their scripts and
    /// pictures too. Other documents are paused twice: before sending, so that the headers of Load
    /// can be added, and at the response, so that a redirect can be read before the browser follows
    /// it.
    /// </summary>
    private object[] Patterns() =>
    [
        .. _engine.OwnHosts.Select(static host => new { urlPattern = $"{host}/*", requestStage = "Request" }),
        new { urlPattern = "*", resourceType = "Document", requestStage = "Request" },
        new { urlPattern = "*", resourceType = "Document", requestStage = "Response" },
    ];

    private async Task AnswerRequest(string session, JsonElement paused)
    {
        var (id, request) = (paused.GetProperty("requestId").GetString(), paused.GetProperty("request"));
        var url = request.GetProperty("url").GetString()!;
        // A status or an error reason comes only with the response stage. When LeadsToLink returns
        // true it has already failed the request, so continuing it as well would answer it twice.
        if (paused.TryGetProperty("responseStatusCode", out _) || paused.TryGetProperty("responseErrorReason", out _))
        {
            if (!LeadsToLink(session, paused, FindLocation(paused))) _link?.Post(session, "Fetch.continueRequest", new { requestId = id });
            return;
        }
        // The slash ends the host: without it, a longer host name that begins with the same
        // letters would match too.
        if (!_engine.OwnHosts.Any(host => url.StartsWith($"{host}/", StringComparison.OrdinalIgnoreCase)))
        {
            // Headers given here replace the browser's whole set, so WithHeaders sends the
            // browser's own along. With none waiting they are left out, and the request goes on
            // unchanged.
            _link?.Post(session, "Fetch.continueRequest", _headers is { Count: > 0 } ? new { requestId = id, headers = WithHeaders(request) } : new { requestId = id });
            return;
        }
        try
        {
            await Fulfil(session, paused, url, request).ConfigureAwait(false);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            // The request is still paused when the fetch breaks off, so it has to be failed here
            // for the page to go on.
            _link?.Post(session, "Fetch.failRequest", new { requestId = id, errorReason = "ConnectionFailed" });
        }
    }

    /// <summary>A server may lead to a link of another scheme. The browser would ask somebody about it, and the page would wait.</summary>
    private bool LeadsToLink(string session, JsonElement paused, string? location)
    {
        // A target with http or https gives false, and the caller then answers the paused request
        // in the usual way.
        if (!PublisherPages.TryParse(location, out var target) || UrlUtility.IsValidHttpOrHttpsUrl(target.AbsoluteUri)) return false;
        var url = paused.GetProperty("request").GetProperty("url").GetString()!;
        _link?.Post(session, "Fetch.failRequest", new { requestId = paused.GetProperty("requestId").GetString(), errorReason = "Aborted" });
        FollowLink(location!, url, IsWhole(paused.GetProperty("frameId")) ? url : null);
        return true;
    }

    private async Task Fulfil(string session, JsonElement paused, string url, JsonElement request)
    {
        using var message = new HttpRequestMessage(new HttpMethod(request.GetProperty("method").GetString()!), url);
        // The content must exist before the headers are copied, because those that describe a body
        // belong on it. Without a body such headers are dropped.
        if (request.TryGetProperty("postData", out var posted)) message.Content = new StringContent(posted.GetString()!, Encoding.UTF8);
        foreach (var (name, value) in ReadHeaders(request))
        {
            if (!message.Headers.TryAddWithoutValidation(name, value) && message.Content is { } content)
            {
                // StringContent sets a Content-Type of its own, text/plain, so the browser's value
                // has to replace it and not join it.
                content.Headers.Remove(name);
                content.Headers.TryAddWithoutValidation(name, value);
            }
        }
        // Cleared only now, as ReadHeaders above has merged them into this message; the next
        // request goes without them.
        _headers = null;
        using var answer = await _engine.Client.SendAsync(message, CancellationToken.None).ConfigureAwait(false);
        // Looked at before the body is read: if it leads to a link, the request is already failed
        // and must not be fulfilled.
        if (LeadsToLink(session, paused, answer.Headers.Location?.OriginalString)) return;
        var body = await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
        var headers = Flatten(answer.Headers).Concat(Flatten(answer.Content.Headers));
        _link?.Post(session, "Fetch.fulfillRequest", new
        {
            requestId = paused.GetProperty("requestId").GetString(), responseCode = (int)answer.StatusCode, responseHeaders = headers, body = Convert.ToBase64String(body),
        });

        // Gives one entry for each value, so a header with two values, such as Set-Cookie, becomes
        // two entries of the same name.
        static IEnumerable<object> Flatten(HttpHeaders headers) =>
            headers.SelectMany(static header => header.Value.Select(value => new { name = header.Key, value }));
    }

    private object[] WithHeaders(JsonElement request)
    {
        // Read before the field is cleared, or the game's headers would be lost.
        var headers = ReadHeaders(request);
        _headers = null;
        return [.. headers.Select(static header => new { name = header.Key, value = header.Value })];
    }

    /// <summary>The browser's own, and those that the game adds to the first request.</summary>
    private Dictionary<string, string> ReadHeaders(JsonElement request)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var header in request.GetProperty("headers").EnumerateObject()) headers[header.Name] = header.Value.GetString()!;
        // The game's value wins over the browser's, whatever the case of the name: "accept" from
        // the browser and "Accept" from the game make one entry. A null value is sent as an empty
        // one.
        foreach (var (name, value) in _headers ?? new Dictionary<string, string?>()) headers[name] = value ?? "";
        return headers;
    }

    private static string? FindLocation(JsonElement paused)
    {
        // Only a status from 300 to 399 counts, so a Location sent with 201 is passed over. A
        // failed response has no status and gives null too.
        if (!paused.TryGetProperty("responseStatusCode", out var status) || status.GetInt32() is < 300 or > 399) return null;
        foreach (var header in paused.GetProperty("responseHeaders").EnumerateArray())
        {
            if ("location".Equals(header.GetProperty("name").GetString(), StringComparison.OrdinalIgnoreCase)) return header.GetProperty("value").GetString();
        }
        return null;
    }
}
