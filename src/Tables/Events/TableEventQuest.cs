namespace Shared.StaticData.Infos;

/// <summary>One mission of an event.</summary>
public sealed class TableEventQuest : StaticInfoBase
{
    [RowRef(typeof(TableCarnivalEvent))] public long LinkedEventID { get; set; }
    public eDefineConditionType ConditionType { get; set; }
    public long ConditionID { get; set; }

    /// <summary>How the count is taken.</summary>
    public int ValueType { get; set; }

    /// <summary>Count at which the mission is complete.</summary>
    public int ConditionCount { get; set; }
    public int ConditionValue { get; set; }
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
    [TextId] public string TitleTID { get; set; } = "";

    /// <summary>Content unlock sent with the mission's shortcut.</summary>
    [RowRef(typeof(TableContentUnLock))] public long UnLockID { get; set; }

    /// <summary>Screen the mission's shortcut opens; None for no shortcut.</summary>
    public eDefineUiMoveType UiMoveType { get; set; }
}
