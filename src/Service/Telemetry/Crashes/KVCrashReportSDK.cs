using Korvath.CrashReporter.Mobile;

namespace Korvath.CrashReporter.Integrated;

/// <summary>What the game wants of the crash reporter.</summary>
public sealed class KVCrashReportSDKConfig
{
    /// <summary>Sends the system's own log along.</summary>
    public bool UseLogReporting { get; set; }

    public bool UsePlayerLogReporting { get; set; }
}

/// <summary>Lets whoever hears of a crash add what they know.</summary>
public sealed class KVCrashReportSDKContext
{
    public void SetContextData(string key, string value) => KVCrashReporterMobile.SetContextData(key, value);
}

/// <summary>Tells of crashes and of the steps before them. Before <see cref="Init(string)"/> nothing is collected. May be called from any thread.</summary>
public static class KVCrashReportSDK
{
    public static string GetVersion() => KVCrashReporterMobile.GetVersion();

    public static void Init(string gameCode) => Init(gameCode, new KVCrashReportSDKConfig());

    public static void Init(string gameCode, KVCrashReportSDKConfig config) => KVCrashReporterMobile.Init(gameCode, config.UseLogReporting);

    /// <summary>Names the player in later reports.</summary>
    public static void SetUserKey(string userKey) => KVCrashReporterMobile.SetUserKey(userKey);

    public static void SetAppVersion(string version) => KVCrashReporterMobile.SetAppVersion(version);

    /// <summary>Notes a step.</summary>
    public static void LeaveBreadcrumb(string breadcrumb) => KVCrashReporterMobile.LeaveBreadcrumb(breadcrumb);

    public static void ReportCustomLog(string logName, string logDesc) => KVCrashReporterMobile.ReportCustomLog(logName, logDesc);

    public static void SetMetaInfo(string key, string value) => KVCrashReporterMobile.SetMetaInfo(key, value);

    public static void SubmitMetaInfo() => KVCrashReporterMobile.SubmitMetaInfo();

    public static void SetContextData(string key, string value) => KVCrashReporterMobile.SetContextData(key, value);

    /// <param name="listener">Called when the game crashes, on whatever thread that is.</param>
    public static void SetOnCrashWithContextListener(Action<KVCrashReportSDKContext>? listener) =>
        KVCrashReporterMobile.SetOnCrashWithContextListener(() => listener?.Invoke(new KVCrashReportSDKContext()));

    public static void ReportRoundLog() => KVCrashReporterMobile.ReportRoundLog();
}
