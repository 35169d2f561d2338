/*
 * Registers the accessory popup with the hub and, on ShowAccessory, opens it and hands it the
 * hero, unless OpenUnlessOpen returns nothing.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>What single heroes wear.</summary>
internal static class AccessoryScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.AccessoryPopup, static () => new AccessoryPopup());
        hud.On(GameEvents.ShowAccessory, hero => hud.Hub.OpenUnlessOpen<AccessoryPopup>(HudPopup.AccessoryPopup)?.SetData(hero));
    }
}
