/*
 * Lets hours or days pass on the server's clock while the game is idle, offline or at the title,
 * and checks what the player is shown on coming back. The ConnectionPopup with the night's
 * earnings has to come before the AttendancePopup of a new day, and neither may come twice or too
 * early. Each test brings the party to the field, moves the clock, makes the client notice by a
 * request, a reconnect or a new sign-in, and then waits for the popups.
 */
using Honeymoor.Game.Boot;
using Honeymoor.Game.Features.Economy.Attendance;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Play.Tests;

public sealed class AwayTests
{
    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    /// <summary>The machine sleeps for three hours. On some systems the game's clock goes on meanwhile.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void Who_comes_back_finds_what_the_party_earned(bool isConnectionLost, bool isClockRunning)
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        play.Settle();

        var night = TimeSpan.FromHours(3);
        play.Server.Clock.Advance(night);
        // One single frame of 10,800 seconds, as if the game's clock had gone on during the sleep.
        if (isClockRunning) play.Game.Host.Run(1, (float)night.TotalSeconds);
        if (isConnectionLost) Do(() => play.Server.Restart());
        ConnectionPopup? popup = null;
        // The popup is kept as it is found, because closing it is what collects the reward further
        // down.
        play.Until(() => (popup = UIManager.Instance.RootCanvas!.GetComponentInChildren<ConnectionPopup>()) is { IsActive: true }, secondsPerFrame: 0.1f);
        play.Settle();
        var held = Gold;
        // Whoever asks once more hears of it before it is taken, and is answered after.
        Assert.True(Client.ReqAfkPrevReward());
        popup!.ClosePopup();
        play.Settle();
        Assert.Null(Find<ConnectionPopup>());
        // Compared with the gold held just before closing, so the increase comes from the popup
        // and not from hunting before it. The second request must not bring the popup back either.
        Assert.True(Gold > held + 100, $"{held} became {Gold}");
    }

    /// <summary>The connection may have outlived the night.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_machine_that_slept_into_the_new_day_tells_of_the_night_first(bool isConnectionLost)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.ComeTo(TableManager.Instance.Rows<TableQuest>().Last(static row => row.QuestType == eDefineQuestType.GuideQuest).ID);
        play.Reconnect();
        play.CloseWhatComes();
        play.Server.Clock.Advance(TimeSpan.FromDays(1));
        if (isConnectionLost) play.Reconnect();
        // Any request may bring the new day before the game hears what time it is.
        else Client.ReqNotice();
        play.Until(static () => Find<BasePopup>() is not null);
        Assert.IsType<ConnectionPopup>(Find<BasePopup>());
        // Half a minute in steps of 0.1 seconds gives the calendar ample time to come up too
        // early.
        play.Game.Host.RunSeconds(30f, 0.1f);
        Assert.Null(Find<AttendancePopup>());
        Find<ConnectionPopup>()!.ClosePopup();
        play.Until(static () => Find<AttendancePopup>() is not null);
        play.Game.Host.RunSeconds(30f, 0.1f);
        Assert.Null(Find<ConnectionPopup>());
    }

    /// <summary>The new day has come already, and the game hasn't spoken with its server since.</summary>
    [Fact]
    public void A_night_that_begins_right_after_midnight_is_told_of_as_well()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.MoveTo(play.Server.Clock.Now.Date.AddDays(1).AddSeconds(-10));
        play.Reconnect();
        play.CloseWhatComes();
        // From ten seconds before midnight, twenty more lead to shortly after it. The request then
        // lets the client learn of the new day, and so short an absence must not show the popup.
        play.Server.Clock.Advance(TimeSpan.FromSeconds(20));
        Client.ReqNotice();
        play.Settle();
        Assert.Null(Find<ConnectionPopup>());
        // The day has already changed, so only the eight hours without contact can bring the popup
        // now.
        play.Server.Clock.Advance(TimeSpan.FromHours(8));
        play.Until(static () => Find<ConnectionPopup>() is not null);
    }

    [Fact]
    public void Who_returns_the_next_day_sees_the_night_first_and_then_the_calendar()
    {
        const long afterTraining = 10010;
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.FollowGuide(afterTraining);
        // Going back to the title means that the next day starts with a full sign-in instead of a
        // reconnect.
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        play.Until(static () => Title is not null);
        play.Server.Clock.Advance(TimeSpan.FromDays(1));
        // With every answer a little late, the order of the popups can't rest on everything
        // arriving at once.
        play.Server.Server.Faults.Delay = TimeSpan.FromMilliseconds(20);
        LocalSignIn.Begin();
        play.Until(static () => Find<ConnectionPopup>() is not null);
        play.Game.Host.RunSeconds(3f);
        Assert.Null(Find<AttendancePopup>());

        Find<ConnectionPopup>()!.ClosePopup();
        play.Until(static () => Find<AttendancePopup>() is not null);

        // The party hunts on while the player reads.
        play.BeatBoss();
        play.Game.Host.RunSeconds(1f);
        Assert.NotNull(Find<AttendancePopup>());
    }
}
