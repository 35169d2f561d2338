using Honeymoor.Game.Field;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>The list of dungeons and their lobby on the field's screen.</summary>
internal static class DungeonScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        hub.Add(HudPopup.DungeonListPopup, () =>
        {
            var list = new DungeonListPopup
            {
                // The lobby lies on the list: who closes it is back there.
                OnSelect = row =>
                {
                    hub.Get<DungeonLobbyPopup>(HudPopup.DungeonLobbyPopup).SetData(row);
                    hub.OpenUnlessOpen<DungeonLobbyPopup>(HudPopup.DungeonLobbyPopup);
                },
            };
            list.RegistChildPopup(hub.Get(HudPopup.DungeonLobbyPopup));
            return list;
        });
        hub.Add(HudPopup.DungeonLobbyPopup, () => new DungeonLobbyPopup
        {
            OnList = () =>
            {
                hub.ClosePopup(HudPopup.DungeonLobbyPopup, closeAllChild: true);
                if (!hub.IsPopupEnabled(HudPopup.DungeonListPopup)) hub.Get(HudPopup.DungeonListPopup).OpenPopup(true);
            },
            OnEnter = hud.CloseAllPopup,
        });
        // A victory may be paid only after a lost connection has brought the party home; an open lobby shows what it asked for.
        hud.On(GameEvents.DungeonReward, (_, _) =>
        {
            if (WorldManager.Instance.MapTable is { MapType: eDefineMapType.Field } && !hub.IsPopupEnabled(HudPopup.DungeonLobbyPopup)) hud.OpenReservedPopup();
        });
    }
}
