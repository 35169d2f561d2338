/*
 * Registers a factory for each of the three potential popups in the HUD's hub and ties each to the
 * event that opens it. The hub has to know a popup before its event can open it, so both are set
 * up together here.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>The screens where a hero's own bonuses are rolled.</summary>
internal static class PotentialScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.PotentialPopup, static () => new PotentialPopup());
        hud.Hub.Add(HudPopup.PotentialProbabilityPopup, static () => new PotentialProbabilityPopup());
        hud.Hub.Add(HudPopup.PotentialSettingPopup, static () => new PotentialSettingPopup());
        hud.On(GameEvents.ShowPotential, hero => hud.Hub.OpenUnlessOpen<PotentialPopup>(HudPopup.PotentialPopup)?.SetData(hero));
        hud.On(EventType.ShowPotentialProbability, _ => hud.Hub.OpenUnlessOpen<PotentialProbabilityPopup>(HudPopup.PotentialProbabilityPopup));
        hud.On(GameEvents.ShowPotentialSetting, (cost, hasNotFixedLegend) =>
        {
            // Cost and flag go only to a popup that the hub hands back; on null the event changes
            // nothing.
            if (hud.Hub.OpenUnlessOpen<PotentialSettingPopup>(HudPopup.PotentialSettingPopup) is not { } popup) return;
            popup.SetCost(cost);
            popup.SetHasNotFixedLegend(hasNotFixedLegend);
        });
    }
}
