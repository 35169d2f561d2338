namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>The missions of one kind: what can be claimed first, what was claimed last.</summary>
public sealed class MissionScroller : RowScroller<QuestData, MissionCell>
{
    private eDefineQuestType _questType;

    public MissionScroller() : base(static () => new MissionCell())
    {
        CellSize = MissionCell.RowHeight;
    }

    private List<QuestData> Missions => QuestManager.Instance.FindQuestDataList(_questType) ?? [];

    public void SetData(eDefineQuestType type)
    {
        _questType = type;
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        if (Object.IsActive) base.ReloadData(keepPosition);
    }

    /// <summary>Another mission may have taken the place of one whose claim was never answered.</summary>
    public override void RefreshActiveCellViews()
    {
        if (DataList.All(Missions.Contains) && DataList.Count == Missions.Count) base.RefreshActiveCellViews();
        else ReloadData(keepPosition: true);
    }

    protected override IEnumerable<QuestData> Load() => Missions
        .OrderBy(static quest => quest.RewardCompleted).ThenByDescending(static quest => quest.IsCompleteCondition()).ThenBy(static quest => quest.QuestID);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // It heard nothing while the field told a story.
        if (HasStarted) RefreshActiveCellViews();
    }
}
