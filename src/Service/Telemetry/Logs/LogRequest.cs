namespace Korvath.Service;

/// <summary>The envelope of a batch.</summary>
public record struct LogWrapper
{
    [JsonKey("logId")]
    public int LogId { get; set; }

    [JsonKey("logDetailId")]
    public int LogDetailId { get; set; }

    [JsonKey("pcSeq")]
    public string PcSeq { get; set; }

    [JsonKey("gameCode")]
    public string GameCode { get; set; }

    [JsonKey("connectIp")]
    public string ConnectIp { get; set; }

    /// <summary>Who was signed in when the batch was made; empty for nobody.</summary>
    [JsonKey("pid")]
    public string Pid { get; set; }

    /// <summary>In universal time.</summary>
    [JsonKey("requestTime")]
    public string RequestTime { get; set; }

    /// <summary>The same in milliseconds since 1970.</summary>
    [JsonKey("kvRequestTime")]
    public long KvRequestTime { get; set; }

    [JsonKey("logDes")]
    public List<LogDescription> LogDes { get; set; }

    public static LogWrapper Create(IEnumerable<LogDescription> records, string pid, DateTime now) => new()
    {
        PcSeq = "0",
        GameCode = LogConstants.KV_GAME_CODE_PLATFORM,
        ConnectIp = "0",
        Pid = pid,
        RequestTime = DateTimeUtility.ToDateTimeString(now),
        KvRequestTime = DateTimeUtility.ToTimestampMilliseconds(now),
        LogDes = [.. records],
    };
}

/// <summary>A batch to send.</summary>
public sealed class LogRequest(LogWrapper logWrapper)
{
    public LogWrapper LogWrapper => logWrapper;

    public static string ToJsonString(LogRequest request) => JsonComplex.ToJson(request.LogWrapper);

    /// <returns>None when the text can't be read.</returns>
    public static LogRequest? FromJsonString(string json) => JsonComplex.TryGetFromJson(json, out LogWrapper wrapper) ? new LogRequest(wrapper) : null;

    /// <summary>The batch as it is sent.</summary>
    public LogDescription ToDictionary() => new()
    {
        ["I_LogId"] = logWrapper.LogId,
        ["I_LogDetailId"] = 0,
        ["I_PCSeq"] = logWrapper.PcSeq,
        ["I_GameCode"] = logWrapper.GameCode,
        ["I_ConnectIP"] = logWrapper.ConnectIp,
        ["I_PID"] = logWrapper.Pid,
        ["I_RequestTime"] = logWrapper.RequestTime,
        ["I_KVRequestTime"] = logWrapper.KvRequestTime,
        ["I_LogDes"] = logWrapper.LogDes,
    };
}
