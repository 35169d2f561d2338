namespace Honeymoor.Server.State;

/// <summary>Files that no other user of the machine may read. On Windows the folder's own rights decide.</summary>
internal static class PrivateFile
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Makes an empty file where there is none.</summary>
    public static void Make(string path)
    {
        if (OperatingSystem.IsWindows() || File.Exists(path)) return;
        using var file = new FileStream(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = Owner });
    }

    /// <summary>Takes from everybody else what they may do with a file. What its owner may not do stays forbidden as well.</summary>
    /// <exception cref="IOException">The disk knows no rights.</exception>
    /// <exception cref="UnauthorizedAccessException">The file belongs to somebody else, or the disk knows no rights.</exception>
    public static void Close(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        var mode = File.GetUnixFileMode(path);
        if ((mode & ~Owner) != 0) File.SetUnixFileMode(path, mode & Owner);
    }
}
