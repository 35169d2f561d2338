using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>Where formations are arranged and looked at.</summary>
internal static class FormationScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.FormationPopup, static () => new FormationPopup());
        hud.Hub.Add(HudPopup.PlayerFormationPopup, static () => new PlayerFormationPopup());
        hud.On(EventType.PlayerFormationPopup,
            data => hud.Hub.OpenUnlessOpen<PlayerFormationPopup>(HudPopup.PlayerFormationPopup)?.SetData(data.ArgList.ElementAtOrDefault(1)));
    }
}
