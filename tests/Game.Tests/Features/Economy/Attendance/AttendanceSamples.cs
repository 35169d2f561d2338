/*
 * Shows the attendance popup for a player at step 9 of one calendar.
 */
using Honeymoor.Game.Features.Economy.Attendance;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Attendance;

public sealed class AttendanceSamples : ScreenSamples
{
    public AttendanceSamples()
    {
        Add<AttendancePopup>(view =>
        {
            const long calendar = 15201;
            HuntingPlayer.Fill(rank: 34);
            DataManager.Instance.AddAttendanceData(new AttendanceDataPacket { TID = calendar, Step = 9 });
            // The flag can only be set once the calendar has been added, because it is looked up
            // by its id.
            DataManager.Instance.GetAttendanceData(calendar)!.IsRewarded = true;
            view.OpenPopup();
        });
    }
}
