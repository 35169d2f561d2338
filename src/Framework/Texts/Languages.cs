using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>The languages of the game. One whose letters no font of this device has would leave every word invisible, so English takes its place.</summary>
public static class Languages
{
    /// <summary>Up to here the game's own fonts have every letter.</summary>
    private const int LastLatinLetter = 0x24F;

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
}
