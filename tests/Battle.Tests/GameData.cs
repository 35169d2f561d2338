namespace Honeymoor.Battle.Tests;

/// <summary>The game's own design data, loaded once.</summary>
internal static class GameData
{
    private static readonly Lazy<StaticDataContext> Loaded = new(Load);

    public static StaticDataContext Tables => Loaded.Value;

    private static StaticDataContext Load()
    {
        var tables = new StaticDataContext();
        var folder = new ContentFolder(Path.Combine(AppContext.BaseDirectory, "content"));
        tables.Replace(folder.ReadGameTables());
        tables.AddTables(folder.ReadServerTables());
        return tables;
    }
}
