/*
 * Keeps records as files in a "logs" folder and the names of those files in two lists in the
 * preferences, one for the game and one for the platform. Saving only queues records; a chain of
 * background runs writes them, each under a unique moment in ticks, and then has the lists stored
 * on the main thread. Reading and the clean-ups go by the files in the folder, and each removal
 * also takes the name from the lists. Where both locks are needed, the one for writing is taken
 * before the one for the shared state; the opposite order could deadlock.
 */
using System.Globalization;
using System.Text;

namespace Korvath.Service;

/// <summary>The logs that wait on the device: one file for each record, which only its owner may read.</summary>
public interface ILogPersistentDataManager
{
    /// <summary>The lists of the last time are loaded.</summary>
    bool Initialized { get; }

    int CountOfSavedGameLog { get; }

    int CountOfSavedPlatformLog { get; }

    /// <summary>
    /// Raised when the expired files are gone; Initialized is already true by then.
    /// </summary>
    NotificationDelegate<ILogPersistentDataManager>? OnInitializeEvent { get; set; }

    /// <summary>Files that records can be read from, in no special order.</summary>
    IReadOnlyList<LogFileInfo> GetFileInfo();

    /// <summary>A batch of them, or all when as many are wanted.</summary>
    IReadOnlyList<LogFileInfo> GetFileInfo(int takeCount);

    /// <summary>The record of a file. One that holds none is set aside, so that it holds up no others.</summary>
    LogDescription? Load(string fileName, bool isRemove);

    void Save(LogDescription log);

    /// <summary>Writes records soon, away from the game's thread.</summary>
    void Save(IReadOnlyList<LogDescription> logs);

    bool Remove(string fileName);

    /// <summary>Makes room when there are too many, the oldest first.</summary>
    /// <returns>How many went.</returns>
    int RemoveOutOfScope();

    /// <summary>
    /// Takes an age in minutes, despite the name: 10080 stands for seven days. Files set aside as
    /// unreadable go too.
    /// </summary>
    int RemoveExpired(double expiredPerMinute);

    int RemoveAll();
}

/// <summary>A saved file, with the moment in its name.</summary>
public readonly record struct LogFileInfo(string Path, long SavedTimeAsTimestamp)
{
    /// <summary>
    /// Name with its extension, the form that the lists hold and that Load and Remove expect.
    /// </summary>
    public string FileName => System.IO.Path.GetFileName(Path);
}

/// <inheritdoc cref="ILogPersistentDataManager"/>
public sealed class LogPersistentDataManager : ILogPersistentDataManager, IInitializeAsync, IResetAsync
{
    private const string Extension = ".dat";
    private const double MinutesPerDay = 1440d;

    private readonly ServiceHost _host = ServiceHost.Current;
    private readonly ILogConfiguration _configuration;
    private readonly string _filePath;

    /// <summary>Guards the queue, the lists of names and the last time.</summary>
    private readonly Lock _lock = new();

    /// <summary>Held while one file is written.</summary>
    private readonly Lock _lockSaveRunning = new();

    private readonly Queue<LogDescription> _writeQueue = new();
    private readonly HashSet<string> _savedGameLogs = [];
    private readonly HashSet<string> _savedPlatformLogs = [];
    /// <summary>
    /// The end of the chain of runs; each new save is attached to it.
    /// </summary>
    private Task _saving = Task.CompletedTask;
    /// <summary>
    /// Ticks given to the newest file name, not milliseconds. It only grows, so that no name is
    /// given twice.
    /// </summary>
    private long _lastTime;
    /// <summary>
    /// True while a write of the lists is waiting for the main thread.
    /// </summary>
    private bool _isStoring;

