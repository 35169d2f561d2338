/*
 * Sends saved records again from a single routine, the cycle, which waits for open writes, reads a
 * batch of files, sends it and pauses. Save raises the retry count in each record, hands the
 * records to the file store and starts the cycle if none is running. After a failed batch the
 * cycle saves its records as new files before it removes the old ones. It ends when no files are
 * left, and the next Save starts it again.
 */
namespace Korvath.Service;

public enum RetransmitLogState
{
    /// <summary>Between two batches.</summary>
    Wait,
    Running,

    /// <summary>Nothing is left to send.</summary>
    NotRunning,
}

/// <summary>How often a record was sent in vain, and why the last time.</summary>
public readonly record struct RetryInfo(int RetryCount, string RetryReason)
{
    private const string CountKey = "I_RetryCount";
    private const string ReasonKey = "I_RetryReason";

    /// <summary>
    /// A record that was never sent again has neither key and gives 0 and an empty reason. The
    /// count survives the file because parsing returns small whole numbers as int.
    /// </summary>
    public static RetryInfo FromLogDescription(LogDescription record) =>
        new(record.GetValueOrDefault(CountKey) is int count ? count : 0, record.GetValueOrDefault(ReasonKey) as string ?? "");

    public void ToLogDescription(LogDescription record) => (record[CountKey], record[ReasonKey]) = (RetryCount, RetryReason);
}

/// <summary>Keeps records that didn't arrive, and sends them again in batches, with longer pauses while that fails.</summary>
public interface ILogRetransmitter
{
    RetransmitLogState LogState { get; }

    /// <summary>Seconds before the next batch.</summary>
    float WaitRetransmitTime { get; }

    NotificationDelegate<ILogRetransmitter, RetransmitLogState>? OnChangeRetransmitStateEvent { get; set; }

    ILogPersistentDataManager GetPersistentDataManager();

    void StartRetransmitLog();

    /// <param name="checkLogNeedToRemove">Makes room first when there are too many.</param>
    void Save(IReadOnlyList<LogDescription> logs, string reason, bool checkLogNeedToRemove);

    void StopRetransmitLog();
}

/// <inheritdoc cref="ILogRetransmitter"/>
public sealed class LogRetransmitter(ILogSender sender, ILogConfiguration configuration) : ILogRetransmitter, IInitializeAsync, IResetAsync
{
    private const float SecondsBeforeStart = 1f;

    private readonly LogPersistentDataManager _persistentDataManager = new(configuration);
    private Routine? _cycle;
    /// <summary>
    /// Failures in a row, counted up to five; a delivery sets it back to zero.
    /// </summary>
    private int _sendFailedTime;

    /// <summary>Counts calls of <see cref="Save"/>: a round that began before one may not have seen its records.</summary>
    private int _saves;

    public RetransmitLogState LogState
    {
        get;
        private set
        {
            // Listeners are called on each assignment, even when the state stays the same. The
            // initial value is set without a call.
            field = value;
            OnChangeRetransmitStateEvent?.Invoke(this, value);
        }
    } = RetransmitLogState.NotRunning;

    public float WaitRetransmitTime { get; private set; } = LogConstants.RETRANSMIT_WAIT_TIME_UNIT;

    public NotificationDelegate<ILogRetransmitter, RetransmitLogState>? OnChangeRetransmitStateEvent { get; set; }

    public ILogPersistentDataManager GetPersistentDataManager() => _persistentDataManager;

    public void Initialize(ResultDelegate? listener) => _persistentDataManager.Initialize(() =>
    {
        StartRetransmitLog();
        listener?.Invoke();
    });

    public void Reset(ResultDelegate? listener)
    {
        // The cycle is stopped first, so that it doesn't go on reading while the files are
        // removed.
        StopRetransmitLog();
        _persistentDataManager.Reset(listener);
    }

    public void StartRetransmitLog()
    {
        // A cycle that still runs is kept, so calling this repeatedly never leads to two that send
        // the same files.
        if (_cycle is null or { IsDone: true }) _cycle = StaticRoutine.StartRoutine(Retransmit());
    }

    /// <summary>A batch on its way may still arrive; its files stay until it is known.</summary>
    public void StopRetransmitLog()
    {
        _cycle?.Stop();
        LogState = RetransmitLogState.NotRunning;
    }

