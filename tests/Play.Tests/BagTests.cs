/*
 * Plays economy features end to end, with a real client and the test server in one process:
 * opening items from the bag, claiming missions and their bonus, the daily dish with its puppet
 * show, dishes that strengthen the party, and the quick slot. Each test begins a game with admin
 * commands that hand out what it needs, opens a popup through the shortcut event, taps controls
 * found in its tree, and then reads the outcome from the player's data or from the screen. The
 * game moves forward just when a test runs, settles or waits on it, so the order of taps, waits
 * and checks is part of what is tested. Several tests delay answers, cut the connection or move
 * the clock to reach states that quick play would miss.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Cook;
using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Features.Economy.Missions;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>What a player earns beside the hunt and carries in the bag, with both sides of the game.</summary>
public sealed class BagTests
{
    [Fact]
    public void Boxes_are_opened_all_at_once_or_for_one_choice()
    {
        const long crate = 2302;
        const long invitation = 2401;
        const long korr = 1102001;
        // The two stacks have different sizes on purpose, because Thing finds a slot by the count
        // written on it: "3" is the crates and "2" the invitations.
        using var play = Begin(With(Give(crate, 3), Give(invitation, 2)), isHunting: true);
        var bag = Open<InventoryPopup>(play, eDefineUiMoveType.InvenPopupExpendablesTab);

        play.Tap(Thing(bag, "3"));
        play.Tap(PrimaryButton(bag));
        Close<BoxRewardPopup>(play);
        // One press used up the whole stack of three, and a stack that is used up is no longer
        // found at all.
        Assert.Null(Player.FindItemData(crate));

        play.Tap(Thing(bag, "2"));
        var choice = Find<ItemSelectBoxPopup>()!;
        play.Tap(FindControl<RewardCell>(choice.Control, static cell => cell.IsData(eDefineMetaType.Hero, korr))!);
        play.Tap(PrimaryButton(choice));
        Close<BoxRewardPopup>(play);
        Assert.NotNull(Player.FindHeroData(korr));
        Assert.Equal(1, Player.FindItemData(invitation)!.StackCount);
        // One of the two invitations is left, so the choice stays open for the next pick.
        Assert.True(choice.IsActive);
    }

    [Fact]
    public void Missions_pay_and_earn_their_bonus()
    {
        long[] daily = [11001, 11002, 11003];
        using var play = Begin(
            With([.. daily.Select(static id => new ReqAdminCommand { Type = eAdminCommandType.UpdateQuest, Variable1 = id, Variable2 = 500 })]),
            isHunting: true);
        var missions = Open<MissionPopup>(play, eDefineUiMoveType.MissionPopupDailyTab);
        // Read before the claim, as the balance is compared with it afterwards.
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);

        play.Tap(FindControl<Button>(missions.Control, static button => button is { Kind: ButtonKind.Primary, Icon: "gift" })!);
        Close<MissionRewardPopup>(play);

        Assert.All(daily, static id => Assert.True(QuestManager.Instance.FindQuestData(id)!.RewardCompleted));
        // Three claimed missions are enough for the first of the three bonus steps, and the same
        // press has to collect that step too.
        Assert.Equal([true, false, false], QuestManager.Instance.FindMissionProgressList(eDefineQuestType.DailyMission)!.Select(static step => step.Received));
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.Ruby) > rubies);
        Assert.False(QuestManager.Instance.HasCompletableQuest(eDefineQuestType.DailyMission));
    }

    [Fact]
    public void Quick_taps_on_missions_show_all_they_bring_and_ask_for_no_bonus_twice()
    {
        long[] daily = [11001, 11002, 11003];
        using var play = Begin(
            With([.. daily.Select(static id => new ReqAdminCommand { Type = eAdminCommandType.UpdateQuest, Variable1 = id, Variable2 = 500 })]),
            isHunting: true);
        var missions = Open<MissionPopup>(play, eDefineUiMoveType.MissionPopupDailyTab);
        // Answers now come late, so the taps below fall while earlier claims are still unanswered.
        Client.NetworkDelay = 1f;
        // ToList fixes the set of buttons before the first tap, because a claim may change the
        // tree that is being walked.
        foreach (var claim in missions.Control.Below().OfType<Button>().Where(static button => button is { IsActive: true, Text: "Claim" }).ToList()) QuickTap(claim);
        play.Until(() => daily.All(static id => QuestManager.Instance.FindQuestData(id)!.RewardCompleted));
        play.Game.Host.RunSeconds(0.5f);
        var rewards = Find<MissionRewardPopup>()!;
        // The three claims have to end up added together in one popup: 3 times 12, so a slot that
        // reads "36". A popup that showed just the last answer would read "12".
        Assert.NotNull(FindControl<Slot>(rewards.Control, static slot => slot.Count == $"{3 * 12}"));

        Close<MissionRewardPopup>(play);
        var bonus = FindControl<MissionProgressCell>(missions.Control, static step => step.CanReceiveReward)!;
        QuickTap(bonus);
        // The second tap comes three frames after the first, long before the delayed answer can
        // mark the step as received.
        QuickTap(bonus);
        Close<MissionRewardPopup>(play);
        // Runs on for longer than the network delay, so that a refusal of a second request would
        // have arrived before the error code is read.
        play.Game.Host.RunSeconds(2f);
        play.Settle();
        Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);

        // Taps the middle of the control and runs three frames without settling, which keeps the
        // answer on its way when the next tap comes.
        void QuickTap(Control control)
        {
            play.Game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);
            play.Game.Host.Run(3);
        }
    }

    /// <summary>
    /// The connection comes back either on the open screen or behind a story, and the mission list
    /// has to catch up in both cases.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claimed_mission_whose_answer_was_lost_makes_room_for_the_next_one(bool isStoryTold)
    {
        const long first = 14101, next = 14102;
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.UpdateQuest, Variable1 = first, Variable2 = 1 }), isHunting: true);
        var missions = Open<MissionPopup>(play, eDefineUiMoveType.MissionPopupDailyTab);
        var bar = FindControl<TabBar>(missions.Control)!;
        bar.Selected = 3;
        play.Game.Host.RunSeconds(0.5f);
        var claim = FindButton(missions.Control, "Claim")!;
        // The cut is made at the answer, so the server has already booked the claim while the
        // client has heard nothing of it.
        play.Server.Server.Faults.CutAt(nameof(AnsRewardQuest));
        play.Touch(claim);
        if (isStoryTold) play.TellStory(ComeBack);
        else ComeBack();
        play.Game.Host.RunSeconds(0.5f);

        Assert.NotNull(QuestManager.Instance.FindQuestData(next));
        // The next mission has taken the place of the claimed one but isn't fulfilled yet, so no
        // claim may be offered.
        Assert.Null(FindButton(missions.Control, "Claim"));
        Assert.NotNull(FindControl<Label>(missions.Control, static label => label.Text == Texts.Find(TableManager.Instance.Get<TableQuest>(next)!.TitleTID)));

        void ComeBack()
        {
            // The client needs a moment to notice the cut. Without this wait the next one could
            // pass at once, on the connection that is about to be lost.
            play.Until(static () => Client.IsReconnectFlow);
            play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
            play.Settle();
        }
    }

    [Fact]
    public void A_dish_is_served_when_the_curtain_falls()
    {
        using var play = Begin(isHunting: true);
        var cook = Open<DailyCookPopup>(play, eDefineUiMoveType.DailyCookPopup);
        var ladder = TableManager.Instance.Constants.ADRewardID_DailyCook;

        play.Tap(PrimaryButton(cook));
        // Whoever leaves the show early gets nothing: the step stays at 0.
        Find<PuppetShowPopup>()!.OnClickClose();
        play.Settle();
        Assert.Equal(0, Player.GetAdvData(ladder).Step);

        play.Tap(PrimaryButton(cook));
        // Here the show runs to its end, and the wait inside Close lasts until the reward appears.
        Close<DailyCookRewardPopup>(play);
        Assert.Equal(1, Player.GetAdvData(ladder).Step);

        // A show that ends while the server is away is paid when it is back, and once.
        play.Tap(PrimaryButton(cook));
        // Connections are refused before the client is cut off, so it can't slip back in before
        // the show has ended.
        play.Server.Server.Faults.RefuseConnects = true;
        Client.DisconnectClient(reconnectEnabled: true);
        play.Until(static () => Find<PuppetShowPopup>() is null);
        Assert.Equal(1, Player.GetAdvData(ladder).Step);
        play.Server.Server.Faults.RefuseConnects = false;
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        Close<DailyCookRewardPopup>(play);
        play.Settle();
        // Exactly 2: a lost reward would leave 1, and one paid twice would give 3.
        Assert.Equal(2, Player.GetAdvData(ladder).Step);
    }

    [Fact]
    public void A_dish_strengthens_the_party_for_half_an_hour()
    {
        const long pepperPie = 2201;
        using var play = Begin(With(Give(pepperPie, 1)), isHunting: true);
        var bag = Open<InventoryPopup>(play, eDefineUiMoveType.InvenPopupCookTab);
        // Measured before the dish is eaten, as the expected value is this one plus 0.15.
        var plain = Damage();

        play.Tap(Thing(bag, "1"));
        play.Tap(PrimaryButton(bag));
        play.Until(static () => Player.GlobalBuffs.Count > 0);

        Assert.Equal(plain + 0.15f, Damage(), 3);

        static float Damage() => CharacterManager.Instance.MyLeader!.SimulationCharacter!.Stat.IncreaseDamage;
    }

    [Fact]
    public void The_quick_slot_serves_again_although_the_clock_was_set_back()
    {
        const long soup = 2101;
        using var play = Begin(With(Give(soup, 2)), isHunting: true);
        play.EnterField();
        Player.QuickSlotRegistItemTID = soup;
        // Setting the registered item doesn't go through the slot's own controls, so the event
        // tells the slot to show it.
        EventManager.Instance.DispatchEvent(EventType.QuickSlotUpdate);
        var slot = UIManager.Instance.RootCanvas!.GetComponentInChildren<QuickSlot>()!;
        var left = Player.FindItemData(soup)!.StackCount;

        Drink();
        // Three hours back: if the slot waited for a clock time kept from the first drink, the
        // second drink would be refused.
        play.MoveTo(play.Server.Clock.Now.AddHours(-3));
        Drink();

        void Drink()
        {
            play.Tap(slot.Control);
            play.Settle();
            // The captured count is lowered before it is compared, so each call expects exactly
            // one soup less than the call before, whatever the player started with.
            Assert.Equal(--left, Player.FindItemData(soup)!.StackCount);
        }
    }

    private static ReqAdminCommand Give(long item, long count) => new() { Type = eAdminCommandType.AddItem, Variable1 = item, Variable2 = count };

    /// <summary>
    /// Opens a popup the way a quest's shortcut does. The leader must be there and no dialogue may
    /// be open before the event is sent, and half a second lets the popup come in. A popup that
    /// didn't open comes back as null despite the return type.
    /// </summary>
    private static T Open<T>(Play play, eDefineUiMoveType way) where T : BasePopup
    {
        play.Until(static () => CharacterManager.Instance.MyLeader is not null && UIManager.Instance.DialogEventTID == 0);
        EventManager.Instance.DispatchEvent(EventType.QuestShortcut, (int)way, 0L);
        play.Game.Host.RunSeconds(0.5f);
        return Find<T>()!;
    }

    /// <summary>
    /// Waits for the popup before closing it, so a call also checks that the popup comes at all: if
    /// it doesn't, the wait fails the test.
    /// </summary>
    private static void Close<T>(Play play) where T : BasePopup
    {
        play.Until(static () => Find<T>() is not null);
        Find<T>()!.ClosePopup();
        play.Settle();
    }

    /// <summary>
    /// Finds a slot by its written count, so the things a test hands out need counts that differ
    /// from each other.
    /// </summary>
    private static Slot Thing(BasePopup popup, string count) => FindControl<Slot>(popup.Control, slot => slot.Count == count)!;

    private static Button PrimaryButton(BasePopup popup) => FindControl<Button>(popup.Control, static button => button.Kind == ButtonKind.Primary)!;
}
