using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Profile;

/// <summary>The player's profile on the field's screen.</summary>
internal static class ProfileScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.ProfilePopup, static () => new ProfilePopup());
}
