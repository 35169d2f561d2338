using Honeymoor.Game.Field;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Asks whether the party shall run away.</summary>
public sealed class DungeonQuitPopup() : QuitPopup("UI_Dungeon_Quit_Title", "UI_Dungeon_Quit_Desc", "UI_Dungeon_Quit")
{
    /// <summary>Whoever says so when the owner has had the last blow has won all the same.</summary>
    protected override void Leave()
    {
        if (WorldManager.Instance.IsRankEnding) return;
        FightLogs.ReportLostDungeon(FightEnd.Left);
        DataManager.Instance.LeaveDungeon();
    }
}
