using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The boss rush on the field's screen.</summary>
internal static class RushScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.BossRushLobbyPopup, static () => new BossRushLobbyPopup());
        hud.On(EventType.BossRushReward, _ =>
        {
            // An open lobby shows it itself.
            if (hud.Hub.Get(HudPopup.BossRushLobbyPopup) is { IsActive: true }) return;
            var reward = DataManager.Instance.BossRushData.rewardData;
            hud.TellNews(() =>
            {
                var popup = hud.Hub.Own<BossRushQuickResultPopup>();
                popup.LeaveTID = "UI_GameOver_LeaveMaze";
                popup.SetReward(reward);
                popup.OpenPopup();
            });
        });
    }
}