    public LogPersistentDataManager(ILogConfiguration configuration)
    {
        _configuration = configuration;
        _filePath = Path.Combine(_host.Runtime.Services.Get<Device>().DataFolder, "logs");
        // Done before Initialize, which reads the lists under the new keys only.
        Preferences.MigrateString(LogConstants.KV_NUM_OF_GAME_LOG_SAVED_KEY, LogConstants.GAME_LOGS_KEY);
        Preferences.MigrateString(LogConstants.KV_NUM_OF_PLATFORM_LOG_SAVED_KEY, LogConstants.PLATFORM_LOGS_KEY);
    }

    public bool Initialized { get; private set; }

    /// <summary>
    /// Counts the names in the list without looking into the folder.
    /// </summary>
    public int CountOfSavedGameLog => Count(_savedGameLogs);

    public int CountOfSavedPlatformLog => Count(_savedPlatformLogs);

    public NotificationDelegate<ILogPersistentDataManager>? OnInitializeEvent { get; set; }

    /// <summary>Something is still to be written.</summary>
    internal bool IsSaveLogRunning
    {
        get
        {
            // Each save extends the chain under the same lock, so a completed end means that no
            // run is left.
            lock (_lock) return !_saving.IsCompleted;
        }
    }

    /// <summary>Loads the lists first: the clean-up changes them.</summary>
    public void Initialize(ResultDelegate? listener)
    {
        lock (_lock)
        {
            LoadNames(_savedGameLogs, LogConstants.GAME_LOGS_KEY);
            LoadNames(_savedPlatformLogs, LogConstants.PLATFORM_LOGS_KEY);
        }
        // The lists are ready at once, but Initialized stays false until the clean-up has ended.
        StaticRoutine.StartRoutine(CleanUp(listener));
    }

    public void Reset(ResultDelegate? listener) => StaticRoutine.StartRoutine(Clear(listener));

    public IReadOnlyList<LogFileInfo> GetFileInfo() => FindFiles("*" + Extension);

    public IReadOnlyList<LogFileInfo> GetFileInfo(int takeCount) =>
        GetFileInfo() is var files && takeCount >= files.Count ? files : [.. files.Take(_configuration.GetSendLogCount())];

    public LogDescription? Load(string fileName, bool isRemove)
    {
        var path = Path.Combine(_filePath, fileName);
        try
        {
            var record = LogDescription.Parse(File.ReadAllBytes(path));
            // Removed only after the text was parsed: a file that can't be read must still be
            // there to be set aside.
            if (isRemove) Remove(fileName);
            return record;
        }
        catch (Exception error)
        {
            KVLogger.LogE($"ReadLogByBinary error: {error.Message}");
            // Also reached when the file is missing; then just its name is forgotten.
            SetAside(path);
            return null;
        }
    }

    public void Save(LogDescription log) => Save([log]);

    public void Save(IReadOnlyList<LogDescription> logs) => Save(logs, checkLogNeedToRemove: false);

    public bool Remove(string fileName)
    {
        if (!Delete(Path.Combine(_filePath, fileName))) return false;
        StoreNames();
        return true;
    }

    /// <summary>
    /// With the default limits nothing happens below 50 * 1000 = 50,000 files; from there on the
    /// 1000 with the smallest moments go.
    /// </summary>
    public int RemoveOutOfScope() => RemoveAll(() =>
        Directory.EnumerateFiles(_filePath, "*" + Extension).Count() < _configuration.GetMaxLogDataCount()
            ? []
            : GetFileInfo().OrderBy(static file => file.SavedTimeAsTimestamp).Take(_configuration.GetRemoveLogSize()).Select(static file => file.Path));

    public int RemoveExpired(double expiredPerMinute)
    {
        // Seven days are 10080 minutes, or 6,048,000,000,000 ticks. A file goes when its moment is
        // smaller than now less that span; one exactly as old stays.
        var oldest = Now.Ticks - (long)(expiredPerMinute * TimeSpan.TicksPerMinute);
        return RemoveAll(() => FindFiles("*").Where(file => file.SavedTimeAsTimestamp < oldest).Select(static file => file.Path));
    }

