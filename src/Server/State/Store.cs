using Microsoft.Data.Sqlite;

namespace Honeymoor.Server.State;

/// <summary>
/// The file in which the server keeps accounts and players. The first write of a request opens a transaction and
/// <see cref="Commit"/> ends it, so a killed server has either all of a request or nothing.
/// </summary>
internal sealed partial class Store : IDisposable
{
    private const int DiskError = 10;

    private readonly SqliteConnection _database;
    private bool _isWriting;

    /// <summary>Opens or makes the file.</summary>
    /// <exception cref="SqliteException">It can't be read or written, or it isn't one of ours.</exception>
    public Store(string file)
    {
        // The file holds the key that signs tokens, and SQLite gives its log the same rights.
        PrivateFile.Make(file);
        // Without pooling the file is free as soon as the server has stopped.
        _database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            _database.Open();
            // The log is moved into the file after every few requests: should the log get lost, only those are.
            Run("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = FULL;
                PRAGMA wal_autocheckpoint = 100;
                CREATE TABLE IF NOT EXISTS Account (ID INTEGER PRIMARY KEY AUTOINCREMENT, PlayerID TEXT NOT NULL UNIQUE);
                CREATE TABLE IF NOT EXISTS Closing (AccountID INTEGER PRIMARY KEY REFERENCES Account (ID));
                CREATE TABLE IF NOT EXISTS Device (AccountID INTEGER NOT NULL REFERENCES Account (ID), RegistrationID TEXT NOT NULL,
                    Agreements INTEGER NOT NULL, PRIMARY KEY (AccountID, RegistrationID)) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS Agreement (AccountID INTEGER NOT NULL REFERENCES Account (ID), Code TEXT NOT NULL, Flag TEXT NOT NULL,
                    Created TEXT NOT NULL, Changed TEXT NOT NULL, UNIQUE (AccountID, Code));
                CREATE TABLE IF NOT EXISTS Channel (Name TEXT NOT NULL, Key TEXT NOT NULL,
                    AccountID INTEGER NOT NULL REFERENCES Account (ID), PRIMARY KEY (Name, Key)) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS KnownDevice (Device TEXT NOT NULL, AccountID INTEGER NOT NULL REFERENCES Account (ID),
                    PageKey TEXT NOT NULL, PRIMARY KEY (Device, AccountID)) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS MailAccount (UserKey TEXT PRIMARY KEY, Address TEXT NOT NULL UNIQUE COLLATE NOCASE,
                    Password TEXT NOT NULL, SecondAddress TEXT NOT NULL DEFAULT '', Joined INTEGER NOT NULL, Changed INTEGER NOT NULL,
                    Failures INTEGER NOT NULL DEFAULT 0, NextTry INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS MailLogin (Token TEXT PRIMARY KEY, UserKey TEXT NOT NULL REFERENCES MailAccount (UserKey),
                    Device TEXT NOT NULL, Used INTEGER NOT NULL) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS Player (ID INTEGER PRIMARY KEY AUTOINCREMENT,
                    AccountID INTEGER NOT NULL UNIQUE REFERENCES Account (ID), Name TEXT NOT NULL UNIQUE COLLATE NOCASE);
                CREATE TABLE IF NOT EXISTS Record (PlayerID INTEGER NOT NULL REFERENCES Player (ID), Kind TEXT NOT NULL,
                    ID INTEGER NOT NULL, Value TEXT NOT NULL, PRIMARY KEY (PlayerID, Kind, ID)) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS Chat (ID INTEGER PRIMARY KEY AUTOINCREMENT, CrewID INTEGER NOT NULL, Line TEXT NOT NULL);
                CREATE INDEX IF NOT EXISTS ChatOfCrew ON Chat (CrewID, ID);
                CREATE TABLE IF NOT EXISTS Setting (Name TEXT PRIMARY KEY, Value TEXT NOT NULL) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS Unreadable (PlayerID INTEGER NOT NULL, Kind TEXT NOT NULL, ID INTEGER NOT NULL,
                    Value TEXT, Time TEXT NOT NULL);
                """);
            AddColumn("Record", "Sum", "INTEGER");
            AddColumn("Account", "Country", "TEXT");
            AddColumn("Account", "AgeState", "INTEGER");
            // Whoever asked for it before there was a time has all of it from now on.
            if (AddColumn("Closing", "Time", "TEXT")) Run("UPDATE Closing SET Time = strftime('%Y-%m-%dT%H:%M:%S', 'now', 'localtime')");
        }
        catch
        {
            _database.Dispose();
            throw;
        }
    }

    /// <summary>Keeps the file from growing.</summary>
    public bool IsFull
    {
        set => Run(value ? "PRAGMA max_page_count = 1" : "PRAGMA max_page_count = 4294967294");
    }

    /// <summary>The write that this counts down to fails; 0 for none.</summary>
    public int WritesToFailure { get; set; }

    public void Dispose() => _database.Dispose();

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
        foreach (var (kind, _, json, _) in Records(playerID)) player.Book.Load(kind, json);
        return player;
    }

    public void Save(Player player)
    {
        foreach (var (kind, id, json) in player.Book.Changes())
        {
            if (json is null) Write("DELETE FROM Record WHERE PlayerID = $a AND Kind = $b AND ID = $c", player.ID, kind, id);
            else SaveRecord(player.ID, kind, id, json);
        }
    }

    public void Commit()
    {
        if (_isWriting) FailIfDue();
        End("COMMIT");
    }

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

    private IEnumerable<(string Kind, long ID, string Json, long? Sum)> Records(long playerID)
    {
        using var command = Command("SELECT Kind, ID, Value, Sum FROM Record WHERE PlayerID = $a ORDER BY Kind, ID", playerID);
        using var reader = command.ExecuteReader();
        while (reader.Read()) yield return (reader.GetString(0), reader.GetInt64(1), reader.GetString(2), reader.IsDBNull(3) ? null : reader.GetInt64(3));
    }

    private void SaveRecord(long playerID, string kind, long id, string json) =>
        Write("INSERT OR REPLACE INTO Record (PlayerID, Kind, ID, Value, Sum) VALUES ($a, $b, $c, $d, $e)", playerID, kind, id, json, SumOf(json));

    private void Write(string sql, params ReadOnlySpan<object> values)
    {
        if (!_isWriting)
        {
            Run("BEGIN IMMEDIATE");
            _isWriting = true;
        }
        FailIfDue();
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    private void FailIfDue()
    {
        if (WritesToFailure > 0 && --WritesToFailure == 0) throw new SqliteException("The disk is broken.", DiskError);
    }

    private void End(string sql)
    {
        if (!_isWriting) return;
        Run(sql);
        _isWriting = false;
    }

    /// <returns>Whether the file is of a version that didn't have it.</returns>
    private bool AddColumn(string table, string column, string type)
    {
        if (Ask($"SELECT 1 FROM pragma_table_info('{table}') WHERE name = '{column}'") is not null) return false;
        Run($"ALTER TABLE {table} ADD COLUMN {column} {type}");
        return true;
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
