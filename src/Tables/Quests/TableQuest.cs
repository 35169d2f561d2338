namespace Shared.StaticData.Infos;

/// <summary>One quest or mission.</summary>
public sealed class TableQuest : StaticInfoBase
{
    public eDefineQuestType QuestType { get; set; }

    /// <summary>Reset period; the resets themselves come from the server.</summary>
    public eDefineRefreshTime RefreshTime { get; set; }
    [RowRef(typeof(TableMap))] public long MapID { get; set; }
    [RowRef(typeof(TableQuest))] public long BaseQuestID { get; set; }

    /// <summary>Quest that follows this one once it is done; 0 at the end of a chain.</summary>
    [RowRef(typeof(TableQuest))] public long NextQuestID { get; set; }
    public bool UIDisplay { get; set; }
    public eDefineConditionType ConditionType { get; set; }

    /// <summary>Id a counted event must carry; below 1 accepts any id.</summary>
    public long ConditionID { get; set; }

    /// <summary>Counted events needed to complete the quest.</summary>
    public long ConditionCount { get; set; }

    /// <summary>Value a counted event must reach; below 1 accepts any, except for RankMove, which follows the player's rank.</summary>
    public long ConditionValue { get; set; }

    /// <summary>Sub-kind a counted event must carry; below 1 accepts any.</summary>
    public long ValueType { get; set; }
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
    public byte StartQuest { get; set; }

    /// <summary>Position of the quest within its chain; guide quests are ordered by it.</summary>
    public int QuestOrder { get; set; }
    [TextId] public string TabTID { get; set; } = "";
    [TextId] public string TitleTID { get; set; } = "";
    [TextId] public string ConditionTID { get; set; } = "";

    /// <summary>Content unlock sent with the quest's shortcut.</summary>
    [RowRef(typeof(TableContentUnLock))] public long UnLockID { get; set; }

    /// <summary>Screen the quest's shortcut opens; None for no shortcut.</summary>
    public eDefineUiMoveType UiMoveType { get; set; }

    /// <summary>Guide pointer that the quest shows while it is unfinished.</summary>
    public long QuestGuideID { get; set; }
}
