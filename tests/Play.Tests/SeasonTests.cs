/*
 * Plays through the season's features against a running client and server: the passes, the
 * festival and its stall, the costume draws and the list of events. A test starts a play with
 * Begin, often seeding goods, levels or ranks through admin commands, then drives popups by their
 * click handlers or by taps, or sends requests through Client. Answers arrive later, so a test has
 * to settle, or wait for a condition, before it reads the result from Player. The properties below
 * read that live data at the moment of access; a value meant as a baseline must therefore be
 * copied into a local before the action.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game;
using Honeymoor.Game.Features.Economy.CostumeDraws;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Features.Economy.Festivals;
using Honeymoor.Game.Features.Economy.Passes;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Shop.Purchase;
using Honeymoor.Game.Tests;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>A player in the middle of a season, with both sides of the game. It is Lantern Week.</summary>
public sealed class SeasonTests
{
    private const long Album = 15101;
    private const long Journal = 15102;
    /// <summary>
    /// Ids of its missions and stall products are built from this one, times 100 plus a number:
    /// 1710101 is the mission that counts on the field, 1710103 the thread.
    /// </summary>
    private const long LanternWeek = 17101;
    private const long Coat = 17201;
    /// <summary>
    /// Paid by one step of the first row, so three steps bring 90.
    /// </summary>
    private const int RubiesPerStep = 30;
    private const int RubiesOfSecondRow = 100;
    /// <summary>
    /// Price in rubies of unlocking the second row. It has to agree with the "2,400" by which the
    /// test finds the button.
    /// </summary>
    private const int SecondRow = 2400;

    /// <summary>
    /// Looked up anew at each access, so the same expression shows the old state before an answer
    /// and the new one after it. Throws if the player has no album.
    /// </summary>
    private static PassData Pass => Player.GetPassData(Album)!;

    private static GachaCostumeData Draws => Player.GachaCostumeData;

    private static long Rubies => Held(eDefineGoods.Ruby);

    /// <summary>
    /// Spent by costume draws and sold at the festival stall, which is why tests of both compare
    /// it.
    /// </summary>
    private static long Thread => Held(eDefineGoods.RegendCostumeTicket_1);

    /// <summary>
    /// Walks the album through one level-up, a single claim, a claim of the rest, the purchase of
    /// the second row and the claims that this opens. Step1 and Step2 hold how far the two rows
    /// have been claimed.
    /// </summary>
    [Fact]
    public void Each_step_of_the_album_pays_once_in_either_row()
    {
        // The heroes' levels add up to 179, which is past the second step but one short of the
        // third at 180. A single level-up therefore moves ReachedStep from 2 to 3. The rubies are
        // there to pay for the second row.
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 179 }, Give(eDefineGoods.HeroExp, 50_000_000), Give(eDefineGoods.Ruby, 3000)),
            isHunting: true);
        var hud = Hud(play);
        var popup = OpenAlbum();
        Assert.Equal(2, Pass.ReachedStep);
        popup.ClosePopup();
        Assert.True(Client.ReqHeroLevelUp(Player.HeroDataList[0].TID));
        play.Settle();
        popup = OpenAlbum();
        Assert.Equal(3, Pass.ReachedStep);
        // Taken after the level-up, so the sums below hold just the rewards and the price of the
        // second row.
        var rubies = Rubies;

        // One alone, then the rest at once; a hasty second tap brings nothing more.
        Assert.True(CellOf(popup, 60).OnClickReward(0));
        play.Settle();
        Assert.Equal((1, 0, rubies + RubiesPerStep), (Pass.Step1, Pass.Step2, Rubies));
        Assert.False(CellOf(popup, 60).OnClickReward(0));
        // The second row is still locked, so even a step that has been reached refuses its reward
        // there.
        Assert.False(CellOf(popup, 60).OnClickReward(1));
        popup.OnClickAllReward();
        popup.OnClickAllReward();
        play.Settle();
        // The first 30 are included: 3 × 30 = 90 above the baseline, with the second row
        // untouched.
        Assert.Equal((3, 0, rubies + 3 * RubiesPerStep), (Pass.Step1, Pass.Step2, Rubies));

        ButtonOf(popup, "2,400")!.Click();
        play.Until(static () => Find<ShopPurchasePopup>() is not null);
        Find<ShopPurchasePopup>()!.OnClickPurchase();
        // The first press may already have closed the popup, hence the conditional call. If it is
        // still there, a second press must not be charged.
        Find<ShopPurchasePopup>()?.OnClickPurchase();
        play.Until(static () => Pass.Unlocked);
        play.Settle();
        Assert.Equal(rubies + 3 * RubiesPerStep - SecondRow, Rubies);
        Assert.Null(ButtonOf(popup, "2,400"));
        popup.OnClickAllReward();
        play.Settle();
        // Pressed again after the answer, when nothing is left to claim. Both rows together bring
        // 3 × (30 + 100) = 390, less the 2,400 paid.
        popup.OnClickAllReward();
        play.Settle();
        Assert.Equal((3, 3, rubies + 3 * (RubiesPerStep + RubiesOfSecondRow) - SecondRow), (Pass.Step1, Pass.Step2, Rubies));

        // Serves both openings. It looks the popup up after the wait and lets the host run on a
        // little, so that callers can go straight to the cells.
        SeasonPassPopup OpenAlbum()
        {
            hud.OnClickSeasonPass();
            play.Until(static () => Find<SeasonPassPopup>() is not null);
            play.Settle();
            play.Game.Host.Run(2);
            return Find<SeasonPassPopup>()!;
        }
    }

    /// <summary>Through the level of a hero, and through a rank: while it is looked at, and while the field sleeps for a story and the connection is lost.</summary>
    [Theory]
    [InlineData(Album, 3, 180)]
    [InlineData(Journal, 2, 10)]
    [InlineData(Journal, 2, 10, true)]
    public void A_step_that_is_reached_while_its_pass_is_open_can_be_claimed(long tID, int step, int value, bool isAsleep = false)
    {
        // The album counts the levels of the heroes added together, the journal the highest map
        // rank. Both seeds stop one short of the step under test: 179 of 180, and 9 of 10.
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 179 }, Give(eDefineGoods.HeroExp, 50_000_000),
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 9 }), isHunting: true);
        play.EnterField();
        play.GoTo(9);
        var hud = Hud(play);
        hud.CloseAllPopup();
        hud.OnClickSeasonPass();
        play.Until(static () => Find<SeasonPassPopup>() is not null);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        var popup = Find<SeasonPassPopup>()!;
        // The album needs no tap, as the popup opens with it.
        if (tID == Journal) play.Tap(FindControl<Tab>(popup.Control, static tab => tab.Text == "Journal")!);
        var pass = Player.GetPassData(tID)!;
        // Makes sure the step isn't reached yet; otherwise the claim below would prove nothing
        // about an open popup.
        Assert.Equal((step - 1, value - 1), (pass.ReachedStep, pass.ConditionCheckCount));

        // In this case the progress arrives with the HUD switched off, and the connection is
        // renewed before it is switched on again. The popup has to catch up when it wakes, without
        // being reopened.
        if (isAsleep) hud.Object.SetActive(false);
        Assert.True(tID == Journal ? Client.ReqClearMap() : Client.ReqHeroLevelUp(Player.HeroDataList[0].TID));
        play.Until(() => tID == Journal ? Player.MaxMapRank == value : Player.HeroDataList.Sum(static hero => hero.Level) == value);
        play.Settle();
        if (isAsleep)
        {
            play.Reconnect();
            hud.Object.SetActive(true);
        }
        play.Game.Host.RunSeconds(0.5f);
        // The colour is the point of this check. CellOf finds a step by the same number, so the
        // text alone wouldn't show that the popup has followed the progress.
        Assert.NotNull(FindControl<Label>(popup.Control, label => label.Text == $"{value}" && label.Color == (Tint)"butter"));
        play.Tap(FindControl<ClaimCell>(CellOf(popup, value).Control)!);
        play.Settle();
        // One tap is enough for the lower steps too: none was claimed here before, yet Step1 goes
        // straight to 3, or to 2 for the journal.
        Assert.Equal(step, pass.Step1);
    }

    [Fact]
    public void The_passes_say_what_is_sold_out()
    {
        const long stampCard = 16026;
        using var play = Begin(isHunting: true);
        play.EnterField();
        Hud(play).OnClickSeasonPass();
        play.Until(static () => Find<SeasonPassPopup>() is not null);
        play.Settle();
        var card = Player.GetShopProductData(stampCard)!;
        // Sells the card out in the client's data alone, without a purchase. The event that
        // follows tells the open popup to look again.
        card.PurchaseCount = (int)card.TableData!.PurchaseLimitValue;
        EventManager.Instance.DispatchEvent(EventType.ShopProductUpdate);
        play.Game.Host.RunSeconds(0.5f);

        play.Tap(FindControl<Button>(Find<SeasonPassPopup>()!.Control, button => button.Text == Texts.Find(card.TableData.ProductName!))!);

        Assert.Null(Find<ShopPurchasePopup>());
        // The warning is searched for in the whole scene, since it needn't belong to the passes'
        // popup.
        Assert.Contains(play.Game.Host.Scene.Roots.SelectMany(static root => root.Below()).OfType<Label>(), static label => label.Text == Texts.Find("UI_Shop_Warning_3"));
    }

    [Fact]
    public void The_steps_of_a_pass_stay_where_they_are_when_the_connection_comes_back()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Hud(play).OnClickSeasonPass();
        play.Until(static () => Find<SeasonPassPopup>() is not null);
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        var list = Find<SeasonPassPopup>()!.Control.GetComponentInChildren<SeasonPassListScroller>()!.ListView;
        // The place the popup chose for itself on opening, kept to compare with the second opening
        // below.
        var opened = list.NormalisedPosition;
        list.NormalisedPosition = 0.4f;
        play.Reconnect();
        play.Settle();
        Assert.Equal(0.4f, list.NormalisedPosition, 0.01f);

        // Whoever opens it anew sees the own step again.
        Find<SeasonPassPopup>()!.ClosePopup();
        play.Game.Host.RunSeconds(0.5f);
        Hud(play).OnClickSeasonPass();
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        // The list is still the one taken before the popup was closed, so this relies on the same
        // popup coming back.
        Assert.Equal(opened, list.NormalisedPosition, 0.01f);
    }

    [Fact]
    public void Errands_earn_what_the_stall_takes()
    {
        // Two threads cost 2 × 40 = 80 coins, and the missions below have to earn at least that.
        const long thread = LanternWeek * 100 + 3, dice = LanternWeek * 100 + 5, price = 40;
        using var play = Begin(With(Give(eDefineGoods.Ruby, 50_000), Give(eDefineGoods.EventCoin, 20)), isHunting: true);
        var hud = Hud(play);
        // What happens on the field counts by itself, and so do summons.
        play.Until(static () => Player.GetCarnivalData(LanternWeek).GetMissionData(LanternWeek * 100 + 1) is { Count: > 0 });
        // Picks the price row for ten summons paid in rubies. Ten rounds of it make 100 summons,
        // which count towards the festival's missions.
        var ten = TableManager.Instance.Group<GachaPriceDataGroup>()!.GetPriceList(18001)!
            .First(static row => row is { GachaCount: 10, PriceGoodsID: eDefineGoods.Ruby });
        for (var i = 0; i < 10; i++)
        {
            Assert.True(Client.ReqGachaPickUp(ten.ID));
            play.Settle();
        }
        play.CloseWhatComes();
        hud.CloseAllPopup();
        hud.OnClickContentsEventList();
        play.Until(static () => Find<ContentsEventPopup>() is not null);
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<Pressable>(Find<ContentsEventPopup>()!.Control, static row => row.Name == "Event")!);
        var festival = Find<CarnivalEventPopup>()!;
        // Opening the festival from its row must close the list behind it.
        Assert.Null(Find<ContentsEventPopup>());

        var coins = Held(eDefineGoods.EventCoin);
        festival.OnClickAllMissionRewardReceive();
        festival.OnClickAllMissionRewardReceive();
        play.Settle();
        // At least the 80 coins for two threads and at most 20 more, although the button was
        // pressed twice.
        Assert.InRange(Held(eDefineGoods.EventCoin), coins + price * 2, coins + price * 2 + 20);
        Assert.False(Player.GetCarnivalData(LanternWeek).HasRewardableMission());

        // The limit is two, whatever is asked for.
        var silk = Thread;
        // Stall products have a table of their own, so the row is wrapped by hand and marked as an
        // event product before the common purchase popup gets it.
        var product = new ShopProductData(TableManager.Instance.Get<TableEventShopProduct>(thread)!, default, default, 0) { IsEventProduct = true };
        EventManager.Instance.DispatchEvent(EventType.TryShopPurchaseItem, product);
        var purchase = Find<ShopPurchasePopup>()!;
        purchase.OnClickMaxAmount();
        Assert.Equal(2, purchase.AmountCount);
        purchase.OnClickPurchase();
        // Pressed again before the answer. Two threads may arrive, not four.
        purchase.OnClickPurchase();
        play.Until(static () => Thread > 0);
        play.Settle();
        Assert.Equal((silk + 2, 2), (Thread, Player.GetCarnivalData(LanternWeek).GetShopProductPurchaseCount(thread)));

        // What was seen at the festival isn't told again on the field; what is answered after it has closed is told there.
        hud.CloseAllPopup();
        // Gives a reward popup that was merely held back the time to show itself.
        play.Game.Host.RunSeconds(2f);
        Assert.Null(Find<CommonRewardPopup>());
        GameEvents.OpenCarnivalPopup.Raise(LanternWeek);
        // Sent while the festival is open, and the popup is closed before the play runs on, so the
        // answer finds it gone.
        Assert.True(Client.ReqCarnivalShopBuy(dice, 1));
        hud.CloseAllPopup();
        play.Until(static () => Find<CommonRewardPopup>() is not null);

        hud.CloseAllPopup();
        GameEvents.OpenCarnivalPopup.Raise(LanternWeek);
        play.Game.Host.Run(2);
        // The close button leads back to the field. Escape, tried next, goes one step back to the
        // list of events, although the festival was opened by the same event both times.
        Find<CarnivalEventPopup>()!.OnClickClose();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<ContentsEventPopup>());
        GameEvents.OpenCarnivalPopup.Raise(LanternWeek);
        play.Game.Host.Run(2);
        Assert.True(Find<CarnivalEventPopup>()!.EscapePopup());
        play.Until(static () => Find<ContentsEventPopup>() is not null);
    }

    [Fact]
    public void Draws_for_the_coat_go_on_until_nothing_is_left()
    {
        using var play = Begin(With(Give(eDefineGoods.Ruby, 1000)), isHunting: true);
        var hud = Hud(play);
        hud.CloseAllPopup();
        hud.OnClickLegendCostume();
        play.Settle();
        var popup = Find<LegendCostumePopup>()!;

        // The first is free, and a hasty second tap is no second draw.
        popup.OnClickConfirm();
        popup.OnClickConfirm();
        play.Until(static () => Find<LegendCostumeRewardEffectPopup>() is not null);
        // The reward can't be skipped by closing the screen beneath it: while the effect plays,
        // the popup refuses.
        Assert.False(popup.ClosePopup());
        Find<LegendCostumeRewardEffectPopup>()!.OnClickClose();
        Assert.NotNull(Find<CommonRewardPopup>());
        play.Settle();
        // One draw and still no thread, so the free draw asked for none and the second tap was
        // ignored.
        Assert.Equal((1, 0L), (Draws.GetGachaCount(Coat), Thread));

        // What is missing is bought in exactly that number.
        popup.OnClickConfirm();
        // With no thread in hand, confirming opens the ticket popup instead of drawing. One
        // missing thread costs 300 rubies, and the second press below must not buy another.
        var (tickets, rubies) = (Find<LegendCostumeTicketPopup>()!, Rubies);
        tickets.OnClickConfirm();
        tickets.OnClickConfirm();
        play.Settle();
        Assert.Equal((1L, rubies - 300), (Thread, Rubies));

        // Without this the loop below would have to close an effect popup after each draw.
        Player.SkipGachaCostumeResult = true;
        Assert.True(Client.Send(Give(eDefineGoods.RegendCostumeTicket_1, 30)));
        play.Until(static () => Thread > 1);
        while (Draws.HasLeft(Coat))
        {
            // Kept before the tap, because the wait below recognises the answer by the count
            // having grown.
            var count = Draws.GetGachaCount(Coat);
            popup.OnClickConfirm();
            play.Until(() => Draws.GetGachaCount(Coat) > count);
            play.Settle();
        }
        // Without the coat among the first five, the sixth draw is for it.
        Assert.InRange(Draws.GetGachaCount(Coat), 5, 6);
        play.Game.Host.Run(2);
        Assert.False(FindControl<Button>(popup.Control, static button => button.Kind == ButtonKind.Special)!.IsEnabled);
        var left = Thread;
        // Calls the handler directly, past the disabled button, to show that the handler itself
        // refuses and spends no thread.
        popup.OnClickConfirm();
        play.Settle();
        Assert.Equal(left, Thread);
    }

    [Fact]
    public void Whoever_owns_the_coat_never_draws_it_again()
    {
        const long coat = 110330102;
        // The player gets the coat by command, not by a draw, and the draws must treat its package
        // as completed all the same.
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AddCostume, Variable1 = coat }, Give(eDefineGoods.RegendCostumeTicket_1, 30)));
        var legend = TableManager.Instance.Group<GachaCostumeRewardDataGroup>()!.FindCostumeData(Coat)!.PackageID;
        Assert.True(Draws.IsRewardCompleted(Coat, legend));
        // Five draws empty the pool when the coat is already owned; HasLeft must hold before each
        // of them and fail after the last.
        for (var i = 0; i < 5; i++)
        {
            Assert.True(Draws.HasLeft(Coat));
            Assert.True(Client.ReqGachaCostume(Coat));
            play.Settle();
        }
        Assert.DoesNotContain(legend, Draws.RewardPackageDict[Coat]);
        Assert.False(Draws.HasLeft(Coat));

        // Nor does the server sell the sixth draw, which is for the coat alone.
        var left = Thread;
        // Asks the server directly, past the client's HasLeft. The call returns true although
        // nothing is drawn, so just the count and the threads tell the outcome.
        Assert.True(Client.ReqGachaCostume(Coat));
        play.Settle();
        Assert.Equal((5, left), (Draws.GetGachaCount(Coat), Thread));
    }

    /// <summary>
    /// Breaks the connection once at the request and once at the answer. A lost answer leaves one
    /// draw on the books, a lost request none, and coming back must not add another.
    /// </summary>
    [Theory]
    [InlineData(nameof(ReqGachaCostume))]
    [InlineData(nameof(AnsGachaCostume))]
    public void A_draw_whose_answer_is_lost_isnt_paid_twice(string cutAt)
    {
        using var play = Begin();
        play.Server.Server.Faults.CutAt(cutAt);
        Client.Owe(static () => Client.ReqGachaCostume(Coat));
        // Waiting for idleness alone could end before the break is noticed, so the reconnect has
        // to be seen first.
        play.Until(static () => Client.IsReconnectFlow);
        play.Until(static () => Client.IsIdle);
        play.Settle();
        Assert.Equal(cutAt == nameof(AnsGachaCostume) ? 1 : 0, Draws.GetGachaCount(Coat));
    }

    [Theory]
    [InlineData(nameof(ReqBossRush))]
    [InlineData(nameof(AnsBossRush))]
    [InlineData(nameof(AnsChaosRuinsSeason))]
    public void The_list_of_events_opens_whatever_happens_to_the_connection(string cutAt)
    {
        using var play = Begin(isHunting: true);
        var hud = Hud(play);
        hud.CloseAllPopup();
        // Lets the requests from the start finish, so that the cut falls on what the list asks
        // for.
        play.Settle();
        play.Server.Server.Faults.CutAt(cutAt);
        // Another answer is being waited for as well.
        Client.ReqContentsAccess(eDefineContentsType.Mission, 0, static () => { });
        hud.OnClickContentsEventList();
        // A second press while the first is still waiting must neither block the list nor double
        // its three rows.
        hud.OnClickContentsEventList();
        play.Until(static () => Find<ContentsEventPopup>() is not null);
        play.Until(static () => Client.IsIdle);
        play.Game.Host.Run(2);
        Assert.Equal(3, Rows().Count);
    }

    [Fact]
    public void Seasons_and_festivals_come_round_in_two_years()
    {
        using var play = Begin(static server =>
        {
            // The clock moves before the player arrives. 728 days are exactly 104 weeks, so the
            // weekday stays the same.
            server.Clock.Advance(TimeSpan.FromDays(728));
            return Task.FromResult<string?>(null);
        }, isHunting: true);
        var hud = Hud(play);
        hud.CloseAllPopup();
        hud.OnClickContentsEventList();
        play.Until(static () => Find<ContentsEventPopup>() is not null);
        play.Game.Host.Run(2);
        Assert.Equal(["Scarf Week", "Chaos Ruins", "Boss Rush"], Rows());
        Assert.Equal(Coat, Draws.GachaCostumeTID);
    }

    /// <summary>
    /// Titles in the order of the list, as the player reads them. The popup must be open, or this
    /// throws.
    /// </summary>
    private static List<string> Rows() =>
        [.. Find<ContentsEventPopup>()!.Control.GetComponentInChildren<ContentsEventScroller>()!.DataList.Select(static row => Texts.Find(row.TitleTID))];

    /// <summary>
    /// The goods travel as a number in Variable1 and the amount in Variable2. It serves as a seed
    /// for Begin as well as for sending in mid-play.
    /// </summary>
    private static ReqAdminCommand Give(eDefineGoods goods, long amount) =>
        new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = amount };

    private static long Held(eDefineGoods goods) => Player.BrevansData.GetGoods(goods);

    /// <summary>
    /// Waits for a leader on the field before it looks for the widget, so it can be called right
    /// after Begin.
    /// </summary>
    private static GameWidget Hud(Play play)
    {
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        return UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
    }

    /// <summary>
    /// Finds a button by the line under its caption, such as a price. Null means there is none,
    /// which the album test uses to see that the offer has gone.
    /// </summary>
    private static Button? ButtonOf(BasePopup popup, string under) => FindControl<Button>(popup.Control, button => button.Under == under);

    /// <param name="value">What the step asks for.</param>
    private static SeasonPassListCell CellOf(SeasonPassPopup popup, int value)
    {
        // The text must match in full, so 60 doesn't find 160. A step without a cell gives null,
        // and the caller's next access fails.
        var cells = new List<SeasonPassListCell>();
        popup.Control.CollectComponents(cells);
        return cells.Find(cell => FindControl<Label>(cell.Control, label => label.Text == $"{value}") is not null)!;
    }
}
