/*
 * Registers the festival popup with the hub. When its opening is asked for, the list of events
 * closes first, then the popup opens and SetData gets the id.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Festivals;

/// <summary>The festivals on the field's screen.</summary>
internal static class FestivalScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.CarnivalEventPopup, static () => new CarnivalEventPopup());
        hud.On(GameEvents.OpenCarnivalPopup, id =>
        {
            hud.Hub.ClosePopup(HudPopup.ContentsEventPopup);
            hud.Hub.OpenUnlessOpen<CarnivalEventPopup>(HudPopup.CarnivalEventPopup)?.SetData(id);
        });
    }
}
