namespace Honeymoor.Engine;

/// <summary>
/// Takes the folder of the game's files for one process: two running games would cost the player what one of them saved.
/// </summary>
internal sealed class DataFolderLock : IDisposable
{
    /// <summary>What the systems say when another process has a file, as <see cref="Exception.HResult"/> carries it.</summary>
    private const int InUse = 11, MacInUse = 35, WindowsInUse = unchecked((int)0x80070020);

    /// <summary>Less room than this doesn't let the game begin.</summary>
    private const int LeastRoom = 1 << 18;

    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    private readonly FileStream _file;

    private DataFolderLock(FileStream file) => _file = file;

    /// <summary>Takes the folder until the lock is disposed or the process ends, however it ends.</summary>
    /// <returns>Null when another process has it.</returns>
    /// <exception cref="DataFileException">The game can't keep its files there, or can't read those that it has.</exception>
    public static DataFolderLock? TryTake(string folder)
    {
        var path = Path.Combine(folder, "running");
        FileStream? file = null;
        try
        {
            CloseToOthers(folder, path);
            if (Directory.Exists(path)) SafeFile.SetAside(path);
            file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            CheckRoom(folder);
            CheckFiles(folder, path);
            return new DataFolderLock(file);
        }
        catch (IOException error) when (file is null && error.HResult is InUse or MacInUse or WindowsInUse)
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            file?.Dispose();
            throw error as DataFileException ?? new DataFileException(path, error);
        }
    }

    public void Dispose() => _file.Dispose();

    /// <summary>Nobody else may read the player's files, or hold the lock. A folder that the game only shares stays as it is.</summary>
    private static void CloseToOthers(string folder, string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else if (!Directory.Exists(folder)) Directory.CreateDirectory(folder, OwnerOnly);
        else if (File.Exists(path) && File.GetUnixFileMode(folder) is var mode && (mode & ~OwnerOnly) != 0 && !mode.HasFlag(UnixFileMode.StickyBit))
            File.SetUnixFileMode(folder, OwnerOnly);
    }

    /// <summary>Every save is a new file at first.</summary>
    private static void CheckRoom(string folder)
    {
        var path = Path.Combine(folder, "room");
        try
        {
            using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
            file.Write(new byte[LeastRoom]);
            file.Flush(flushToDisk: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DataFileException(folder, error);
        }
    }

    /// <summary>A file that can't be read counts as gone, and the next save would take its place.</summary>
    private static void CheckFiles(string folder, string ownPath)
    {
        foreach (var path in Directory.EnumerateFiles(folder))
        {
            if (path == ownPath) continue;
            try
            {
                using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            }
            catch (UnauthorizedAccessException error)
            {
                throw new DataFileException(path, error);
            }
            catch (IOException)
            {
                // Another program looks at it, or it has just gone. Whoever needs the file will see.
            }
        }
    }
}
