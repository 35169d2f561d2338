using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Features.Economy.Roulette;

/// <summary>The wheel of fortune on the field's screen.</summary>
internal static class RouletteScreens
{
    public static void Join(GameWidget hud) => hud.Hub.Add(HudPopup.RouletteEventPopup, static () => new RouletteEventPopup());
}
