/*
 * Drives the real screens against a test server to see what becomes of an account that is left,
 * closed, kept or replaced. The tests note the party first, go out through the options, come back
 * through the title, and compare the party again. The helpers at the end each cover one stretch of
 * that way and expect the screen on which the one before ends: options from the field, the
 * question at the title, the choice of channels, and the start. Waiting is done by conditions on
 * the screen or client, because the answers arrive over several frames.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Features.Settings.Options;
using Honeymoor.Game.Service;

namespace Honeymoor.Play.Tests;

/// <summary>Players leave their account from the options, and come back to it through the title.</summary>
public sealed class AccountTests
{
    [Fact]
    public void Whoever_logs_out_comes_back_to_the_same_party()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var before = Party();
        OpenOptions(play, "Sign out");
        play.Tap(FindButton(Find<AccountLogOutPopup>()!.Control, "Sign out")!);
        // Both must hold: the title can't be used for the new sign-in while the client still
        // counts as in play.
        play.Until(static () => Title is not null && !Client.IsInPlay);
        PlayAsGuest(play);
        Assert.Equal(before, Party());
    }

    [Fact]
    public void Whoever_closes_their_account_may_think_better_of_it()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var before = Party();
        CloseAccount(play);
        KeepAccount(play);
        Start(play);
        Assert.Equal(before, Party());
    }

    [Fact]
    public void Whoever_closes_their_account_may_begin_anew()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var before = Party();
        // These marks are set in the client alone. After the new game they can be gone only if the
        // client has dropped what it held of the former player.
        Player.GetMastery(1).Apply(10, 1);
        Player.ArenaTotalData.SetData(new ArenaDataPacket { Rank = 1, Score = 3000 });
        Player.ChaosRuinData.HighestScore = 3000;
        Player.RankRewardDateTime = Player.CurrentServerTime;
        CloseAccount(play);
        var question = Find<AccountDeleteCancelPopup>()!;
        Assert.NotNull(FindControl<Label>(question.Control, static label => label.Text.Contains("nothing leads back to this party", StringComparison.Ordinal)));
        play.Tap(FindButton(question.Control, "New game")!);
        PlayAsGuest(play);
        // Account and player are compared one by one, since a new account that led to the old
        // player would still make the two parties unequal as a whole.
        Assert.NotEqual(before.Account, Party().Account);
        Assert.NotEqual(before.Player, Party().Player);
        // Nothing of the player before is taken for theirs.
        Assert.Equal((0, 0, 0L), (Player.GetMastery(1).GetMaxSelectedLevel(), Player.ArenaTotalData.Rank, Player.ChaosRuinData.HighestScore));
        Assert.True(Player.IsRankRewardEnabled());
    }

    [Fact]
    public void Whoever_comes_back_too_late_begins_anew()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var before = Party();
        // Eight days on, the title no longer offers to keep the account, and the way leads
        // straight to the choice of channels, where PlayAsGuest picks up.
        CloseAccount(play, daysLater: 8);
        PlayAsGuest(play);
        Assert.NotEqual(before.Account, Party().Account);
    }

    /// <summary>The sign-in goes on by itself, and its answers take their time.</summary>
    [Fact]
    public void Whoever_closes_the_doors_behind_them_gets_in_as_well()
    {
        using var play = Open();
        Title!.Splash.Skip();
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        // Holding back the sign-in's answer for three seconds leaves time to tap beside the doors
        // while the step is still running.
        var faults = play.Server.Server.Platform.Faults;
        (faults.Place, faults.Delay) = ("sign-in", TimeSpan.FromSeconds(3));
        var doors = Find<AccountChannelPopup>()!;
        play.Touch(FindControl<Button>(doors.Control, static button => button.ParentControl is { Name: "guest" })!);
        play.Until(static () => SignInManager.Instance.AuthStep == SignInManager.EAuthStep.CHANNELMANAGER_SIGNIN);
        // This tap lands outside the guest's button and closes the popup. The sign-in has to go on
        // regardless, with the title showing that it does.
        play.Game.Host.Tap(540f, 1700f);
        Assert.False(doors.IsActive);
        Assert.NotNull(FindControl<Label>(Title!.Control, static label => label.Text == "Logging in …"));

        // Whoever is impatient taps meanwhile.
        faults.Place = "withdraw/status";
        // The delay stays at three seconds and now applies to the next question to the server, so
        // the second tap falls into that wait. It must neither bring the doors back nor keep the
        // title from becoming ready.
        play.Until(static () => SignInManager.Instance.AuthStep != SignInManager.EAuthStep.CHANNELMANAGER_SIGNIN);
        play.Game.Host.Tap(540f, 1700f);
        play.Until(static () => Title is { IsReady: true });
        Assert.False(doors.IsActive);
        Start(play);
    }

    /// <summary>The way to the e-mail account ends at the choice of channels, wherever it began.</summary>
    [Fact]
    public void A_look_at_the_account_leaves_the_title_ready()
    {
        using var play = Open();
        Title!.Splash.Skip();
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        Find<AccountChannelPopup>()!.Panel.OnClickGuest();
        play.Until(static () => Title is { IsReady: true });
        Title!.OnClickAccount();
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        // The guest's own door stands open.
        Assert.NotNull(FindControl<Label>(Find<AccountChannelPopup>()!.Control, static label => label.Text == "Guest"));
        // The wording tells the two states apart: a guest who is signed in sees "Guest", anybody
        // else an invitation to play as one.
        Assert.Null(FindControl<Label>(Find<AccountChannelPopup>()!.Control, static label => label.Text == "Play as a guest"));
        // Starts the e-mail step directly, without a tap, and then waits for the step that shows
        // the list of channels.
        SignInManager.Instance.RunAuthStep(SignInManager.EAuthStep.EMAILAUTH_MANAGEACCOUNT);
        play.Until(static () => SignInManager.Instance.AuthStep == SignInManager.EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
        Find<AccountChannelPopup>()!.OnClickClose();
        // Gives the closing popup a second to finish before Start asks whether the title is ready.
        play.Game.Host.RunSeconds(1f);
        Start(play);
    }

    /// <summary>Until the title asks whether that was meant, or has nothing left to ask about.</summary>
    internal static void CloseAccount(Play play, int daysLater = 0)
    {
        OpenOptions(play, "Delete account");
        var popup = Find<AccountDeletePopup>()!;
        play.Tap(FindControl<Toggle>(popup.Control)!);
        play.Tap(FindButton(popup.Control, "Delete account")!);
        play.Until(static () => Find<AccountDeleteConfirmPopup>() is not null);
        // The days pass while the last popup is still open, so the title that follows already
        // meets the later date. With 0 the clock stays put.
        play.Server.Clock.Advance(TimeSpan.FromDays(daysLater));
        play.Tap(FindControl<Button>(Find<AccountDeleteConfirmPopup>()!.Control, static button => button.Text.Length > 0)!);
        play.Until(() =>
        {
            // After a leap in time, messages may come up on the way to the title and would block
            // it, so each is confirmed as it appears. Without a leap none is dismissed, and an
            // unexpected one makes the wait fail.
            if (daysLater > 0) Message?.OnClickConfirm();
            return Find<AccountDeleteCancelPopup>() is not null || Find<AccountChannelPopup>() is not null;
        });
    }

    /// <summary>Answers the title's question, and reads what comes of it.</summary>
    internal static void KeepAccount(Play play)
    {
        play.Tap(FindButton(Find<AccountDeleteCancelPopup>()!.Control, "Keep it")!);
        play.Until(static () => Find<AccountDeleteCancelConfirmPopup>() is not null);
        // The button is recognised by having any text at all, which passes over those without a
        // label.
        play.Tap(FindControl<Button>(Find<AccountDeleteCancelConfirmPopup>()!.Control, static button => button.Text.Length > 0)!);
    }

    private static void PlayAsGuest(Play play)
    {
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        // The button is found by its parent's name, because its text changes with the state of the
        // sign-in.
        play.Tap(FindControl<Button>(Find<AccountChannelPopup>()!.Control, static button => button.ParentControl is { Name: "guest" })!);
        Start(play);
    }

    /// <summary>
    /// Needs the field to be on screen, as the options are opened from its widget. The second in
    /// between lets the popup settle before the tap.
    /// </summary>
    private static void OpenOptions(Play play, string button)
    {
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickOption();
        play.Game.Host.RunSeconds(1f);
        play.Tap(FindButton(Find<OptionPopup>()!.Control, button)!);
    }

    /// <summary>Taps the title once it is ready.</summary>
    private static void Start(Play play)
    {
        // The pattern is also false while there is no title yet, so this can be called before it
        // has appeared.
        play.Until(static () => Title is { IsReady: true });
        play.Game.Host.Tap(540f, 960f);
        play.EnterField();
    }

    /// <summary>
    /// What makes a party the same: account, player and the heroes owned. The heroes' numbers are
    /// sorted and joined into text, so the order in which they arrived doesn't matter and the
    /// tuples compare by value.
    /// </summary>
    private static (string Account, long Player, string Heroes) Party() =>
        (Client.PID, Player.BrevansID, string.Join(' ', Player.HeroDataList.Select(static hero => hero.TID).Order()));
}
