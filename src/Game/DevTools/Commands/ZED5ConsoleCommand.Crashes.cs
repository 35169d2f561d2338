using Korvath.CrashReporter.Integrated;

namespace Honeymoor.Game.DevTools;

// Failures on purpose, to see what is reported of each.
public static partial class ZED5ConsoleCommand
{
    private const string OnPurpose = "A developer wanted this.";

    [CommandHandler]
    public static void ZED5_InitCrashReport() => Manager.InitCrashReport();

    [CommandHandler]
    public static void ZED5_SetUserKey() => Manager.SetUserKey();

    [CommandHandler]
    public static void ZED5_LeaveBreadcrumb(string breadcrumb) => KVCrashReportSDK.LeaveBreadcrumb(breadcrumb);

    [CommandHandler]
    public static void ZED5_ReportCustomLog(string logName, string logDesc) => KVCrashReportSDK.ReportCustomLog(logName, logDesc);

    /// <summary>Nothing is reported of an error that is caught at once.</summary>
    [CommandHandler]
    public static void ZED5_LogHandledException()
    {
        try
        {
            throw new InvalidOperationException(OnPurpose);
        }
        catch (InvalidOperationException)
        {
            // Caught, so the game goes on.
        }
    }

    [CommandHandler]
    public static void ZED5_Exception() => throw new InvalidOperationException(OnPurpose);

    [CommandHandler]
    public static void ZED5_NullReferenceException()
    {
        string? nothing = null;
        _ = nothing!.Length;
    }

    /// <summary>The process dies, and leaves a report.</summary>
    /// <param name="category">All kinds end alike here.</param>
    [CommandHandler]
    public static void ZED5_ForceCrash(int category = 0) => new Thread(static () => throw new InvalidOperationException(OnPurpose)).Start();
}
