/*
 * Lists one festival's quests in the order of their use to the player. SetData chooses the
 * festival and loads the list; afterwards mission events either redraw the visible cells or load
 * and sort anew.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Festivals;

/// <summary>The errands of a festival: what can be claimed first, what was claimed last.</summary>
public sealed class CarnivalEventMissionScroller : RowScroller<TableEventQuest, CarnivalEventMissionCell>
{
    private TableCarnivalEvent? _tableData;

    public CarnivalEventMissionScroller() : base(static () => new CarnivalEventMissionCell())
    {
        CellSize = CarnivalEventMissionCell.RowHeight;
        ListView.Gap = 18f;
    }

    public void SetData(TableCarnivalEvent? row)
    {
        if (row is null) return;
        _tableData = row;
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.CarnivalMissionUpdate:
                // Progress is redrawn in place and the order stays, while a claimed reward reloads
                // the list, as its quest moves down.
                RefreshActiveCellViews();
                break;
            case EventType.CarnivalMissionRewarded:
                ReloadData();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override IEnumerable<TableEventQuest> Load()
    {
        if (_tableData is not { ID: var id }) return [];
        var festival = DataManager.Instance.GetCarnivalData(id);
        // State sorts first, so unclaimed (0) precedes claimed (1), then reached before unreached,
        // then by ID. Claimed A, B at 5/5 and C at 2/5 become B, C, A. Missing mission data
        // compares as unreached.
        return (TableManager.Instance.Group<EventQuestDataGroup>()?.FindData(id) ?? [])
            .OrderBy(quest => festival.GetMissionData(quest.ID)?.State ?? 0)
            .ThenByDescending(quest => festival.GetMissionData(quest.ID)?.Count >= quest.ConditionCount)
            .ThenBy(static quest => quest.ID);
    }
}
