namespace Shared.StaticData;

public sealed class EventSummonDataGroup : StaticDataGroup<TableEventSummon>
{
    /// <summary>The event summon offered in a map group.</summary>
    public TableEventSummon? FindTable(long groupID) =>
        Rows.FirstWhere(groupID, static (row, wanted) => row.MapGroupID == wanted);
}
