/*
 * Checks that a player can develop heroes through traits, potentials, mastery plans and the party
 * row, with the game and a real server running together. Each test lets Begin prepare the account
 * on the server first, through With or GrowBram, and then opens a screen with Open, OpenPotentials
 * or a game event. Buttons are tapped or their handlers called, and nothing moves on until frames
 * are run, so each action is followed by Until, Settle or RunSeconds before the result is read.
 * Results come from the client's data, the text on the screen or, through JoinAgain, from what the
 * server sends at a new login.
 */
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Tests;
using Honeymoor.Game.Features.Heroes.Masteries;
using Honeymoor.Game.Features.Heroes.Party;
using Honeymoor.Game.Features.Heroes.Potentials;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Traits;
using Shared.Extensions;

namespace Honeymoor.Play.Tests;

/// <summary>A player makes the heroes his own, with the buttons on the screen and the real server.</summary>
public sealed class OwnHeroTests
{
    /// <summary>
    /// GrowBram adds Bram for the potential tests; Liri is the second fighter in the party test.
    /// </summary>
    private const long Bram = 1100601, Liri = 1101501;
    /// <summary>
    /// The first is learnt by itself. Choosing the third after it leads to the bundle popup
    /// instead, and both lessons together cost three seals.
    /// </summary>
    private const long FirstTrait = 8101, ThirdTrait = 8103;

    /// <summary>
    /// Looked up afresh at each use. It is null until the character stands on the field, so tests
    /// wait for it before they read a stat.
    /// </summary>
    private static Orv.Character Fighter => CharacterManager.Instance.FindMyHero(Hero.TID)!;

    [Fact]
    public void Traits_are_learnt_alone_or_together_and_a_reset_returns_every_seal()
    {
        using var play = Begin(With(Goods(eDefineGoods.TraitMasteryToken, 9), Goods(eDefineGoods.Ruby, 5_000), Experience, HighLevel), isHunting: true);
        // Seals and attack are read before the first lesson, because the reset at the end must
        // bring both back to these values.
        var seals = Player.BrevansData.GetGoods(eDefineGoods.TraitMasteryToken);
        var screen = Open<TraitMasteryPopup>(play, HudPopup.MasteryPopup);
        play.Until(static () => Fighter is not null);
        var attack = Fighter.GetStat(eDefineStatType.Attack);

        Learn(FirstTrait);
        play.Until(static () => Player.GetCurrentTraitMasteryInfo(1)?.ID == FirstTrait);
        // Both sides are rounded to two decimals, so 1.0375 becomes 1.04 and a ratio such as 1.036
        // passes as well. The slack is needed because stats are whole numbers.
        Assert.Equal(1.0375f, Fighter.GetStat(eDefineStatType.Attack) / attack, 2);
        Find<MasteryUnlockPopup>()!.ClosePopup();

        Learn(ThirdTrait);
        play.TapUntil(static () => FindControl<Button>(Find<TraitMasteryBundleUnlockPopup>()!.Control, static button => button.Name == "Confirm"),
            static () => Player.GetCurrentTraitMasteryInfo(1)?.ID == ThirdTrait);
        // Counted from the balance before the first lesson, so the three seals cover the single
        // lesson and the bundle.
        Assert.Equal(seals - 3, Player.BrevansData.GetGoods(eDefineGoods.TraitMasteryToken));
        Find<TraitMasteryBundleResultPopup>()!.ClosePopup();

        screen.OnClickReset();
        play.Until(static () => Find<TraitMasteryResetPopup>() is not null);
        Find<TraitMasteryResetPopup>()!.OnClickConfirm();
        play.Until(static () => Player.GetCurrentTraitMasteryList().Count == 0);
        // The list of traits can be empty before the balance is up to date, so the seals are
        // compared only after the server has answered everything.
        play.Settle();
        Assert.Equal(seals, Player.BrevansData.GetGoods(eDefineGoods.TraitMasteryToken));
        Assert.Equal(attack, Fighter.GetStat(eDefineStatType.Attack), 1);

        // Selects a trait, gives the screen half a second to show it, and taps the button with the
        // seal. It doesn't wait for the lesson; the caller must wait for the popup or the trait it
        // expects.
        void Learn(long trait)
        {
            screen.OnSelection(trait);
            play.Game.Host.RunSeconds(0.5f);
            play.Tap(FindControl<Button>(screen.Control, static button => button.Icon == "seal")!);
        }
    }

