using System.Globalization;

namespace Honeymoor.Engine;

/// <summary>What the host itself has to say, in the language of the player's system: the game's own texts may not be there yet.</summary>
internal sealed record HostTexts
{
    private static readonly HostTexts English = new()
    {
        AlreadyRunning = "{0} is already running.\nPlease look for its window.",
        FileClosed = "This file can't be read or written:\n{0}\nPlease make sure that it belongs to you and isn't write-protected. Then start the game again.",
        DiskFull = "There is no room left for this file:\n{0}\nPlease make some room on its disk. Then start the game again.",
        CannotRead = "A file of the game can't be read",
        CannotGoOn = "The game can't go on",
        MoreInLog = "More about it stands in {0}",
        NoDesktop = "There is no desktop here to open a window on ({0}). Start the game from one, or set SDL_VIDEO_DRIVER=offscreen to let it run without a window.",
        NoLibrary = "The game can't draw here, because a system library is missing ({0}). The README names the packages that a Linux without a desktop needs.",
    };

    private static readonly HostTexts German = new()
    {
        AlreadyRunning = "{0} läuft schon.\nBitte sieh nach seinem Fenster.",
        FileClosed = "Diese Datei lässt sich nicht lesen oder schreiben:\n{0}\nBitte sorge dafür, dass sie dir gehört und nicht schreibgeschützt ist. Starte das Spiel dann noch einmal.",
        DiskFull = "Für diese Datei ist kein Platz mehr:\n{0}\nBitte mach auf ihrem Datenträger etwas Platz. Starte das Spiel dann noch einmal.",
        CannotRead = "Eine Datei des Spiels ist nicht lesbar",
        CannotGoOn = "Das Spiel kann nicht weitergehen",
        MoreInLog = "Mehr dazu steht in {0}",
        NoDesktop = "Hier gibt es keinen Desktop für ein Fenster ({0}). Starte das Spiel von einem aus, oder setze SDL_VIDEO_DRIVER=offscreen, damit es ohne Fenster läuft.",
        NoLibrary = "Das Spiel kann hier nicht zeichnen, weil eine Systembibliothek fehlt ({0}). Die README nennt die Pakete, die ein Linux ohne Desktop braucht.",
    };

    private static readonly HostTexts Korean = new()
    {
        AlreadyRunning = "{0}이(가) 이미 실행 중이에요.\n열려 있는 창을 확인해 주세요.",
        FileClosed = "이 파일을 읽거나 쓸 수 없어요.\n{0}\n파일의 소유자가 본인인지, 쓰기 금지가 아닌지 확인한 뒤 게임을 다시 시작해 주세요.",
        DiskFull = "이 파일을 저장할 공간이 없어요.\n{0}\n디스크 공간을 확보한 뒤 게임을 다시 시작해 주세요.",
        CannotRead = "게임 파일을 읽을 수 없어요",
        CannotGoOn = "게임을 계속할 수 없어요",
        MoreInLog = "자세한 내용은 {0}에 있어요",
        NoDesktop = "여기에는 창을 열 데스크톱이 없어요({0}). 데스크톱에서 게임을 시작하거나, 창 없이 실행하려면 SDL_VIDEO_DRIVER=offscreen을 설정해 주세요.",
        NoLibrary = "시스템 라이브러리가 없어서 그림을 그릴 수 없어요({0}). 데스크톱이 없는 Linux에 필요한 패키지는 README에 나와 있어요.",
    };

    public static HostTexts Current { get; } = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "de" => German,
        // Without a font for them, the words would be missing.
        "ko" when HasLetter(Korean.CannotGoOn[0]) => Korean,
        _ => English,
    };

    /// <summary>Takes the game's name.</summary>
    public required string AlreadyRunning { get; init; }

    /// <summary>Takes the path of the file, as does <see cref="DiskFull"/>.</summary>
    public required string FileClosed { get; init; }

    public required string DiskFull { get; init; }

    public required string CannotRead { get; init; }

    public required string CannotGoOn { get; init; }

    /// <summary>Takes the path of the log.</summary>
    public required string MoreInLog { get; init; }

    /// <summary>Takes what the system says about it, as does <see cref="NoLibrary"/>. Both are read in a terminal.</summary>
    public required string NoDesktop { get; init; }

    public required string NoLibrary { get; init; }

    /// <summary>A text for the system's own message box. Where X11 draws that, it has letters for few languages, so English stands below the player's own.</summary>
    public static string ForBox(Func<HostTexts, string> say) =>
        OperatingSystem.IsLinux() && Current == Korean ? $"{say(Current)}\n\n{say(English)}" : say(Current);

    /// <summary>Says which file it is and what the player can do.</summary>
    public string Explain(DataFileException error) => Fill(error.IsDiskFull ? DiskFull : FileClosed, error.Path);

    /// <summary>Says what is missing and how to go on.</summary>
    public string Explain(UnfitMachineException error) => Fill(error.LacksDesktop ? NoDesktop : NoLibrary, error.Message);

    public static string Fill(string text, string value) => text.Replace("{0}", value, StringComparison.Ordinal);

    private static bool HasLetter(char letter)
    {
        try
        {
            return SKFontManager.Default.MatchCharacter(letter) is not null;
        }
        catch (TypeInitializationException)
        {
            // The library that draws is missing, and English is read in a terminal without it.
            return false;
        }
    }
}
