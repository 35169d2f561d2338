/*
 * Registers the two formation popups with the HUD's hub as factories, and opens the player
 * formation popup when its event arrives, filled with what FormationOf reads from that event.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Formation;

/// <summary>Where formations are arranged and looked at.</summary>
internal static class FormationScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.FormationPopup, static () => new FormationPopup());
        hud.Hub.Add(HudPopup.PlayerFormationPopup, static () => new PlayerFormationPopup());
        hud.On(EventType.PlayerFormationPopup,
            data => hud.Hub.OpenUnlessOpen<PlayerFormationPopup>(HudPopup.PlayerFormationPopup)?.SetData(FormationOf(data)));
    }

    /// <summary>
    /// Tries four event shapes in turn and returns the second value of the first that reads. Any
    /// other event gives null, which is passed on to SetData.
    /// </summary>
    private static object? FormationOf(EventData data)
    {
        if (GameEvents.FieldFormation.TryRead(data, out var field)) return field.Second;
        if (GameEvents.ArenaFormation.TryRead(data, out var arena)) return arena.Second;
        if (GameEvents.ModeFormation.TryRead(data, out var mode)) return mode.Second;
        return GameEvents.CrewFormation.TryRead(data, out var crew) ? crew.Second : null;
    }
}
