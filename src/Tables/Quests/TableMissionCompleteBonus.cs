namespace Shared.StaticData.Infos;

/// <summary>One completion bonus.</summary>
public sealed class TableMissionCompleteBonus : StaticInfoBase
{
    public eDefineQuestType QuestType { get; set; }

    /// <summary>Reset period of the count.</summary>
    public eDefineRefreshTime RefreshTime { get; set; }

    /// <summary>Number of missions of the kind whose reward the player has claimed at which the bonus is due.</summary>
    public long CompleteCount { get; set; }
    [RowRef(typeof(TablePackage))] public long Reward { get; set; } = -1;
}
