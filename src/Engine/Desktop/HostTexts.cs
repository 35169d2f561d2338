using System.Globalization;

namespace Honeymoor.Engine;

/// <summary>What the host itself has to say, in the language of the player's system: the game's own texts may not be there yet.</summary>
internal sealed record HostTexts
{
    private static readonly HostTexts English = new()
    {
        AlreadyRunning = "{0} is already running.\nPlease look for its window.",
        CannotRead = "A file of the game can't be read",
        CannotGoOn = "The game can't go on",
        MoreInLog = "More about it stands in {0}",
    };

    private static readonly HostTexts German = new()
    {
        AlreadyRunning = "{0} läuft schon.\nBitte sieh nach seinem Fenster.",
        CannotRead = "Eine Datei des Spiels ist nicht lesbar",
        CannotGoOn = "Das Spiel kann nicht weitergehen",
        MoreInLog = "Mehr dazu steht in {0}",
    };

    private static readonly HostTexts Korean = new()
    {
        AlreadyRunning = "{0}이(가) 이미 실행 중입니다.\n열려 있는 창을 확인해 주세요.",
        CannotRead = "게임 파일을 읽을 수 없습니다",
        CannotGoOn = "게임을 계속할 수 없습니다",
        MoreInLog = "자세한 내용은 {0}에 있습니다",
    };

    public static HostTexts Current { get; } = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "de" => German,
        "ko" => Korean,
        _ => English,
    };

    /// <summary>Takes the game's name.</summary>
    public required string AlreadyRunning { get; init; }

    public required string CannotRead { get; init; }

    public required string CannotGoOn { get; init; }

    /// <summary>Takes the path of the log.</summary>
    public required string MoreInLog { get; init; }

    public static string Fill(string text, string value) => text.Replace("{0}", value, StringComparison.Ordinal);
}
