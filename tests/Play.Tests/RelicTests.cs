/*
 * Plays the relic screen against a running server and checks levels, copies, goods and whether the
 * screen may close. A test calls Begin with admin commands that grant relics or goods, reaches the
 * wanted tab through Open or OpenAncient, presses buttons found by Row or FindControl, and waits
 * with Until or Settle for the answers. Relics, Ancients, Relic and Attack read the game's
 * singletons at the moment of the call, so a value kept in a local is the state before the next
 * step. Open has to come before Row, which scrolls the list of the open screen.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Relics;

namespace Honeymoor.Play.Tests;

/// <summary>A player digs up relics, raises them and gives some back, with the buttons on the screen.</summary>
public sealed class RelicTests
{
    /// <summary>
    /// Mug is looked up among the ordinary relics, the two ids below among the ancient ones.
    /// </summary>
    private const long Mug = 6001;
    private const long FirstAncient = 6101, Map = 6102;

    /// <summary>
    /// Twelve copies make a relic of level 1 with a stack of 11, because the first copy is the
    /// relic itself. The tap leaves 11 - 1 = 10, and a step from level n takes n copies here, so
    /// level 5 would leave 11 - 1 - 2 - 3 - 4 = 1.
    /// </summary>
    [Fact]
    public void Relics_rise_by_tap_and_hold_and_help_the_fighters_when_the_screen_closes()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRelic, 12), Goods(eDefineGoods.RelicPiece, 1000)), isHunting: true);
        var screen = Open(play);
        var attack = Attack();

        // Up to level 5 nothing fails: the first step takes one copy, the next two.
        play.Tap(Row(play, screen, Mug, "Go"));
        play.Settle();
        Assert.Equal((2, 10L), Relic(Mug));

        var button = Row(play, screen, Mug, "Go");
        // The pointer stays down while Until runs the game, so the levels gained here come from
        // holding and not from further taps.
        play.Push(PointerAction.Down, button);
        play.Until(static () => Relic(Mug).Level >= 4);
        play.Push(PointerAction.Up, button);
        play.Settle();
        var reached = Relic(Mug);
        // Level and stack must stay put for two seconds after the release; a repetition that went
        // on, or an answer still under way, would show here.
        play.Game.Host.RunSeconds(2f);
        play.Settle();
        Assert.Equal(reached, Relic(Mug));

        // The levels have risen by now, yet the fighters' strength is unchanged while the screen
        // is open. It rises once the screen has closed and two frames have run.
        Assert.Equal(attack, Attack());
        Assert.True(screen.ClosePopup());
        play.Game.Host.Run(2);
        Assert.True(Attack() > attack, "The relics help nobody.");

        Do(() => play.Server.Restart());
        // The start of the reconnect is awaited first. Without this the next wait could be met at
        // once, before the game has noticed that the server went away.
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();
        Assert.Equal(reached, Relic(Mug));
    }

    [Fact]
    public void A_relic_helps_though_the_screen_closed_before_the_answer()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRelic, 12)), isHunting: true);
        var screen = Open(play);
        var attack = Attack();
        // With a second of delay the answer to the tap is still under way when the screen closes
        // on the next line but one, so the strength has to arrive without the screen's help.
        Client.NetworkDelay = 1f;
        play.Tap(Row(play, screen, Mug, "Go"));
        Assert.True(screen.ClosePopup());
        play.Until(() => Attack() > attack);
    }

    /// <summary>
    /// The button for 120 pieces brings twelve relics, which is ten pieces a relic: 125 - 120
    /// leaves 5, too few for the button that asks for 10.
    /// </summary>
    [Fact]
    public void A_summon_brings_as_many_relics_as_were_paid_for()
    {
        using var play = Begin(With(Goods(eDefineGoods.RelicPiece, 125)), isHunting: true);
        var screen = Open(play);
        play.TapUntil(() => FindControl<Button>(screen.Control, static button => button.Under == "120"), static () => Find<CommonRewardPopup>() is not null);
        Assert.Equal(5, Player.BrevansData.GetGoods(eDefineGoods.RelicPiece));
        // Stack leaves out the first copy, hence the one added for each relic. Duplicates in the
        // summon are counted this way too: a relic drawn three times has a stack of 2 and gives 3.
        Assert.Equal(12, Relics.Sum(static relic => relic.Stack + 1));
        Find<CommonRewardPopup>()!.ClosePopup();

        // What is left doesn't pay for one more.
        play.Tap(FindControl<Button>(screen.Control, static button => button.Under == "10")!);
        play.Settle();
        Assert.Equal(5, Player.BrevansData.GetGoods(eDefineGoods.RelicPiece));
    }

    [Fact]
    public void All_relics_rise_one_after_the_other()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRelic, 12)), isHunting: true);
        var screen = Open(play);
        // One click starts a run over the relics, and IsTryAllLevelUp stays set while it lasts.
        // ClosePopup returns false meanwhile, and the result popup marks the end.
        FindControl<Button>(screen.Control, static button => button.Icon == "upgrade")!.Click();
        Assert.True(screen.IsTryAllLevelUp);
        Assert.False(screen.ClosePopup());
        play.Until(static () => Find<RelicLevelUpResultPopup>() is not null);
        // Of 11 spare copies the four steps to level 5 take 1 + 2 + 3 + 4 = 10, which leaves a
        // single copy for each relic.
        Assert.All(Relics, static relic => Assert.Equal((5, 1L), (relic.Level, relic.Stack)));
        // The result, and the word about a new layer of the ground, go first.
        play.Until(() => screen.ClosePopup());
    }

    [Fact]
    public void All_relics_go_on_rising_during_a_story()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRelic, 12)), isHunting: true);
        var screen = Open(play);
        FindControl<Button>(screen.Control, static button => button.Icon == "upgrade")!.Click();
        // The story has to start in the middle of the run, so the test waits until three relics
        // have risen and others may still be waiting.
        play.Until(static () => Relics.Count(static relic => relic.Level > 1) > 2);
        play.TellStory();
        play.Until(static () => Find<RelicLevelUpResultPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        // Nobody is missing among those that rose: the answer that came first in the story counts, too.
        var shown = Find<RelicLevelUpResultPopup>()!.Control;
        // This is the title of a result with zeros for both numbers. Finding no such label shows
        // that the result popup counted something, although a story ran in between.
        Assert.Null(FindControl<Label>(shown, static label => label.Text == Texts.Format("UI_RelicLevelUpAllPopup_Title_1", 0, 0)));
        Assert.All(Relics, static relic => Assert.Equal(5, relic.Level));
        play.Until(() => screen.ClosePopup());
    }

    [Fact]
    public void Ancient_relics_are_kept_during_a_story_and_the_screen_closes()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllAncientRelic, 1)), isHunting: true);
        // The locks are set before the screen opens. Opening it on the ancient tab is what sends
        // the requests to keep these relics, as nothing else in this test asks for it.
        foreach (var relic in (long[])[FirstAncient, Map]) Player.BrevansSaveData!.ToggleAncientRelicReserveLock(relic);
        Client.NetworkDelay = 0.5f;
        var screen = OpenAncient(play);
        // The delay of half a second keeps the requests unanswered here, so the screen refuses to
        // close. After the story it has to let go.
        Assert.False(screen.ClosePopup());
        play.TellStory();
        play.Until(() => screen.ClosePopup());
        // The ids are sorted because the order of the relic list doesn't matter; the expected pair
        // is therefore written with the smaller id first.
        Assert.Equal([FirstAncient, Map], Ancients.Where(static relic => relic.IsFix).Select(static relic => relic.TID).Order());
    }

    /// <summary>
    /// Breaks a run in two ways, by cutting the connection at a request or by having the server
    /// refuse one. Either way the screen must not stay locked.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_that_breaks_off_lets_the_screen_close(bool isCut)
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRelic, 12)), isHunting: true);
        var screen = Open(play);
        FindControl<Button>(screen.Control, static button => button.Icon == "upgrade")!.Click();
        // Some relics must have risen before the fault is set, so that it strikes within the run
        // and not at its first request.
        play.Until(static () => Relics.Count(static relic => relic.Level > 1) > 2);
        if (isCut)
        {
            play.Server.Server.Faults.CutAt(nameof(ReqRelicLevelUp));
            play.Until(static () => Client.IsReconnectFlow);
            play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        }
        else
        {
            play.Server.Server.Faults.Refuse(nameof(ReqRelicLevelUp), eErrorCode.IlligalRelicLevelUpCost);
            // A refusal leaves the connection up, so the end of the run itself is awaited here
            // instead of a reconnect.
            play.Until(() => !screen.IsTryAllLevelUp);
        }
        play.Settle();
        Assert.True(screen.ClosePopup());
        // A relic still at level 1 proves that the run really broke off; had it finished, there
        // would be none.
        Assert.Contains(Relics, static relic => relic.Level == 1);
    }

    /// <summary>
    /// With 900 copies the run takes Mug to level 20 and leaves copies over. Selling them pays four
    /// pieces for a copy, and as no pieces were granted at the start, the balance afterwards is the
    /// sale alone.
    /// </summary>
    [Fact]
    public void Copies_of_a_relic_at_its_top_are_sold()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRelic, 900)), isHunting: true);
        var screen = Open(play);
        FindControl<Button>(screen.Control, static button => button.Icon == "upgrade")!.Click();
        play.Until(static () => Find<RelicLevelUpResultPopup>() is not null);
        // Closes the result and whatever else lies on the screen but keeps the screen itself,
        // whose rows are needed for the sale.
        screen.CloseAllChildPopup();
        play.Game.Host.RunSeconds(0.5f);
        var (level, copies) = Relic(Mug);
        Assert.Equal(20, level);
        Assert.True(copies > 0);

        play.Tap(Row(play, screen, Mug, "Danger"));
        play.Settle();
        Assert.Equal((20, 0L), Relic(Mug));
        Assert.Equal(copies * 4, Player.BrevansData.GetGoods(eDefineGoods.RelicPiece));
    }

    /// <summary>
    /// The click plays a scene first and sends its request later. Changing the tab after half a
    /// second calls the request off, and no relic may have come two seconds on. The second click is
    /// left alone and brings exactly one.
    /// </summary>
    [Fact]
    public void Ancient_relics_are_asked_for_after_the_sneeze_and_not_by_who_leaves_before()
    {
        using var play = Begin(With(Goods(eDefineGoods.AncientRelicPiece, 1000)), isHunting: true);
        var screen = OpenAncient(play);
        Once(screen).Click();
        play.Game.Host.RunSeconds(0.5f);
        Tabs(screen).Selected = 0;
        play.Game.Host.RunSeconds(2f);
        play.Settle();
        Assert.Empty(Ancients);

        Tabs(screen).Selected = 1;
        play.Game.Host.RunSeconds(0.3f);
        Once(screen).Click();
        play.Until(static () => Ancients.Any() && Find<AncientRelicRewardPopup>() is not null);
        Assert.Single(Ancients);

        static Button Once(RelicPopup screen) => FindControl<Button>(screen.Control, static button => button.Icon == "ancient-piece")!;
    }

    /// <summary>
    /// Opening the screen turns the reserve lock of Map into a real one, so the reset spares Map
    /// and removes the others. The reservation itself stays in the save data.
    /// </summary>
    [Fact]
    public void A_reset_gives_back_what_it_promised_and_spares_what_came_reserved()
    {
        using var play = Begin(
            With(Command(eAdminCommandType.AllAncientRelic, 1), Goods(eDefineGoods.AncientClues, 1000), Goods(eDefineGoods.Ruby, 5000)), isHunting: true);
        Player.BrevansSaveData!.ToggleAncientRelicReserveLock(Map);
        var screen = OpenAncient(play);
        // Map must be kept on the server's word before anything else is pressed, as the reset goes
        // by that mark.
        play.Until(static () => Ancients.Count(static relic => relic.IsFix) == 1);
        play.Settle();
        Assert.True(Player.BrevansSaveData.HasAncientRelicReserveLock(Map));

        // Two levels: 15 and 20 clues.
        play.Tap(Row(play, screen, FirstAncient, "Go"));
        play.Settle();
        play.Tap(Row(play, screen, FirstAncient, "Go"));
        play.Settle();
        Assert.Equal(3, Ancients.Single(static relic => relic.TID == FirstAncient).Level);

        FindControl<Button>(screen.Control, static button => button.Icon == "auto")!.Click();
        play.Game.Host.RunSeconds(0.5f);
        // The balances are read before the confirmation, after the levels were paid: 1000 - 15 -
        // 20 = 965 clues. The refund must bring back the 35 and, for the relics, the pieces that
        // the popup promised.
        var (pieces, clues) = (Held(eDefineGoods.AncientRelicPiece), Held(eDefineGoods.AncientClues));
        // Copied into a list now, because the popup may be gone once the reset is confirmed.
        var promised = Cells(Find<RelicAncientResetPopup>()!);
        FindControl<Button>(Find<RelicAncientResetPopup>()!.Control, static button => button.Name == "Confirm")!.Click();
        play.Until(static () => Ancients.Count() == 1);
        play.Settle();

        Assert.Equal(Map, Ancients.Single().TID);
        // All clues are back, 965 + 35. The comparison below also fixes the order of the promise:
        // pieces first, then clues.
        Assert.Equal(1000, Held(eDefineGoods.AncientClues));
        Assert.Equal(
            [(eDefineGoods.AncientRelicPiece, Held(eDefineGoods.AncientRelicPiece) - pieces), (eDefineGoods.AncientClues, 1000 - clues)],
            promised);

        static long Held(eDefineGoods goods) => Player.BrevansData.GetGoods(goods);

        static List<(eDefineGoods, long)> Cells(RelicAncientResetPopup popup) => [.. popup.Refund.Select(static entry => (entry.Key, entry.Value))];
    }

    /// <summary>The reset may have been done or not: what counts is what the server says afterwards.</summary>
    [Theory]
    [InlineData(nameof(ReqAncientRelicInit), false)]
    [InlineData(nameof(AnsAncientRelicInit), true)]
    public void After_a_lost_reset_the_open_screen_shows_the_relics_that_the_server_has_left(string lost, bool isDone)
    {
        using var play = Begin(With(Command(eAdminCommandType.AllAncientRelic, 1), Goods(eDefineGoods.Ruby, 5000)), isHunting: true);
        var screen = OpenAncient(play);
        // Map is kept first, so that a reset which was carried out leaves one relic and not none.
        Assert.True(Client.ReqAncientRelicFix(Map, isFix: true));
        play.Settle();
        var (count, kept) = (Ancients.Count(), Ancients.Single(static relic => relic.TID == Map));

        // Cutting at the request means that the server never did the reset and the count stays.
        // Cutting at the answer means that it was done and the game wasn't told, so one relic is
        // left.
        play.Server.Server.Faults.CutAt(lost);
        Assert.True(Client.ReqAncientRelicInit());
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();

        Assert.Equal(isDone ? 1 : count, Ancients.Count());
        // Not merely an equal relic but the same object must survive the reconnect, so whoever
        // holds a reference to it still sees the current data.
        Assert.Same(kept, Ancients.Single(static relic => relic.TID == Map));
        // The list shows relics that aren't owned as well, with level 0. They are left out before
        // the ids are compared.
        Assert.Equal(Ancients.Select(static relic => relic.TID).Order(), List(screen).DataList.Where(static relic => relic.Level > 0).Select(static relic => relic.TID).Order());
    }

    /// <summary>
    /// The query runs anew at each use, which is why the waits above can use it as a condition.
    /// </summary>
    private static IEnumerable<NormalRelicData> Relics => Player.GetRelicListByType(eDefineRelicType.Relic).OfType<NormalRelicData>();

    private static IEnumerable<AncientRelicData> Ancients => Player.GetRelicListByType(eDefineRelicType.AncientRelic).OfType<AncientRelicData>();

    /// <summary>
    /// Single throws when the player has no such relic or has it twice, so a test can't go on with
    /// a made-up value.
    /// </summary>
    private static (int Level, long Stack) Relic(long tID) =>
        Relics.Where(relic => relic.TID == tID).Select(static relic => (relic.Level, relic.Stack)).Single();

    private static float Attack() => CharacterManager.Instance.MyLeader!.SimulationCharacter!.Stat.GetStat(eDefineStatType.Attack);

    private static TabBar Tabs(RelicPopup screen) => FindControl<TabBar>(screen.Control)!;

    private static RelicScroller List(RelicPopup screen) =>
        FindControl<Control>(screen.Control, static control => control.GetComponent<RelicScroller>() is not null)!.GetComponent<RelicScroller>()!;

    /// <summary>The button of a kind in the row of a relic.</summary>
    private static Button Row(Play play, RelicPopup screen, long tID, string kind)
    {
        // The list is moved to the relic first and given two frames, so that a cell is bound to
        // it. The cell is then recognised by the id of its data and not by its place.
        var list = List(screen);
        list.ListView.JumpTo(list.DataList.Index().First(entry => entry.Item.TID == tID).Index);
        play.Game.Host.Run(2);
        var row = FindControl<Plate>(screen.Control, plate => plate.GetComponent<RelicItemCell>()?.Data?.TID == tID)!;
        return FindControl<Button>(row, button => button.Kind.ToString() == kind)!;
    }

    /// <summary>
    /// Tab 0 holds the ordinary relics and tab 1 the ancient ones; the pause lets the new tab
    /// settle before anything is pressed.
    /// </summary>
    private static RelicPopup OpenAncient(Play play)
    {
        var screen = Open(play);
        Tabs(screen).Selected = 1;
        play.Game.Host.RunSeconds(0.3f);
        return screen;
    }

    private static RelicPopup Open(Play play)
    {
        // The HUD may exist before the party does. Both are awaited, since the HUD opens the
        // screen and Attack needs the leader.
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null
            && CharacterManager.Instance.MyLeader is not null);
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.OpenPopup(HudPopup.RelicPopup);
        play.Game.Host.RunSeconds(0.5f);
        return Find<RelicPopup>()!;
    }

    private static ReqAdminCommand Command(eAdminCommandType type, long count) => new() { Type = type, Variable1 = count };

    /// <summary>
    /// Here Variable1 names the goods and Variable2 carries the amount, whereas Command puts its
    /// count into Variable1.
    /// </summary>
    private static ReqAdminCommand Goods(eDefineGoods goods, long amount) =>
        new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = amount };
}
