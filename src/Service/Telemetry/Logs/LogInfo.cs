/*
 * Gathers one event's ids, details and time, and writes them into a record that the caller
 * supplies, replacing values under the same keys.
 */
namespace Korvath.Service;

/// <summary>The part of a record that describes the event.</summary>
public readonly struct LogInfo(int logId, int logDetailId, IReadOnlyDictionary<string, object?>? logDes, string pcSeq, DateTimeOffset now, TimeZoneInfo zone)
{
    /// <summary>A later change of the caller's data doesn't matter.</summary>
    private readonly LogDescription _logDes = new(logDes ?? new Dictionary<string, object?>());

    /// <summary>
    /// Made once at construction, so writing the event into several records gives them the same
    /// key.
    /// </summary>
    public string LogKey { get; } = GenerateRandomUtility.GenerateGuid();

    public void ToLogDescription(LogDescription record)
    {
        var timestamp = DateTimeUtility.ToTimestampMilliseconds(now.UtcDateTime);
        record["I_LogId"] = logId;
        record["I_LogDetailId"] = logDetailId;
        record["I_PCSeq"] = pcSeq;
        record["I_LogDes"] = _logDes;
        record["I_LogKey"] = LogKey;
        // Text in the given zone's time; the timestamps come from the universal time.
        record["I_Now"] = DateTimeUtility.ToDateTimeString(TimeZoneInfo.ConvertTime(now, zone).DateTime);
        record["I_KVTimestamp"] = timestamp;
        record["I_KVEventTime"] = timestamp;
    }
}
