using System.Text;

namespace Korvath.Service.Core.Network.Internal;

/// <summary>What came back for a request.</summary>
/// <param name="Status">The status of HTTP; 0 when no server answered.</param>
/// <param name="Body">Whole, or none.</param>
/// <param name="Error">Why no whole answer came; none when one did.</param>
public sealed record HttpAnswer(int Status, byte[]? Body, string? Error = null)
{
    public bool IsConnectionError => Error is not null;

    public bool IsStatusValid => Status is >= 200 and <= 206;

    public string Text => Body is null ? "" : Encoding.UTF8.GetString(Body);
}

/// <summary>Sends requests, away from the game's thread. Whatever goes wrong is an answer, too.</summary>
internal sealed class HttpSender(HttpMessageHandler handler, CancellationToken ended)
{
    /// <summary>No server of the SDK says more; the rest is cut off with the connection.</summary>
    public const int LongestAnswer = 8 << 20;

    private readonly Lazy<HttpClient> _client = new(() => new HttpClient(handler, disposeHandler: false)
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LongestAnswer,
    });

    public Task<HttpAnswer> Send(HttpRequest request) => Task.Run(async () =>
    {
        try
        {
            using var message = request.CreateRequest();
            using var stop = CancellationTokenSource.CreateLinkedTokenSource(ended);
            if (MathF.Round(request.TimeoutSeconds) is > 0f and var seconds) stop.CancelAfter(TimeSpan.FromSeconds(seconds));
            using var response = await _client.Value.SendAsync(message, stop.Token);
            return new HttpAnswer((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(stop.Token));
        }
        catch (Exception error)
        {
            return new HttpAnswer(0, null, error.Message);
        }
    });
}
