/*
 * Groups the level rows by relic in PostProcess; both lookups read that index, which is empty
 * until then.
 */
namespace Shared.StaticData;

public sealed class RelicLevelDataGroup : StaticDataGroup<TableRelicLevel>
{
    private GroupedIndex<long, TableRelicLevel> _byRelic = GroupedIndex<long, TableRelicLevel>.Empty;

    public override void PostProcess(StaticDataContext context) => _byRelic = Rows.GroupRows(row => row.RelicID);

    /// <summary>
    /// The groupID is compared with RelicID, not with the row's own ID.
    /// </summary>
    public TableRelicLevel? FindTable(long groupID, int level) =>
        _byRelic.Find(groupID).FirstWhere(level, static (row, wanted) => row.Level == wanted);

    public List<TableRelicLevel>? FindTables(long relicID) => _byRelic.Find(relicID);
}
