namespace Shared.StaticData;

public sealed class WatchADDataGroup : StaticDataGroup<TableWatchAD>
{
    private List<TableWatchAD> ascending = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        ascending = [.. Rows.OrderBy(row => row.WatchADCount)];
    }

    /// <summary>The row of exactly that count.</summary>
    public TableWatchAD? FindData(int watchCount) =>
        ascending.FirstWhere(watchCount, static (row, wanted) => row.WatchADCount == wanted);

    /// <summary>The next threshold at or above a count, beyond the last one the last.</summary>
    public TableWatchAD? FindNearestData(int watchCount) =>
        ascending.FirstWhere(watchCount, static (row, wanted) => row.WatchADCount >= wanted) ?? ascending.At(ascending.Count - 1);
}
