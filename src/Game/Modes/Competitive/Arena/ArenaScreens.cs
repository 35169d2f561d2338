/*
 * Adds the arena's popups to the field's hub as factories, and answers the ArenaStatistics event
 * by showing the match held in the player's data.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>The arena on the field's screen.</summary>
internal static class ArenaScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.ArenaLobbyPopup, () => new ArenaLobbyPopup
        {
            OpenRanking = () => hud.Hub.OpenUnlessOpen<Rankings.RankingPopup>(HudPopup.ArenaRankingPopup),
        });
        hud.Hub.Add(HudPopup.ArenaStatisticsPopup, static () => new ArenaStatisticsPopup());
        hud.Hub.Add(HudPopup.ArenaSeasonRewardPopup, static () => new ArenaSeasonRewardPopup { AutoClose = false });
        hud.On(EventType.ArenaStatistics, _ =>
        {
            // Without a match there is nothing to count up, and statistics already on view are
            // left as they are.
            if (DataManager.Instance.ArenaReplayData is not { } fight || hud.Hub.IsPopupEnabled(HudPopup.ArenaStatisticsPopup)) return;
            var popup = hud.Hub.Get<ArenaStatisticsPopup>(HudPopup.ArenaStatisticsPopup);
            // The data goes in before the popup opens.
            popup.SetData(fight);
            popup.OpenPopup();
        });
    }
}
