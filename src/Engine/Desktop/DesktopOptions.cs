using System.Globalization;

namespace Honeymoor.Engine;

/// <summary>What the command line may ask of the window.</summary>
public sealed record DesktopOptions
{
#if DEBUG
    private const string ForDevelopers = ", --developer";
#else
    private const string ForDevelopers = "";
#endif

    public const string Usage = $"Options: --data FOLDER, --software, --seconds N, --screenshot FILE, --scene NAME, --play{ForDevelopers}";

    /// <summary>Where the game keeps its files, in place of the system's usual folder.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Draws without the graphics card.</summary>
    public bool Software { get; init; }

    /// <summary>Closes the game after so many seconds.</summary>
    public double? Seconds { get; init; }

    /// <summary>Saves the last picture before the game closes.</summary>
    public string? Screenshot { get; init; }

    /// <summary>A scene to open in place of the game's first one.</summary>
    public string? Scene { get; init; }

    /// <summary>Goes past the title by itself, for whoever only watches.</summary>
    public bool Play { get; init; }

    /// <summary>Opens the developers' tools, with files of their own. Programs built for players don't know this option.</summary>
    public bool IsDeveloper { get; init; }

    /// <exception cref="OptionException">An option is unknown or lacks its value.</exception>
    public static DesktopOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new DesktopOptions();
        for (var i = 0; i < arguments.Count; i++)
        {
            var name = arguments[i];
            string Value() => ++i < arguments.Count ? arguments[i] : throw new OptionException($"{name} lacks its value.");
            options = name switch
            {
                "--data" => options with { DataFolder = Value() },
                "--play" => options with { Play = true },
#if DEBUG
                "--developer" => options with { IsDeveloper = true },
#endif
                "--software" => options with { Software = true },
                "--seconds" => options with { Seconds = ReadSeconds(name, Value()) },
                "--screenshot" => options with { Screenshot = Value() },
                "--scene" => options with { Scene = Value() },
                _ => throw new OptionException($"{name} is no option."),
            };
        }
        return options;
    }

    private static double ReadSeconds(string name, string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) && seconds > 0
            ? seconds
            : throw new OptionException($"{name} takes a number above 0, not \"{value}\".");
}
