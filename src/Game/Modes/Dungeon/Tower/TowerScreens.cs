using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>The tower on the field's screen.</summary>
internal static class TowerScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.TowerLobbyPopup, static () => new TowerLobbyPopup());
}
