/*
 * Finds the level rows of an ancient relic through an index by AncientRelicID that PostProcess
 * builds.
 */
namespace Shared.StaticData;

public sealed class AncientRelicLevelDataGroup : StaticDataGroup<TableAncientRelicLevel>
{
    private GroupedIndex<long, TableAncientRelicLevel> _byRelic = GroupedIndex<long, TableAncientRelicLevel>.Empty;

    /// <summary>
    /// No sort key is given here, so FindTables promises no order of levels.
    /// </summary>
    public override void PostProcess(StaticDataContext context) => _byRelic = Rows.GroupRows(row => row.AncientRelicID);

    public TableAncientRelicLevel? FindTable(long groupID, int level) =>
        _byRelic.Find(groupID).FirstWhere(level, static (row, wanted) => row.Level == wanted);

    public List<TableAncientRelicLevel>? FindTables(long relicID) => _byRelic.Find(relicID);
}
