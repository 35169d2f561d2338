namespace Honeymoor.Engine;

/// <summary>Where the engine and the game report what happens. Hosts decide where the lines go.</summary>
public sealed class Log
{
    /// <summary>Called for each line, on the thread that wrote it.</summary>
    public event Action<LogLevel, string>? Written;

    /// <summary>Called for each exception that is reported, on the thread that reports it.</summary>
    public event Action<Exception>? Caught;

    /// <summary>Called when those who keep lines to show them shall begin anew.</summary>
    public event Action? Cleared;

    public void Clear() => Cleared?.Invoke();

    public void Info(string text) => Written?.Invoke(LogLevel.Info, text);

    public void Warning(string text) => Written?.Invoke(LogLevel.Warning, text);

    public void Error(string text) => Written?.Invoke(LogLevel.Error, text);

    public void Error(string where, Exception error)
    {
        Written?.Invoke(LogLevel.Error, $"{where}: {error}");
        Caught?.Invoke(error);
    }
}

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
