using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Attendance;

/// <summary>The calendar on the field's screen.</summary>
internal static class AttendanceScreens
{
    public static void Join(HudWidget hud) => hud.Hub.Add(HudPopup.AttendancePopup, static () => new AttendancePopup());
}
