namespace Korvath.Service;

public static class LogConstants
{
    /// <summary>Stands in the records of the SDK's own modules, where others have the game's code.</summary>
    public const string KV_GAME_CODE_PLATFORM = "korvaths";

    public const string PRE_LOG_SAVING_PATH = "KVLog_retransmitted_";
    public const string KV_NUM_OF_GAME_LOG_SAVED_KEY = "KV_NUM_OF_GAME_LOG_SAVED_KEY";
    public const string KV_NUM_OF_PLATFORM_LOG_SAVED_KEY = "KV_NUM_OF_PLATFORM_LOG_SAVED_KEY";
    public const string GAME_LOGS_KEY = "Korvath.Log.GameLogs.V2";
    public const string PLATFORM_LOGS_KEY = "Korvath.Log.PlatformLogs.V2";
    public const int DEFAULT_SAVE_LOG_MAX_SIZE = 1000;
    public const int DEFAULT_REMOVE_LOG_SIZE = 1000;
    public const int DEFAULT_SEND_LOG_COUNT = 50;

    /// <summary>Seconds that a batch may take.</summary>
    public const int RETRY_TIMEOUT_UNIT = 15;

    /// <summary>Seconds between two batches of old logs.</summary>
    public const float RETRANSMIT_WAIT_TIME_UNIT = 15f;

    public const int MAX_RETRANSMIT_INCREASE_WAIT_TIME_COUNT = 4;
    public const float RETRANSMIT_WAIT_TIME_MULTIPLIER = 2f;
    public const int LOG_EXPIRED_DAY = 7;
}

public interface ILogConfiguration
{
    /// <summary>From this many files on, the oldest go.</summary>
    int GetMaxLogDataCount();

    /// <summary>How many go at once.</summary>
    int GetRemoveLogSize();

    /// <summary>How many old logs are sent at once.</summary>
    int GetSendLogCount();

    int GetLogExpiredDays();
}

/// <inheritdoc cref="ILogConfiguration"/>
public sealed class LogConfiguration(IVexa2 vexa2) : ILogConfiguration
{
    public int GetMaxLogDataCount() => GetSendLogCount()
        * (vexa2.TryGetConstants("saveLogMaxSize", out int size) ? Math.Clamp(size, 1, LogConstants.DEFAULT_SAVE_LOG_MAX_SIZE) : LogConstants.DEFAULT_SAVE_LOG_MAX_SIZE);

    public int GetRemoveLogSize() => LogConstants.DEFAULT_REMOVE_LOG_SIZE;

    public int GetSendLogCount() => LogConstants.DEFAULT_SEND_LOG_COUNT;

    public int GetLogExpiredDays() => LogConstants.LOG_EXPIRED_DAY;
}