    /// <summary>
    /// Lock and roll are clicked with no frame between them, so the test passes only if the roll
    /// respects a lock the server has not yet confirmed.
    /// </summary>
    [Fact]
    public void A_line_locked_right_before_a_roll_stays()
    {
        using var play = Begin(GrowBram, isHunting: true);
        var screen = OpenPotentials(play);
        screen.OnClickGivePotential();
        // Before the first roll there may be no entry for the hero, hence the lookup with a
        // default. More than one line is needed so that a roll still has something to change
        // beside the locked one.
        play.Until(() => Player.Potentials.GetValueOrDefault(Hero.TID) is { Count: > 1 });
        play.Settle();
        for (var roll = 0; roll < 5; roll++)
        {
            var kept = Player.Potentials[Hero.TID][0].TID;
            // The click is a toggle. Only a loose line may be clicked, or a later round would
            // release the lock set by an earlier one.
            if (!Player.Potentials[Hero.TID][0].Fix) screen.OnClickPotentialFix(0);
            screen.OnClickGivePotential();
            // A roll may put another loose line of the best tier at risk and ask first. Without an
            // answer that roll would never be made.
            Confirm(play);
            play.Settle();
            play.Until(static () => Client.IsIdle);
            // Compares the line's ID and its lock in one go: the same line must still be in first
            // place, and locked.
            Assert.Equal((kept, true), Player.Potentials[Hero.TID][0]);
        }

        // The connection ends with the lock on its way: nothing is rolled before the server has said how the line stands.
        screen.OnClickPotentialFix(0);
        play.Settle();
        Assert.False(Player.Potentials[Hero.TID][0].Fix);
        // Taken while the first line is loose and the connection still stands, as the state that
        // must survive.
        var loose = Player.Potentials[Hero.TID].Select(static line => line.TID).ToList();
        screen.OnClickPotentialFix(0);
        // Cut right after the click on the lock and before the roll, with no frame between, so the
        // roll meets a lock that has no answer yet.
        Client.DisconnectClient(reconnectEnabled: true);
        screen.OnClickGivePotential();
        play.Until(static () => Client.IsIdle);
        play.Settle();
        // Compares the IDs in order and leaves the lock out, since only a roll would change the
        // IDs.
        Assert.Equal(loose, Player.Potentials[Hero.TID].Select(static line => line.TID));
    }

    [Fact]
    public void The_card_shows_what_each_roll_was_worth()
    {
        using var play = Begin(GrowBram, isHunting: true);
        var screen = OpenPotentials(play);
        var card = FindControl<HeroCard>(screen.Control)!;
        // Collects the different texts the card has shown, beginning with the one before any roll.
        // Three rolls give at most four; the check for more than two lets one repeat pass, as in
        // A, B, C, C.
        var shown = new HashSet<string> { card.Power };
        for (var roll = 0; roll < 3; roll++)
        {
            screen.OnClickGivePotential();
            Confirm(play);
            play.Until(static () => Client.IsIdle);
            AssertPower();
        }
        // Some rolls may be worth the same.
        Assert.True(shown.Count > 2);

        GameEvents.PotentialAuto.Raise(eDefineTier.Tier_5, [eDefineStatType.None]);
        play.Game.Host.RunSeconds(2f);
        // The run must still be going here, so that the card is checked between automatic rolls
        // and not after the last one.
        Assert.True(screen.IsAuto);
        AssertPower();

        // Changes the level in the client's data only. The card learns of it through the event, so
        // the event has to follow the change.
        Hero.Level++;
        EventManager.Instance.DispatchEvent(EventType.HeroUpdate);
        AssertPower();

        // Works out the power anew from the hero and formats it as the card does, so a card that
        // was not refreshed after a change fails here.
        void AssertPower()
        {
            Assert.Equal(CharacterStatTypeHelper.GetPower(Hero, eDefinePresetType.None).ToPrettyString2(), card.Power);
            shown.Add(card.Power);
        }
    }

