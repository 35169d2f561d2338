namespace Honeymoor.Engine;

/// <summary>Files that are whole at any time: each version is written beside the old one and swapped in.</summary>
public static class SafeFile
{
    /// <param name="ownerOnly">No other user of the machine may read the file. On Windows the folder's own rights decide.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + ".new";
        // A folder can't be replaced by a file.
        if (Directory.Exists(path)) SetAside(path);
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(beside, options))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }

    /// <summary>Keeps a file that can't be read, or a folder in its place, under another name, so that nothing overwrites it.</summary>
    /// <returns>The new name.</returns>
    public static string SetAside(string path)
    {
        for (var number = 1; ; number++)
        {
            var aside = $"{path}.unreadable-{number}";
            if (Path.Exists(aside)) continue;
            Directory.Move(path, aside);
            return aside;
        }
    }
}
