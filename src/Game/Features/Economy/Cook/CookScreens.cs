using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>The daily cook on the field's screen, and the rewards of all puppet shows.</summary>
internal static class CookScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.DailyCookPopup, static () => new DailyCookPopup());
        hud.Hub.Add(HudPopup.DailyCookRewardPopup, static () => new DailyCookRewardPopup());
        hud.On(GameEvents.AdvRewared, (show, _, reward) => hud.Hub.Get<DailyCookRewardPopup>(HudPopup.DailyCookRewardPopup).SetData(show, reward));
    }
}
