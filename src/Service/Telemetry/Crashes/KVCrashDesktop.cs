/*
 * Writes crash reports as text files on the player's machine. Breadcrumbs and context data gather
 * in memory under a lock until an exception arrives, through the log's Caught event or as an
 * unhandled one; Init subscribes to both. A caught exception is written once for its type and
 * place, an unhandled one without that test and after the crash listener has run. Write then
 * deletes the oldest files.
 */
using System.Globalization;
using System.Text;
using Korvath.Service;

namespace Korvath.CrashReporter.Mobile;

/// <summary>
/// Writes a file for each kind of crash, with the steps that came before. Nothing is sent: the files are for the player, who
/// may send one along with a question, and for nobody else on the machine.
/// </summary>
internal sealed class KVCrashDesktop : IKVCrashReporter, IDisposable
{
    private const string Version = "1.0.0";
    private const string FileStart = "crash-";
    private const int MostBreadcrumbs = 100;
    private const int MostFiles = 10;

    private readonly Runtime _runtime = ServiceHost.Current.Runtime;
    private readonly Func<string, string> _hide = Redaction.ForCurrentGame();
    private readonly Lock _lock = new();
    private readonly Queue<string> _breadcrumbs = new();
    private readonly SortedDictionary<string, string> _context = new(StringComparer.Ordinal);
    /// <summary>
    /// Type and first stack line of what LogHandledException has seen; kept as long as the reporter
    /// lives.
    /// </summary>
    private readonly HashSet<string> _reported = new(StringComparer.Ordinal);
    private Action? _crashed;
    private string _gameCode = "";
    private string _userKey = "";
    private string? _appVersion;

    /// <summary>
    /// The game code doubles as the sign that Init has run.
    /// </summary>
    private bool IsAvailable => _gameCode.Length > 0;

    private string Folder => Path.Combine(_runtime.Services.Get<Device>().DataFolder, "crashes");

    public string GetVersion() => Version;

    public void Init(string gameCode, bool useLogcatReporting)
    {
        // A second subscription would handle each exception twice.
        if (IsAvailable) return;
        _gameCode = gameCode;
        _runtime.Log.Caught += LogHandledException;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
    }

    public void SetUserKey(string userKey) => _userKey = userKey;

    public void SetAppVersion(string version) => _appVersion = version;

    public void LeaveBreadcrumb(string breadcrumb)
    {
        if (!IsAvailable) return;
        // A real time of 3725 seconds gives "01:02:05".
        var time = TimeSpan.FromSeconds(_runtime.Clock.RealTime).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        lock (_lock)
        {
            // The 101st breadcrumb pushes out the first, so the latest hundred remain.
            if (_breadcrumbs.Count == MostBreadcrumbs) _breadcrumbs.Dequeue();
            _breadcrumbs.Enqueue($"{time} {breadcrumb}");
        }
    }

    /// <summary>
    /// Shares the breadcrumbs' limit, and like them is dropped before Init.
    /// </summary>
    public void ReportCustomLog(string logName, string logDesc) => LeaveBreadcrumb($"{logName}: {logDesc}");

    /// <summary>
    /// Shares one dictionary with the context data, so the same key overwrites there.
    /// </summary>
    public void SetMetaInfo(string key, string value) => SetContextData(key, value);

    /// <summary>
    /// Nothing to do, since Write puts the meta info into each report.
    /// </summary>
    public void SubmitMetaInfo() { }

    public void SetContextData(string key, string value)
    {
        lock (_lock) _context[key] = value;
    }

    public void SetOnCrashWithContextListener(Action listener) => _crashed = listener;

    public void ReportRoundLog() { }

    /// <summary>An error that comes back in each frame is one report.</summary>
    public void LogHandledException(Exception exception)
    {
        // The first line of the stack trace, which is the innermost frame; the whole trace if it
        // has one line, and null if the exception was never thrown.
        var place = exception.StackTrace?.IndexOf('\n', StringComparison.Ordinal) is >= 0 and var end ? exception.StackTrace[..end] : exception.StackTrace;
        bool isNew;
        // The message is left out, so one place that fails with changing texts still gives one
        // report.
        lock (_lock) isNew = _reported.Add($"{exception.GetType().FullName} {place}");
        if (isNew) Write(exception);
    }

    public void Dispose()
    {
        _runtime.Log.Caught -= LogHandledException;
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
    }

    /// <summary>The process ends when this returns.</summary>
    private void OnUnhandledException(object sender, UnhandledExceptionEventArgs arguments)
    {
        if (arguments.ExceptionObject is not Exception exception) return;
        // Runs before Write, so that context data set by the listener gets into the file.
        _crashed?.Invoke();
        Write(exception);
    }

    private void Write(Exception exception)
    {
        try
        {
            var device = _runtime.Services.Get<Device>();
            var now = _runtime.Services.Get<TimeProvider>().GetUtcNow();
            var text = new StringBuilder();
            text.AppendLine(CultureInfo.InvariantCulture, $"{_gameCode} {_appVersion ?? device.Version}, {device.SystemName}");
            text.AppendLine(CultureInfo.InvariantCulture, $"{now:yyyy-MM-dd HH:mm:ss} UTC, player {_userKey}");
            text.AppendLine().AppendLine(_hide(exception.ToString())).AppendLine();
            // Another thread may add a step or a key meanwhile, and changing a collection during
            // the loop would make it throw.
            lock (_lock)
            {
                foreach (var (key, value) in _context) text.AppendLine(CultureInfo.InvariantCulture, $"{key}: {value}");
                foreach (var step in _breadcrumbs) text.AppendLine(step);
            }
            // Time in fixed-width digits makes the order of names the order of time; the GUID
            // keeps two reports of the same instant apart.
            var name = $"{FileStart}{now.ToString("yyyyMMdd-HHmmss-fffffff", CultureInfo.InvariantCulture)}-{Guid.NewGuid():N}.txt";
            SafeFile.Write(Path.Combine(Folder, name), Encoding.UTF8.GetBytes(text.ToString()), ownerOnly: true);
            // Newest names come first and ten are skipped: of twelve files the two oldest go. The
            // new file is already among those counted.
            foreach (var old in Directory.GetFiles(Folder, FileStart + "*.txt").OrderDescending(StringComparer.Ordinal).Skip(MostFiles)) File.Delete(old);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A crash that can't be written down must not cause another one.
        }
    }
}
