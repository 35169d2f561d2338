/*
 * Finds the game's files and brings newer ones from a download source. UpdateAsync takes over
 * offered catalogues, and only then can DownloadAsync fetch what they list under a label; until a
 * file has arrived, Find falls back to the shipped one. The list of catalogues is shared between
 * threads: it is read and replaced under the lock, and a dictionary is never changed once it
 * stands in the field. The same list is kept on disk for the next start.
 */
using System.Buffers;
using System.Security.Cryptography;
using System.Text.Json;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine;

/// <summary>
/// The files of the game: those it was shipped with, and newer ones that a download service offers. Downloads are kept by
/// the hash of their content, so a file is whole or not there, and an unchanged file is never fetched again.
/// </summary>
public sealed class AssetDelivery
{
    /// <summary>
    /// The least size of the buffer; the pool may lend a larger one, and a read may fill all of it.
    /// </summary>
    private const int ChunkSize = 64 * 1024;

    /// <summary>A source that says nothing for so long has fallen silent.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private const string CatalogueFile = "catalogues.json";

    private readonly string _shipped;
    private readonly string _downloads;
    private readonly Lock _lock = new();
    private Dictionary<string, AssetCatalogue> _catalogues = new(StringComparer.Ordinal);

    /// <param name="shipped">The folder with the content that came with the game.</param>
    /// <param name="downloads">A folder for downloaded files; made when needed.</param>
    public AssetDelivery(string shipped, string downloads, IDownloadSource source, Log? log = null)
    {
        _shipped = shipped;
        _downloads = downloads;
        Source = source;
        if (!File.Exists(CataloguePath)) return;
        try
        {
            // The stored list passes the same check as an offered one, because its paths and
            // hashes become file names too.
            _catalogues = Check(new DataFolder(downloads).Read<AssetCatalogue[]>(CatalogueFile));
        }
        catch (Exception error) when (error is ContentException or InvalidDataException)
        {
            // The list then stays empty and the shipped files serve. Downloads remain on disk and
            // count again once an update lists their hashes.
            var aside = SafeFile.SetAside(CataloguePath);
            log?.Warning($"The list of downloaded files can't be read and is kept as {aside}: {error.Message}");
        }
    }

    /// <summary>Where new content comes from.</summary>
    public IDownloadSource Source { get; set; }

    private string CataloguePath => Path.Combine(_downloads, CatalogueFile);

    /// <summary>Where the newest version of a file lies; none when there is no such file.</summary>
    public string? Find(string path)
    {
        if (!AssetPath.IsSafe(path)) return null;
        if (FindDownloaded(path) is { } newer) return newer;
        var shipped = Path.Combine(_shipped, path);
        return File.Exists(shipped) ? shipped : null;
    }

    /// <summary>Where a file lies that the game wasn't shipped with in this version; none when it was.</summary>
    public string? FindDownloaded(string path)
    {
        foreach (var file in AllFiles())
        {
            // A listed file may not have been fetched yet, so being in a catalogue isn't enough.
            if (file.Path == path && File.Exists(DownloadPath(file))) return DownloadPath(file);
        }
        return null;
    }

    internal async Task<IReadOnlyList<string>> CheckAsync(CancellationToken stop)
    {
        var offered = await Source.ReadCataloguesAsync(stop).ConfigureAwait(false);
        // An unknown catalogue has no version here and so counts as changed. Any difference
        // counts, even an older version: with "1.2" here, an offered "1.1" is named.
        lock (_lock) return [.. offered.Where(c => _catalogues.GetValueOrDefault(c.Name)?.Version != c.Version).Select(c => c.Name)];
    }

    /// <summary>Takes over the offered versions of the named catalogues and deletes downloads that none of them lists any more.</summary>
    internal async Task<IReadOnlyList<string>> UpdateAsync(IReadOnlyList<string> names, CancellationToken stop)
    {
        // Reads the offer afresh, so it can be newer than what CheckAsync saw. A bad catalogue
        // throws here, before anything has changed.
        var offered = Check(await Source.ReadCataloguesAsync(stop).ConfigureAwait(false));
        var updated = names.Where(offered.ContainsKey).ToArray();
        lock (_lock)
        {
            var next = new Dictionary<string, AssetCatalogue>(_catalogues, StringComparer.Ordinal);
            foreach (var name in updated) next[name] = offered[name];
            // Written before the field is set: if writing fails, the old list stays in use.
            SafeFile.Write(CataloguePath, JsonSerializer.SerializeToUtf8Bytes(next.Values));
            _catalogues = next;
        }
        // Takes the hashes of all catalogues, not just the updated ones, so a file that another
        // one still lists is kept.
        var listed = AllFiles().Select(file => file.Hash).ToHashSet(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(_downloads, "*.asset"))
        {
            if (!listed.Contains(Path.GetFileNameWithoutExtension(file))) File.Delete(file);
        }
        return updated;
    }

