using System.Diagnostics;
using System.Globalization;
using System.IO.Pipes;

namespace Korvath.Service.Internal;

/// <summary>
/// The player's own browser, running without a window. The game speaks to it through two pipes: nobody else can, and the
/// browser ends when they break, also when the game was killed.
/// </summary>
internal sealed class ChromiumProcess : IDisposable
{
    /// <summary>Hands a shell's input and output to the browser as the channels 3 and 4, where it looks for them.</summary>
    private const string HandOver = "exec \"$0\" \"$@\" 3<&0 4>&1 0</dev/null 1>/dev/null 2>/dev/null";

    private static readonly string[] Programs =
    [
        "chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "microsoft-edge", "microsoft-edge-stable",
    ];

    private static readonly string[] MacPrograms =
    [
        "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome", "/Applications/Chromium.app/Contents/MacOS/Chromium",
        "/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge",
    ];

    private static readonly string[] WindowsPrograms =
        [@"Google\Chrome\Application\chrome.exe", @"Chromium\Application\chrome.exe", @"Microsoft\Edge\Application\msedge.exe"];

    private readonly Process _process;

    private ChromiumProcess(Process process, Stream to, Stream from) => (_process, To, From) = (process, to, from);

    /// <summary>What the game says to the browser.</summary>
    public Stream To { get; }

    public Stream From { get; }

    public bool IsGone
    {
        get
        {
            try
            {
                return _process.HasExited;
            }
            catch (InvalidOperationException)
            {
                // It was given up.
                return true;
            }
        }
    }

    /// <summary>The browsers that the player has, the best one first.</summary>
    public static string[] Find()
    {
        if (OperatingSystem.IsWindows())
        {
            Environment.SpecialFolder[] folders =
                [Environment.SpecialFolder.ProgramFiles, Environment.SpecialFolder.ProgramFilesX86, Environment.SpecialFolder.LocalApplicationData];
            return [.. WindowsPrograms.SelectMany(program => folders.Select(folder => Path.Combine(Environment.GetFolderPath(folder), program))).Where(File.Exists)];
        }
        if (OperatingSystem.IsMacOS()) return Array.FindAll(MacPrograms, File.Exists);
        var paths = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':', StringSplitOptions.RemoveEmptyEntries);
        return [.. Programs.SelectMany(program => paths.Select(path => Path.Combine(path, program))).Where(File.Exists)];
    }

    /// <param name="scale">Pixels for each point of a page; fixed as long as the browser runs.</param>
    public static ChromiumProcess Start(string program, string profileFolder, float scale)
    {
        List<string> arguments =
        [
            "--headless=new", "--remote-debugging-pipe", $"--user-data-dir={profileFolder}",
            string.Create(CultureInfo.InvariantCulture, $"--force-device-scale-factor={scale:0.####}"),
            "--no-first-run", "--no-default-browser-check", "--disable-extensions", "--disable-sync",
            "--disable-background-networking", "--disable-component-update", "--password-store=basic", "--use-mock-keychain",
        ];
        // Root runs it in containers, with little shared memory; it protects everybody else better without.
        if (OperatingSystem.IsLinux() && Environment.IsPrivilegedProcess) arguments.AddRange(["--no-sandbox", "--disable-dev-shm-usage"]);
        return OperatingSystem.IsWindows() ? StartWithHandles(program, arguments) : StartWithShell(program, arguments);
    }

    public void Dispose()
    {
        To.Dispose();
        From.Dispose();
        _process.Dispose();
    }

    /// <summary>Waits for the browser's own end, and not for ever.</summary>
    public async Task<bool> HasEnded(TimeSpan patience)
    {
        using var end = new CancellationTokenSource(patience);
        try
        {
            await _process.WaitForExitAsync(end.Token).ConfigureAwait(false);
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
    }

    /// <summary>Ends a browser that doesn't end by itself.</summary>
    public void Kill()
    {
        try
        {
            _process.Kill(entireProcessTree: true);
        }
        catch (Exception error) when (error is InvalidOperationException or System.ComponentModel.Win32Exception or AggregateException)
        {
            // The browser is gone already.
        }
    }

    private static ChromiumProcess StartWithShell(string program, List<string> arguments)
    {
        var process = Start(new ProcessStartInfo("/bin/sh", ["-c", HandOver, program, .. arguments, "about:blank"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        });
        return new ChromiumProcess(process, process.StandardInput.BaseStream, process.StandardOutput.BaseStream);
    }

    private static ChromiumProcess StartWithHandles(string program, List<string> arguments)
    {
        var to = new AnonymousPipeServerStream(PipeDirection.Out, HandleInheritability.Inheritable);
        var from = new AnonymousPipeServerStream(PipeDirection.In, HandleInheritability.Inheritable);
        arguments.Add($"--remote-debugging-io-pipes={to.GetClientHandleAsString()},{from.GetClientHandleAsString()}");
        var process = Start(new ProcessStartInfo(program, [.. arguments, "about:blank"]));
        to.DisposeLocalCopyOfClientHandle();
        from.DisposeLocalCopyOfClientHandle();
        return new ChromiumProcess(process, to, from);
    }

    private static Process Start(ProcessStartInfo how) => Process.Start(how) ?? throw new IOException("The browser didn't start.");
}
