using Honeymoor.Game.Field;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Asks whether the party shall run away.</summary>
public sealed class DungeonQuitPopup() : QuitPopup("UI_Dungeon_Quit_Title", "UI_Dungeon_Quit_Desc", "UI_Dungeon_Quit")
{
    protected override void Leave()
    {
        Runtime.ReportLostDungeon(FightEnd.Left);
        DataManager.Instance.LeaveDungeon();
    }
}
