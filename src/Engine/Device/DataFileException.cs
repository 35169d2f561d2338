namespace Honeymoor.Engine;

/// <summary>A file without which the game can't go on can't be read or written. The host tells the player which, and what to do.</summary>
/// <param name="isDiskFull">There is no room left for it; else rights or a write protection are in the way.</param>
public sealed class DataFileException(string path, bool isDiskFull, Exception cause) : IOException($"{path}: {cause.Message}", cause)
{
    /// <summary>What the systems say when a disk is full, as <see cref="Exception.HResult"/> carries it.</summary>
    private const int NoSpace = 28, WindowsDiskFull = unchecked((int)0x80070070);

    public DataFileException(string path, Exception cause) : this(path, cause.HResult is NoSpace or WindowsDiskFull, cause) { }

    public string Path => path;

    public bool IsDiskFull => isDiskFull;
}