    [Fact]
    public void Rolls_look_asleep_without_dice()
    {
        using var play = Begin(GrowBram, isHunting: true);
        var screen = OpenPotentials(play);
        // A null state means that the button shows no special look; this is the starting point for
        // the comparison below.
        Assert.Equal((null, null), (Shown("dice"), Shown("auto")));
        // Empties the dice in the client's data without asking the server. The event then tells
        // the screen to look at the balance again.
        Player.BrevansData.SetGoods(eDefineGoods.Dice, 0);
        EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
        Assert.Equal((SurfaceState.Disabled, SurfaceState.Disabled), (Shown("dice"), Shown("auto")));

        SurfaceState? Shown(string icon) => FindControl<Button>(screen.Control, button => button.Icon == icon)!.ShownState;
    }

    /// <summary>
    /// Goes through three ways for the same run to end, and after each one AssertCalm proves that
    /// no roll is still going on behind the screen.
    /// </summary>
    [Fact]
    public void Automatic_rolls_end_at_the_target_at_stop_and_at_a_refusal()
    {
        using var play = Begin(GrowBram, isHunting: true);
        var screen = OpenPotentials(play);

        GameEvents.PotentialAuto.Raise(eDefineTier.Tier_2, []);
        play.Until(() => !screen.IsAuto);
        // One line of tier 2 or better is enough, whatever its stat, because the list of wanted
        // stats was empty.
        Assert.Contains(Player.Potentials[Hero.TID], static line => TableManager.Instance.Get<TableHeroPotentialPower>(line.TID)!.Tier >= 2);
        AssertCalm();

        GameEvents.PotentialAuto.Raise(eDefineTier.Tier_5, [eDefineStatType.None]);
        play.Game.Host.RunSeconds(1f);
        // Makes sure the run has not ended by itself, or the stop below would prove nothing.
        Assert.True(screen.IsAuto);
        screen.OnClickStopAuto();
        play.Until(() => !screen.IsAuto);
        AssertCalm();

        // A hero of another player: the server refuses.
        screen.SetData(new HeroData { TID = 1103601, Level = 1, Grade = 10 });
        // The screen now holds a hero who is not in the player's list, so the first roll is turned
        // down and the run has to end without reaching its target.
        GameEvents.PotentialAuto.Raise(eDefineTier.Tier_5, []);
        play.Until(() => !screen.IsAuto);
        AssertCalm();

        void AssertCalm()
        {
            // A roll already sent may still take its dice, so its answer is awaited before the
            // balance is noted. Two more seconds then give a forgotten run time to spend more.
            play.Settle();
            var dice = Player.BrevansData.GetGoods(eDefineGoods.Dice);
            play.Game.Host.RunSeconds(2f);
            play.Settle();
            Assert.Equal(dice, Player.BrevansData.GetGoods(eDefineGoods.Dice));
        }
    }

