namespace Korvath.Service;

/// <summary>How a trace line is put together and where it goes; both loggers share it. Nothing secret gets past here.</summary>
internal static class TraceLine
{
    private const string Prefix = "[Korvath] ";

    public static bool IsOn => ServiceFactory.HasService() && ServiceFactory.GetService().GetConfiguration().GetUseLog();

    public static string Compose(string? typeName, string? methodName, string? tag, object? content)
    {
        var body = string.IsNullOrEmpty(tag) ? $"{content}" : $"{tag}: {content}";
        return string.IsNullOrEmpty(typeName) || string.IsNullOrEmpty(methodName) ? body : $"{Prefix}{typeName}.{methodName} | {body}";
    }

    /// <summary>"Service" for both "Korvath.Service.Internal.Service" and "Korvath.Service.IService".</summary>
    public static string? ShortTypeName(string? typeName)
    {
        if (typeName is null) return null;
        var name = typeName[(typeName.LastIndexOf('.') + 1)..];
        if (name.IndexOf('+', StringComparison.Ordinal) is >= 0 and var end) name = name[..end];
        return name.StartsWith('I') ? name[1..] : name;
    }

    public static void Write(LogLevel level, string line)
    {
        if (ServiceHost.CurrentOrNone?.Runtime.Log is not { } log) return;
        if (level == LogLevel.Error) log.Error(line);
        else if (level == LogLevel.Warning) log.Warning(line);
        else log.Info(line);
    }
}