    public void Save(IReadOnlyList<LogDescription> logs, string reason, bool checkLogNeedToRemove)
    {
        // Changes the caller's records: a count of 2 becomes 3, and the new reason replaces the
        // old one.
        foreach (var log in logs) new RetryInfo(RetryInfo.FromLogDescription(log).RetryCount + 1, reason).ToLogDescription(log);
        KVLogger.LogI($"Log: ReSave log: {logs.Count} files");
        // Room is made only between two batches, not while one is on its way or before the cycle
        // has begun.
        _persistentDataManager.Save(logs, checkLogNeedToRemove && LogState == RetransmitLogState.Wait);
        _saves++;
        StartRetransmitLog();
    }

    /// <summary>Writes records at once, for the end of the game.</summary>
    internal void SaveNow(IReadOnlyList<LogDescription> logs)
    {
        _persistentDataManager.Save(logs);
        // Writes the queue on the calling thread; the background run that Save has scheduled may
        // then find nothing left. The retry count isn't raised here.
        _persistentDataManager.Flush();
    }

    private IEnumerator<Wait> Retransmit()
    {
        yield return Wait.Seconds(SecondsBeforeStart);
        LogState = RetransmitLogState.Wait;
        while (true)
        {
            yield return Wait.Until(() => !_persistentDataManager.IsSaveLogRunning);
            // Noted before the reading starts. If it has changed when the folder turns out empty,
            // a record may have come too late to be seen, so the cycle looks again and doesn't
            // end.
            var saves = _saves;
            var reading = Task.Run(ReadBatch);
            yield return Wait.For(reading);
            var (files, logs) = reading.Outcome();
            if (files.Count == 0)
            {
                if (saves == _saves) break;
                continue;
            }
            // Files were found, but none could be read. The pause keeps the loop from spinning
            // should they turn up again.
            if (logs.Count == 0)
            {
                yield return Wait.RealSeconds(WaitRetransmitTime);
                continue;
            }

            LogState = RetransmitLogState.Running;
            IResult? result = null;
            sender.Send(logs, outcome => result = outcome);
            yield return Wait.Until(() => result is not null);
            // Must come before the Save below, which makes room only in this state.
            LogState = RetransmitLogState.Wait;
            SetPause(result!.IsSuccess);
            if (!result.IsSuccess)
            {
                Save(logs, result.Message ?? "", checkLogNeedToRemove: true);
                yield return Wait.Until(() => !_persistentDataManager.IsSaveLogRunning);
            }
            // Only now nothing can be lost: they arrived, or others stand in their place.
            yield return Wait.For(Task.Run(() => files.ForEach(file => _persistentDataManager.Remove(file.FileName))));
            KVLogger.LogI(string.Create(Helpers.InvariantCulture, $"Log: Start await: {WaitRetransmitTime}s"));
            yield return Wait.RealSeconds(WaitRetransmitTime);
        }
        LogState = RetransmitLogState.NotRunning;
    }

    /// <summary>
    /// Files holds all that were found, Logs only those that could be read, so the first may be
    /// longer.
    /// </summary>
    private (List<LogFileInfo> Files, List<LogDescription> Logs) ReadBatch()
    {
        List<LogFileInfo> files = [.. _persistentDataManager.GetFileInfo(configuration.GetSendLogCount())];
        List<LogDescription> logs = [];
        foreach (var file in files)
        {
            // The file must outlast the sending, because its record would be lost if the game
            // ended before the outcome is known.
            if (_persistentDataManager.Load(file.FileName, isRemove: false) is { } log) logs.Add(log);
        }
        return (files, logs);
    }

    private void SetPause(bool isDelivered)
    {
        if (isDelivered)
        {
            (_sendFailedTime, WaitRetransmitTime) = (0, LogConstants.RETRANSMIT_WAIT_TIME_UNIT);
            return;
        }
        // The pause is 15 seconds after the first failure, then triples: 45, 135, 405 and 1215.
        // From the sixth failure on it stays at 1215.
        if (_sendFailedTime > LogConstants.MAX_RETRANSMIT_INCREASE_WAIT_TIME_COUNT) return;
        if (_sendFailedTime > 0) WaitRetransmitTime += WaitRetransmitTime * LogConstants.RETRANSMIT_WAIT_TIME_MULTIPLIER;
        _sendFailedTime++;
    }
}
