/*
 * Registers the two chaos ruin popups with the HUD's hub under their keys, each as a factory
 * rather than an instance.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Ruins;

/// <summary>The chaos ruins on the field's screen.</summary>
internal static class RuinScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.ChaosRuinLobbyPopup, static () => new ChaosRuinLobbyPopup());
        hud.Hub.Add(HudPopup.ChaosRuinSeasonRewardPopup, static () => new ChaosRuinSeasonRewardPopup());
    }
}
