/*
 * Registers the special dungeon's lobby popup and opens it when the event asks for it. The list of
 * events closes first and the dungeon is set before opening; a lobby that is already enabled
 * ignores the event.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Special;

/// <summary>The special dungeon on the field's screen. The list of events leads there.</summary>
internal static class SpecialDungeonScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.SpecialDungeonLobbyPopup, static () => new SpecialDungeonLobbyPopup());
        hud.On(GameEvents.OpenSpecialDungeonPopup, dungeon =>
        {
            if (hud.Hub.IsPopupEnabled(HudPopup.SpecialDungeonLobbyPopup)) return;
            hud.Hub.ClosePopup(HudPopup.ContentsEventPopup);
            hud.Hub.Get<SpecialDungeonLobbyPopup>(HudPopup.SpecialDungeonLobbyPopup).SetData(dungeon);
            hud.Hub.OpenPopup(HudPopup.SpecialDungeonLobbyPopup);
        });
    }
}
