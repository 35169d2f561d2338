namespace Shared.StaticData;

public sealed class WatchADDataGroup : StaticDataGroup<TableWatchAD>
{
    private List<TableWatchAD> _ascending = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _ascending = [.. Rows.OrderBy(row => row.WatchADCount)];
    }

    /// <summary>The row of exactly that count.</summary>
    public TableWatchAD? FindData(int watchCount) =>
        _ascending.FirstWhere(watchCount, static (row, wanted) => row.WatchADCount == wanted);

    /// <summary>The next threshold at or above a count, beyond the last one the last.</summary>
    public TableWatchAD? FindNearestData(int watchCount) =>
        _ascending.FirstWhere(watchCount, static (row, wanted) => row.WatchADCount >= wanted) ?? _ascending.At(_ascending.Count - 1);
}
