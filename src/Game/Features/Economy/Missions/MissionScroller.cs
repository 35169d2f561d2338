namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>The missions of one kind: what can be claimed first, what was claimed last.</summary>
public sealed class MissionScroller : RowScroller<QuestData, MissionCell>
{
    private eDefineQuestType _questType;

    public MissionScroller() : base(static () => new MissionCell())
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

    protected override IEnumerable<QuestData> Load() => (QuestManager.Instance.FindQuestDataList(_questType) ?? [])
        .OrderBy(static quest => quest.RewardCompleted).ThenByDescending(static quest => quest.IsCompleteCondition()).ThenBy(static quest => quest.QuestID);
}
