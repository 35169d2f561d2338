using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The boss rush on the field's screen.</summary>
internal static class RushScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.BossRushLobbyPopup, static () => new BossRushLobbyPopup());
}
