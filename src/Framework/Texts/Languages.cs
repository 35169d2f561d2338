using System.Globalization;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>The languages of the game. One whose letters no font of this device has would leave every word invisible, so English takes its place.</summary>
public static class Languages
{
    /// <summary>Up to here the game's own fonts have every letter.</summary>
    private const int LastLatinLetter = 0x24F;

    /// <summary>The fonts lack the narrow one.</summary>
    private const string NoBreakSpace = "\u00A0";

    private static Runtime Runtime => GlobalManager.Instance.Runtime;

    public static IEnumerable<TableLanguage> Offered => TableManager.InstanceOrNone?.Rows<TableLanguage>().Where(static row => row.Option) ?? [];

    /// <summary>The id of the language itself if it can be read here, else that of English.</summary>
    public static int OrEnglish(int id) => TableManager.InstanceOrNone?.Get<TableLanguage>(id) is { } row && !CanBeRead(row) ? PrefsManager.English : id;

    /// <summary>Says in the log why the player's language isn't spoken.</summary>
    public static void NoteMissingFont()
    {
        if (TableManager.InstanceOrNone?.Get<TableLanguage>(PrefsManager.GetInt(PrefsManager.KeyType.LanguageKey)) is { } row && !CanBeRead(row))
            Runtime.Log.Warning($"No font of this device has the letters of \"{row.Code}\", so the game speaks English. Please install one, such as Noto Sans.");
    }

    /// <summary>Whether there is a font for the language's own name, and so for its texts.</summary>
    public static bool CanBeRead(TableLanguage row) =>
        row.Name.EnumerateRunes().All(static letter => letter.Value <= LastLatinLetter || Looks.Of(Runtime).Type.CanDraw(letter));

    /// <summary>
    /// How a language writes numbers, with signs that the game's fonts have, and dates, with the years of the game's calendar. Dates are
    /// those of the player's own country where it speaks the language.
    /// </summary>
    public static CultureInfo CultureOf(string code)
    {
        var (own, language) = (CultureInfo.CurrentCulture, CultureInfo.GetCultureInfo(code));
        var culture = (CultureInfo)(own.TwoLetterISOLanguageName == code ? own : language).Clone();
        var numbers = culture.NumberFormat = (NumberFormatInfo)language.NumberFormat.Clone();
        numbers.NegativeSign = "-";
        if (numbers.NumberDecimalSeparator != ",") numbers.NumberDecimalSeparator = ".";
        if (numbers.NumberGroupSeparator is not ("," or ".")) numbers.NumberGroupSeparator = NoBreakSpace;
        var dates = culture.DateTimeFormat;
        dates.Calendar = new GregorianCalendar();
        dates.ShortTimePattern = dates.ShortTimePattern.Replace("\u202F", NoBreakSpace, StringComparison.Ordinal);
        return culture;
    }
}
