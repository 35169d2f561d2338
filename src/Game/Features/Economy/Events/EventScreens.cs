using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Events;

/// <summary>The list of what runs for a while only, on the field's screen.</summary>
internal static class EventScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.ContentsEventPopup, static () => new ContentsEventPopup());
}
