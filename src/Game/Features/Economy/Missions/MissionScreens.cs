/*
 * Registers the two mission popups with the HUD's hub and routes three reward events to the reward
 * popup, all through one local gate that each handler shares.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Missions;

/// <summary>Missions on the field's screen.</summary>
internal static class MissionScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.MissionPopup, static () => new MissionPopup());
        hud.Hub.Add(HudPopup.MissionRewardPopup, static () => new MissionRewardPopup());
        // The list of missions shows its rewards itself.
        hud.On(GameEvents.MissionReward, missions => Show(popup => popup.SetQuestReward(missions)));
        hud.On(GameEvents.MissionProgressReward, bonus => Show(popup => popup.SetProgressReward(bonus)));
        hud.On(GameEvents.MissionAllReward, (missions, bonuses) => Show(popup => popup.SetAllReward(missions, bonuses)));

        void Show(Action<MissionRewardPopup> fill)
        {
            // The test runs at each event, not once in Join. While the mission list is enabled,
            // the reward popup is neither fetched nor filled.
            if (!hud.Hub.IsPopupEnabled(HudPopup.MissionPopup)) fill(hud.Hub.Get<MissionRewardPopup>(HudPopup.MissionRewardPopup));
        }
    }
}
