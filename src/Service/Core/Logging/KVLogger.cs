/*
 * Writes trace lines and tells listeners of them while the log switch is on. Calls that name a
 * type and a method run at once on the caller's thread: Write prints the content with Yaml,
 * LogWithoutDebugLog redacts it and tells the listeners, and TraceLine brings the line to the
 * host's log. Calls with just a message go through Post, which queues the work on
 * EngineMainThreadDispatcher. The checks log through Check and hand back whether they passed.
 */
using System.Diagnostics;
using System.Globalization;

namespace Korvath.Service;

/// <summary>The second logger: checks that log their outcome, marks for rich text, and short messages from any thread.</summary>
public static class KVLogger
{
    private const string TypeName = "KVLogger";
    private const string MethodName = "LogDebug";

    public static bool UseLog => TraceLine.IsOn;

    /// <summary>Hears each line in its parts.</summary>
    public static OnDebugLogDelegate? OnDebugLog
    {
        get => SingletonLazy<Listeners>.Instance.OnDebugLog;
        set => SingletonLazy<Listeners>.Instance.OnDebugLog = value;
    }

    /// <summary>Hears each finished line and each message.</summary>
    public static ResultDelegate<string>? OnMessageTrigger
    {
        get => SingletonLazy<Listeners>.Instance.OnMessageTrigger;
        set => SingletonLazy<Listeners>.Instance.OnMessageTrigger = value;
    }

    /// <summary>
    /// The content isn't printed with Yaml here, so an object shows as its own ToString gives it.
    /// </summary>
    public static void LogDebug(string? tag, object? content)
    {
        if (UseLog) TraceLine.Write(LogLevel.Log, LogWithoutDebugLog(LogLevel.Log, TypeName, MethodName, tag, content));
    }

    public static void LogI(string? typeName, string? methodName, string? tag, object? content) => Write(LogLevel.Log, typeName, methodName, tag, content);

    public static void LogW(string? typeName, string? methodName, string? tag, object? content) => Write(LogLevel.Warning, typeName, methodName, tag, content);

    public static void LogE(string? typeName, string? methodName, string? tag, object? content) => Write(LogLevel.Error, typeName, methodName, tag, content);

    /// <summary>Writes a message on the game's thread; may be called from any.</summary>
    public static void LogI(string message) => Post(LogLevel.Info, message, static message => message);

    /// <inheritdoc cref="LogI(string)"/>
    public static void LogE(string message) => Post(LogLevel.Error, message, static message => message);

    /// <inheritdoc cref="LogI(string)"/>
    public static void LogColor(string message, string color) => Post(LogLevel.Info, message, message => $"<color={color}>{message}</color>");

    /// <summary>
    /// With the switch off this gives an empty text, not the plain one, as do the two below; the
    /// result is fit for log lines alone.
    /// </summary>
    public static string LogItalic(string text) => UseLog ? $"<i>{text}</i>" : "";

    public static string LogBold(string text) => UseLog ? $"<b>{text}</b>" : "";

    public static string LogSize(string text, int size) => UseLog ? string.Create(CultureInfo.InvariantCulture, $"<size={size}>{text}</size>") : "";

    /// <summary>Stops in a debugger, if one watches.</summary>
    public static void StopGameOnLogDebugging()
    {
        if (UseLog && Debugger.IsAttached) Debugger.Break();
    }

    /// <summary>Empties the developers' console.</summary>
    public static void ClearAllLogConsoleAfterCallThis()
    {
        if (UseLog) ServiceHost.Current.Runtime.Log.Clear();
    }

    /// <summary>
    /// The bound comes first and is itself too small: 3 and 4 pass and log 4, while 3 and 3 fail
    /// with "Expected : greater than 3, But was : 3".
    /// </summary>
    public static bool LogGreater(string? typeName, string? methodName, string? tag, int expected, int actual) =>
        Check(expected < actual, typeName, methodName, tag, actual, () => GetExpectedButWasTextIsGreater(expected, actual));

    public static bool LogIsTrue(string? typeName, string? methodName, string? tag, bool condition) =>
        LogIsTrue(typeName, methodName, tag, condition, condition);

