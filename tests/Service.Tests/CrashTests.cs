/*
 * Checks what the crash reporter records, both in its own files and through Android's library. The
 * file tests log errors into a test game, or let a child process die, and then read the "crashes"
 * folder. The Android test registers AndroidDouble before Init and compares the calls it wrote
 * down. Fail and Kinds supply the exceptions, with and without a stack trace.
 */
using System.Diagnostics;
using Korvath.CrashReporter.Integrated;
using Korvath.CrashReporter.Mobile;

namespace Honeymoor.Service.Tests;

public sealed class CrashTests
{
    /// <summary>
    /// Given to the account as its token, then planted in a log entry and an exception message,
    /// where the report must show *** instead.
    /// </summary>
    private const string Token = "eyJhbGciOiJub25lIn0.eyJleHAiOjF9.c2ln";

    [Fact]
    public void ErrorsLeaveAFileWithTheStepsBefore()
    {
        using var game = new TestService();
        var setter = (IPlayerSetter)game.Service.GetPlayer();
        setter.SetAccount("player-17", "DE", "EU", Token, 1, null);
        // Steps left before Init are dropped, so this text must be missing from the report.
        KVCrashReportSDK.LeaveBreadcrumb("before it begins");
        KVCrashReportSDK.Init("drovel");
        KVCrashReportSDK.Init("drovel");
        KVCrashReportSDK.SetUserKey("player-17");
        // Together with the custom log these are 102 entries. Steps 1 and 2 must be gone, which
        // fits a limit of the latest 100. The full stop keeps "step 1." from matching "step 10."
        // or "step 100.".
        for (var i = 1; i <= 101; i++) KVCrashReportSDK.LeaveBreadcrumb($"step {i}.");
        KVCrashReportSDK.ReportCustomLog("Client Disconnect", $"sent {Token}");
        // Three errors of the same type, message and origin must end in a single file.
        for (var i = 0; i < 3; i++) game.Host.Runtime.Log.Error("Frame", Fail($"bad {Token}"));
        var report = File.ReadAllText(Assert.Single(Reports(game)));
        Assert.Contains("player-17", report, StringComparison.Ordinal);
        Assert.Contains("InvalidOperationException: bad ***", report, StringComparison.Ordinal);
        Assert.Contains("Client Disconnect: sent ***", report, StringComparison.Ordinal);
        Assert.Contains("step 101.", report, StringComparison.Ordinal);
        foreach (var missing in (string[])["before it begins", "step 1.", "step 2.", Token]) Assert.DoesNotContain(missing, report, StringComparison.Ordinal);
        // Unix file modes can't be read on Windows. Elsewhere only the owner may read or write the
        // report.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Reports(game)[0]));

        // Different types are needed here, since equal errors share one file. With the earlier
        // report they would make 13 files, but only 10 may be there.
        foreach (var error in Enumerable.Range(0, 12).Select(static number => (Exception)Activator.CreateInstance(Kinds[number])!))
            game.Host.Runtime.Log.Error("Frame", error);
        Assert.Equal(10, Reports(game).Length);
    }

