namespace Shared.StaticData;

public sealed class LevelDataGroup : StaticDataGroup<TableLevel>
{
    private GroupedIndex<long, TableLevel> _byGroup = GroupedIndex<long, TableLevel>.Empty;

    public override void PostProcess(StaticDataContext context) =>
        _byGroup = Rows.GroupRows(row => row.GroupID, row => row.Level);

    /// <summary>
    /// The row that serves a level: from level 1 on the next row at or above it, beyond the last row the last one.
    /// Level 0 and below have a row only when the table names that very level.
    /// </summary>
    public TableLevel? FindTable(long gid, long level)
    {
        if (!_byGroup.TryFind(gid, out var rows)) return null;
        if (level <= 0) return rows.FirstWhere(level, static (row, wanted) => row.Level == wanted);
        return rows.FirstWhere(level, static (row, wanted) => row.Level >= wanted) ?? rows[^1];
    }

    /// <summary>The row of a group's highest level.</summary>
    public TableLevel? GetMaxLevel(long gid) => _byGroup.Find(gid)?[^1];
}
