using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine;

/// <summary>Where new content comes from. Its calls run on any thread and may fail like any network.</summary>
public interface IDownloadSource
{
    Task<IReadOnlyList<AssetCatalogue>> ReadCataloguesAsync(CancellationToken stop);

    Task<Stream> OpenAsync(string path, CancellationToken stop);
}

/// <summary>A folder that offers its files as a download service would. Without a catalogue it has nothing new.</summary>
public sealed class FolderSource(string folder) : IDownloadSource
{
    public const string CatalogueFile = "catalogue.json";

    public Task<IReadOnlyList<AssetCatalogue>> ReadCataloguesAsync(CancellationToken stop) => Task.FromResult<IReadOnlyList<AssetCatalogue>>(
        File.Exists(Path.Combine(folder, CatalogueFile)) ? [new DataFolder(folder).Read<AssetCatalogue>(CatalogueFile)] : []);

    public Task<Stream> OpenAsync(string path, CancellationToken stop) => Task.FromResult<Stream>(File.OpenRead(AssetPath.Resolve(folder, path)));
}
