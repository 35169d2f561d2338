/*
 * Fetches a catalogue and files over HTTP through one client. A missing catalogue means nothing
 * new, while other error answers throw.
 */
using System.Net;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine;

/// <summary>The same as <see cref="FolderSource"/>, for a folder that a web server offers.</summary>
/// <param name="handler">Carries the requests; it is left open.</param>
public sealed class HttpSource(string address, HttpMessageHandler handler) : IDownloadSource
{
    /// <summary>
    /// In bytes: 16 &lt;&lt; 20 is 16,777,216. The client refuses to buffer a longer body.
    /// </summary>
    private const int LongestCatalogue = 16 << 20;

    private readonly HttpClient _client = new(handler, disposeHandler: false)
    {
        Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = LongestCatalogue,
    };

    public async Task<IReadOnlyList<AssetCatalogue>> ReadCataloguesAsync(CancellationToken stop)
    {
        using var answer = await _client.GetAsync(AddressOf(FolderSource.CatalogueFile), stop).ConfigureAwait(false);
        // Only a 404 reads as an empty list; a server error must not pass for "nothing new".
        if (answer.StatusCode == HttpStatusCode.NotFound) return [];
        var text = await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(stop).ConfigureAwait(false);
        return [DataFolder.Parse<AssetCatalogue>(FolderSource.CatalogueFile, text)];
    }

    public async Task<Stream> OpenAsync(string path, CancellationToken stop)
    {
        // Returns once the headers are in, so the body is streamed and a file may exceed the
        // catalogue's limit.
        var answer = await _client.GetAsync(AddressOf(path), HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
    }

    /// <summary>
    /// Escapes each segment by itself to keep the slashes: "a b/c.png" becomes "a%20b/c.png".
    /// </summary>
    private string AddressOf(string path) => $"{address.TrimEnd('/')}/{string.Join('/', path.Split('/').Select(Uri.EscapeDataString))}";
}
