using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Portraits, frames and emoticons: some are everybody's, others belong to an item that stands for them.</summary>
internal static class Pictures
{
    /// <summary>The portrait of new players: Lumo, who leads them.</summary>
    public const long First = 1;

    public static bool MayUse(Turn turn, TableProfile? portrait) =>
        portrait is not null && MayUse(turn, eDefineItemType.Profile, portrait.ID, portrait.Acquire);

    public static bool MayUse(Turn turn, TableProfileFrame? frame) =>
        frame is not null && MayUse(turn, eDefineItemType.ProfileFrame, frame.ID, frame.Acquire);

    public static bool MayUse(Turn turn, TableChatEmoticon? emoticon) =>
        emoticon is not null && MayUse(turn, eDefineItemType.Emotionicon, emoticon.ID, emoticon.Acquire);

    /// <summary>Whoever never had an item of the kind may use them all, which is also what the game offers.</summary>
    private static bool MayUse(Turn turn, eDefineItemType type, long id, int acquire)
    {
        if (acquire == 0) return true;
        var held = turn.Player.Items.All.Where(item => turn.World.Tables.Get<TableItem>(item.ID)?.ItemType == type).ToList();
        return held.Count == 0 || held.Exists(item => item.Count > 0 && turn.World.Tables.Get<TableItem>(item.ID)?.LinkID == id);
    }
}
