using System.Security.Cryptography;

namespace Honeymoor.Engine;

/// <summary>What a download service offers, in one version.</summary>
public sealed record AssetCatalogue(string Name, string Version, IReadOnlyList<AssetFile> Files)
{
    /// <summary>Describes all files of a folder.</summary>
    /// <param name="labels">Under which labels a file can be found.</param>
    public static AssetCatalogue Describe(string name, string version, string folder, Func<string, IReadOnlyList<string>> labels)
    {
        var files = new List<AssetFile>();
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var key = Path.GetRelativePath(folder, path).Replace(Path.DirectorySeparatorChar, '/');
            if (key == FolderSource.CatalogueFile) continue;
            using var content = File.OpenRead(path);
            files.Add(new AssetFile(key, content.Length, Convert.ToHexStringLower(SHA256.HashData(content)), labels(key)));
        }
        return new AssetCatalogue(name, version, files);
    }
}

/// <param name="Path">Below the folder of the content, with slashes.</param>
/// <param name="Size">In bytes.</param>
/// <param name="Hash">SHA-256 of the content, in lower-case hexadecimal digits.</param>
public sealed record AssetFile(string Path, long Size, string Hash, IReadOnlyList<string> Labels);
