/*
 * Ages the access token by moving the server's clock, mostly while the platform refuses or delays
 * answers, and checks whether the player gets back in or is told about the network. A test starts
 * with Begin, or with Open for the title, sets faults, moves a clock and runs the game until a
 * state is reached. Sleep holds the common set-up and IsProved asks whether the token is valid
 * now. Where faults are used they are set before the clock moves, so that the attempt to renew the
 * token meets them.
 */
using System.Net;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Service;
using Honeymoor.Server.Tests;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>The machine sleeps through a night, and wakes before its network does.</summary>
public sealed class SleepTests
{
    /// <summary>
    /// Longer than a token lasts: Sleep moves the clock by this much and asserts at once that the
    /// token is over.
    /// </summary>
    private static readonly TimeSpan Night = TimeSpan.FromHours(8);

    private static bool IsProved => PlayerUtility.IsAccessTokenValid(ZED5Manager.Instance.AccessToken);

    /// <summary>
    /// The game server stays reachable while the platform refuses, so the client must neither get
    /// in nor give up during the ten seconds. With comesBack the expected triple is (true, false,
    /// true): in play, not quitted, proved. Without it the triple is (false, true, false), and a
    /// message blames the network.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_lost_the_connection_waits_for_the_platform(bool comesBack)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Sleep(play);
        Client.DisconnectClient(reconnectEnabled: true);
        play.Until(static () => Client.IsReconnectFlow);
        play.Game.Host.RunSeconds(10f);
        Assert.True(Client.IsReconnectFlow);

        if (comesBack) play.Server.Server.Platform.Faults.RefuseConnects = false;
        play.Until(static () => !Client.IsReconnectFlow);
        Assert.Equal((comesBack, !comesBack, comesBack), (Client.IsInPlay, GlobalManager.Instance.Quitted, IsProved));
        if (!comesBack) AssertNetworkBlamed();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_title_waits_for_the_platform_as_well(bool comesBack)
    {
        using var play = Open();
        // Refusing the game server's connection stops the guest between two steps: the token has
        // been issued, but no login could use it yet. The sleep has to fall into that gap.
        play.Server.Server.Faults.RefuseConnects = true;
        Title!.Splash.Skip();
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        Find<AccountChannelPopup>()!.Panel.OnClickGuest();
        play.Until(static () => IsProved && GlobalManager.Instance.NetworkConnecting);
        Sleep(play);
        play.Server.Server.Faults.RefuseConnects = false;
        // Being connected isn't being logged in. The token is over by now, and for ten seconds the
        // game has to wait for a new one without showing a message.
        play.Until(static () => Client.IsConnect);
        play.Game.Host.RunSeconds(10f);
        Assert.Null(Message);

        if (comesBack) play.Server.Server.Platform.Faults.RefuseConnects = false;
        // Either outcome ends the wait, and the assertion after it tells which one came.
        play.Until(static () => Title is { IsReady: true } || Message is not null);
        Assert.Equal(comesBack, Title!.IsReady);
        if (!comesBack) AssertNetworkBlamed();
    }

    /// <summary>The machine sleeps after the last look at the proof, with the login on its way. On some systems the game's clock goes on.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_proof_that_ends_before_the_login_arrives_is_renewed(bool isAtTitle, bool isClockRunning)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.Server.Server.Faults.EntryDelay = TimeSpan.FromSeconds(1);
        if (isAtTitle) GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        else Client.DisconnectClient(reconnectEnabled: true);
        // Both waits are needed: the old connection may still stand right after the scene or the
        // connection was dropped, and waiting for IsConnect alone could then end at once.
        play.Until(static () => !Client.IsConnect);
        play.Until(static () => Client.IsConnect);
        play.Game.Host.Run(10);
        play.Server.Clock.Advance(Night);
        // One step as long as the night makes the game's own time jump too. Otherwise just the
        // server's clock has moved.
        if (isClockRunning) play.Game.Host.Run(1, (float)Night.TotalSeconds);
        play.Server.Server.Faults.EntryDelay = TimeSpan.Zero;

