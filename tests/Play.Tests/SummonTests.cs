/*
 * Takes a player through summoning: the guide's first ten, repeated and automatic summons, level
 * rewards, and taps that come too fast. A summon starts from a button or directly with
 * ReqGachaPickUp, its answer opens the cards or, in the compact view, a list, and the tests then
 * read the goods to see what was paid. Several tests slow the network or tell a story in between,
 * so that an answer meets a changed screen. Tickets are handed out in exact numbers, because the
 * moment they run out, and rubies would be next, is what many checks turn on.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.Summon;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Profile;
using Honeymoor.Game.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>A new player follows the guide to the summons, with both sides of the game.</summary>
public sealed class SummonTests
{
    /// <summary>
    /// SummonTen is a quest of the guide. The others are prices, as ReqGachaPickUp takes them: ten
    /// for free, ten for tickets and thirty for tickets.
    /// </summary>
    private const long SummonTen = 10005, FreeTen = 1800120, TenForTickets = 1800121, ThirtyForTickets = 1800131;

    [Fact]
    public void The_guide_leads_to_the_first_summons_and_counts_them()
    {
        using var play = Begin(isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        var hud = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
        play.FollowGuide(SummonTen);
        // A dialogue or the quest's reward popup would still lie over the field, so both have to
        // be gone before the shortcut is used.
        play.Until(() => UIManager.Instance.DialogEventTID == 0 && !hud.Hub.IsPopupEnabled(HudPopup.QuestRewardPopup), 0.1f);
        var heroes = Player.HeroDataList.Count;

        hud.OpenGuideQuestShortcut(eDefineUiMoveType.SummonPopup, 102);
        var summons = hud.Hub.Get<SummonPopup>(HudPopup.SummonPopup);
        Assert.True(summons.IsActive);
        // The button is found by what it sells, not by its place, so the layout may change.
        var button = summons.Object.Below().OfType<SummonPurchaseButton>()
            .First(static button => button.Price is { DefineSummonType: eDefineSummonType.SummonCount_10 });
        // The day's free summons come before tickets, and those before rubies.
        Assert.Equal(eDefineGoods.FreeGacha_Daily_10, button.Price!.PriceGoodsID);
        button.OnClickTryPurchase();

        var cards = summons.Object.GetComponentInChildren<SummonResultPopup>()!;
        play.Until(() => cards.IsActive);
        Assert.Equal(10, cards.ItemList.Count);
        play.Game.Host.RunSeconds(0.8f);
        // Cards that haven't been turned can't be put away: ClosePopup reports false until they
        // are finished.
        Assert.False(cards.ClosePopup());
        cards.OnClickOpenAllCard();
        play.Until(() => cards.IsFinished);
        play.Settle();
        // The count of heroes must grow, and the quest must have noticed the summons. Both come
        // with answers from the server, hence the Settle before.
        Assert.True(Player.HeroDataList.Count > heroes);
        Assert.True(QuestManager.Instance.FindQuestData(SummonTen)!.IsCompleteCondition());

        // Whatever is said now leaves both the cards and the buttons in sight.
        ToastMessage.ShowText("Nobody else wants to come.");
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "summon", "toast.png"));
        // A canvas without a notice yields null, so the first result that isn't null is the toast.
        var toast = play.Game.Runtime.ScreenParts.OfType<Canvas>().Select(static canvas => FindControl<Notice>(canvas.Root)).First(static notice => notice is not null)!.CanvasBounds;
        // Top values grow downwards: the toast has to begin below the lowest card and end above
        // the highest button.
        Assert.True(toast.Top >= cards.ItemList.Max(static card => card.CanvasBounds.Bottom));
        Assert.True(toast.Bottom <= cards.Object.Below().OfType<SummonPurchaseButton>().Min(static button => button.CanvasBounds.Top));

        // Summons go on by themselves, but never in other goods than the player chose.
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        cards.OnToggleAutoSummon();
        var again = cards.Object.Below().OfType<SummonPurchaseButton>().First();
        // The free summons are used up, so the same button now asks for tickets.
        Assert.Equal(eDefineGoods.GachaTiket_Hero, again.Price!.PriceGoodsID);
        again.OnClickTryPurchase();
        // The old cards still count as finished right after the purchase. Waiting for them to be
        // unfinished first makes sure that the second wait is about the new ones.
        play.Until(() => !cards.IsFinished);
        play.Until(() => cards.IsFinished);
        // No ticket is left and the rubies are untouched: the automatic summons ended instead of
        // going on with the next kind of goods.
        Assert.Equal((0, rubies), (Player.BrevansData.GetGoods(eDefineGoods.GachaTiket_Hero), Player.BrevansData.GetGoods(eDefineGoods.Ruby)));
        Assert.True(cards.ClosePopup());

        // All at once, when the player prefers that.
        summons.OnToggleUseCompressSummonResult();
        summons.Object.Below().OfType<SummonPurchaseButton>().First(static button => button.Price is { DefineSummonType: eDefineSummonType.SummonCount_1 })
            .OnClickTryPurchase();
        var list = summons.Object.GetComponentInChildren<SummonResultScrolledPopup>()!;
        play.Until(() => list.IsActive);
        // What doesn't take taps yet looks like it, also to somebody who could pay.
        Player.BrevansData.SetGoods(eDefineGoods.Ruby, 10_000);
        // The rubies were set by hand on the client, so the event that makes the buttons look at
        // them again is sent by hand too.
        EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
        var next = FindControl<Button>(list.Control, static button => button.Parent is SummonPurchaseButton)!;
        // With 10,000 rubies the price can't be the reason for the disabled look; it comes from
        // the time in which taps don't count yet. Two seconds later that look is gone.
        Assert.Equal(SurfaceState.Disabled, next.ShownState);
        play.Game.Host.RunSeconds(2f);
        Assert.Null(next.ShownState);
        Assert.True(list.ClosePopup());
        Assert.True(summons.ClosePopup());
    }

    /// <summary>"Open all" lies where "Summon 10" comes, and the tickets have just run out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_still_taps_for_tickets_pays_no_rubies(bool isCompact)
    {
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.GachaTiket_Hero, Variable2 = 10 },
            new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.Ruby, Variable2 = 5_000 }), isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        (Player.SkipNewHeroPlay, Player.UseCompressSummonResultView) = (true, isCompact);
        // The free summons go first, so that the button on the results offers tickets or rubies
        // and not another free round.
        Assert.True(Client.ReqGachaPickUp(FreeTen));
        play.Settle();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.Get<SummonPopup>(HudPopup.SummonPopup).OpenPopup();
        play.Settle();
        // This spends the ten tickets that were given, so the next ten would cost rubies.
        Assert.True(Client.ReqGachaPickUp(TenForTickets));
        play.Until(() => Result() is not null);

        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        // Thirty taps with 0.2 seconds after each go on for six seconds, across the turning of the
        // cards and the moment when the button for the next summon appears.
        for (var tap = 0; tap < 30; tap++) TapAgain();
        play.Settle();
        // The price confirms the set-up: the button did ask for rubies while the taps went on, and
        // still none were spent.
        Assert.Equal(eDefineGoods.Ruby, Again()!.Price!.PriceGoodsID);
        Assert.Equal(rubies, Player.BrevansData.GetGoods(eDefineGoods.Ruby));

        // Whoever takes the time means it.
        play.Game.Host.RunSeconds(1f);
        // After a second without taps the same tap is taken as meant, and this time the rubies
        // have to go down.
        TapAgain();
        play.Settle();
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.Ruby) < rubies);

        BasePopup? Result() => isCompact ? Find<SummonResultScrolledPopup>() : Find<SummonResultPopup>();

        SummonPurchaseButton? Again() => FindControl<SummonPurchaseButton>(Result()!.Control);

        void TapAgain()
        {
            // While there is no button yet, the tap goes to a strip across the canvas where it is
            // going to appear, as a player's finger would. The results must be open already,
            // because Again reads their control.
            var place = Again()?.CanvasBounds ?? new(0f, 1700f, 1080f, 1800f);
            play.Game.Host.Tap(place.MidX, place.MidY);
            play.Game.Host.RunSeconds(0.2f);
        }
    }

    /// <param name="isReward">What is offered somewhere has a page of its own.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_looked_at_while_the_answer_came_leaves_the_cards_in_sight(bool isReward)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.Get<SummonPopup>(HudPopup.SummonPopup).OpenPopup();
        // A second of delay leaves room to open the hero's page before the answer arrives. Half a
        // second later the page is still there, and it has to be gone once the cards are.
        Client.NetworkDelay = 1f;
        Assert.True(Client.ReqGachaPickUp(FreeTen));
        // Two ways to the same kind of page: as an offered reward, or as a hero the player owns.
        if (isReward) GameEvents.RewardToolTip.Raise((int)eDefineMetaType.Hero, Player.HeroDataList[0].TID, "");
        else GameEvents.ShowHeroInformation.Raise(Player.HeroDataList[0]);
        play.Game.Host.RunSeconds(0.5f);
        Assert.NotNull(Find<HeroInformationPopup>());
        play.Until(static () => Find<SummonResultPopup>() is not null);
        Assert.Null(Find<HeroInformationPopup>());
    }

    /// <summary>The party may reach an area that begins with a story, for which the field's screen and all that lies on it sleep.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Cards_go_on_after_a_story(bool isTurning)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Player.SkipNewHeroPlay = true;
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.Get<SummonPopup>(HudPopup.SummonPopup).OpenPopup();
        Assert.True(Client.ReqGachaPickUp(FreeTen));
        play.Until(static () => Find<SummonResultPopup>() is not null);
        var cards = Find<SummonResultPopup>()!;
        // With isTurning the cards get 0.8 seconds to be dealt and are then turned, so the story
        // breaks in 0.15 seconds into the turning. Without it the story comes 0.15 seconds after
        // the popup, while the cards are still being dealt.
        if (isTurning)
        {
            play.Game.Host.RunSeconds(0.8f);
            cards.OnClickSkip();
        }
        play.Game.Host.RunSeconds(0.15f);
        play.TellStory();
        play.Game.Host.RunSeconds(0.8f);
        // Cards that weren't turned before the story need a tap to go on; those that were have to
        // finish without one.
        if (!isTurning) play.Game.Host.Tap(1070f, 400f);
        play.Until(() => cards.IsFinished);
        Assert.True(cards.ClosePopup());
    }

    /// <param name="seconds">After the cards were dealt: they turn, or wait for the next summon, or that one is asked for.</param>
    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(false, 2f)]
    [InlineData(false, 3f)]
    [InlineData(false, 4f)]
    [InlineData(true, 0.5f)]
    [InlineData(true, 1.5f)]
    public void Summons_go_on_by_themselves_after_a_story(bool isCompact, float seconds)
    {
        // Fifty tickets are enough for five summons of ten, so the automatic summons have to
        // survive the story and still go on several times.
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.GachaTiket_Hero, Variable2 = 50 }), isHunting: true);
        play.EnterField();
        (Player.SkipNewHeroPlay, Player.UseCompressSummonResultView) = (true, isCompact);
        Assert.True(Client.ReqGachaPickUp(FreeTen));
        play.Settle();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.Get<SummonPopup>(HudPopup.SummonPopup).OpenPopup();
        Client.NetworkDelay = 0.5f;
        // Setting the price here switches the automatic repetition on without pressing its button.
        // It has to be set before the answer arrives, so that the first results already lead to
        // the next summon.
        UIManager.Instance.AutoSummongData = TableManager.Instance.Get<TableGachaPrice>(TenForTickets);
        Assert.True(Client.ReqGachaPickUp(TenForTickets));
        play.Until(() => Result() is not null);
        // The different waits let the story begin in different phases of a round, and the delay of
        // half a second makes the time when an answer is awaited long enough to hit.
        play.Game.Host.RunSeconds(seconds);
        play.TellStory();
        // First the tickets have to run out, then the repetition has to switch itself off.
        // ClosePopup is tried repeatedly at the end, as it refuses while the last cards are still
        // turning.
        play.Until(static () => Player.BrevansData.GetGoods(eDefineGoods.GachaTiket_Hero) == 0);
        play.Until(static () => UIManager.Instance.AutoSummongData is null);
        play.Until(() => Result()!.ClosePopup());

        BasePopup? Result() => isCompact ? Find<SummonResultScrolledPopup>() : Find<SummonResultPopup>();
    }

    /// <summary>Where the menu's "Shop" and the results' "Done" lie, buttons that buy lie below them.</summary>
    [Fact]
    public void The_second_tap_of_a_double_tap_buys_and_opens_nothing()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.GachaTiket_Hero, Variable2 = 1_000 }), isHunting: true);
        play.EnterField();
        play.ComeTo(SummonTen);
        var tickets = Tickets();
        var shop = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.ButtonOf(MenuToggle.SummonShop);
        // The first tap opens the summons, and the second falls on the page that has just come.
        // The number of tickets shows whether it bought something.
        TapTwice(shop);
        var summons = Find<SummonPopup>()!;
        Assert.Equal(tickets, Tickets());

        // Below a page's way back lies the player's portrait.
        TapTwice(FindControl<Page>(summons.Control)!.BackButton);
        // The page is closed by the first tap, and the second mustn't open the profile that lies
        // beneath.
        Assert.Equal((false, null), (summons.IsActive, Find<ProfilePopup>()));
        summons.OpenPopup();

        Assert.True(Client.ReqGachaPickUp(TenForTickets));
        play.Until(static () => Find<SummonResultPopup>() is not null);
        var cards = Find<SummonResultPopup>()!;
        play.TapUntil(() => cards.Control, () => cards.IsFinished);
        // Read again, because the summon just made has cost ten tickets and the old number no
        // longer serves for comparison.
        tickets = Tickets();
        var done = FindButton(cards.Control, Texts.Find("UI_SummonResult_Done"))!;
        TapTwice(done);
        // The results are gone, the page below them is still open, and no ticket was spent by the
        // second tap.
        Assert.Equal((false, true, tickets), (cards.IsActive, summons.IsActive, Tickets()));

        // Whoever takes the time means it.
        play.Game.Host.Tap(shop.CanvasBounds.MidX, shop.CanvasBounds.MidY);
        play.Settle();
        // A single tap at the place of the shop button does buy now. This shows that a buying
        // button really lies there, and that the double taps before were held back rather than
        // aimed at nothing.
        Assert.True(Tickets() < tickets);

        static long Tickets() => (long)Player.BrevansData.GetGoods(eDefineGoods.GachaTiket_Hero);

        // Both taps are pushed before Settle gives the game time to come to rest, which makes them
        // a double tap and not two separate ones.
        void TapTwice(Control control)
        {
            for (var tap = 0; tap < 2; tap++)
            {
                play.Push(PointerAction.Down, control);
                play.Push(PointerAction.Up, control);
            }
            play.Settle();
        }
    }

    [Fact]
    public void A_level_reward_is_claimed_once_also_while_another_answer_is_awaited()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.GachaTiket_Hero, Variable2 = 30 }), isHunting: true);
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        var summons = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.Get<SummonPopup>(HudPopup.SummonPopup);
        // They lead to the second level, the first with a reward.
        play.Settle();
        // Uses exactly the thirty tickets that were given.
        Assert.True(Client.ReqGachaPickUp(ThirtyForTickets));
        play.Settle();
        Assert.Equal(NoticeKind.Done, play.Game.Runtime.ScreenParts.OfType<Canvas>().Select(static canvas => FindControl<Notice>(canvas.Root)).First(static notice => notice is not null)!.Kind);
        summons.OpenPopup();
        summons.OnClickLevelInformation();
        var levels = summons.Object.GetComponentInChildren<SummonLevelInformationPopup>()!;
        var line = Player.GetGachaTypeData(eDefineGachaType.Gacha_Hero)!;
        // Makes sure that a reward is waiting; otherwise the two clicks below would have nothing
        // to claim and the test would prove nothing.
        Assert.True(line.CompleteRewardLevel < line.Level);

        // The client has to be idle and its error code reset, so that the code read at the end
        // can't stem from earlier. The request for the passes is then the one whose answer is
        // still awaited while the reward is clicked.
        play.Until(static () => Client.IsIdle);
        Client.ErrorCode = eErrorCode.Succeed;
        Assert.True(Client.ReqPassList());
        levels.OnClickAllReward();
        levels.OnClickAllReward();
        play.Settle();
        // The claimed level has caught up with the reached one, and Succeed shows that the second
        // click didn't lead to a claim the server had to refuse.
        Assert.Equal((line.Level, eErrorCode.Succeed), (line.CompleteRewardLevel, Client.ErrorCode));
    }
}
