using Korvath.Service;

namespace Korvath.CrashReporter.Mobile;

/// <summary>One platform's way to collect crashes.</summary>
internal interface IKVCrashReporter
{
    string GetVersion();

    void Init(string gameCode, bool useLogcatReporting);

    void SetUserKey(string userKey);

    void SetAppVersion(string version);

    void LeaveBreadcrumb(string breadcrumb);

    void ReportCustomLog(string logName, string logDesc);

    void SetMetaInfo(string key, string value);

    void SubmitMetaInfo();

    void SetContextData(string key, string value);

    void SetOnCrashWithContextListener(Action listener);

    void ReportRoundLog();

    /// <summary>An error that the game has survived.</summary>
    void LogHandledException(Exception exception);
}

/// <summary>
/// Chooses the platform's reporter: Android's library, or the files of a desktop. What opens an account or tells on its
/// player is taken out here. Without a running game nothing happens.
/// </summary>
public static class KVCrashReporterMobile
{
    private static Choice? Chosen => ServiceHost.CurrentOrNone?.Part<Choice>();

    private static IKVCrashReporter? Reporter => Chosen?.Reporter;

    public static string GetVersion() => Reporter?.GetVersion() ?? "";

    public static void Init(string gameCode, bool useLogcatReporting) => Reporter?.Init(gameCode, useLogcatReporting);

    public static void SetUserKey(string userKey) => Reporter?.SetUserKey(userKey);

    public static void SetAppVersion(string version) => Reporter?.SetAppVersion(version);

    public static void LeaveBreadcrumb(string breadcrumb)
    {
        if (Chosen is not { } chosen) return;
        breadcrumb = Redaction.Hide(breadcrumb);
        chosen.Reporter.LeaveBreadcrumb(breadcrumb);
        chosen.Listener?.Invoke(breadcrumb);
    }

    /// <summary>Shows developers each step at once, on the thread that takes it.</summary>
    public static void SetBreadcrumbListener(Action<string>? listener) => Chosen?.Listener = listener;

    public static void ReportCustomLog(string logName, string logDesc) => Reporter?.ReportCustomLog(logName, Redaction.Hide(logDesc));

    public static void SetMetaInfo(string key, string value) => Reporter?.SetMetaInfo(key, Hide(key, value));

    public static void SubmitMetaInfo() => Reporter?.SubmitMetaInfo();

    public static void SetContextData(string key, string value) => Reporter?.SetContextData(key, Hide(key, value));

    public static void SetOnCrashWithContextListener(Action listener) => Reporter?.SetOnCrashWithContextListener(listener);

    public static void ReportRoundLog() => Reporter?.ReportRoundLog();

    public static void LogHandledException(Exception exception) => Reporter?.LogHandledException(exception);

    private static string Hide(string key, string value) => $"{Redaction.Hide(key, value)}";

    private sealed class Choice : IDisposable
    {
        public Action<string>? Listener { get; set; }

        public IKVCrashReporter Reporter { get; } = Phone.Android is { } android ? new KVCrashAndroid(android) : new KVCrashDesktop();

        public void Dispose() => (Reporter as IDisposable)?.Dispose();
    }
}
