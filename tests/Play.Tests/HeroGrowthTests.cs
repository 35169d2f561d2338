/*
 * Lets heroes gain levels and grades, and lose them again, by working the controls of the running
 * game. Each test begins its own game, most of them with goods granted by admin commands, opens a
 * hero's page by event or shortcut, and presses the button that carries the right icon. What came
 * of it is read from the player's data once Until or Settle has let the server's answers arrive.
 * The tests on held and waiting levels turn on what happens while an answer is still out.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Party;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>A new player lets heroes grow with the buttons on the screen.</summary>
public sealed class HeroGrowthTests
{
    private const long LevelUpQuest = 10003;

    /// <summary>
    /// Looked up on each use, so it follows the player's list instead of holding on to one object.
    /// </summary>
    private static HeroData Hero => Player.HeroDataList[0];

    [Fact]
    public void The_guide_leads_to_the_hero_who_rises_while_the_button_is_held()
    {
        using var play = Begin(
            With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.HeroExp, Variable2 = 100_000 }), isHunting: true);
        FinishQuest(play, 10001, eDefineConditionType.MoveCharacter, 0, 1);
        play.Until(static () => QuestManager.Instance.FindQuestData(LevelUpQuest) is not null);

        // The target comes from the quest's own table row, so the test goes where the guide would
        // send the player.
        EventManager.Instance.DispatchEvent(EventType.QuestShortcut, (int)QuestManager.Instance.FindQuestData(LevelUpQuest)!.QuestTable!.UiMoveType, 101L);
        play.Until(static () => Find<HeroListPopup>() is not null);
        play.TapUntil(() => FindControl<HeroCard>(Find<HeroListPopup>()!.Control), static () => Find<HeroInformationPopup>() is not null);
        play.TapUntil(static () => ButtonWith("exp"), static () => Hero.Level > 1);
        // The page is still about the player's own hero when the connection comes back.
        play.Reconnect();

        // Counted in polls without a new level, not in seconds: after 300 of them the button is
        // pressed anew, and again after 600.
        const int patience = 300;
        // The place is measured once, before the finger goes down, so the presses below need no
        // button in sight to aim at.
        var (level, place) = (Hero.Level, ButtonWith("exp")!.CanvasBounds);
        var (seen, frames) = (level, 0);
        SoundTests.Listen();
        var isHeard = false;
        play.Until(() =>
        {
            // The |= asks on each poll and keeps a tap once it was heard, even if later polls hear
            // none.
            isHeard |= SoundTests.IsHeard(play, "tap");
            if (Hero.Level != seen) (seen, frames) = (Hero.Level, 0);
            // Whoever cheers for a new level meanwhile takes the finger off the button, or covers it; it comes back.
            if (ButtonWith("exp") is { IsDown: false } || ++frames % patience == 0)
            {
                // Up goes before Down, so a finger that still counts as down is lifted before it
                // presses again. If the button is up at the first poll, this is also the first
                // press.
                play.Game.Runtime.Input.Push(new PointerEvent(PointerAction.Up, 0, place.MidX, place.MidY));
                play.Game.Runtime.Input.Push(new PointerEvent(PointerAction.Down, 0, place.MidX, place.MidY));
            }
            return Hero.Level >= level + 4;
        });
        Assert.True(isHeard);
        play.Game.Runtime.Input.Push(new PointerEvent(PointerAction.Up, 0, place.MidX, place.MidY));
        play.Game.Host.Run(2);
        play.Settle();
        // Taken after the release has settled, so a level asked for before it is already in. Two
        // more seconds must then bring no further one.
        level = Hero.Level;
        play.Game.Host.RunSeconds(2f);
        play.Settle();
        Assert.Equal(level, Hero.Level);
        Assert.NotNull(FindControl<Label>(Find<HeroInformationPopup>()!.Control,
            label => label.Text.StartsWith(Texts.Format("UI_Common_Text_1", level) + "/", StringComparison.Ordinal)));
        Assert.True(QuestManager.Instance.FindQuestData(LevelUpQuest)!.IsCompleteCondition());
    }

    [Fact]
    public void A_hero_who_is_held_stops_with_the_finger_however_late_the_server_answers()
    {
        using var play = Begin(
            With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.HeroExp, Variable2 = 100_000 }), isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.ShowHeroInformation, Hero);
        play.TapUntil(static () => Find<HeroInformationPopup>() is null ? null : ButtonWith("exp"), static () => Hero.Level > 1);

        // Set after the first level is bought, so that just the held presses meet answers that
        // take a second.
        Client.NetworkDelay = 1f;
        var (level, button) = (Hero.Level, ButtonWith("exp")!);
        play.Push(PointerAction.Down, button);
        play.Until(() => Hero.Level >= level + 2);
        play.Push(PointerAction.Up, button);
        // Read in the same moment in which the finger leaves. With level 4 here, 4 and 5 pass
        // below, and 6 would mean that the hero went on growing without a finger.
        level = Hero.Level;
        play.Settle();
        // One was asked for before the finger left.
        Assert.InRange(Hero.Level, level, level + 1);
    }

    [Fact]
    public void A_level_that_waits_for_the_server_is_not_bought_for_the_next_hero()
    {
        const long wim = 1100101;
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = wim, Variable2 = 1 },
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.HeroExp, Variable2 = 100_000 }), isHunting: true);
        var (first, next) = (Player.HeroDataList[0], Player.HeroDataList[1]);
        EventManager.Instance.DispatchEvent(EventType.ShowHeroInformation, first);
        play.Until(static () => Find<HeroInformationPopup>() is not null);
        play.Settle();

        // Goes out first, so that the click on the level button comes while another request is
        // under way. No frame runs between this line and SetData, so the page changes hero right
        // behind the click.
        Assert.True(Client.ReqContentsAccess(eDefineContentsType.Mission, 0, static () => { }));
        ButtonWith("exp")!.Click();
        Find<HeroInformationPopup>()!.SetData(next);
        play.Until(static () => Client.IsIdle);
        play.Game.Host.Run(2);
        play.Settle();
        // The waiting level must lapse altogether: neither the hero it was meant for nor the one
        // now on the page may leave level 1.
        Assert.Equal((1, 1), (first.Level, next.Level));
    }

    [Fact]
    public void Who_grows_on_the_field_grows_on_after_a_story()
    {
        using var play = Begin(
            With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.HeroExp, Variable2 = 100_000 }), isHunting: true);
        play.EnterField();
        GameEvents.PartyInfoPanel.Raise(Hero);
        play.Game.Host.RunSeconds(0.5f);
        play.TellStory();
        play.Game.Host.RunSeconds(0.5f);
        var level = Hero.Level;
        // Looked for after the story, in the popup that is open then, and tapped once for exactly
        // one level.
        play.Tap(FindControl<Button>(Find<PartyPopup>()!.Control, static button => button.Icon == "exp")!);
        play.Settle();
        Assert.Equal(level + 1, Hero.Level);
    }

    [Fact]
    public void Spare_cards_buy_a_grade()
    {
        const long freeTen = 1800120;
        using var play = Begin(static async server =>
        {
            await using var player = await server.Join("Lumo");
            // One draw on each of four days of the server's clock gathers the spare cards, before
            // the game itself takes part. The player is disposed of before the name goes back to
            // Begin.
            for (var day = 0; day < 4; day++)
            {
                await player.Ask<AnsGachaPickUp>(new ReqGachaPickUp { TID = freeTen });
                server.Clock.Advance(TimeSpan.FromDays(1));
            }
            return "Lumo";
        }, isHunting: true);
        // The hero with the most spare cards is taken, whoever that is. IsUpgradable is checked
        // before the page opens, so a lack of cards shows here and not as a button that does
        // nothing.
        var hero = Player.HeroDataList.MaxBy(static hero => hero.Stack)!;
        var cards = hero.Stack;
        Assert.True(hero.IsUpgradable());

        EventManager.Instance.DispatchEvent(EventType.ShowHeroInformation, hero);
        play.TapUntil(static () => ButtonWith("upgrade"), static () => Find<HeroUpgradeResultPopup>() is not null);
        play.Settle();
        Assert.Equal(1, hero.Grade);
        Assert.True(hero.Stack < cards);
    }

    [Fact]
    public void A_hero_who_starts_over_gives_back_what_was_promised()
    {
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 50 },
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.HeroEXPStone, Variable2 = 10 }));
        // The amount held is noted before the reset, as the gain is worked out from it at the end.
        var (question, held) = (new HeroLevelResetPopup(), HeroExp());
        play.Game.Host.Scene.Add(question.AsControl());
        question.SetData(Hero.TID);
        // The texts are copied before the confirmation, so they are what the player was promised
        // and not what the popup shows later.
        var promised = question.Object.Below().OfType<Label>().Select(static label => label.Text).ToList();
        question.OnClickConfirm();
        play.Until(static () => Hero.Level == 1);
        play.Settle();
        // The gain must be the whole text of one label, grouped as the game's culture does it:
        // 12345 would have to appear as 12,345 where a comma parts the thousands.
        Assert.Contains((HeroExp() - held).ToString("N0", Texts.Culture), promised);

        static long HeroExp() => Player.BrevansData.GetGoods(eDefineGoods.HeroExp);
    }

    /// <summary>
    /// Brings a quest to its end by counting its condition directly, without playing it. It returns
    /// when the quest has left the list, so what follows can wait for its successor.
    /// </summary>
    private static void FinishQuest(Play play, long quest, eDefineConditionType condition, long id, long count)
    {
        play.Until(() => QuestManager.Instance.FindQuestData(quest) is not null);
        QuestManager.Instance.UpdateQuest(condition, id, count);
        // A quest that has already gone from the list ends the wait as well, instead of letting it
        // run out.
        play.Until(() => QuestManager.Instance.FindQuestData(quest) is not { } data || data.IsCompleteCondition());
        play.Settle();
        QuestManager.Instance.AddQuestReward(quest);
        play.Until(() => QuestManager.Instance.FindQuestData(quest) is null);
    }

    /// <summary>
    /// Needs an open hero page and fails without one. On an open page it gives null while no button
    /// has the icon, which TapUntil is given as it is.
    /// </summary>
    private static Button? ButtonWith(string icon) => FindControl<Button>(Find<HeroInformationPopup>()!.Control, button => button.Icon == icon);
}
