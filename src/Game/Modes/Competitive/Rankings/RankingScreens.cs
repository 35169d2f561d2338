/*
 * Registers the ranking popups with the hub, each under its key with a factory, and fills and
 * opens the shared reward popup when the event for a received ranking reward comes in. The handler
 * takes title, description and reward from RankingData, so these must be stored there before the
 * event is raised.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>The rankings on the field's screen.</summary>
internal static class RankingScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        hub.Add(HudPopup.RankingPopup, static () => new RankingPopup(eDefineMapType.Field));
        hub.Add(HudPopup.ArenaRankingPopup, static () => new RankingPopup(eDefineMapType.Arena));
        hub.Add(HudPopup.HallOfFamePopup, static () => new HallOfFamePopup());
        hub.Add(HudPopup.RankingRewardPopup, static () => new CommonRewardPopup());
        hud.On(EventType.Ranking_ReceiveReward, _ =>
        {
            var popup = hub.Get<CommonRewardPopup>(HudPopup.RankingRewardPopup);
            var data = RankingData.Instance;
            popup.SetTitle(data.RewardType == eDefineMapType.Arena ? "UI_Arena_Reward_Title_3" : "UI_RankRewardPopup_Title_1");
            // For the arena the text is the condition of the last received step; without such a
            // step no description is set here.
            if (data.RewardType != eDefineMapType.Arena) popup.SetDescription("UI_RankRewardPopup_SubTitle_1");
            else if (data.GetLastReceivedReward() is { } step) popup.SetDescriptionText(step.ConditionText);
            popup.SetReward(data.ReservedReward);
            popup.OpenPopup();
        });
    }
}