        play.Until(() => GlobalManager.Instance.Quitted || (isAtTitle ? Title is { IsReady: true } : Client is { IsInPlay: true, IsReconnectFlow: false }));
        Assert.Null(Message);
    }

    /// <summary>Most laptops keep their connection to a server on the same machine.</summary>
    [Fact]
    public void Whoever_kept_the_connection_can_still_prove_who_they_are()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Sleep(play);
        play.Game.Host.RunSeconds(5f);
        Assert.False(IsProved);

        play.Server.Server.Platform.Faults.RefuseConnects = false;
        // A renewal that failed is tried again after a minute, so the platform's return alone
        // changes nothing yet.
        play.Server.Clock.Advance(TimeSpan.FromMinutes(1));
        play.Until(static () => IsProved);
        ZED5Manager.Instance.TryWithdraw();
        play.Until(static () => Find<AccountDeleteConfirmPopup>() is not null);
    }

    /// <summary>
    /// The night makes a renewal due, and the fault holds its sign-in for two seconds. The player
    /// signs out in between, and the late answer mustn't undo that.
    /// </summary>
    [Fact]
    public void Whoever_logs_out_meanwhile_stays_out()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var faults = play.Server.Server.Platform.Faults;
        (faults.Place, faults.Delay) = ("sign-in", TimeSpan.FromSeconds(2));
        play.Server.Clock.Advance(Night);
        play.Game.Host.Run(3);
        ZED5Manager.Instance.SignOut();
        // Real time has to pass here, because running frames doesn't shorten the delay. 2.5
        // seconds outlast the two, and the 30 steps that follow let the game handle the answer.
        Thread.Sleep(TimeSpan.FromSeconds(2.5));
        play.Game.Host.Run(30);
        Assert.Equal("", ZED5Manager.Instance.AccessToken);
    }

    /// <summary>The server no longer accepts a proof in its last second. One that lasts a little longer serves while no other can be had.</summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(10, 0, true)]
    [InlineData(0, 300, false)]
    public void Whoever_loses_the_connection_as_their_proof_ends_comes_back(int secondsLeft, int secondsSlow, bool isPlatformGone)
    {
        var clock = new ManualClock();
        using var play = Begin(isHunting: true, equip: runtime => runtime.Services.Add<TimeProvider>(clock));
        play.EnterField();
        Assert.True(JWT.TryGetJWT(ZED5Manager.Instance.AccessToken, out var proof));
        var faults = play.Server.Server.Platform.Faults;
        (faults.Place, faults.RefuseConnects) = ("auth", true);
        // The way from the server's present to secondsLeft before the token's end. With (0, 300)
        // the server's clock arrives exactly at Exp, while the game's clock moves 300 seconds less
        // and lags behind it. With (10, 0) both move equally far and ten seconds remain.
        var rest = DateTimeOffset.FromUnixTimeSeconds(proof.Payload.Exp - secondsLeft) - play.Server.Clock.GetUtcNow();
        play.Server.Clock.Advance(rest);
        clock.Advance(rest - TimeSpan.FromSeconds(secondsSlow));
        // The next attempt to renew it by itself comes in a minute.
        play.Game.Host.RunSeconds(1f);
        faults.RefuseConnects = isPlatformGone;
        play.Reconnect();
    }

    /// <summary>Its owner has travelled, or has corrected it.</summary>
    [Fact]
    public void A_clock_that_was_set_back_lets_no_proof_end()
    {
        var clock = new ManualClock();
        using var play = Begin(equip: runtime => runtime.Services.Add<TimeProvider>(clock));
        var proof = ZED5Manager.Instance.AccessToken;
        clock.Advance(TimeSpan.FromHours(-2));
        play.Server.Clock.Advance(TimeSpan.FromMinutes(55));
        // The 55 minutes take 330 steps of ten seconds. The game's clock went back two hours, so a
        // renewal that trusted it alone would come far too late.
        play.Game.Host.RunSeconds(55f * 60f, secondsPerFrame: 10f);
        play.Until(() => ZED5Manager.Instance.AccessToken != proof);
    }

    /// <summary>By this machine's clock the proof holds, and by the server's it is over.</summary>
    [Fact]
    public void Whoever_has_the_wrong_time_soon_gets_a_new_proof()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var proof = ZED5Manager.Instance.AccessToken;
        var faults = play.Server.Server.Platform.Faults;
        (faults.Place, faults.Status, faults.Body) = ("refresh-token", HttpStatusCode.OK, """{"errorCode":1100}"""u8.ToArray());
        play.Server.Clock.Advance(TimeSpan.FromMinutes(50));
        // Each look moves the server's clock on by 200 ms, so time passes there as well while the
        // game waits.
        play.Until(() =>
        {
            play.Server.Clock.Advance(TimeSpan.FromMilliseconds(200));
            return ZED5Manager.Instance.AccessToken != proof;
        });
        // The old token still holds by this machine's clock, so its local end can't be what
        // brought the new one.
        Assert.True(PlayerUtility.IsAccessTokenValid(proof));
    }

    /// <summary>
    /// Leaves the platform refusing at "auth": a caller who wants it back has to clear
    /// RefuseConnects. The assertion at the end guards the set-up, since a token that outlived the
    /// night would make the tests meaningless.
    /// </summary>
    private static void Sleep(Play play)
    {
        var faults = play.Server.Server.Platform.Faults;
        (faults.Place, faults.RefuseConnects) = ("auth", true);
        play.Server.Clock.Advance(Night);
        Assert.False(IsProved);
    }

    /// <summary>
    /// Needs an open Message. The text is looked up by its key, so the check doesn't depend on the
    /// wording.
    /// </summary>
    private static void AssertNetworkBlamed() =>
        Assert.NotNull(FindControl<Label>(Message!.Control, static label => label.Text == Texts.Find("System_NetworkError_Desc_1")));
}
