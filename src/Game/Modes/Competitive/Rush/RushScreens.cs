using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The boss rush on the field's screen.</summary>
internal static class RushScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.BossRushLobbyPopup, static () => new BossRushLobbyPopup());

    /// <summary>For a player who has left the lobby since.</summary>
    public static void ShowQuickResult(HudWidget hud, RewardData reward)
    {
        var popup = hud.Hub.Own<BossRushQuickResultPopup>();
        popup.LeaveTID = "UI_GameOver_LeaveMaze";
        popup.SetReward(reward);
        popup.OpenPopup();
    }
}
