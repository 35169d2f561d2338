using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>The screen where relics are dug up and raised.</summary>
internal static class RelicScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.RelicPopup, static () => new RelicPopup());
}
