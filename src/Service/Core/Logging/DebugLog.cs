namespace Korvath.Service;

/// <summary>
/// Traces what the SDK does, one line for each event, while its log switch is on. Modules write "Param" when an operation
/// begins, each value they test under its name, and "Return" or "Return.Result" at its end; what failed is a warning.
/// </summary>
public static class DebugLog
{
    public static bool UseLog => TraceLine.IsOn;

    /// <summary>Hears each line in its parts, in place of none.</summary>
    public static OnDebugLogDelegate? OnLogEvent
    {
        get => SingletonLazy<Listeners>.Instance.OnLogEvent;
        set => SingletonLazy<Listeners>.Instance.OnLogEvent = value;
    }

    /// <summary>Hears each finished line.</summary>
    public static ResultDelegate<string>? OnLogMessageEvent
    {
        get => SingletonLazy<Listeners>.Instance.OnLogMessageEvent;
        set => SingletonLazy<Listeners>.Instance.OnLogMessageEvent = value;
    }

    public static void Log(string? typeName, string? methodName, string? tag, object? content) => Write(LogLevel.Log, typeName, methodName, tag, content);

    public static void LogWarning(string? typeName, string? methodName, string? tag, object? content) =>
        Write(LogLevel.Warning, typeName, methodName, tag, content);

    public static void LogError(string? typeName, string? methodName, string? tag, object? content) =>
        Write(LogLevel.Error, typeName, methodName, tag, content);

    /// <summary>Puts a line together and tells the listeners, whatever the log switch says; nothing is written.</summary>
    public static string LogWithoutDebugLog(LogLevel logLevel, string? typeName, string? methodName, string? tag, object? content)
    {
        content = Redaction.Hide(tag, content);
        var line = TraceLine.Compose(GetShortTypeName(typeName), GetShortMethodName(methodName), tag, content);
        if (ServiceHost.CurrentOrNone is null) return line;
        OnLogEvent?.Invoke(logLevel, typeName, methodName, tag, content);
        OnLogMessageEvent?.Invoke(line);
        return line;
    }

    public static string? GetShortTypeName(string? typeName) => TraceLine.ShortTypeName(typeName);

    /// <summary>"Initialize" for "Initialize(listener)".</summary>
    public static string? GetShortMethodName(string? methodName) =>
        methodName?.LastIndexOf('(') is >= 0 and var end ? methodName[..end] : methodName;

    public static string GetObjectTypeName(object? value) => value?.GetType().Name ?? "(null)";

    private static void Write(LogLevel level, string? typeName, string? methodName, string? tag, object? content)
    {
        if (UseLog) TraceLine.Write(level, LogWithoutDebugLog(level, typeName, methodName, tag, Yaml.ToYaml(content)));
    }

    private sealed class Listeners
    {
        public OnDebugLogDelegate? OnLogEvent { get; set; }

        public ResultDelegate<string>? OnLogMessageEvent { get; set; }
    }
}