    [Fact]
    public async Task AProcessThatDiesLeavesItsLastSteps()
    {
        var folder = Directory.CreateTempSubdirectory("honeymoor-service-");
        try
        {
            var command = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
            // The runtime runs a startup hook from this assembly before the program's own Main, so
            // the test executable can serve as the dying game.
            command.Environment["DOTNET_STARTUP_HOOKS"] = typeof(CrashTests).Assembly.Location;
            command.Environment["DOTNET_DbgEnableMiniDump"] = "0";
            // DyingGame.Folder is the name of the environment variable; its value tells the child
            // where to write.
            command.Environment[DyingGame.Folder] = folder.FullName;
            using var game = Process.Start(command)!;
            game.StandardInput.Close();
            // Both streams are read from the start, because a child that fills an unread pipe
            // would block and never exit.
            var (output, errors) = (game.StandardOutput.ReadToEndAsync(), game.StandardError.ReadToEndAsync());
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(60));
            try
            {
                await game.WaitForExitAsync(patience.Token);
            }
            catch (OperationCanceledException)
            {
                game.Kill(entireProcessTree: true);
                Assert.Fail($"The process still ran after a minute, and was ended. It wrote: {await output}{await errors}");
            }
            Assert.NotEqual(0, game.ExitCode);
            var report = await File.ReadAllTextAsync(Assert.Single(Directory.GetFiles(Path.Combine(folder.FullName, "crashes"))));
            // With (?s) the dot also matches line breaks, so the pattern fixes the order: player,
            // exception, stack, then the steps from oldest to newest.
            Assert.Matches("(?s)player-17.*InvalidOperationException: Nobody catches this.*DyingGame.*step 1.*step 2.*step 3", report);
        }
        finally
        {
            // The process object is disposed when the try block ends, before the folder goes.
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void AndroidsLibraryGetsEverything()
    {
        using var game = new TestService();
        var android = new AndroidDouble();
        game.Host.Runtime.Services.Add<IAndroid>(android);
        KVCrashReportSDK.Init("drovel", new KVCrashReportSDKConfig { UseLogReporting = true });
        KVCrashReportSDK.Init("drovel");
        KVCrashReportSDK.LeaveBreadcrumb("here");
        KVCrashReportSDK.ReportCustomLog("a", "b");
        game.Host.Runtime.Log.Error("Frame", Fail("bad"));
        KVCrashReporterMobile.LogHandledException(new InvalidOperationException("never thrown"));
        // The second Init adds no call. The last entry ends in a blank because an exception that
        // was never thrown has no stack trace, and its empty text is still joined.
        Assert.Equal(
            [
                "setLogcatLogReporting True", "setEngineScriptingBackend .NET", $"setEngineVersion {Environment.Version}", "initialize drovel",
                "leaveBreadcrumb here", "reportCustomLog a b", "createEngineException bad", "_logCrashException",
                "_logHandledException InvalidOperationException never thrown ",
            ],
            android.Calls);
    }

    /// <summary>
    /// Each type needs a public constructor without parameters for Activator, and there must be at
    /// least the twelve that the test takes.
    /// </summary>
    private static Type[] Kinds { get; } =
    [
        typeof(ArgumentException), typeof(FormatException), typeof(IOException), typeof(TimeoutException), typeof(NotSupportedException), typeof(OverflowException),
        typeof(RankException), typeof(UriFormatException), typeof(DivideByZeroException), typeof(InvalidCastException), typeof(KeyNotFoundException), typeof(EndOfStreamException),
    ];

    private static string[] Reports(TestService game) => Directory.GetFiles(Path.Combine(game.Folder, "crashes"));

    /// <summary>
    /// Throwing and catching gives the exception a stack trace, which a merely constructed one
    /// lacks.
    /// </summary>
    private static Exception Fail(string message)
    {
        try
        {
            throw new InvalidOperationException(message);
        }
        catch (InvalidOperationException error)
        {
            return error;
        }
    }

    /// <summary>
    /// Plays the Android entry point and all objects reached through it, so calls on any of them
    /// land in one list in order.
    /// </summary>
    private sealed class AndroidDouble : IAndroid, IAndroidObject
    {
        public List<string> Calls { get; } = [];

        public IAndroidObject? CurrentActivity => this;

        public IAndroidObject? FindClass(string name) => this;

        public IAndroidObject? Create(string className, params object?[] arguments) => this;

        public T Get<T>(string field) => default!;

        /// <summary>
        /// The cast succeeds only if T is a type that this double implements; another T throws
        /// InvalidCastException.
        /// </summary>
        public T Call<T>(string method, params object?[] arguments)
        {
            Call(method, arguments);
            return (T)(object)this;
        }

        public void Call(string method, params object?[] arguments)
        {
            // Only strings and booleans are noted, each cut to its first line. For
            // createEngineException just the first is kept, so the expected list needs no stack
            // trace.
            var told = arguments.Where(static argument => argument is string or bool).Select(static argument => $"{argument}".Split('\n')[0]);
            Calls.Add(string.Join(' ', [method, .. method == "createEngineException" ? told.Take(1) : told]));
        }

        public void Dispose() { }
    }
}
