using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Cook;

/// <summary>The daily cook on the field's screen, and the rewards of all puppet shows.</summary>
internal static class CookScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.DailyCookPopup, static () => new DailyCookPopup());
        hud.Hub.Add(HudPopup.DailyCookRewardPopup, static () => new DailyCookRewardPopup());
        hud.On(EventType.AdvRewared, data =>
            hud.Hub.Get<DailyCookRewardPopup>(HudPopup.DailyCookRewardPopup)?.SetData(data.Get<long>(0), data.Get<RewardResultPacket?>(2)));
    }
}