    internal long MissingSize(string label) => Missing(label).Sum(file => file.Size);

    internal async Task<long> DownloadAsync(string label, Action<float> progress, CancellationToken stop)
    {
        var missing = Missing(label);
        var total = missing.Sum(file => file.Size);
        var done = 0L;
        foreach (var file in missing)
        {
            // The count runs on across files: with 300 and 100 bytes missing, the end of the first
            // reports 0.75. Empty files report nothing, so the total is never zero here.
            await FetchAsync(file, count => progress((float)((done += count) / (double)total)), stop).ConfigureAwait(false);
        }
        return total;
    }

    /// <summary>
    /// Writes to a name beside the final one and hashes on the way, so that a broken download never
    /// takes the place of a whole file.
    /// </summary>
    private async Task FetchAsync(AssetFile file, Action<int> received, CancellationToken stop)
    {
        Directory.CreateDirectory(_downloads);
        var beside = DownloadPath(file) + ".new";
        var buffer = ArrayPool<byte>.Shared.Rent(ChunkSize);
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop);
        // The time starts before the source is opened, so a source that never answers is given up
        // as well.
        patience.CancelAfter(Patience);
        try
        {
            using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
            var size = 0L;
            await using (var from = await Source.OpenAsync(file.Path, patience.Token).ConfigureAwait(false))
            await using (var to = File.Create(beside))
            {
                for (int count; (count = await from.ReadAsync(buffer, patience.Token).ConfigureAwait(false)) > 0;)
                {
                    // Stops a source that sends too much before the surplus is written. With 100
                    // bytes listed and 120 received, the size stays at 120 and fails the test
                    // below.
                    if ((size += count) > file.Size) break;
                    hash.AppendData(buffer, 0, count);
                    await to.WriteAsync(buffer.AsMemory(0, count), stop).ConfigureAwait(false);
                    received(count);
                    // Each chunk renews the time, so it limits the silence between chunks and not
                    // the whole download.
                    patience.CancelAfter(Patience);
                }
            }
            if (size != file.Size || Convert.ToHexStringLower(hash.GetHashAndReset()) != file.Hash)
            {
                throw new InvalidDataException($"{file.Path} did not arrive as its catalogue describes it.");
            }
            // Both streams are closed by now, which some systems demand before a file can be
            // moved.
            File.Move(beside, DownloadPath(file), overwrite: true);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
            // After a successful move there is nothing left under this name, and deleting a
            // missing file does nothing.
            File.Delete(beside);
        }
    }

    /// <summary>
    /// Files with the same content share one download, so each hash is counted and fetched once,
    /// whatever its paths.
    /// </summary>
    private AssetFile[] Missing(string label) =>
        [.. AllFiles().Where(file => file.Labels.Contains(label) && !IsHere(file)).DistinctBy(file => file.Hash)];

    /// <summary>
    /// A download needs no second look, as it got its name only after its hash was right. A shipped
    /// file is hashed, but only if its length fits, which spares reading most changed ones.
    /// </summary>
    private bool IsHere(AssetFile file)
    {
        if (File.Exists(DownloadPath(file))) return true;
        var shipped = new FileInfo(Path.Combine(_shipped, file.Path));
        if (!shipped.Exists || shipped.Length != file.Size) return false;
        using var content = shipped.OpenRead();
        return Convert.ToHexStringLower(SHA256.HashData(content)) == file.Hash;
    }

    private IEnumerable<AssetFile> AllFiles()
    {
        // The files are enumerated after the lock is left. That works only because updates replace
        // the dictionary instead of changing it.
        lock (_lock) return _catalogues.Values.SelectMany(catalogue => catalogue.Files);
    }

    private string DownloadPath(AssetFile file) => Path.Combine(_downloads, file.Hash + ".asset");

    private static Dictionary<string, AssetCatalogue> Check(IReadOnlyList<AssetCatalogue> catalogues)
    {
        foreach (var file in catalogues.SelectMany(catalogue => catalogue.Files))
        {
            // Lower case is required because hashes are compared letter by letter with lower-case
            // ones.
            var isHash = file.Hash.Length == 64 && file.Hash.All(char.IsAsciiHexDigitLower);
            if (!AssetPath.IsSafe(file.Path) || !isHash || file.Size < 0)
            {
                throw new InvalidDataException($"The catalogue lists \"{file.Path}\", which can't be a file of the game.");
            }
        }
        return catalogues.ToDictionary(catalogue => catalogue.Name, StringComparer.Ordinal);
    }
}
