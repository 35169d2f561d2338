using Microsoft.Data.Sqlite;

namespace Honeymoor.Server;

/// <summary>The file with everybody's state can't be read or written, so the server can't begin.</summary>
public sealed class StateFileException(string file, Exception cause) : IOException($"{file}: {cause.Message}", cause)
{
    private const int Full = 13;

    /// <summary>The same, as Unix and Windows say it of other files.</summary>
    private const int NoSpace = 28, WindowsDiskFull = unchecked((int)0x80070070);

    public string File => file;

    /// <summary>There is no room left on its disk.</summary>
    public bool IsDiskFull { get; } = cause is SqliteException { SqliteErrorCode: Full } or IOException { HResult: NoSpace or WindowsDiskFull };
}
