/*
 * Plays the Boss Rush through the running client: whole runs, quick runs, lost ones, the reward
 * track, the extra ticket and the days on which points are counted. Each test begins a play with
 * admin commands, waits for the field, and enters by taps or by a direct request. A run goes from
 * the scene to a result popup and from there back to the lobby, and the tests wait for each of
 * these before they touch it. Requests are answered later than they are sent, and several tests
 * act in between on purpose.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Rush;

namespace Honeymoor.Play.Tests;

/// <summary>A party meets one lord after the other, with the fingers and the real server.</summary>
public sealed class RushTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "rush");

    /// <summary>
    /// Null while no rush is on the canvas, which lets a wait ask for it before it is there.
    /// </summary>
    private static BossRushScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<BossRushScene>();

    /// <summary>
    /// Expects the widget to exist, so it is read only once the scene of a run has been waited for.
    /// </summary>
    private static BossRushWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<BossRushWidget>()!;

    private static GameWidget Field => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static BossRushData Data => Player.BossRushData;

    private static long Tickets => Player.BrevansData.GetGoods(eDefineGoods.BossRushTicket);

    /// <summary>
    /// One account goes through everything in turn, so later numbers build on earlier ones: tickets
    /// fall by one with each run, real or quick, and the total grows by the score of the first.
    /// </summary>
    [Fact]
    public void A_run_leads_from_lord_to_lord_and_its_points_to_rewards()
    {
        const long step = 10067;
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.BossRushTicket, level: 220)), isHunting: true);
        play.EnterField();
        play.ComeTo(step);
        play.FormParty(eDefinePresetType.PresetBossRush);
        play.TapEvent<BossRushLobbyPopup>("Boss Rush");
        var guide = QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)!;
        // Either the condition of the step is met, or the quest has already given way to the next
        // one.
        play.Until(() => guide.QuestID != step || guide.IsCompleteCondition());
        Show(play, "lobby");

        // A hasty finger taps twice before the answer is there.
        var (tickets, enter) = (Tickets, FindControl<Button>(Find<BossRushLobbyPopup>()!.Control, static button => button.Name == "Enter")!.CanvasBounds);
        for (var tap = 0; tap < 2; tap++) play.Game.Host.Tap(enter.MidX, enter.MidY);
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        play.Settle();
        // Two taps, one ticket: the second must not enter again.
        Assert.Equal(tickets - 1, Tickets);
        Show(play, "start");
        play.Until(static () => Hud.PhasePreparing);
        // The battle's tick and the time left are noted as the break between two lords begins.
        // Cheer, walk and appearance all take game time, but both numbers have to be the same
        // afterwards, so the break costs the party nothing.
        var (tick, left) = (Scene!.Battle!.Tick, WorldManager.Instance.BossRemainTime);
        Show(play, "cheer");
        play.Until(static () => Hud.IsWalking);
        Show(play, "walk");
        play.Until(static () => Hud.PhaseAppearTime > 0f);
        Show(play, "appear");
        Assert.Equal((tick, left), (Scene.Battle!.Tick, WorldManager.Instance.BossRemainTime));
        play.Until(static () => !Hud.PhasePreparing);
        Show(play, "second");

        // Noted while the second lord is still being fought, and compared after the end: the view
        // of the run adds nothing to its score or rank. Total and best are equal because this is
        // the first run.
        var (score, rank) = (Data.BossRushScore, Data.BossRushRank);
        Assert.InRange(Data.BossRushPhase, 2, 14);
        play.TapToEnd<BossRushResultPopup, BossRushLobbyPopup>(() => Show(play, "result"));
        Assert.Equal((score, score, rank), (Data.BossRushTotalScore, Data.BossRushBestScore, Data.BossRushRank));

        // The latest of the steps that the points have opened brings those before it, too.
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        // The cells are collected once, and the same objects are asked again after the claim, so
        // they have to go dark in place.
        var track = new List<BossRushScoreRewardCell>();
        Collect(Find<BossRushLobbyPopup>()!.Control, track);
        var open = track.Where(static cell => cell.IsOn).ToList();
        // With a single open step, the claim couldn't show that it brings the earlier ones along.
        Assert.True(open.Count > 1);
        // Cleared first, so that an error found below can only come from the claim. The second
        // click comes before the answer and must not cause one.
        Client.ErrorCode = eErrorCode.Succeed;
        for (var tap = 0; tap < 2; tap++) FindControl<Slot>(open[^1])!.Click();
        play.Until(static () => Data.BossRushScoreRewardTID > 0);
        play.Settle();
        Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);
        // Exactly 150 for all open steps together. Had both clicks been paid, it would be 300.
        Assert.Equal(rubies + 150, Player.BrevansData.GetGoods(eDefineGoods.Ruby));
        Assert.DoesNotContain(track, static cell => cell.IsOn);
        Show(play, "claimed");
        play.CloseWhatComes();

        // The best run once more, without a fight.
        play.TapEvent<BossRushLobbyPopup>("Boss Rush");
        Find<BossRushLobbyPopup>()!.OnClickQuickMatch();
        play.Until(static () => Find<BossRushQuickMatchPopup>() is not null);
        Show(play, "quick");
        Find<BossRushQuickMatchPopup>()!.OnClickConfirm();
        play.Until(static () => Find<BossRushQuickResultPopup>() is not null);
        Show(play, "quick-result");
        // A quick run adds the best score again: after a run of 5,000 points the total is 10,000
        // and the best stays 5,000.
        Assert.Equal((2 * score, tickets - 2), (Data.BossRushTotalScore, Tickets));

        // Whoever closes the lobby before the answer comes sees it over the field.
        Find<BossRushQuickResultPopup>()!.OnClickClose();
        Find<BossRushLobbyPopup>()!.OnClickQuickMatch();
        play.Until(static () => Find<BossRushQuickMatchPopup>() is not null);
        // The delay has to outlast the two taps below, each of which runs the game on for half a
        // second. Otherwise the answer would find the lobby still open.
        Client.NetworkDelay = 2f;
        play.Tap(FindControl<Button>(Find<BossRushQuickMatchPopup>()!.Control, static button => button.Name == "Confirm")!);
        play.Tap(FindControl<RoundButton>(Find<BossRushLobbyPopup>()!.Control)!);
        // Proves the order that this part needs: the lobby is gone, and the ticket isn't spent
        // yet.
        Assert.Equal((null, tickets - 2), (Find<BossRushLobbyPopup>(), Tickets));
        play.Until(static () => Find<BossRushQuickResultPopup>() is not null);
        Assert.Equal(tickets - 3, Tickets);
        Show(play, "quick-result-later");
    }

    /// <summary>In the lobby if that is still open, else over the field.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_quick_run_that_is_answered_behind_a_story_shows_its_result_once(bool isLobbyOpen)
    {
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.BossRushTicket, level: 220)), isHunting: true);
        play.EnterField();
        play.FormParty(eDefinePresetType.PresetBossRush);
        // A quick run repeats the best one, so a real run has to come first. It is skipped, as
        // only its score matters here.
        Assert.True(Client.ReqBossRushEnter(0));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        Scene!.EscapeScene();
        play.Until(static () => Find<BossRushResultPopup>() is not null);
        Find<BossRushResultPopup>()!.OnClickClose();
        play.Until(static () => Find<BossRushLobbyPopup>() is not null);
        play.Settle();
        if (!isLobbyOpen) Field.CloseAllPopup();
        // The request goes out while the field's screen is inactive and is answered before it
        // wakes, so the result has to be kept until then.
        play.TellStory(static () => Client.Owe(static () => Client.ReqBossRushSweep()));
        play.Until(static () => Find<BossRushQuickResultPopup>() is not null);
        Assert.Equal(isLobbyOpen, Find<BossRushLobbyPopup>() is not null);
        Show(play, $"quick-result-story-{isLobbyOpen}");
        Find<BossRushQuickResultPopup>()!.OnClickClose();
        Field.CloseAllPopup();
        // Time for a second copy to appear, if the answer had been kept twice.
        play.Game.Host.RunSeconds(2f);
        Assert.Null(Find<BossRushQuickResultPopup>());
    }

    /// <summary>
    /// One run is entered once and shown four times, and each showing is cut off at another point.
    /// Score, phase and the health of all fighters have to agree at the end.
    /// </summary>
    [Fact]
    public void A_run_ends_the_same_however_much_of_it_is_watched()
    {
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.BossRushTicket, level: 220)), isHunting: true);
        play.EnterField();
        play.FormParty(eDefinePresetType.PresetBossRush, size: 3);
        var ends = new List<string>();
        // Not skipped at all, at once, in the middle of a fight, and during the walk between two
        // lords, when no battle is going on.
        Action[] skips =
        [
            static () => { },
            () => Scene!.EscapeScene(),
            () =>
            {
                play.Game.Host.RunSeconds(8f);
                Scene!.EscapeScene();
            },
            () =>
            {
                play.Until(static () => Hud.IsWalking);
                Scene!.EscapeScene();
            },
        ];
        Assert.True(Client.ReqBossRushEnter(0));
        foreach (var skip in skips)
        {
            // The first round shows what the request brought. Later ones enter again on the client
            // alone, without another request for a run.
            if (ends.Count > 0) Player.EnterBossRush();
            play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
            skip();
            play.Until(static () => Find<BossRushResultPopup>() is not null, secondsPerFrame: 0.1f);
            // Has to come before the popup closes, as it reads the battle and the widget of the
            // scene that is still behind it.
            ends.Add(Describe());
            Find<BossRushResultPopup>()!.OnClickClose();
            play.Until(static () => Find<BossRushLobbyPopup>() is not null);
        }
        Assert.Single(ends.Distinct());

        // Puts the end into one text that can be compared, such as "3 5000 1:250 2:0" for phase 3,
        // 5,000 points and two fighters, the second fallen.
        static string Describe()
        {
            var fighters = new List<string>();
            foreach (var fighter in Scene!.Battle!.Characters) fighters.Add($"{fighter.Serial}:{fighter.Stat.CurrentHealth}");
            return $"{Hud.Phase} {Data.BossRushScore} {string.Join(' ', fighters)}";
        }
    }

    /// <summary>One hero who is much too weak falls; one who is strong enough to stand gets nowhere.</summary>
    [Theory]
    [InlineData(20, "Time for a rest")]
    [InlineData(100, "Time is up")]
    public void Whoever_beats_nobody_sees_why(int level, string title)
    {
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.BossRushTicket, Variable2 = 5 }), isHunting: true);
        play.EnterField();
        Assert.True(Client.ReqBossRushEnter(0));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        Scene!.EscapeScene();
        play.Until(static () => Find<GameOverPopup>() is not null);
        Show(play, $"lost-{level}");
        Assert.NotNull(FindControl<Label>(Find<GameOverPopup>()!.Control, label => label.Text == title));
        // The phase counts from the first lord beaten, so it stays 0 here, and the game-over popup
        // comes in place of the usual result.
        Assert.Equal(0, Data.BossRushPhase);
        Find<GameOverPopup>()!.OnClickClose();
        play.Until(static () => Find<BossRushLobbyPopup>() is not null);
    }

    /// <summary>
    /// No tickets are granted, so the test starts with the two that a new account has. A real run
    /// and a quick one use them up before the show is offered.
    /// </summary>
    [Fact]
    public void A_show_brings_one_more_ticket()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 220 }), isHunting: true);
        play.EnterField();
        Assert.Equal(2, Tickets);
        Assert.True(Client.ReqBossRushEnter(0));
        play.Until(static () => Scene is { State: SimulationScene.Phase.Running });
        Scene!.EscapeScene();
        play.Until(static () => Find<BossRushResultPopup>() is not null);
        // Closes by itself.
        play.Until(static () => Find<BossRushLobbyPopup>() is not null, secondsPerFrame: 0.1f);
        Client.Owe(static () => Client.ReqBossRushSweep());
        play.Until(static () => Find<BossRushQuickResultPopup>() is not null);
        Find<BossRushQuickResultPopup>()!.OnClickClose();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal(0, Tickets);
        Show(play, "no-ticket");
        // Asks for an enabled button, as one that is merely visible wouldn't do.
        play.Tap(FindControl<Button>(Find<BossRushLobbyPopup>()!.Control, static button => button is { Name: "Show", IsEnabled: true })!);
        play.Until(static () => Tickets == 1, secondsPerFrame: 0.1f);
        play.Game.Host.RunSeconds(0.5f);
        // FindControl passes over inactive controls, so this holds only if the button to enter is
        // shown.
        Assert.NotNull(FindControl<Button>(Find<BossRushLobbyPopup>()!.Control, static button => button.Name == "Enter"));
    }

    /// <summary>
    /// The clock moves to the day of the count and then to the reset. During the count the lobby
    /// stays open but lets nobody in, and at the reset it closes.
    /// </summary>
    [Fact]
    public void The_queue_closes_while_points_are_counted_but_not_to_the_guide()
    {
        const long step = 10067;
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.BossRushTicket, level: 220)), isHunting: true);
        play.EnterField();
        play.ComeTo(step);
        Field.Hub.OpenPopup(HudPopup.BossRushLobbyPopup);
        play.Until(static () => Find<BossRushLobbyPopup>() is not null);
        var lobby = Find<BossRushLobbyPopup>()!;
        play.MoveTo(Data.BossRushSeasonTable!.RestDay);
        lobby.OnClickConfirm();
        play.Settle();
        Show(play, "counting");
        Assert.Null(Scene);
        Assert.True(lobby.IsActive);
        play.MoveTo(Data.BossRushSeasonTable!.ResetDay);
        Assert.False(lobby.IsActive);

        var guide = QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)!;
        Assert.False(guide.IsCompleteCondition());
        // The shortcut opens no lobby at this time, yet it has to fulfil the step, or the guide
        // would be stuck until the next season.
        Field.OpenGuideQuestShortcut(eDefineUiMoveType.BossRushPopup, 0);
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Find<BossRushLobbyPopup>());
        play.Until(guide.IsCompleteCondition);
    }

    /// <summary>
    /// Goes depth first in the order of the children, so the last cell found is the last on the
    /// track. Unlike FindControl it also takes inactive controls, and it looks below a match for
    /// more. The parent itself isn't included.
    /// </summary>
    private static void Collect<T>(Control parent, List<T> found)
    {
        foreach (var child in parent.Children.OfType<Control>())
        {
            if (child is T match) found.Add(match);
            Collect(child, found);
        }
    }

    /// <summary>
    /// Lets 0.6 seconds pass before the picture is saved. Whoever adds a call between two timed
    /// steps moves the second one.
    /// </summary>
    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(0.6f, draw: true);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
