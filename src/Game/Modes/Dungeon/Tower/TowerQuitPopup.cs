/*
 * Leaves the tower and logs the run as one that the player gave up.
 */
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>Asks whether the party shall climb down again.</summary>
public sealed class TowerQuitPopup() : QuitPopup("UI_Tower_Quit_Title", "UI_Tower_Quit_Desc", "UI_Dungeon_Quit")
{
    protected override void Leave()
    {
        // Read before ExitTower, so the log doesn't depend on what leaving does to the row.
        var floor = DataManager.Instance.TowerFloorTable?.Floor ?? 0;
        DataManager.Instance.ExitTower(mapLoadReserved: true);
        ZED5Manager.Instance.SendDungeonFailGameLog(0, floor, (int)TowerEnd.Left);
    }
}
