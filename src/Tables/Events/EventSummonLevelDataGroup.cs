/*
 * Gives the levels of an event summon, either all of them or a single one, from an index that
 * PostProcess builds by summon and sorts by level.
 */
namespace Shared.StaticData;

public sealed class EventSummonLevelDataGroup : StaticDataGroup<TableEventSummonLevel>
{
    private GroupedIndex<long, TableEventSummonLevel> _bySummon = GroupedIndex<long, TableEventSummonLevel>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _bySummon = Rows.GroupRows(row => row.EventSummonID, row => row.EventSummonLevel);
    }

    /// <summary>An event summon's levels, ascending; a new empty list when it has none.</summary>
    public List<TableEventSummonLevel> FindData(long eventSummonTID) => _bySummon.Find(eventSummonTID) ?? [];

    /// <summary>
    /// Matches the level's value and not its place in the list, so a gap in the levels can't shift
    /// the result; null when no row has that level.
    /// </summary>
    public TableEventSummonLevel? FindData(long eventSummonTID, int level) =>
        _bySummon.Find(eventSummonTID).FirstWhere(level, static (row, wanted) => row.EventSummonLevel == wanted);
}
