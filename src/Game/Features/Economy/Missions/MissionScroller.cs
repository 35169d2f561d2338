using Common;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>The missions of one kind: what can be claimed first, what was claimed last.</summary>
public sealed class MissionScroller : Scroller
{
    private readonly List<QuestData> _dataList = [];
    private eDefineQuestType _questType;

    public MissionScroller()
    {
        CellSize = MissionCell.RowHeight;
    }

    public void SetData(eDefineQuestType type)
    {
        _questType = type;
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        if (Object.IsActive) base.ReloadData(keepPosition);
    }

    public override void SortData()
    {
        _dataList.Clear();
        _dataList.AddRange((QuestManager.Instance.FindQuestDataList(_questType) ?? [])
            .OrderBy(static quest => quest.RewardCompleted).ThenByDescending(static quest => quest.IsCompleteCondition())
            .ThenBy(static quest => quest.QuestID));
    }

    public override int GetNumberOfCells() => _dataList.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = (MissionCell)ListView.TakeCell(MissionCell.Template);
        cell.SetData(_dataList[index]);
        return cell;
    }
}
