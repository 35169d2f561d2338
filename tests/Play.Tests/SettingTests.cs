/*
 * Checks that options, help pages and news keep what the player did, and change nothing by being
 * looked at. OnField starts a play and enters the field, which the Hud property needs, since it
 * reads the widget straight from the root canvas. The tests then tap controls in the open popups
 * and compare the result with Player, the stored files, the device and audio services, or the
 * server's answer. Popups are expected to follow changes while they stay open.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Features.Settings.Help;
using Honeymoor.Game.Features.Settings.News;
using Honeymoor.Game.Features.Settings.Options;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Play.Tests;

public sealed class SettingTests
{
    /// <summary>
    /// Doesn't wait, so it may be used just after the field has been entered.
    /// </summary>
    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    [Fact]
    public void A_tap_changes_one_setting_and_looking_changes_none()
    {
        using var play = OnField();
        play.Game.Host.Run(5);
        // Names and contents of the stored files. Opening the options, changing the tab and
        // closing them must leave this picture as it is.
        var before = Files(play);
        Hud.OnClickOption();
        play.Game.Host.RunSeconds(1f);
        var options = Find<OptionPopup>()!;
        play.Tap(FindControl<Tab>(options.Control, static tab => tab.Text == "Game")!);
        options.ClosePopup();
        play.Game.Host.RunSeconds(1f);
        Assert.Equal(before, Files(play));

        Hud.OnClickOption();
        play.Game.Host.RunSeconds(1f);
        // The popup found at the first opening is used again, so this relies on the same one being
        // reopened.
        play.Tap(FindControl<Tab>(options.Control, static tab => tab.Text == "Game")!);
        play.Tap(FindControl<Toggle>(options.Control)!);
        // The first toggle is sleep mode. The other values are compared along with it to show that
        // the tap left them alone.
        Assert.Equal((false, true, true, 0.5f, 45), (Player.SleepMode, Player.DamageFont, Player.SkillEffect, Player.MusicVolume, Player.FrameRate));
        play.Tap(FindControl<Tab>(options.Control, static tab => tab.Text == "60")!);
        Assert.Equal((false, 60), (Player.SleepMode, Player.FrameRate));

        // The choice must reach the device as well, beyond the player's stored value.
        Assert.Equal(60, play.Game.Runtime.Services.Get<Device>().FrameRate);

        // The mixer follows the finger before it is lifted.
        var slider = FindControl<Slider>(options.Control)!;
        play.Push(PointerAction.Down, slider);
        // The right end of the slider means full volume, up from 0.5. The finger is lifted after
        // the check, so the mixer must have followed the move itself.
        play.Game.Runtime.Input.Push(new PointerEvent(PointerAction.Move, 0, slider.CanvasBounds.Right, slider.CanvasBounds.MidY));
        play.Game.Host.Run(1);
        Assert.Equal(1f, play.Game.Runtime.Services.Get<AudioPlayer>().Category(nameof(SoundType.BGM)).Volume);
        play.Push(PointerAction.Up, slider);

        // This button carries the current language and opens the choice, in which the next tap
        // picks German.
        play.Tap(FindControl<Button>(options.Control, static button => button.Text == "English")!);
        play.Tap(FindControl<Button>(options.Control, static button => button.Text == "Deutsch")!);
        play.Until(static () => Texts.Find("UI_Hud_Option") == "Optionen");
        play.Game.Host.Run(2);
        // The open popup renames its own tab from "Game" to "Spiel" without being reopened.
        Assert.NotNull(FindControl<Tab>(options.Control, static tab => tab.Text == "Spiel"));
        // The next hit of the rehearsal.
        play.Until(() => FindControl<Label>(options.Control, static label => label is { Text: "1.280", Opacity: > 0f }) is not null);
    }

    [Fact]
    public void A_page_of_help_opens_by_itself_once_and_closes_nothing()
    {
        using var play = OnField(knowsHelp: false);
        Hud.OnClickFormation();
        play.Until(static () => Find<HelpPopup>() is not null);
        Assert.NotNull(Find<FormationPopup>());
        Find<HelpPopup>()!.ClosePopup();
        play.Game.Host.RunSeconds(0.5f);
        // Closing the help must leave the formation screen beneath it open.
        Assert.NotNull(Find<FormationPopup>());

        // Not even for somebody whose screens are all new, as after a restart.
        UIManager.Instance.RootCanvas!.Add(HelpLink.Button(1021));
        // Time for a page to open by itself. The new button can't remember anything, so what has
        // been seen must be known outside the screens.
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<HelpPopup>());
    }

    [Fact]
    public void News_stay_read_for_good()
    {
        using var play = OnField();
        Assert.True(RedDotChecks.Notice());
        EventManager.Instance.DispatchEvent(EventType.ShowNotice);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        var notice = Assert.Single(Player.NoticeDataList);
        Assert.Equal(MailStateType.Unread, notice.State);
        play.Tap(FindControl<NoticeCell>(Find<NoticePopup>()!.Control)!);
        play.Settle();
        Assert.False(RedDotChecks.Notice());

        // The next day brings another one, also to who plays on.
        play.Server.Clock.Advance(TimeSpan.FromDays(1));
        // The player stays in the game while the server restarts on the new day, so the news must
        // be noticed without a fresh start.
        Do(() => play.Server.Restart());
        play.Until(static () => Player.HasNewNotice, secondsPerFrame: 0.1f);
        play.Settle();
        // Both the saved list and the live one are emptied, so the read mark checked below has to
        // come back with the server's answer. The new notice stands first, the read one second.
        Player.MailSaveData!.GetNoticeList().Clear();
        Player.NoticeDataList.Clear();
        Assert.True(Client.ReqNotice());
        play.Settle();
        Assert.Equal([MailStateType.Unread, MailStateType.Read], Player.NoticeDataList.Select(static found => found.State));
    }

    /// <summary>Whoever looks at the board, whoever reads, whoever is told a story meanwhile, and whoever comes back on the new day.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false, true)]
    public void News_that_come_while_the_board_is_open_can_be_read(bool isReading, bool isAsleep, bool isAway = false)
    {
        using var play = OnField();
        EventManager.Instance.DispatchEvent(EventType.ShowNotice);
        play.Settle();
        var board = Find<NoticePopup>()!;
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<NoticeCell>(board.Control)!);
        // Goes back to the list before the day changes. Somebody who is reading stays on the page
        // and returns to the list afterwards.
        if (!isReading) play.Tap(FindButton(board.Control, "All news")!);
        play.Settle();

        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        // With the HUD off, news can't show on arrival; the board has to catch up when the HUD is
        // switched on again.
        if (isAsleep) hud.Object.SetActive(false);
        play.Server.Clock.Advance(TimeSpan.FromDays(1));
        if (isAway) play.Reconnect();
        play.Settle();
        if (isAsleep) hud.Object.SetActive(true);
        play.Game.Host.RunSeconds(0.5f);
        // Some of the cases leave no such popup, hence the conditional call.
        Find<ConnectionPopup>()?.ClosePopup();
        if (isReading) play.Tap(FindButton(board.Control, "All news")!);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal(2, Player.NoticeDataList.Count);
        // Unread news stand first, so the first cell is the new one. Were it the old one, the red
        // dot would stay on.
        play.Tap(FindControl<NoticeCell>(board.Control)!);
        play.Settle();
        Assert.False(RedDotChecks.Notice());
    }

    /// <summary>
    /// The caller owns the play and has to dispose of it.
    /// </summary>
    private static Play OnField(bool knowsHelp = true)
    {
        var play = Begin(isHunting: true, knowsHelp: knowsHelp);
        play.EnterField();
        return play;
    }

    /// <summary>What the game has stored, but for the hunt that goes on.</summary>
    private static Dictionary<string, string> Files(Play play) => Directory.GetFiles(play.Game.Folder, "*", SearchOption.AllDirectories)
        .ToDictionary(static path => Path.GetFileName(path), static path => Convert.ToHexString(File.ReadAllBytes(path)));
}