    [Fact]
    public void A_roll_asks_before_it_takes_a_loose_line_of_the_best_tier()
    {
        const long bestLine = 9550;
        using var play = Begin(GrowBram, isHunting: true);
        play.EnterField();
        var screen = OpenPotentials(play);
        // Puts a single unlocked line into the client's data, so the question comes for certain
        // and not by the luck of a roll. The event after it brings the screen up to date.
        Player.UpdatePotential(Hero.TID, [(bestLine, false)]);
        EventManager.Instance.DispatchEvent(EventType.UpdatePotential);
        var dice = Player.BrevansData.GetGoods(eDefineGoods.Dice);
        var roll = FindControl<Button>(screen.Control, static button => button.Kind == ButtonKind.Primary)!;

        play.Tap(roll);
        play.Tap(FindControl<Button>(Question.Control, static button => button.Name == "Cancel")!);
        play.Settle();
        // Cancel must leave the dice alone, which shows that the question comes before the request
        // and not after it.
        Assert.Equal(dice, Player.BrevansData.GetGoods(eDefineGoods.Dice));

        play.Tap(roll);
        play.Tap(FindControl<Button>(Question.Control, static button => button.Name == "Confirm")!);
        play.Settle();
        // Only asks that dice were spent, so the test doesn't depend on the price of a roll.
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.Dice) < dice);
    }

    [Fact]
    public void Plans_stay_as_they_were_left_and_give_what_they_say()
    {
        using var play = Begin(With(Goods(eDefineGoods.Ruby, 5_000), Experience, HighLevel), isHunting: true);
        var traits = Open<TraitMasteryPopup>(play, HudPopup.MasteryPopup);
        play.TapUntil(() => FindControl<Button>(traits.Control, static button => button.Icon == "book"), static () => Find<MasteryPopup>() is not null);
        var plans = Find<MasteryPopup>()!;
        play.Until(static () => Fighter is not null);
        var attack = Fighter.GetStat(eDefineStatType.Attack);
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);

        // The first tap on the slot leads to the unlock popup, and confirming it brings the
        // mastery level to 10 for 50 rubies. The same tap further down then acts on the slot that
        // is now open.
        TapFirst();
        play.TapUntil(static () => FindControl<Button>(Find<MasteryUnlockPopup>()!.Control, static button => button.Name == "Confirm"),
            static () => Player.BrevansData.MasteryLevel == 10);
        play.Settle();
        Assert.Equal(rubies - 50, Player.BrevansData.GetGoods(eDefineGoods.Ruby));
        TapFirst();
        // Names plan 2 while plan 1 stays selected. The name holds markup on purpose: it must come
        // back from the server letter for letter.
        Player.GetMastery(2).ApplyName("<color=red>mine");
        // The connection is down while the screen closes.
        Client.DisconnectClient(reconnectEnabled: true);
        plans.ClosePopup();
        play.Until(static () => Client.IsIdle);
        play.Settle();
        // The fighter may be missing for some frames after the reconnect, so null is allowed for
        // while waiting. The attack must settle about one percent higher, with a ratio between
        // 1.008 and 1.012.
        play.Until(() => Fighter is not null && Math.Abs(Fighter.GetStat(eDefineStatType.Attack) / attack - 1.01f) < 0.002f);

        // Asks the server through a new login, since the client's own data would show the changes
        // even if they had never been sent.
        var kept = JoinAgain(play).OfType<AnsMasterys>().Single();
        Assert.Equal((1L, "<color=red>mine"), (kept.SelectedType, kept.Masterys.Single(static plan => plan.Type == 2).Name));

        void TapFirst()
        {
            play.Game.Host.RunSeconds(0.5f);
            play.Tap(FindControl<Slot>(plans.Control)!);
        }
    }

    [Fact]
    public void The_arena_has_a_plan_of_its_own()
    {
        using var play = Begin(With(Experience), isHunting: true);
        play.EnterField();
        var traits = Open<TraitMasteryPopup>(play, HudPopup.MasteryPopup);
        // Takes the plans from the children of the trait screen, so they can be opened for the
        // arena by hand.
        var plans = (MasteryPopup)traits.ChildList.Single(static child => child is MasteryPopup);
        plans.OpenPopup(arena: true, 1);
        play.Game.Host.RunSeconds(0.5f);
        // Counting starts at zero, so this is the third tab, and the server is expected to report
        // plan 3 for the arena.
        play.Tap(FindControl<TabBar>(plans.Control)!.Children.OfType<Control>().ElementAt(2));
        plans.ClosePopup();
        play.Until(static () => Client.IsIdle);
        play.Settle();
        // The field must keep plan 1 though the arena changed. Other kinds of content are filtered
        // out, and the field has to come first in the answer.
        Assert.Equal([(eContentsType.Field, 1L), (eContentsType.Arena, 3L)],
            JoinAgain(play).OfType<AnsMasteryPresets>().Single().Presets.Where(static use => use.Item1 is eContentsType.Field or eContentsType.Arena));
    }

    [Fact]
    public void A_tap_on_a_fighter_tells_of_him_until_the_next_one()
    {
        using var play = Begin(With(Goods(eDefineGoods.HeroExp, 100_000_000), new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Liri, Variable2 = 1 }, HighLevel),
            isHunting: true);
        play.EnterField();
        var leader = Player.HeroDataList[0].TID;
        play.PutOnField(leader, Liri);

        play.Tap(Cell(leader));
        Assert.Equal(leader, Find<PartyDetailPopup>()!.TID);
        // A tap on another fighter changes whom the open popup tells of; only a second tap on the
        // same one closes it.
        play.Tap(Cell(Liri));
        Assert.Equal(Liri, Find<PartyDetailPopup>()!.TID);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "heroes", "fighter.png"));
        play.Tap(Cell(Liri));
        Assert.Null(Find<PartyDetailPopup>());

        // A long press lets the hero grow without leaving the fight.
        GameEvents.PartyInfoPanel.Raise(Hero);
        play.Game.Host.RunSeconds(0.5f);
        var level = Hero.Level;
        play.Tap(FindControl<Button>(Find<PartyPopup>()!.Control, static button => button.Icon == "exp")!);
        play.Until(() => Hero.Level == level + 1);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "heroes", "party.png"));
    }

    /// <summary>The place of a hero in the party's row.</summary>
    private static Control Cell(long hero) => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Control
        .Below().OfType<Portrait>().First(place => place.ParentControl!.GetComponent<PartyCell>()?.Data?.TID == hero);

    /// <summary>Leaves the game, and asks the server what it knows.</summary>
    private static IReadOnlyList<IMessage> JoinAgain(Play play)
    {
        // Without reconnecting, the game stays offline while another connection logs in as the
        // same player. Call this last in a test, after the client is idle, or unsent changes are
        // missing from the answer.
        Client.DisconnectClient(reconnectEnabled: false);
        return Do(async () =>
        {
            await using var game = await play.Server.Connect();
            await game.LogIn("Lumo");
            return await game.Select();
        });
    }

    /// <summary>
    /// Bram where the player has him, otherwise the first hero in the list. It is looked up at each
    /// use, so it follows the client's current data.
    /// </summary>
    private static HeroData Hero => Player.FindHeroData(Bram) ?? Player.HeroDataList[0];

    /// <summary>A hero of the highest grade, and dice enough.</summary>
    private static async Task<string?> GrowBram(Server.Tests.TestServer server)
    {
        // This connection is closed when the method ends, before the game signs in as the same
        // player.
        await using var player = await server.Join("Lumo");
        await player.Ask<AnsAdminCommand>(Goods(eDefineGoods.Dice, 9_000));
        await player.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Bram, Variable2 = 2_000 });
        // Ten requests, one after the other, each waiting for its answer before the next is sent.
        for (var grade = 0; grade < 10; grade++) await player.Ask<AnsHeroUpgrade>(new ReqHeroUpgrade { TIDs = [Bram] });
        return "Lumo";
    }

    /// <summary>
    /// T must be the screen that the given HudPopup opens. Otherwise Find has nothing to return,
    /// and the caller gets null despite the return type.
    /// </summary>
    private static T Open<T>(Play play, HudPopup popup) where T : BasePopup
    {
        Field(play).Hub.OpenPopup(popup);
        play.Game.Host.RunSeconds(0.5f);
        return Find<T>()!;
    }

    /// <summary>
    /// Waits for the canvas and the widget on it, both of which may be missing while the scene
    /// loads.
    /// </summary>
    private static GameWidget Field(Play play)
    {
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null);
        return UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
    }

    private static PotentialPopup OpenPotentials(Play play)
    {
        // Called only for its wait: the event below needs a running field to open the screen.
        Field(play);
        GameEvents.ShowPotential.Raise(Hero);
        play.Game.Host.RunSeconds(0.5f);
        return Find<PotentialPopup>()!;
    }

    /// <summary>
    /// Gives the message box with two buttons whether or not it is showing, so check IsActive
    /// before taking it for an open question.
    /// </summary>
    private static SystemMessagePopup Question => SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.TwoButton)!;

    /// <summary>Agrees to what is asked about a line of the best tier.</summary>
    private static bool Confirm(Play play)
    {
        // Does nothing when no question is open, so it can follow any roll. After a yes, one frame
        // is run to let the click take effect.
        if (Question is not { IsActive: true } question) return false;
        question.OnClickConfirm();
        play.Game.Host.Run(1);
        return true;
    }

    private static ReqAdminCommand Experience => new() { Type = eAdminCommandType.IncreaseExp, Variable1 = 10_000_000 };

    /// <summary>Stats are whole numbers; small shares of them show on large ones only.</summary>
    private static ReqAdminCommand HighLevel => new() { Type = eAdminCommandType.AllHeroLevel, Variable1 = 100 };

    /// <summary>
    /// The command carries plain numbers, so the kind of goods travels as the number of its enum
    /// value.
    /// </summary>
    private static ReqAdminCommand Goods(eDefineGoods goods, long amount) =>
        new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = amount };
}