    /// <summary>
    /// Goes by the prefix alone, so files that were set aside are included.
    /// </summary>
    public int RemoveAll() => RemoveAll(() => Directory.EnumerateFiles(_filePath, LogConstants.PRE_LOG_SAVING_PATH + "*"));

    internal void Save(IReadOnlyList<LogDescription> logs, bool checkLogNeedToRemove)
    {
        lock (_lock)
        {
            // The records themselves are queued and turned into text later, in the background, so
            // the caller should not change them after this.
            foreach (var log in logs) _writeQueue.Enqueue(log);
            // One run after the other: what is queued while one ends finds the next.
            _saving = _saving.ContinueWith(
                _ =>
                {
                    // Room is made before the new records are written, so they don't count towards
                    // the limit yet.
                    if (checkLogNeedToRemove) RemoveOutOfScope();
                    WriteQueue();
                },
                CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
        }
    }

    /// <summary>Writes at once what still waits, when the game ends.</summary>
    internal void Flush()
    {
        // Shares the queue with a background run. It returns only when the queue is empty and no
        // file is half written, so the names below are complete.
        WriteQueue();
        // Stores the lists directly, since the main thread may have no next frame in which to do
        // it.
        WriteNames(_host.Preferences.Set);
        _host.Preferences.Save();
    }

    /// <summary>
    /// Universal time, so that a change of time zone doesn't alter the age of a file.
    /// </summary>
    private DateTime Now => _host.Runtime.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime;

    private IEnumerator<Wait> CleanUp(ResultDelegate? listener)
    {
        yield return Wait.For(Task.Run(() => RemoveExpired(_configuration.GetLogExpiredDays() * MinutesPerDay)));
        Initialized = true;
        OnInitializeEvent?.Invoke(this);
        listener?.Invoke();
    }

    private IEnumerator<Wait> Clear(ResultDelegate? listener)
    {
        // A run that is still writing could otherwise create files after the folder was emptied.
        yield return Wait.Until(() => !IsSaveLogRunning);
        yield return Wait.For(Task.Run(RemoveAll));
        Preferences.Reset(LogConstants.GAME_LOGS_KEY);
        Preferences.Reset(LogConstants.PLATFORM_LOGS_KEY);
        listener?.Invoke();
    }

    private void WriteQueue()
    {
        while (true)
        {
            // Held from taking a record until its file is written, so that records are written in
            // their order even when Flush and a background run work at once. The inner lock is
            // released before the slow writing, and callers can go on queueing.
            lock (_lockSaveRunning)
            {
                LogDescription? log;
                lock (_lock)
                {
                    if (!_writeQueue.TryDequeue(out log)) break;
                }
                Write(log);
            }
        }
        StoreNames();
    }

    /// <summary>A full disk costs the record, not the game.</summary>
    private void Write(LogDescription log)
    {
        try
        {
            var path = FindFreePath();
            SafeFile.Write(path, Encoding.UTF8.GetBytes(log.ToJsonString(false)), ownerOnly: true);
            // A record without a game code, or with any other, counts as the game's.
            var isOfPlatform = log.TryGetValue("I_GameCode", out var gameCode) && gameCode is LogConstants.KV_GAME_CODE_PLATFORM;
            lock (_lock) (isOfPlatform ? _savedPlatformLogs : _savedGameLogs).Add(Path.GetFileName(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            KVLogger.LogE($"WriteLog error: {error.Message}");
        }
    }

    private string FindFreePath()
    {
        lock (_lock)
        {
            string path;
            // One is subtracted because the loop adds one first. With now at 500 and nothing given
            // yet the name gets 500; a second file in the same tick gets 501. If the clock is set
            // back, the numbers go on from the last one.
            _lastTime = Math.Max(_lastTime, Now.Ticks - 1);
            do
            {
                _lastTime++;
                path = Path.Combine(_filePath, LogConstants.PRE_LOG_SAVING_PATH + _lastTime.ToString(CultureInfo.InvariantCulture) + Extension);
            }
            while (File.Exists(path));
            // The file doesn't exist yet, but the number is used up, so the next call can't return
            // the same path.
            return path;
        }
    }

    /// <summary>Those with a moment in their name; other files are none of ours.</summary>
    private List<LogFileInfo> FindFiles(string pattern)
    {
        if (!Directory.Exists(_filePath)) return [];
        var found = new List<LogFileInfo>();
        foreach (var path in Directory.EnumerateFiles(_filePath, pattern))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            // The rest of the name must be digits only: "KVLog_retransmitted_638.dat" gives 638,
            // while a sign, a space or a letter there rules the file out.
            if (name.StartsWith(LogConstants.PRE_LOG_SAVING_PATH, StringComparison.Ordinal)
                && long.TryParse(name.AsSpan(LogConstants.PRE_LOG_SAVING_PATH.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var time))
                found.Add(new LogFileInfo(path, time));
        }
        return found;
    }

    private int RemoveAll(Func<IEnumerable<string>> find)
    {
        var removed = 0;
        try
        {
            if (!Directory.Exists(_filePath)) return 0;
            // The paths are collected before the first deletion, so that the search doesn't run
            // over a folder that is changing.
            foreach (var path in find().ToArray()) removed += Delete(path) ? 1 : 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            KVLogger.LogE(error.Message);
        }
        // Also reached after an error that ended the loop early, so the files deleted until then
        // leave the stored lists.
        if (removed > 0) StoreNames();
        return removed;
    }

    private bool Delete(string path)
    {
        if (!File.Exists(path)) return false;
        KVLogger.LogI($"Log: Removed => {Path.GetFileName(path)}");
        File.Delete(path);
        // Not reached when the deletion throws: a file that stays keeps its name in the lists.
        ForgetName(path);
        return true;
    }

    /// <summary>It keeps the moment in its name, so it goes when its time is up.</summary>
    private void SetAside(string path)
    {
        try
        {
            // With the new extension it is no longer found as a record, while the clean-up by age,
            // which looks at all extensions, still reads its moment.
            if (File.Exists(path)) File.Move(path, Path.ChangeExtension(path, ".unreadable"), overwrite: true);
            ForgetName(path);
            StoreNames();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            KVLogger.LogE(error.Message);
        }
    }

    private int Count(HashSet<string> names)
    {
        lock (_lock) return names.Count;
    }

    private void ForgetName(string path)
    {
        lock (_lock)
        {
            _savedGameLogs.Remove(Path.GetFileName(path));
            _savedPlatformLogs.Remove(Path.GetFileName(path));
        }
    }

    private static void LoadNames(HashSet<string> names, string key)
    {
        // A missing entry counts as an empty list, and text that can't be read adds nothing. Names
        // are added to the set, so those of records saved earlier in this run stay.
        if (JsonComplex.TryGetFromJson(Preferences.GetString(key, "[]"), out string[]? saved)) names.UnionWith(saved ?? []);
    }

    /// <summary>Settings belong to the game's thread. However much changes until its next frame, they are written once.</summary>
    private void StoreNames()
    {
        if (Interlocked.Exchange(ref _isStoring, true)) return;
        EngineMainThreadDispatcher.Enqueue(() =>
        {
            // Cleared before the lists are read: a change that comes during the writing then asks
            // for another write and isn't lost.
            Volatile.Write(ref _isStoring, false);
            WriteNames(Preferences.SetString);
            Preferences.Save();
        });
    }

    private void WriteNames(Action<string, string> set)
    {
        lock (_lock)
        {
            set(LogConstants.GAME_LOGS_KEY, JsonComplex.ToJson(_savedGameLogs));
            set(LogConstants.PLATFORM_LOGS_KEY, JsonComplex.ToJson(_savedPlatformLogs));
        }
    }
}
