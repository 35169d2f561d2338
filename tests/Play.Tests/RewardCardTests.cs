/*
 * Checks the card that announces a guide reward: when it appears, what ends it, what hides it and
 * that it covers no button. Most tests begin a hunt, enter the field and raise the reward event,
 * through Show or directly, then look for the card with Card, which is null while none is shown.
 * Two tests earn the reward through the quest panel instead. Ends and Covers feed the theories
 * with actions that close the card or take its place.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>What the guide pays is told on a card in the sky, and the fight goes on below it.</summary>
public sealed class RewardCardTests
{
    /// <summary>
    /// Step, NextStep and Rank are steps of the guide; Mission is a quest whose reward must leave
    /// the card as it is.
    /// </summary>
    private const long Step = 10001, NextStep = 10003, Mission = 11001, Rank = 10004;

    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "reward-card");

    /// <summary>
    /// The text names the way in the failure message, and the action carries it out on a card that
    /// Show has just brought up. For time, the 0.3 seconds in Show come on top, so the limit is
    /// surely passed.
    /// </summary>
    public static TheoryData<string, Action<Play>> Ends => new()
    {
        { "a tap on it", static play => play.Game.Host.Tap(Card!.Control.CanvasBounds.Right - 200f, 240f) },
        { "the back key", static play => play.PressBack() },
        { "time", static play => play.Game.Host.RunSeconds(TableManager.Instance.Constants.RewardPopupAutoCancelTime) },
    };

    /// <summary>What takes its place, and gives it back.</summary>
    public static TheoryData<string, Action, Action> Covers => new()
    {
        { "the mailbox", static () => Hud.OnClickMail(), static () => Hud.CloseAllPopup() },
        { "the heroes", static () => Hud.OnClickHeroList(), static () => Hud.CloseAllPopup() },
        { "the menu", static () => FindControl<RoundButton>(Hud.Control, static button => button.Icon == "menu")!.Click(), static () => Hud.EscapeWidget() },
        { "the tall chat", static () => Chat.ToggleExpand(expand: true), static () => Chat.ToggleExpand(expand: false) },
    };

    /// <summary>
    /// Looked up at each use, so the actions above, which are built before a game runs, find the
    /// HUD of their own game.
    /// </summary>
    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    private static ChatPanel Chat => Hud.Object.GetComponentInChildren<ChatPanel>()!;

    private static QuestRewardPopup? Card => Find<QuestRewardPopup>();

    [Fact]
    public void It_comes_together_with_what_the_step_has_opened()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var step = QuestManager.Instance.FindQuestData(Step)!;
        // The step is fulfilled through its own condition type, as play would do it, and the
        // reward is then fetched with a tap on the panel.
        QuestManager.Instance.UpdateQuest(step.QuestTable!.ConditionType, 0, 1);
        play.Until(() => step.IsCompleteCondition());
        play.Settle();
        play.Tap(Hud.Object.GetComponentInChildren<QuestPanel>()!.Control);
        play.Until(static () => Card is not null && Find<ContentsOpenPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "news.png"));
    }

    /// <summary>
    /// Raises the two in either order, as the card must lie on top whether it came first or second.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_lies_bright_above_what_is_new_and_stays_when_that_goes(bool isFirst)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        if (isFirst) Show(play, Step);
        GameEvents.ContentsOpen.Raise(ContentIDs.Training);
        play.Until(static () => Find<ContentsOpenPopup>() is not null);
        if (!isFirst) Show(play, Step);
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"news-{isFirst}.png"));
        // Reaches tells whether a finger would get to the plate, so this fails if the popup about
        // new contents covers it.
        Assert.True(play.Reaches(Card!.Control.Below().OfType<Plate>().Single()));

        play.PressBack();
        // The first press of the back key takes the popup and leaves the card; the second takes
        // the card.
        Assert.Equal((true, false), (Find<ContentsOpenPopup>() is null, Card is null));
        play.PressBack();
        Assert.Null(Card);
    }

    /// <summary>Where the reward was, the next step leads to its screen now.</summary>
    [Fact]
    public void Quick_taps_lead_nowhere()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.FollowGuide(Rank);
        var step = QuestManager.Instance.FindQuestData(Rank)!;
        // Writes the full count over the present one, which completes the step without playing it.
        QuestManager.Instance.AddQuestUpdate(step.QuestID, step.QuestTable!.ConditionCount, overwrite: true);
        play.Until(() => step.IsCompleteCondition());
        play.Settle();
        // What the steps before have opened.
        play.Until(static () => Find<ContentsOpenPopup>() is not null);
        // Several may be waiting, one behind the other. The second after each closing gives the
        // next the time to appear, and the loop ends when none does.
        for (; Find<ContentsOpenPopup>() is { } news; play.Game.Host.RunSeconds(1f)) news.ClosePopup();
        var panel = Hud.Object.GetComponentInChildren<QuestPanel>()!;
        Assert.Equal(Rank, panel.QuestData?.QuestID);
        // The place is kept from before the first tap, because the later taps must hit the same
        // spot even when the panel changes.
        var place = panel.Control.CanvasBounds;
        Tap();
        play.Until(() => panel.QuestData?.QuestID != Rank);
        // Three taps of 0.2 seconds follow the change of step and must open nothing. After one
        // more second the same tap does lead to the new step's screen.
        for (var tap = 0; tap < 3; tap++) Tap();
        Assert.False(Hud.IsAnyPopupEnabled());
        play.Game.Host.RunSeconds(1f);
        Tap();
        play.Until(static () => Hud.IsAnyPopupEnabled());

        void Tap()
        {
            play.Game.Host.Tap(place.MidX, place.MidY);
            play.Game.Host.RunSeconds(0.2f);
        }
    }

    /// <summary>The party has eaten everything that the kitchen knows.</summary>
    [Fact]
    public void No_button_is_below_it()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var later = Player.CurrentServerTime.AddHours(1);
        Player.SetRemoveADData(1, later);
        // Six dishes, 2201 to 2206, and the removed advertisements make the seven buff icons
        // counted below. The event has the HUD draw them.
        Player.InitGlobalBuffs([.. Enumerable.Range(2201, 6).Select(dish => ((long)dish, later))]);
        EventManager.Instance.DispatchEvent(EventType.AddBuff);
        play.Game.Host.RunSeconds(0.5f);
        // Gathered before the card is shown; afterwards a button beneath it would no longer be
        // reachable and would drop out of the very list that is checked.
        var buttons = Hud.Control.Below().OfType<Control>()
            .Where(control => control is Pressable or TapArea or BuffItem && control.IsActive && play.Reaches(control)).ToList();
        Assert.Equal(7, buttons.OfType<BuffItem>().Count());

        Show(play, Step);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "buffs.png"));
        var card = Card!.Control.Below().OfType<Plate>().Single().CanvasBounds;
        Assert.All(buttons, button => Assert.False(button.CanvasBounds.IntersectsWith(card), $"{button.Name} {button.CanvasBounds}"));
    }

    [Theory]
    [MemberData(nameof(Ends))]
    public void It_goes_by(string way, Action<Play> end)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Show(play, Step);
        end(play);
        play.Game.Host.Run(2);
        Assert.True(Card is null, way);
    }

    [Fact]
    public void The_next_reward_takes_its_place_and_a_mission_does_not()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var name = Show(play, Step);
        // The text of the card tells which reward it shows: a mission leaves it unchanged, and the
        // next step of the guide replaces it.
        Assert.Equal(name, Show(play, Mission));
        Assert.NotEqual(name, Show(play, NextStep));
    }

    [Theory]
    [MemberData(nameof(Covers))]
    public void It_leaves_its_place_and_the_next_waits_for_it(string what, Action cover, Action uncover)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Show(play, Step);
        cover();
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(Card is null, what);
        // Raised directly and not through Show, which reads the card and would find none while the
        // place is taken.
        GameEvents.QuestReward.Raise([(NextStep, 1)]);
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(Card is null, what);

        uncover();
        // The reward raised while the place was taken isn't lost: the card comes back by itself,
        // with no further event.
        play.Until(static () => Card is not null);
    }

    [Fact]
    public void Whoever_slept_sees_it_afterwards()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.SleepModePopup);
        GameEvents.QuestReward.Raise([(Step, 1)]);
        // Sleeps a second longer than a card would stay, so a card that used up its time unseen
        // would be gone by now.
        play.Game.Host.RunSeconds(TableManager.Instance.Constants.RewardPopupAutoCancelTime + 1f);
        Assert.True(Find<SleepModePopup>()!.ClosePopup());
        play.Until(static () => Card is not null);
    }

    /// <returns>What the card says.</returns>
    private static string Show(Play play, long quest)
    {
        // Needs a free sky: the card must be there after 0.3 seconds, since its labels are read at
        // once.
        GameEvents.QuestReward.Raise([(quest, 1)]);
        play.Game.Host.RunSeconds(0.3f);
        return string.Join(' ', Card!.Control.Below().OfType<Label>().Select(static label => label.Text));
    }
}
