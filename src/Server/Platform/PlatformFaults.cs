using System.Net;

namespace Honeymoor.Server.Platform;

/// <summary>What can go wrong between the SDK and its servers, to be brought about at will. Nothing does by itself.</summary>
public sealed class PlatformFaults
{
    /// <summary>Strikes only requests whose path holds this text; all of them when it is empty.</summary>
    public volatile string Place = "";

    /// <summary>Nobody reaches the server.</summary>
    public volatile bool RefuseConnects;

    /// <summary>Answers end in the middle.</summary>
    public volatile bool CutAnswers;

    /// <summary>Says this in place of every answer's body.</summary>
    public volatile byte[]? Body;

    /// <summary>How long each answer is held back.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>Answers with this status in place of its own.</summary>
    public HttpStatusCode? Status { get; set; }

    internal async Task Before(HttpRequestMessage request, CancellationToken stop)
    {
        if (!Strikes(request)) return;
        if (Delay > TimeSpan.Zero) await Task.Delay(Delay, stop).ConfigureAwait(false);
        if (RefuseConnects) throw new HttpRequestException("The server can't be reached.");
    }

    internal HttpResponseMessage Spoil(HttpResponseMessage answer)
    {
        if (!Strikes(answer.RequestMessage!)) return answer;
        if (Status is { } status) answer.StatusCode = status;
        if (Body is { } body) answer.Content = new ByteArrayContent(body);
        if (CutAnswers) answer.Content = new CutContent(answer.Content);
        return answer;
    }

    private bool Strikes(HttpRequestMessage request) => request.RequestUri?.AbsolutePath.Contains(Place, StringComparison.Ordinal) ?? true;

    /// <summary>Promises the whole and gives half.</summary>
    private sealed class CutContent(HttpContent whole) : HttpContent
    {
        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
        {
            var bytes = await whole.ReadAsByteArrayAsync().ConfigureAwait(false);
            await stream.WriteAsync(bytes.AsMemory(0, bytes.Length / 2)).ConfigureAwait(false);
            throw new IOException("The connection was cut.");
        }

        protected override bool TryComputeLength(out long length)
        {
            length = whole.Headers.ContentLength ?? 0;
            return true;
        }
    }
}
