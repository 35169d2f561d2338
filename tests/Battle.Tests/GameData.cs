/*
 * Reads the tables and the English texts from the content folder beside the test binaries, each on
 * first use, and hands the same two objects to every caller.
 */
namespace Honeymoor.Battle.Tests;

/// <summary>The game's own design data, loaded once.</summary>
internal static class GameData
{
    private static readonly ContentFolder Folder = new(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>
    /// Lazy lets one thread load while others wait, as test classes may run in parallel.
    /// </summary>
    private static readonly Lazy<StaticDataContext> Loaded = new(Load);

    private static readonly Lazy<TextTableData> LoadedTexts = new(LoadTexts);

    public static StaticDataContext Tables => Loaded.Value;

    /// <summary>What players read about skills, in English.</summary>
    public static TextTableData Texts => LoadedTexts.Value;

    private static StaticDataContext Load()
    {
        var tables = new StaticDataContext();
        tables.Replace(Folder.ReadGameTables());
        tables.AddTables(Folder.ReadServerTables());
        return tables;
    }

    private static TextTableData LoadTexts()
    {
        var texts = new TextTableData();
        // A failure here throws inside the Lazy, which keeps the exception and throws it again at
        // each later access.
        foreach (var file in Folder.ReadTexts("en")) Assert.True(texts.AddJson(file.Text));
        return texts;
    }
}
