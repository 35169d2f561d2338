using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Passes;

/// <summary>The season's passes on the field's screen.</summary>
internal static class SeasonPassScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.SeasonPassPopup, static () => new SeasonPassPopup());
}
