using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Crews;

/// <summary>The crews on the field's screen.</summary>
internal static class CrewScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.CrewPopup, static () => new CrewPopup());
}
