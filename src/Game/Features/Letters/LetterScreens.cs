using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Letters;

/// <summary>The mail box on the field's screen.</summary>
internal static class LetterScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.MailPopup, static () => new MailPopup());
}
