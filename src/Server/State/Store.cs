using Microsoft.Data.Sqlite;

namespace Honeymoor.Server.State;

/// <summary>
/// The file in which the server keeps accounts and players. The first write of a request opens a transaction and
/// <see cref="Commit"/> ends it, so a killed server has either all of a request or nothing.
/// </summary>
internal sealed class Store : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly SqliteConnection _database;
    private bool _isWriting;

    private Store(SqliteConnection database) => _database = database;

    /// <summary>Opens or makes the file. One that can't be read is set aside under another name.</summary>
    public static Store Open(string file, DateTime now)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        try
        {
            return OpenFile(file);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase)
        {
            var aside = FormattableString.Invariant($"{file}.damaged-{now:yyyyMMdd-HHmmss}");
            foreach (var part in new[] { "", "-wal", "-shm" })
            {
                if (File.Exists(file + part)) File.Move(file + part, aside + part, overwrite: true);
            }
            return OpenFile(file);
        }
    }

    /// <summary>Keeps the file from growing.</summary>
    public bool IsFull
    {
        set => Run(value ? "PRAGMA max_page_count = 1" : "PRAGMA max_page_count = 4294967294");
    }

    public void Dispose() => _database.Dispose();

    public long FindOrAddAccount(string playerID)
    {
        if (Ask("SELECT ID FROM Account WHERE PlayerID = $a", playerID) is long known) return known;
        Write("INSERT INTO Account (PlayerID) VALUES ($a)", playerID);
        return (long)Ask("SELECT last_insert_rowid()")!;
    }

    /// <summary>Whether the account's owner has asked to close it.</summary>
    public bool IsClosing(long accountID) => Ask("SELECT 1 FROM Closing WHERE AccountID = $a", accountID) is not null;

    public void SetClosing(long accountID, bool isClosing) => Write(
        isClosing ? "INSERT OR IGNORE INTO Closing (AccountID) VALUES ($a)" : "DELETE FROM Closing WHERE AccountID = $a", accountID);

    /// <summary>The player of an account; null when it has none.</summary>
    public long? FindPlayer(long accountID) => Ask("SELECT ID FROM Player WHERE AccountID = $a", accountID) as long?;

    public List<long> ListPlayers()
    {
        using var command = Command("SELECT ID FROM Player ORDER BY ID");
        using var reader = command.ExecuteReader();
        var players = new List<long>();
        while (reader.Read()) players.Add(reader.GetInt64(0));
        return players;
    }

    public bool IsNameTaken(string name) => Ask("SELECT 1 FROM Player WHERE Name = $a", name) is not null;

    public long AddPlayer(long accountID, string name)
    {
        Write("INSERT INTO Player (AccountID, Name) VALUES ($a, $b)", accountID, name);
        return (long)Ask("SELECT last_insert_rowid()")!;
    }

    public void Rename(long playerID, string name) => Write("UPDATE Player SET Name = $b WHERE ID = $a", playerID, name);

    public Player Load(long playerID)
    {
        var player = new Player(playerID);
        using var command = Command("SELECT Kind, Value FROM Record WHERE PlayerID = $a ORDER BY Kind, ID", playerID);
        using var reader = command.ExecuteReader();
        while (reader.Read()) player.Book.Load(reader.GetString(0), reader.GetString(1));
        return player;
    }

    public void Save(Player player)
    {
        foreach (var (kind, id, json) in player.Book.Changes())
        {
            if (json is null) Write("DELETE FROM Record WHERE PlayerID = $a AND Kind = $b AND ID = $c", player.ID, kind, id);
            else Write("INSERT OR REPLACE INTO Record (PlayerID, Kind, ID, Value) VALUES ($a, $b, $c, $d)", player.ID, kind, id, json);
        }
    }

    public void Commit() => End("COMMIT");

    public void Undo()
    {
        try
        {
            End("ROLLBACK");
        }
        catch (SqliteException)
        {
            // A write that found no room has already taken everything back.
            _isWriting = false;
        }
    }

    private static Store OpenFile(string file)
    {
        // Without pooling the file is free as soon as the server has stopped.
        var settings = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false };
        var store = new Store(new SqliteConnection(settings.ToString()));
        try
        {
            store._database.Open();
            store.Run("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = NORMAL;
                CREATE TABLE IF NOT EXISTS Account (ID INTEGER PRIMARY KEY AUTOINCREMENT, PlayerID TEXT NOT NULL UNIQUE);
                CREATE TABLE IF NOT EXISTS Closing (AccountID INTEGER PRIMARY KEY REFERENCES Account (ID));
                CREATE TABLE IF NOT EXISTS Player (ID INTEGER PRIMARY KEY AUTOINCREMENT,
                    AccountID INTEGER NOT NULL UNIQUE REFERENCES Account (ID), Name TEXT NOT NULL UNIQUE COLLATE NOCASE);
                CREATE TABLE IF NOT EXISTS Record (PlayerID INTEGER NOT NULL REFERENCES Player (ID), Kind TEXT NOT NULL,
                    ID INTEGER NOT NULL, Value TEXT NOT NULL, PRIMARY KEY (PlayerID, Kind, ID)) WITHOUT ROWID;
                """);
            return store;
        }
        catch
        {
            store.Dispose();
            throw;
        }
    }

    private void Write(string sql, params ReadOnlySpan<object> values)
    {
        if (!_isWriting)
        {
            Run("BEGIN IMMEDIATE");
            _isWriting = true;
        }
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    private void End(string sql)
    {
        if (!_isWriting) return;
        Run(sql);
        _isWriting = false;
    }

    private void Run(string sql)
    {
        using var command = Command(sql);
        command.ExecuteNonQuery();
    }

    private object? Ask(string sql, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        return command.ExecuteScalar();
    }

    /// <summary>A command whose parameters $a, $b … take the values in order.</summary>
    private SqliteCommand Command(string sql, params ReadOnlySpan<object> values)
    {
        var command = _database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${(char)('a' + i)}", values[i]);
        return command;
    }
}
