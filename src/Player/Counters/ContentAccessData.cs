using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>Names the contents that the server may lock, for the question whether they are open.</summary>
public sealed class ContentAccessData
{
    /// <summary>What players read when the server has locked a content.</summary>
    public static string ToastTID => "UI_ContentLock_Warning_1";

    public static TableContentAccess? GetTable(eDefineContentsType contentsType) =>
        TableManager.Instance.Group<TableContentAccessGroup>()?.FindTable(contentsType);

    public static TableContentAccess? GetTable(eDefineDungeonType dungeonType) =>
        TableManager.Instance.Group<DungeonDataGroup>()?.FindTable(dungeonType) is { } dungeon
            ? TableManager.Instance.Rows<TableContentAccess>().FirstOrDefault(row => row.ContentSubType == dungeon.ID)
            : null;
}
