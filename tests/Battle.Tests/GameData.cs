namespace Honeymoor.Battle.Tests;

/// <summary>The game's own design data, loaded once.</summary>
internal static class GameData
{
    private static readonly Lazy<StaticDataContext> Loaded = new(Load);

    public static StaticDataContext Tables => Loaded.Value;

    private static StaticDataContext Load()
    {
        var tables = new StaticDataContext();
        tables.Replace(new ContentFolder(Path.Combine(AppContext.BaseDirectory, "content")).ReadGameTables());
        return tables;
    }
}
