namespace Shared.StaticData;

public sealed class EventQuestDataGroup : StaticDataGroup<TableEventQuest>
{
    private GroupedIndex<long, TableEventQuest> byEvent = GroupedIndex<long, TableEventQuest>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        byEvent = Rows.GroupRows(row => row.LinkedEventID);
    }

    public List<TableEventQuest>? FindData(long eventID) => byEvent.Find(eventID);
}
