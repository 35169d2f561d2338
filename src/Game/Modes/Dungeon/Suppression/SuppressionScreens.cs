using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.Suppression;

/// <summary>The wanted monsters on the field's screen.</summary>
internal static class SuppressionScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.SuppressionMissionPopup, static () => new SuppressionMissionPopup());
}
