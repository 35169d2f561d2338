namespace Shared.StaticData.Infos;

/// <summary>The condition that opens one content. Quest, dungeon level and player level with rank are alternatives in that order, not a conjunction.</summary>
public sealed class TableContentUnLock : StaticInfoBase
{
    public int UnLockUserLevel { get; set; }
    public int UnLockFieldRank { get; set; }
    [RowRef(typeof(TableQuest))] public long UnLockQuestID { get; set; }
    [RowRef(typeof(TableDungeon))] public long UnLockDungeonID { get; set; }

    /// <summary>The dungeon level that must be exceeded.</summary>
    public int UnLockDungeonLevel { get; set; }

    /// <summary>The text shown while the content is locked.</summary>
    [TextId] public string LockDescTID { get; set; } = "";

    /// <summary>Whether the content is listed among the contents that open (the content-opening list and its announcement take only such rows).</summary>
    public bool isViewUnLockAlarm { get; set; }
    [TextId] public string UnLockContentsName { get; set; } = "";
    [AssetKey] public string UnLockIcon { get; set; } = "";

    /// <summary>The screen that the unlock's shortcut opens.</summary>
    public eDefineUiMoveType UiMoveType { get; set; }
}
