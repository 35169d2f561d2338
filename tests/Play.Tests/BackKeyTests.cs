/*
 * Presses the back key at the opening clip, at the title and over the result of a fight, and
 * checks that each press closes only the topmost thing. The first two tests open the game at the
 * title and use the platform's faults to hold back or refuse an answer, which brings about the
 * situation they need. The last one runs once for each entry of Fights and peels off message,
 * tooltip and result one by one until the field is back.
 */
using System.Net;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Game.Modes.Competitive.Ruins;
using Honeymoor.Game.Modes.Competitive.Rush;

namespace Honeymoor.Play.Tests;

/// <summary>Escape closes what the player looks at, and nothing else.</summary>
public sealed class BackKeyTests
{
    /// <summary>
    /// However long the key is held, it counts as one press: 60 frames must not end the clip and
    /// then open the exit popup as well.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(60)]
    public void At_the_opening_clip_it_only_ends_the_clip(int framesHeld)
    {
        // The ways to sign in would open as soon as the platform has answered, and the key closes those first.
        using var play = Open(static server =>
        {
            // An hour is far longer than the test runs, so the platform's answer never comes in
            // between.
            server.Server.Platform.Faults.Delay = TimeSpan.FromHours(1);
            return Task.FromResult<string?>(null);
        });
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(Title!.Splash.Object.ActiveSelf);
        play.PressBack(framesHeld);
        // Comes at once, and not when the clip would have ended by itself.
        play.Game.Host.RunSeconds(0.5f);
        Assert.False(Title!.Splash.Object.ActiveSelf);
        Assert.Null(UIManager.Instance.LatestPopup as ExitPopup);

        // With the clip gone and nothing else open, the same key now asks whether to leave.
        play.PressBack();
        Assert.IsType<ExitPopup>(UIManager.Instance.LatestPopup);
    }

    [Fact]
    public void At_the_title_a_message_closes_before_the_doors()
    {
        using var play = Open();
        // The platform refuses to sign up a guest, and the game answers that with the message this
        // test needs on top of the popup.
        var faults = play.Server.Server.Platform.Faults;
        (faults.Place, faults.Status, faults.Body) = ("sign-up", HttpStatusCode.Forbidden, """{"errorCode":1234,"errorMessage":"no"}"""u8.ToArray());
        Title!.Splash.Skip();
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Find<AccountChannelPopup>()!.Panel.OnClickGuest();
        play.Until(static () => Message is not null);

        play.PressBack();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal((true, true), (Message is null, Find<AccountChannelPopup>() is not null));
        play.PressBack();
        Assert.Null(Find<AccountChannelPopup>());
        // The second press closed the sign-in popup and nothing more; an exit popup would show up
        // here.
        Assert.Null(UIManager.Instance.LatestPopup);
    }

    /// <summary>
    /// Each row holds a name for the failure message, the request that starts the fight and returns
    /// whether it was accepted, and the search for its result.
    /// </summary>
    public static TheoryData<string, Func<bool>, Func<BasePopup?>> Fights => new()
    {
        { "ruins", static () => Client.ReqChaosRuinsEnter(0), static () => Find<ChaosRuinResultPopup>() },
        { "rush", static () => Client.ReqBossRushEnter(0), static () => Find<BossRushResultPopup>() },
        { "arena", static () => Client.ReqArenaEnter(eDefineArenaType.Arena, 0), static () => Find<ArenaResultPopup>() },
    };

    [Theory]
    [MemberData(nameof(Fights))]
    public void A_result_stays_until_nothing_lies_on_it(string place, Func<bool> enter, Func<BasePopup?> result)
    {
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.ChaosRuinsTicket, level: 220)), isHunting: true);
        play.EnterField();
        // All three parties are formed whichever fight follows, so the setup is the same for every
        // row.
        foreach (var preset in (eDefinePresetType[])[eDefinePresetType.PresetRuin, eDefinePresetType.PresetBossRush, eDefinePresetType.PresetArena]) play.FormParty(preset);
        Assert.True(enter(), place);
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<SimulationScene>() is { State: SimulationScene.Phase.Running });
        // Nobody has read it yet when the result comes up beneath.
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "System_PopupTitle_1", "System_AccountMessage_5", "System_Popup_11", "System_Popup_12");
        play.Until(() => result() is not null, secondsPerFrame: 0.1f);
        // The result has come up beneath the message, and the key must take the message although
        // it is the older of the two.
        play.PressBack();
        Assert.Equal((true, true), (Message is null, result() is not null));

        play.Game.Host.RunSeconds(1f);
        // Only a result that shows a reward has a tooltip to open and close; the others go
        // straight on to the last press.
        if (FindControl<RewardCell>(result()!.Control) is { } reward)
        {
            play.Tap(reward);
            Assert.NotNull(Find<RewardToolTipPopup>());
            play.PressBack();
            Assert.Equal((true, true), (Find<RewardToolTipPopup>() is null, result() is not null));
        }
        play.PressBack();
        // Once the result is closed the fight must lead back to the field, whose widget is gone
        // for as long as the fight lasts.
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null);
    }
}
