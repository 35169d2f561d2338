using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Honeymoor.Bench.Game;

/// <summary>
/// Starts the game again and again as a new player does, each time in a fresh process, and says what the player waits for:
/// the window, the field, and the longest frame until some seconds later. On a busy machine, the processor's time up to the
/// field tells more than the clock.
/// </summary>
/// <remarks>
/// Start it on a quiet machine with <c>dotnet run -c Release --project bench -- start 10</c>, where 10 is the number of
/// starts. It draws without a display.
/// </remarks>
public sealed partial class StartRun
{
    /// <summary>Milliseconds that a usual start may take to the field, and its longest frame.</summary>
    private const double MostToField = 2000, MostForFrame = 300;

    private static readonly string Program = Path.Combine(AppContext.BaseDirectory, "Honeymoor.Desktop.dll");

    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private double _window, _field, _work, _longestFrame;

    /// <returns>The program's exit code: 1 when the player waits too long.</returns>
    public static async Task<int> Play(string[] arguments)
    {
        var starts = new StartRun[arguments is [var count, ..] ? int.Parse(count, CultureInfo.InvariantCulture) : 10];
        for (var i = 0; i < starts.Length; i++)
        {
            starts[i] = await StartGame();
            Report($"{i + 1}", [starts[i]]);
        }
        Report("median", starts);
        return Median(starts, static start => start._field) <= MostToField && Median(starts, static start => start._longestFrame) <= MostForFrame ? 0 : 1;
    }

    private static async Task<StartRun> StartGame()
    {
        var folder = Directory.CreateTempSubdirectory("honeymoor-start-").FullName;
        var command = new ProcessStartInfo("dotnet", [Program, "--software", "--play", "--seconds", "8", "--data", folder])
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy" },
        };
        var start = new StartRun();
        using var game = Process.Start(command)!;
        while (await game.StandardOutput.ReadLineAsync() is { } line) start.Read(line, game);
        await game.WaitForExitAsync();
        Directory.Delete(folder, recursive: true);
        return start._longestFrame > 0 && start._field > 0 ? start : throw new InvalidOperationException("The game didn't reach the field.");
    }

    private void Read(string line, Process game)
    {
        var now = _watch.Elapsed.TotalMilliseconds;
        if (line.Contains("picture by", StringComparison.Ordinal)) _window = now;
        else if (line.EndsWith("entered", StringComparison.Ordinal)) (_field, _work) = (now, game.TotalProcessorTime.TotalMilliseconds);
        else if (line.Contains("the longest took", StringComparison.Ordinal)) _longestFrame = MillisecondsIn(line);
    }

    private static void Report(string name, StartRun[] starts) => Console.WriteLine(string.Create(
        CultureInfo.InvariantCulture,
        $"{name,6}: window after {Median(starts, static start => start._window):0} ms, field after {Median(starts, static start => start._field):0} ms and {Median(starts, static start => start._work):0} ms of work, longest frame {Median(starts, static start => start._longestFrame):0} ms"));

    private static double Median(StartRun[] starts, Func<StartRun, double> value) => starts.Select(value).Order().ElementAt(starts.Length / 2);

    private static double MillisecondsIn(string line) => double.Parse(Milliseconds().Match(line).Groups[1].Value, CultureInfo.InvariantCulture);

    [GeneratedRegex("([0-9]+) ms")]
    private static partial Regex Milliseconds();
}
