namespace Honeymoor.Game.Framework;

/// <summary>Files that are either the old or the new one, whenever the program stops.</summary>
internal static class SaveFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var folder = Path.GetDirectoryName(path);
        if (!string.IsNullOrEmpty(folder)) Directory.CreateDirectory(folder);
        var beside = path + ".tmp";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
    }

    /// <summary>Brings back the last good file if an earlier version of the game stopped between its two renames.</summary>
    public static bool Exists(string path)
    {
        if (File.Exists(path)) return true;
        var backup = path + ".tmp.bak";
        if (!File.Exists(backup)) return false;
        File.Move(backup, path);
        return true;
    }
}
