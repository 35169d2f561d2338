using Microsoft.Data.Sqlite;

namespace Honeymoor.Server.State;

/// <summary>
/// Keeps a copy of the store beside it, and brings it back when the store is gone or can't be read. Whatever can't be read is
/// kept under another name.
/// </summary>
internal sealed class StoreKeeper : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    /// <summary>Parts of the disk can't be read; other errors of the disk may be gone tomorrow.</summary>
    private const int UnreadableDisk = 266, ShortFile = 522;

    /// <summary>The file itself, what was written last, and an index of that.</summary>
    private static readonly string[] Parts = ["", "-wal", "-shm"];

    private readonly string _file;
    private readonly string _copy;
    private readonly Action<string> _log;
    private bool _isClosed;
    private bool _knowsPlayers;

    /// <param name="log">Takes lines about what went wrong.</param>
    /// <exception cref="StateFileException">The state can't be read or written, and the copy wouldn't fare better.</exception>
    public StoreKeeper(string file, DateTime now, Action<string> log)
    {
        _file = Path.GetFullPath(file);
        _copy = Path.ChangeExtension(_file, ".copy.db");
        _log = log;
        try
        {
            CloseToOthers(Directory.CreateDirectory(Path.GetDirectoryName(_file)!));
            Store = Open(now);
            Store.CheckWritable();
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new StateFileException(_file, error);
        }
        Copy();
    }

    public Store Store { get; }

    /// <summary>What had to be done before the state could be read; null when it was fine.</summary>
    public Restoration? Restoration { get; private set; }

    private bool HasCopy => HasContent(_copy);

    /// <summary>Brings the copy up to date, if the store is fine. Takes some milliseconds.</summary>
    public void Copy()
    {
        var beside = _copy + ".new";
        try
        {
            if (Store.IsBlank) return;
            if (Store.FindUnreadable().Count > 0) throw new InvalidDataException("The state was damaged while the game ran; the next start mends it.");
            File.Delete(beside);
            Store.CopyTo(beside);
            using (var written = new FileStream(beside, FileMode.Open, FileAccess.ReadWrite)) written.Flush(flushToDisk: true);
            if (Directory.Exists(_copy)) Directory.Move(_copy, NameAside(_copy, File.GetLastWriteTime(_copy)));
            // What the old one couldn't give back to a mended state may still be found in it.
            if (Store.IsMended && HasCopy) File.Replace(beside, _copy, NameAside(_copy, File.GetLastWriteTime(_copy)));
            else File.Move(beside, _copy, overwrite: true);
            Store.ForgetMending();
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException or InvalidDataException)
        {
            _log($"There is no new copy of the state: {error.Message}");
        }
    }

    /// <summary>A new player doesn't have to wait for the next day's copy.</summary>
    public void CopyFirst()
    {
        if (_knowsPlayers) return;
        _knowsPlayers = true;
        if (!HasCopy) Copy();
    }

    public void Dispose()
    {
        if (_isClosed) return;
        _isClosed = true;
        Copy();
        Store.Dispose();
    }

    /// <summary>Earlier versions let every user of the machine read the state, its copy and what was set aside.</summary>
    private void CloseToOthers(DirectoryInfo folder)
    {
        foreach (var file in folder.GetFiles($"{Path.GetFileNameWithoutExtension(_file)}.*"))
        {
            try
            {
                PrivateFile.Close(file.FullName);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                _log($"Others may be able to read {file.Name}: {error.Message}");
            }
        }
    }

    private Store Open(DateTime now)
    {
        // The log and its index are made anew where there is none.
        foreach (var part in Parts[1..].Where(part => Directory.Exists(_file + part))) Directory.Move(_file + part, NameAside(_file, now) + part);
        var isThere = Directory.Exists(_file) || HasContent(_file);
        if ((isThere || !Path.Exists(_copy)) && TryOpen(now) is { } store)
        {
            if (!store.IsBlank || !HasCopy) return store;
            store.Dispose();
        }
        SetAside(_file, now);
        if (HasCopy)
        {
            var time = File.GetLastWriteTime(_copy);
            // As long as the disk is full, half a state in its place would be set aside at every start, and fill it further.
            File.Copy(_copy, _file + ".new", overwrite: true);
            File.Move(_file + ".new", _file);
            if (TryOpen(now) is { } copy)
            {
                Restoration = new Restoration(time, IsWhole: true);
                _log(FormattableString.Invariant($"The state was brought back from its copy of {time:yyyy-MM-dd HH:mm}."));
                return copy;
            }
            // What can't be read now is no more than a copy of the copy.
            foreach (var part in Parts) File.Delete(_file + part);
            SetAside(_copy, now);
        }
        Restoration = new Restoration(null, IsWhole: true);
        _log("Neither the state nor a copy of it can be read: everybody begins anew.");
        return new Store(_file);
    }

    private static bool HasContent(string file) => File.Exists(file) && new FileInfo(file).Length > 0;

    private static void SetAside(string file, DateTime now)
    {
        var aside = NameAside(file, now);
        foreach (var part in Parts.Where(part => Path.Exists(file + part))) Directory.Move(file + part, aside + part);
    }

    /// <summary>A name that nothing has yet, however often something is set aside within a second.</summary>
    private static string NameAside(string file, DateTime time)
    {
        var name = FormattableString.Invariant($"{file}.damaged-{time:yyyyMMdd-HHmmss}");
        var free = name;
        for (var number = 2; Parts.Any(part => Path.Exists(free + part)); number++) free = FormattableString.Invariant($"{name}-{number}");
        return free;
    }

    /// <returns>Null when nothing can be made of the file.</returns>
    private Store? TryOpen(DateTime now)
    {
        if (Directory.Exists(_file)) return null;
        Store? store = null;
        try
        {
            store = new Store(_file);
            if (store.Mend(_copy, now) is { Count: > 0 } unreadable)
            {
                Restoration = new Restoration(HasCopy ? File.GetLastWriteTime(_copy) : null, IsWhole: false);
                _log($"These records couldn't be read: {string.Join(", ", unreadable.Select(static record => $"{record.Kind} {record.ID} of player {record.PlayerID}"))}.");
            }
            return store;
        }
        catch (Exception error) when (error is InvalidDataException or SqliteException { SqliteErrorCode: Corrupt or NotADatabase }
            or SqliteException { SqliteExtendedErrorCode: UnreadableDisk or ShortFile })
        {
            _log($"The state can't be read: {error.Message}");
            store?.Dispose();
            return null;
        }
        catch
        {
            store?.Dispose();
            throw;
        }
    }
}
