namespace Honeymoor.Tables.Tests;

/// <summary>Static data made of just the rows a test needs.</summary>
internal static class TestTables
{
    /// <summary>The tables of the rows, loaded and post-processed as the game does.</summary>
    public static StaticDataContext Load(params StaticInfoBase[] rows)
    {
        var context = new StaticDataContext();
        context.Load2(Asset(rows));
        context.PostProcess();
        return context;
    }

    public static StaticInfoAsset Asset(params StaticInfoBase[] rows) => new()
    {
        TableConstant = new TableConstant(),
        Lists = [.. rows.GroupBy(row => row.GetType()).Select(table => (TableRegistry.Find(table.Key.Name)!, ListOf(table.Key, [.. table])))],
    };

    public static IEnumerable<long> Ids(this IEnumerable<StaticInfoBase>? rows) => (rows ?? []).Select(row => row.ID);

    private static IReadOnlyList<StaticInfoBase> ListOf(Type row, StaticInfoBase[] rows)
    {
        var list = Array.CreateInstance(row, rows.Length);
        rows.CopyTo(list, 0);
        return (IReadOnlyList<StaticInfoBase>)list;
    }
}
