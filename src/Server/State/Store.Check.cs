using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Honeymoor.Server.State;

/// <summary>Finds what can't be read before a player comes across it.</summary>
internal sealed partial class Store
{
    private const string MendedKey = "Mended";

    /// <summary>Nobody has ever played here.</summary>
    public bool IsBlank => OwnPlayerID is null && Ask("SELECT 1 FROM Account") is null;

    /// <summary>Records were set aside, and there has been no new copy since.</summary>
    public bool IsMended => FindSetting(MendedKey) is not null;

    /// <summary>
    /// Reads everything. A record that can't be read is set aside, and that of the copy takes its place; the player's own one can't
    /// be had apart from the others.
    /// </summary>
    /// <returns>What was set aside.</returns>
    /// <exception cref="InvalidDataException">The whole file has to be replaced.</exception>
    public List<(long PlayerID, string Kind, long ID)> Mend(string copy, DateTime now)
    {
        var unreadable = FindUnreadable();
        if (unreadable.Find(static record => record.Kind == Player.OwnKind) is { Kind: not null } own)
            throw new InvalidDataException($"Player {own.PlayerID} can't be read.");
        if (unreadable.Count == 0) return [];
        var spare = FindSpare(copy, unreadable);
        foreach (var (playerID, kind, id) in unreadable)
        {
            Write("INSERT INTO Unreadable SELECT PlayerID, Kind, ID, Value, $d FROM Record WHERE PlayerID = $a AND Kind = $b AND ID = $c",
                playerID, kind, id, now);
            Write("DELETE FROM Record WHERE PlayerID = $a AND Kind = $b AND ID = $c", playerID, kind, id);
            if (spare.TryGetValue((playerID, kind, id), out var json)) SaveRecord(playerID, kind, id, json);
        }
        SetSetting(MendedKey, "");
        Commit();
        return unreadable;
    }

    /// <summary>There is a new copy.</summary>
    public void ForgetMending() => Run($"DELETE FROM Setting WHERE Name = '{MendedKey}'");

    /// <exception cref="SqliteException">Nothing could be saved: the file belongs to somebody else, or is write-protected.</exception>
    public void CheckWritable() => Run("DELETE FROM Setting WHERE Name = ''");

    /// <exception cref="InvalidDataException">The file itself is damaged.</exception>
    public List<(long PlayerID, string Kind, long ID)> FindUnreadable() =>
        Ask("PRAGMA integrity_check") is "ok" ? [.. ListPlayers().SelectMany(FindUnreadable)] : throw new InvalidDataException("The file is damaged.");

    /// <summary>Writes the whole state into a file of its own, which must not be there yet.</summary>
    public void CopyTo(string file)
    {
        // Should the log get lost, the file alone is no older than its copy.
        Run("PRAGMA wal_checkpoint(TRUNCATE)");
        PrivateFile.Make(file);
        using var command = Command("VACUUM INTO $a", file);
        command.ExecuteNonQuery();
    }

    /// <summary>Tells whether a text is still the one that was written.</summary>
    private static long SumOf(string json) => BinaryPrimitives.ReadInt64LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(json)));

    private List<(long PlayerID, string Kind, long ID)> FindUnreadable(long playerID)
    {
        var book = new Player(playerID).Book;
        var unreadable = new List<(long, string, long)>();
        var hasOwn = false;
        foreach (var (kind, id, json, sum) in Records(playerID))
        {
            hasOwn |= kind == Player.OwnKind;
            if (!CanRead(book, kind, json, sum)) unreadable.Add((playerID, kind, id));
        }
        if (!hasOwn) unreadable.Add((playerID, Player.OwnKind, 0));
        return unreadable;
    }

    private static bool CanRead(RecordBook book, string kind, string json, long? sum)
    {
        if (sum is not null && sum != SumOf(json)) return false;
        try
        {
            book.Load(kind, json);
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>What the copy has in place of unreadable records, as far as it can be read itself.</summary>
    private static Dictionary<(long, string, long), string> FindSpare(string copy, List<(long PlayerID, string Kind, long ID)> wanted)
    {
        var found = new Dictionary<(long, string, long), string>();
        if (!File.Exists(copy)) return found;
        try
        {
            using var store = new Store(copy);
            foreach (var record in wanted)
            {
                if (store.FindReadable(record.PlayerID, record.Kind, record.ID) is { } json) found.Add(record, json);
            }
        }
        catch (SqliteException)
        {
            // Nothing can be made of the copy.
        }
        return found;
    }

    /// <summary>One record of a file in which others, and their order, may be damaged.</summary>
    private string? FindReadable(long playerID, string kind, long id)
    {
        // The plus keeps SQLite from trusting their order. Of the others it reads no more than that they are others.
        using var command = Command("SELECT Value, Sum FROM Record WHERE PlayerID = $a AND +Kind = $b AND +ID = $c", playerID, kind, id);
        try
        {
            using var reader = command.ExecuteReader();
            while (reader.Read())
            {
                if (reader.IsDBNull(0)) continue;
                var json = reader.GetString(0);
                if (CanRead(new Player(playerID).Book, kind, json, reader.IsDBNull(1) ? null : reader.GetInt64(1))) return json;
            }
        }
        catch (SqliteException)
        {
            // The file can't be read up to this one.
        }
        return null;
    }
}
