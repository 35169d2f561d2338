namespace Korvath.Service;

public enum LogLevel
{
    None,
    Log,
    Info,
    Warning,
    Error,
    Exception,
    Assert,
}

/// <summary>Hears each trace line in its parts.</summary>
public delegate void OnDebugLogDelegate(LogLevel logLevel, string? typeName, string? methodName, string? tag, object? content);
