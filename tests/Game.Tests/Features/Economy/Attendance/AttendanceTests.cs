/*
 * Checks how one attendance popup leads through several calendars and how it waits its turn behind
 * other popups. The constructor adds a finished calendar whose IsRewarded flag is its one reason
 * to be shown, then loads an empty scene to get a root canvas. Both tests then watch the flag go
 * back to false once the calendar has had its showing.
 */
using Honeymoor.Game.Features.Economy.Attendance;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Player;

namespace Honeymoor.Game.Tests.Features.Economy.Attendance;

public sealed class AttendanceTests : IDisposable
{
    private const long Comeback = 7801;

    private readonly PlayerGame _game = new();

    /// <summary>A calendar that is complete, so that only today's news keeps it.</summary>
    public AttendanceTests()
    {
        PlayerGame.Add(new TableAttendance { ID = Comeback, AttendanceType = eDefineAttendanceType.Return, NameTID = "UI_Hud_Mission", Priority = 0 });
        // The calendar has a single day, so Step = 1 below already completes it.
        PlayerGame.Add(new TableAttendanceOrder { ID = 780101, AttendanceID = Comeback, Order = 1, AttendanceReward = 713286821 });
        PlayerGame.Player.AddAttendanceData(new AttendanceDataPacket { TID = Comeback, Step = 1 });
        PlayerGame.Player.GetAttendanceData(Comeback)!.IsRewarded = true;
        BaseScene.Register<EmptyScene>(_game.Game.Runtime, nameof(EmptyScene));
        // The tests place their popups on UIManager's root canvas, so a scene is loaded and given
        // two frames before they start.
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.RunFrame(2);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Calendars_show_one_after_the_other_the_most_urgent_first()
    {
        const long tea = 15201;
        PlayerGame.Player.AddAttendanceData(new AttendanceDataPacket { TID = tea, Step = 3 });
        var popup = UIManager.Instance.RootCanvas!.Place<AttendancePopup>();

        popup.OpenPopup();
        // False means that the popup stays: the close leads on to the second calendar. The next
        // close finds none left, returns true and raises the one AttendanceUpdate.
        Assert.False(popup.ClosePopup());
        _game.RunFrame();
        Assert.True(popup.IsActive);
        var events = _game.Game.RecordEvents();
        Assert.True(popup.ClosePopup());
        Assert.Equal(["AttendanceUpdate"], events);
        Assert.False(PlayerGame.Player.GetAttendanceData(Comeback)!.IsRewarded);

        // The finished calendar has lost its flag, so one calendar is left and the first close
        // already ends the showing.
        popup.OpenPopup();
        Assert.True(popup.ClosePopup());
    }

    [Fact]
    public void A_calendar_that_waits_behind_other_news_still_shows_its_last_day()
    {
        // Both popups carry the same group id, which makes the second wait until the first has
        // closed.
        const int news = 3;
        var first = UIManager.Instance.RootCanvas!.Place(new CommonRewardPopup { GroupID = news });
        var calendar = UIManager.Instance.RootCanvas!.Place(new AttendancePopup { GroupID = news });
        first.OpenPopup();
        calendar.OpenPopup();
        _game.RunFrame(2);
        Assert.False(calendar.IsActive);

        first.ClosePopup();
        _game.RunFrame(2);
        Assert.True(calendar.IsActive);
        // The calendar is still open here, so the flag goes when the calendar shows and not when
        // it closes. Waiting in the queue must not use it up.
        Assert.False(PlayerGame.Player.GetAttendanceData(Comeback)!.IsRewarded);
    }

    private sealed class EmptyScene : BaseScene;
}
