using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>The wheel of fortune on the field's screen.</summary>
internal static class RouletteScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.RouletteEventPopup, static () => new RouletteEventPopup());
}