    public static bool LogIsTrue(string? typeName, string? methodName, string? tag, bool condition, object? actual) =>
        Check(condition, typeName, methodName, tag, actual, () => actual);

    public static bool LogIsTrue(string? typeName, string? methodName, string? tag, bool condition, object? expected, object? actual) =>
        Check(condition, typeName, methodName, tag, actual, () => GetExpectedButWasTextAreEqual(expected, actual));

    /// <summary>
    /// True means that the check passed, so the result is the opposite of the condition.
    /// </summary>
    public static bool LogIsFalse(string? typeName, string? methodName, string? tag, bool condition) =>
        LogIsFalse(typeName, methodName, tag, condition, condition);

    public static bool LogIsFalse(string? typeName, string? methodName, string? tag, bool condition, object? actual) =>
        Check(!condition, typeName, methodName, tag, actual, () => actual);

    /// <summary>
    /// Compares with object.Equals: two nulls are equal, while two arrays with the same items are
    /// not, unless they are the same array.
    /// </summary>
    public static bool LogAreEquals<T>(string? typeName, string? methodName, string? tag, T expected, T actual) =>
        Check(Equals(expected, actual), typeName, methodName, tag, actual, () => GetExpectedButWasTextAreEqual(expected, actual));

    public static string GetExpectedButWasTextIsGreater(object? expected, object? actual) =>
        string.Create(CultureInfo.InvariantCulture, $"Expected : greater than {expected}, But was : {actual}");

    public static string GetExpectedButWasTextAreEqual(object? expected, object? actual) =>
        string.Create(CultureInfo.InvariantCulture, $"Expected : {expected}, But was : {actual}");

    /// <summary>Puts a line together and tells the listeners, whatever the log switch says; nothing is written.</summary>
    public static string LogWithoutDebugLog(LogLevel logLevel, string? typeName, string? methodName, string? tag, object? content)
    {
        // Redacted before anything else, so that the listeners get the same hidden content as the
        // line.
        content = Redaction.Hide(tag, content);
        // Only the type name is shortened; a method name such as "Load(key)" keeps its brackets,
        // unlike in DebugLog.
        var line = TraceLine.Compose(GetShortTypeName(typeName), methodName, tag, content);
        if (ServiceHost.CurrentOrNone is null) return line;
        OnDebugLog?.Invoke(logLevel, typeName, methodName, tag, content);
        OnMessageTrigger?.Invoke(line);
        return line;
    }

    public static string? GetShortTypeName(string? typeName) => TraceLine.ShortTypeName(typeName);

    /// <summary>
    /// The complaint is a function so that its text is built for a failed check alone. The outcome
    /// goes back to the caller whether the switch is on or off.
    /// </summary>
    private static bool Check(bool isGood, string? typeName, string? methodName, string? tag, object? actual, Func<object?> complaint)
    {
        if (isGood) LogI(typeName, methodName, tag, actual);
        else LogE(typeName, methodName, tag, complaint());
        return isGood;
    }

    private static void Write(LogLevel level, string? typeName, string? methodName, string? tag, object? content)
    {
        if (UseLog) TraceLine.Write(level, LogWithoutDebugLog(level, typeName, methodName, tag, Yaml.ToYaml(content)));
    }

    private static void Post(LogLevel level, string message, Func<string, string> dress)
    {
        // Asked once, on the calling thread, and not again when the queued message has its turn.
        if (!UseLog) return;
        EngineMainThreadDispatcher.Enqueue(() =>
        {
            // Hidden before the marks are put on: Redaction's line pattern finds "token: abc" at
            // the start of a line, but not right behind a colour mark, and what it hides runs to
            // the line's end, which would take the closing mark along.
            var shown = Redaction.Hide(message);
            OnMessageTrigger?.Invoke(shown);
            TraceLine.Write(level, dress(shown));
        });
    }

    private sealed class Listeners
    {
        public OnDebugLogDelegate? OnDebugLog { get; set; }

        public ResultDelegate<string>? OnMessageTrigger { get; set; }
    }
}
