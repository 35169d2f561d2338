/*
 * Forwards exceptions, breadcrumbs and keys to two Java classes of the Android library, the
 * reporter and the plugin. Both are looked up at construction, and calls to a missing one are
 * skipped. Init starts the library and then subscribes to unhandled exceptions and to those the
 * log has caught. Report and OnCaught turn these into Java calls, with the messages passed through
 * _hide, until Dispose ends the subscriptions.
 */
using System.Diagnostics;
using System.Text;
using Korvath.Service;

namespace Korvath.CrashReporter.Mobile;

/// <summary>Hands everything to the publisher's library for Android, which collects and sends the reports itself.</summary>
internal sealed class KVCrashAndroid(IAndroid android) : IKVCrashReporter, IDisposable
{
    private const string ReporterClass = "net.korvath.crash.CrashReporter";
    private const string PluginClass = "net.korvath.crash.impl.CrashReportEnginePlugin";
    private const string ConfigClass = "net.korvath.crash.CrashReportConfig";
    private const string ThrowableClass = "net.korvath.crash.impl.ThrowableEngine";
    private const string ListenerInterface = "net.korvath.crash.CrashReporter$OnCrashWithContextListener";

    private readonly Runtime _runtime = ServiceHost.Current.Runtime;
    private readonly Func<string, string> _hide = Redaction.ForCurrentGame();
    private readonly IAndroidObject? _reporter = android.FindClass(ReporterClass);
    private readonly IAndroidObject? _plugin = android.FindClass(PluginClass);
    /// <summary>
    /// Becomes true at the very end of Init, so an Init that throws while starting the library can
    /// be tried again.
    /// </summary>
    private bool _isAvailable;

    public string GetVersion() => _reporter?.Call<string?>("getVersion") ?? "";

    public void Init(string gameCode, bool useLogcatReporting)
    {
        // Two cases leave here with a warning each: a second call, which would subscribe the
        // handlers twice, and a missing plugin class.
        if (_isAvailable || _plugin is null)
        {
            _runtime.Log.Warning(_isAvailable ? "KVCrash is already initialized." : $"KVCrash failed to initialize.  Unable to find class {PluginClass}");
            return;
        }
        _runtime.Log.Info($"Initializing KVCrash with gameCode = {gameCode}");
        using var activity = android.CurrentActivity;
        using var config = android.Create(ConfigClass);
        // Without a config object the settings are skipped and initialize receives null in its
        // place.
        config?.Call("setLogcatLogReporting", useLogcatReporting);
        config?.Call("setEngineScriptingBackend", ".NET");
        config?.Call("setEngineVersion", Environment.Version.ToString());
        _plugin.Call("initialize", activity, gameCode, config);
        // Subscribed after initialize, so that no exception is handed to a library that hasn't
        // started.
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
        _runtime.Log.Caught += OnCaught;
        _isAvailable = true;
    }

    public void SetUserKey(string userKey) => _plugin?.Call("setUserKey", userKey);

    public void SetAppVersion(string version) => _reporter?.Call("setAppVersion", version);

    public void LeaveBreadcrumb(string breadcrumb) => _plugin?.Call("leaveBreadcrumb", breadcrumb);

    public void ReportCustomLog(string logName, string logDesc) => _plugin?.Call("reportCustomLog", logName, logDesc);

    public void SetMetaInfo(string key, string value) => _reporter?.Call("setMetaInfo", key, value);

    public void SubmitMetaInfo() => _reporter?.Call("submitMetaInfo");

    public void SetContextData(string key, string value) => _reporter?.Call("setContextData", key, value);

    /// <summary>
    /// Whatever Java passes to onCrash is dropped, since the listener takes no arguments.
    /// </summary>
    public void SetOnCrashWithContextListener(Action listener) =>
        _reporter?.Call("setOnCrashWithContextListener", new AndroidListener(ListenerInterface, "onCrash", _ => listener()));

    public void ReportRoundLog() => _reporter?.Call("reportRoundLog");

    public void LogHandledException(Exception exception) => Report("_logHandledException", exception);

    /// <summary>
    /// Handlers go first, so that no later exception reaches a disposed object. Removing a handler
    /// that was never added does nothing, so this also works without Init.
    /// </summary>
    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
        _runtime.Log.Caught -= OnCaught;
        _reporter?.Dispose();
        _plugin?.Dispose();
    }

    /// <summary>The innermost cause first.</summary>
    internal static string MakeStacktrace(Exception exception)
    {
        // An exception that was never thrown has no stack trace and gives empty text, whatever its
        // causes hold.
        if (exception.StackTrace is not { } stack) return "";
        var text = new StringBuilder($"{exception.GetType().FullName} : {exception.Message}\r\n{stack}");
        // Compares by reference, so a chain of causes that leads back to itself ends the loop.
        var seen = new HashSet<Exception>(ReferenceEqualityComparer.Instance) { exception };
        // Each cause is put in front of the text so far: A caused by B caused by C reads C, B, A.
        for (var inner = exception.InnerException; inner is not null && seen.Add(inner); inner = inner.InnerException)
            text.Insert(0, $"{inner.GetType().FullName} : {inner.Message}\r\n{inner.StackTrace}\r\n");
        return text.ToString();
    }

    private void OnUnhandledException(object sender, UnhandledExceptionEventArgs arguments)
    {
        // The runtime passes a plain object here, and one that isn't an exception is ignored.
        if (arguments.ExceptionObject is Exception exception) Report("_logCrashException", exception);
    }

    /// <summary>What the game's loop has caught.</summary>
    private void OnCaught(Exception exception)
    {
        try
        {
            if (exception.StackTrace is not { Length: > 0 } stack)
            {
                // Without a stack trace there is nothing to build a throwable from, so the message
                // also takes the place of the type name.
                _plugin!.Call("_logCrashException", _hide(exception.Message), _hide(exception.Message), "");
                return;
            }
            using var throwables = android.FindClass(ThrowableClass);
            // The Java side builds a throwable from message and stack text. It is null if the
            // class is missing, and is released only after the call below.
            using var throwable = throwables?.Call<IAndroidObject>("createEngineException", _hide(exception.Message), stack);
            _plugin!.Call("_logCrashException", throwable);
        }
        catch (Exception error)
        {
            // Reported as an error it would come back here.
            _runtime.Log.Warning($"Unable to log a crash exception to KVCrash to to an unexpected error: {error}");
        }
    }

    /// <summary>
    /// Serves handled and unhandled exceptions alike; the method name tells the library which kind
    /// it is.
    /// </summary>
    private void Report(string method, Exception exception)
    {
        var (type, message) = (exception.GetType().Name, _hide(exception.Message));
        var frames = new StackTrace(exception, fNeedFileInfo: true).GetFrames();
        // An exception that was never thrown has no frames, so text is sent instead of arrays.
        if (frames.Length == 0)
        {
            _plugin?.Call(method, type, message, _hide(MakeStacktrace(exception)));
            return;
        }
        // The four arrays run in parallel: the same index describes the same frame in each.
        // Without debug symbols a file name is null and its line number 0.
        _plugin?.Call(
            method, type, message,
            Array.ConvertAll(frames, static frame => frame.GetMethod()?.DeclaringType?.Name),
            Array.ConvertAll(frames, static frame => frame.GetMethod()?.Name),
            Array.ConvertAll(frames, static frame => frame.GetFileName()),
            Array.ConvertAll(frames, static frame => frame.GetFileLineNumber()));
    }
}
