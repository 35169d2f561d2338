namespace Honeymoor.Engine;

/// <summary>Keeps two running games from writing the same files, which would cost the player what one of them saved.</summary>
internal sealed class DataFolderLock : IDisposable
{
    private readonly FileStream? _file;

    private DataFolderLock(FileStream? file) => _file = file;

    /// <summary>Takes the folder for this process until the lock is disposed or the process ends, however it ends.</summary>
    /// <returns>Null when another process has it.</returns>
    public static DataFolderLock? TryTake(string folder)
    {
        var path = Path.Combine(folder, "running");
        try
        {
            Directory.CreateDirectory(folder);
            return new DataFolderLock(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nothing can be written there at all; that is told where it matters.
            return new DataFolderLock(null);
        }
    }

    public void Dispose() => _file?.Dispose();
}
