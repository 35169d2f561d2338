/*
 * Takes gzipped log batches by POST and keeps the newest in memory. Unpack inflates the body up to
 * a size limit and parses the JSON behind the prefix; whatever it turns down is answered with 400.
 * What passes joins a queue, and the oldest batches leave once the total length grows too high.
 * Requests and readers share queue and total, so both are touched only under the lock on the
 * queue.
 */
using System.IO.Compression;
using System.Net;
using System.Text;
using System.Text.Json;

namespace Honeymoor.Server.Platform;

/// <summary>Takes batches of logs. They go nowhere: the latest few stay in memory, for whoever wants to look at them.</summary>
public sealed class LogRoute
{
    private const int MostBytes = 4 << 20;

    /// <summary>Of all batches that are kept, unpacked.</summary>
    private const int MostBytesKept = 2 * MostBytes;

    private const string Prefix = "body=";

    /// <summary>
    /// Length counts unpacked bytes, prefix included, so a batch that leaves takes off _length just
    /// what it had added.
    /// </summary>
    private readonly Queue<(JsonElement Batch, int Length)> _batches = new();
    private int _length;

    /// <summary>The envelopes in the order in which they came.</summary>
    public IReadOnlyList<JsonElement> Batches
    {
        get
        {
            lock (_batches) return [.. _batches.Select(static kept => kept.Batch)];
        }
    }

    /// <summary>All records of all batches.</summary>
    public IEnumerable<JsonElement> Records => Batches.SelectMany(static batch => batch.GetProperty("I_LogDes").EnumerateArray());

    internal void AddTo(PlatformServer server) => server.Add("POST /log", async (request, stop) =>
    {
        if (request.Content is null || await Unpack(request.Content, stop).ConfigureAwait(false) is not { } batch)
            return PlatformAnswer.Refuse(HttpStatusCode.BadRequest, "This is no batch of logs.");
        lock (_batches)
        {
            _batches.Enqueue(batch);
            // An accepted batch has at most 4,194,303 bytes, so the newest two fit into 8,388,608
            // and the loop can't empty the queue.
            _length += batch.Length;
            while (_length > MostBytesKept) _length -= _batches.Dequeue().Length;
        }
        return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent("OK") };
    });

    private static async Task<(JsonElement Batch, int Length)?> Unpack(HttpContent content, CancellationToken stop)
    {
        try
        {
            await using var packed = new GZipStream(await content.ReadAsStreamAsync(stop).ConfigureAwait(false), CompressionMode.Decompress);
            var unpacked = new byte[MostBytes];
            // Stops at a full buffer or the end of the stream. A full buffer counts as too long,
            // so a small body that inflates enormously is unpacked no further than this.
            var length = await packed.ReadAtLeastAsync(unpacked, MostBytes, throwOnEndOfStream: false, stop).ConfigureAwait(false);
            var text = Encoding.UTF8.GetString(unpacked, 0, length);
            if (length == MostBytes || !text.StartsWith(Prefix, StringComparison.Ordinal)) return null;
            var batch = JsonSerializer.Deserialize<JsonElement>(text.AsSpan(Prefix.Length));
            return IsWhole(batch) ? (batch, length) : null;
        }
        catch (Exception error) when (error is InvalidDataException or JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Records reads I_LogDes without checking, so a batch must pass here before it is queued. An
    /// empty array passes.
    /// </summary>
    private static bool IsWhole(JsonElement batch) =>
        batch.ValueKind == JsonValueKind.Object && batch.TryGetProperty("I_GameCode", out _)
        && batch.TryGetProperty("I_LogDes", out var records) && records.ValueKind == JsonValueKind.Array
        && records.EnumerateArray().All(static record => record.ValueKind == JsonValueKind.Object && record.TryGetProperty("I_LogKey", out _));
}
