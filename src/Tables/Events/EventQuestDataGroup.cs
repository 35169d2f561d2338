/*
 * Indexes event quests by the event they link to. PostProcess has to run before FindData can
 * return the missions of an event.
 */
namespace Shared.StaticData;

public sealed class EventQuestDataGroup : StaticDataGroup<TableEventQuest>
{
    private GroupedIndex<long, TableEventQuest> _byEvent = GroupedIndex<long, TableEventQuest>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byEvent = Rows.GroupRows(row => row.LinkedEventID);
    }

    public List<TableEventQuest>? FindData(long eventID) => _byEvent.Find(eventID);
}
