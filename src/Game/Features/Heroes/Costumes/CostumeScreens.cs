/*
 * Registers the costume popup with the hub and opens it for the hero that a ShowHeroCostume event
 * brings.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Costumes;

internal static class CostumeScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.HeroCostumePopup, static () => new HeroCostumePopup());
        hud.On(GameEvents.ShowHeroCostume, hero => hud.Hub.OpenUnlessOpen<HeroCostumePopup>(HudPopup.HeroCostumePopup)?.SetData(hero));
    }
}
