/*
 * Adds the two popups of the costume draw to the hub and passes on what a draw has won. The reward
 * goes to the effect popup, or straight to the result event if the player skips the effect. The
 * draw popup gets a way to ask whether that effect is showing.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.CostumeDraws;

/// <summary>The draw for the season's coat, on the field's screen.</summary>
internal static class CostumeDrawScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        // Passed as a function so that the question is answered whenever the popup tries to close,
        // not when it is made.
        hub.Add(HudPopup.LegendCostumePopup, () => new LegendCostumePopup(() => hub.IsPopupEnabled(HudPopup.GachaCostumeRewardEffectPopup)));
        hub.Add(HudPopup.GachaCostumeRewardEffectPopup, static () => new LegendCostumeRewardEffectPopup());
        hud.On(GameEvents.GachaCostumeRewardEffect, (reward, package) =>
        {
            // The next draw may cost something, or bring nothing new.
            EventManager.Instance.DispatchEvent(EventType.GachaCostumeNewMark);
            if (DataManager.Instance.SkipGachaCostumeResult)
            {
                GameEvents.GachaCostumeReward.Raise(reward);
                return;
            }
            var popup = hub.Get<LegendCostumeRewardEffectPopup>(HudPopup.GachaCostumeRewardEffectPopup);
            // The reward is set first, so the popup already has it when it opens.
            popup.SetReward(reward, package);
            popup.OpenPopup();
        });
    }
}
