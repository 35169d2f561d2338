/*
 * Plays the roulette wheel through its popup and compares the tickets held with the spins counted
 * in RouletteData. Each test starts its own play with Begin, takes the GameWidget from Hud and
 * opens RouletteEventPopup from it. Until waits for a condition that depends on an answer, while
 * Run and RunSeconds move the host on by a fixed amount, which is how the tests show that
 * something does not appear. The tests share no state of their own beyond one constant.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Roulette;
using Honeymoor.Game.Tests;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>A player tries their luck at the wheel, with both sides of the game.</summary>
public sealed class WheelTests
{
    /// <summary>
    /// Goes to FollowGuide in the first test: the wheel button is absent before that call and
    /// present, with a dot, after it.
    /// </summary>
    private const long AfterTheWheel = 10025;

    [Fact]
    public void The_guide_opens_the_wheel_and_pays_for_the_first_spin()
    {
        using var play = Begin(isHunting: true);
        var hud = Hud(play);
        CloseGreetings(play);
        // The button has to be missing first, or finding it later would say nothing about the
        // guide.
        Assert.Null(WheelButton(hud));
        play.FollowGuide(AfterTheWheel);
        play.Game.Host.Run(2);
        Assert.True(WheelButton(hud) is { HasDot: true });
        // Whatever opened while the guide was followed is closed before the button is tapped.
        CloseGreetings(play);
        play.Tap(WheelButton(hud)!);
        var popup = Find<RouletteEventPopup>()!;
        // Ten tickets are the price of exactly one spin: 10 held here, 0 held and one play counted
        // after the tap.
        Assert.Equal(10, Held());

        // The button is picked by the price under it; "10" is the single spin, "100" the larger
        // one.
        play.Tap(FindControl<Button>(popup.Control, static button => button.Under == "10")!);
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal((0, 1), (Held(), Player.RouletteData.TotalPlayCount));
    }

    [Fact]
    public void Tickets_become_spins_until_they_run_out()
    {
        const long tickets = 24;
        // With 24 tickets two spins of 10 can be paid and 4 remain, too few for a third.
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RouletteTicket, Variable2 = tickets }), isHunting: true);
        Hud(play).OnClickRoulleteEvent();
        play.Until(static () => Find<RouletteEventPopup>() is not null);
        var popup = Find<RouletteEventPopup>()!;
        popup.SkipRouletteResult();

        // Ten spins cost more than there is.
        popup.OnClickRoulette(EButtonType.Multi);
        // Settling gives a request that went out by mistake time to be answered, so the unchanged
        // numbers are not merely read too early.
        play.Settle();
        Assert.Equal((tickets, 0), (Held(), Player.RouletteData.TotalPlayCount));

        // A hasty second tap costs nothing.
        popup.OnClickRoulette(EButtonType.Auto);
        // No step of the host lies between the two calls, so the second comes while the first is
        // still under way.
        popup.OnClickRoulette(EButtonType.Auto);
        // Auto goes on by itself for as long as the tickets last: 24, 14, 4.
        play.Until(static () => Player.RouletteData.TotalPlayCount == 2);
        // A count of 2 only says that the second spin was answered. Waiting for a button with a
        // price and settling once more leaves room for a third spin to show, if one were started.
        play.Until(() => FindControl<Button>(popup.Control, static button => button.Under.Length > 0) is not null);
        play.Settle();
        Assert.Equal((tickets - 20, 2), (Held(), Player.RouletteData.TotalPlayCount));

        // All prizes of the chain lie on the wheel; the back key takes them first.
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        // EscapePopup returns false while prizes are open and closes those instead; with none left
        // it returns true.
        Assert.False(popup.EscapePopup());
        play.Until(static () => Find<CommonRewardPopup>() is null);
        Assert.True(popup.EscapePopup());
    }

    [Theory]
    [InlineData(EButtonType.One)]
    [InlineData(EButtonType.Multi)]
    public void Whoever_has_closed_a_prize_can_go_on(EButtonType button)
    {
        // The 200 tickets pay for two rounds at the 100 shown under the multi button, and not for
        // a third.
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RouletteTicket, Variable2 = 200 }), isHunting: true);
        Hud(play).OnClickRoulleteEvent();
        play.Until(static () => Find<RouletteEventPopup>() is not null);
        var popup = Find<RouletteEventPopup>()!;
        popup.SkipRouletteResult();
        popup.OnClickRoulette(button);
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        Find<CommonRewardPopup>()!.ClosePopup();
        play.Game.Host.Run(2);

        // Only the single spin is pressed again. The multi round goes on by itself once its prize
        // is closed, and ten spins count as one play, so both cases end at 2.
        if (button == EButtonType.One) popup.OnClickRoulette(button);
        play.Settle();
        Assert.Equal(2, Player.RouletteData.TotalPlayCount);
    }

    /// <summary>However the player leaves, and whenever the answer comes.</summary>
    [Theory]
    [InlineData(EButtonType.One, Leave.ByItsButton, 0f)]
    [InlineData(EButtonType.One, Leave.ByItsButton, 1f)]
    [InlineData(EButtonType.One, Leave.ByTheBackKey, 0f)]
    [InlineData(EButtonType.One, Leave.ForAnotherMenu, 0f)]
    [InlineData(EButtonType.One, Leave.WithoutConnection, 0f)]
    [InlineData(EButtonType.One, Leave.AfterAStory, 1f)]
    [InlineData(EButtonType.Multi, Leave.ByItsButton, 0f)]
    public void A_prize_is_seen_once_though_the_player_leaves_while_the_wheel_turns(EButtonType button, Leave leave, float networkDelay)
    {
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.RouletteTicket, Variable2 = 100 }), isHunting: true);
        play.EnterField();
        var hud = Hud(play);
        hud.OnClickRoulleteEvent();
        play.Until(static () => Find<RouletteEventPopup>() is not null);
        var popup = Find<RouletteEventPopup>()!;
        play.Game.Host.RunSeconds(0.5f);
        // Set once the popup is open, so opening it is not slowed; it stays in force for the spin
        // at the end too.
        Client.NetworkDelay = networkDelay;
        play.Tap(FindControl<Button>(popup.Control, found => found.Under == (button == EButtonType.One ? "10" : "100"))!);
        // Without a delay the player leaves after the answer has come but before the wheel stops.
        // With a delay of 1 the test goes on at once, so leaving can come before the answer.
        if (networkDelay == 0f) play.Until(static () => Player.RouletteData.TotalPlayCount == 1);
        Assert.Null(Find<CommonRewardPopup>());

        if (leave == Leave.WithoutConnection) play.Reconnect();
        if (leave == Leave.AfterAStory) play.TellStory();
        if (leave == Leave.ByTheBackKey) play.PressBack();
        else if (leave == Leave.ForAnotherMenu) hud.OnClickInventory();
        else popup.OnClickClose();
        play.Game.Host.RunSeconds(0.5f);
        Assert.False(popup.IsActive);
        if (leave == Leave.ForAnotherMenu)
        {
            // It would cover what they went for.
            Assert.Null(Find<CommonRewardPopup>());
            hud.CloseAllPopup();
        }
        // An empty popup is not enough: the prize counts as seen when a RewardCell is in it.
        play.Until(static () => Find<CommonRewardPopup>()?.Control is { } shown && FindControl<RewardCell>(shown) is not null);
        Assert.Equal(1, Player.RouletteData.TotalPlayCount);
        Find<CommonRewardPopup>()!.ClosePopup();
        // One more second gives a second telling of the same prize time to appear.
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Find<CommonRewardPopup>());

        // Nor is one that was seen on the wheel told again.
        hud.OnClickRoulleteEvent();
        play.Game.Host.RunSeconds(1f);
        popup.OnClickRoulette(EButtonType.One);
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        Find<CommonRewardPopup>()!.ClosePopup();
        popup.ClosePopup();
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Find<CommonRewardPopup>());
    }

    [Fact]
    public void Each_day_has_its_prizes_before_the_first_spin()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var hud = Hud(play);
        hud.OnClickRoulleteEvent();
        play.Until(static () => Find<RouletteEventPopup>() is not null);
        var popup = Find<RouletteEventPopup>()!;
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(ShowsToday());

        // While it is looked at, and while it is closed.
        BeginDay();
        Assert.True(ShowsToday());
        popup.ClosePopup();
        BeginDay();
        hud.OnClickRoulleteEvent();
        play.Game.Host.RunSeconds(0.5f);
        Assert.True(ShowsToday());

        // Moves the server's clock on by a day. The group must really change, or the next
        // ShowsToday would pass with yesterday's cells.
        void BeginDay()
        {
            var yesterday = Player.RouletteData.GroupId;
            play.Server.Clock.Advance(TimeSpan.FromDays(1));
            play.Settle();
            Assert.NotEqual(yesterday, Player.RouletteData.GroupId);
        }

        // Takes the Normal rows of the player's current GroupId, looks up the package of each and
        // asks for an active cell showing its first item. The order of the cells doesn't matter.
        bool ShowsToday()
        {
            var cells = popup.Control.Below().OfType<RewardCell>().Where(static cell => cell.IsActive).ToList();
            return TableManager.Instance.Group<TableRouletteRewardGroup>()!.FindGroupData(eDefineRouletteType.Normal, Player.RouletteData.GroupId)!
                .Select(static row => TableManager.Instance.Get<TablePackage>(row.RewardPackageID)!)
                .All(prize => cells.Exists(cell => cell.IsData(prize.GetMetaType(0), prize.GetMetaID(0))));
        }
    }

    /// <summary>
    /// The first three values are ways out. The last two are events that happen before the player
    /// leaves by the close button.
    /// </summary>
    public enum Leave
    {
        ByItsButton,
        ByTheBackKey,
        ForAnotherMenu,
        WithoutConnection,

        /// <summary>The answer comes meanwhile.</summary>
        AfterAStory,
    }

    /// <summary>New players are told much, one thing after the other.</summary>
    private static void CloseGreetings(Play play)
    {
        // Counts steps of 0.1 in which neither a dialog nor a popup is there, and ends after 30 of
        // them. Closing something sets the count to 0 and the loop raises it to 1, so 29 more
        // quiet steps are needed. A dialog without a popup starts the count again too.
        for (var quiet = 0; quiet < 30; quiet++)
        {
            play.Game.Host.Run(1, 0.1f);
            if (UIManager.Instance.DialogEventTID == 0 && Find<BasePopup>() is null) continue;
            Find<BasePopup>()?.ClosePopup();
            quiet = 0;
        }
    }

    private static GameWidget Hud(Play play)
    {
        // The widget is looked up only once there is a leader, and must exist by then.
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        return UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
    }

    /// <summary>
    /// Gives null when there is no such button, which the first test relies on.
    /// </summary>
    private static RoundButton? WheelButton(GameWidget hud) => FindControl<RoundButton>(hud.Control, static button => button.Icon == "wheel");

    private static long Held() => Player.BrevansData.GetGoods(eDefineGoods.RouletteTicket);
}
