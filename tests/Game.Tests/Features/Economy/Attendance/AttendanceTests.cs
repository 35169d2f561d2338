using Honeymoor.Game.Features.Economy.Attendance;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Features.Economy.Attendance;

public sealed class AttendanceTests
{
    [Fact]
    public void Calendars_show_one_after_the_other_the_most_urgent_first()
    {
        const long tea = 15201;
        const long comeback = 7801;
        using var game = new PlayerGame();
        PlayerGame.Add(new TableAttendance { ID = comeback, AttendanceType = eDefineAttendanceType.Return, NameTID = "UI_Hud_Mission", Priority = 0 });
        PlayerGame.Add(new TableAttendanceOrder { ID = 780101, AttendanceID = comeback, Order = 1, AttendanceReward = 713286821 });
        PlayerGame.Player.AddAttendanceData(new AttendanceDataPacket { TID = tea, Step = 3 });
        PlayerGame.Player.AddAttendanceData(new AttendanceDataPacket { TID = comeback, Step = 1 });
        // Complete, so that only today's news keeps it.
        PlayerGame.Player.GetAttendanceData(comeback)!.IsRewarded = true;
        BaseScene.Register<EmptyScene>(game.Game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.RunFrame(2);
        var popup = UIManager.Instance.RootCanvas!.Place<AttendancePopup>();

        popup.OpenPopup();
        Assert.False(popup.ClosePopup());
        game.RunFrame();
        Assert.True(popup.IsActive);
        var events = game.Game.RecordEvents();
        Assert.True(popup.ClosePopup());
        Assert.Equal(["AttendanceUpdate"], events);
        Assert.False(PlayerGame.Player.GetAttendanceData(comeback)!.IsRewarded);

        popup.OpenPopup();
        Assert.True(popup.ClosePopup());
    }

    private sealed class EmptyScene : BaseScene;
}
