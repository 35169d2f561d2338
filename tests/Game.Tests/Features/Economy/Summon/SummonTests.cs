/*
 * Tests the summoning screens in a running game: the price button, the banner popup and its
 * scroller, the result cards and the mileage exchange. The constructor fills the player and loads
 * a bare scene, whose root canvas the tests put their views on. The tests set goods on the shared
 * DataManager, which the views read, then tap or call the view and check its state or the recorded
 * events. Goods must be set before SetData or OpenPopup, as the view takes its price or banner
 * from them then.
 */
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.Summon;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Summon;

public sealed class SummonTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    /// <summary>
    /// The scene is registered under its name before LoadScene asks for that name, and the host
    /// runs before any test reads Canvas, which takes the root canvas to be there. xUnit builds a
    /// new instance for each case, so goods and choices are set up afresh.
    /// </summary>
    public SummonTests()
    {
        Player.LoadData();
        SampleSummons.Enter();
        BaseScene.Register<StageScene>(_game.Runtime, nameof(StageScene));
        GlobalManager.Instance.LoadScene(nameof(StageScene));
        _game.Host.Run(2);
    }

    private static DataManager Player => DataManager.Instance;

    private static Engine.Ui.Control Canvas => UIManager.Instance.RootCanvas!;

    /// <summary>
    /// Ten summons are priced in order. One free turn wins over ten tickets (1800120), ten tickets
    /// win over rubies (1800121), and five tickets are too few, so rubies are asked (1800122). With
    /// 100 rubies the ruby price still stands, but the button is off.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 300, 1800120, true)]
    [InlineData(0, 10, 300, 1800121, true)]
    [InlineData(0, 5, 5000, 1800122, true)]
    [InlineData(0, 5, 100, 1800122, false)]
    public void A_summon_costs_what_is_free_first_then_tickets_then_rubies(long free, long tickets, long rubies, long price, bool isPossible)
    {
        Player.BrevansData.SetGoods(eDefineGoods.FreeGacha_Daily_10, free);
        Player.BrevansData.SetGoods(eDefineGoods.GachaTiket_Hero, tickets);
        Player.BrevansData.SetGoods(eDefineGoods.Ruby, rubies);
        var button = new SummonPurchaseButton(eDefineSummonType.SummonCount_10);
        Canvas.Add(button);

        button.SetData(SampleSummons.OpenStage, inactiveWhenPriceCondition: true);

        Assert.Equal((price, isPossible), (button.Price?.ID, button.IsOn));
        // It looks as it is.
        Assert.Equal(isPossible ? null : SurfaceState.Disabled, button.Below().OfType<Button>().Single().ShownState);
    }

    /// <summary>
    /// When tickets run out at one banner, the price under the finger turns to rubies, and a tap
    /// meant for tickets must not spend them. Another banner is a fresh choice, so there the tap
    /// pays at once.
    /// </summary>
    [Fact]
    public void Rubies_wait_for_whoever_still_taps_for_tickets_but_not_at_another_banner()
    {
        const long pets = 18003;
        Player.BrevansData.SetGoods(eDefineGoods.Ruby, 5000);
        Player.BrevansData.SetGoods(eDefineGoods.GachaTiket_Hero, 10);
        Player.BrevansData.SetGoods(eDefineGoods.GachaTiket_Pet, 0);
        var paid = new List<long>();
        var button = new SummonPurchaseButton(eDefineSummonType.SummonCount_10) { Width = 400f, OnPurchaseButtonClick = price => paid.Add(price.ID) };
        Canvas.Add(button);
        // The button has to see the ten tickets first. Without this call the next one would be its
        // first price, not a change from tickets to rubies.
        button.SetData(SampleSummons.OpenStage, inactiveWhenPriceCondition: true);
        Player.BrevansData.SetGoods(eDefineGoods.GachaTiket_Hero, 0);
        button.SetData(SampleSummons.OpenStage, inactiveWhenPriceCondition: true);
        // Just a moment passes, so the tap comes while the button still holds rubies back.
        _game.Host.Run(2);
        Tap();
        Assert.Empty(paid);

        button.SetData(pets, inactiveWhenPriceCondition: true);
        Tap();
        Assert.Equal([1800322], paid);

        void Tap() => _game.Host.Tap(button.CanvasBounds.MidX, button.CanvasBounds.MidY);
    }

    /// <summary>
    /// The chosen banner is kept in the player's data and not in the popup, so it outlasts closing.
    /// One step back from the first banner wraps round to the last, which is a limited one.
    /// </summary>
    [Fact]
    public void The_player_comes_back_to_the_banner_they_looked_at()
    {
        var popup = Canvas.Place<SummonPopup>();
        popup.OpenPopup();
        Assert.Equal(SampleSummons.OpenStage, Player.SelectedSummonHeroCategoryTID);
        popup.OnClickSelectPrevItem();
        var guest = Player.SelectedSummonHeroCategoryTID;
        Assert.True(TableManager.Instance.Get<TableGacha>(guest)!.IsLimitedGacha);

        popup.ClosePopup();
        popup.OpenPopup();
        Assert.Equal(guest, Player.SelectedSummonHeroCategoryTID);
        // Beyond the last banner comes the first.
        popup.OnClickSelectNextItem();
        Assert.Equal(SampleSummons.OpenStage, Player.SelectedSummonHeroCategoryTID);
    }

    /// <summary>The guest takes golden tickets, and else rubies.</summary>
    [Theory]
    [InlineData(29, 0, 1, 0)]
    [InlineData(29, 10, 0, 1)]
    [InlineData(9, 0, 0, 0)]
    public void At_the_guests_banner_the_guide_leads_to_where_tickets_are_taken(long tickets, long goldenTickets, int markedBanners, int markedButtons)
    {
        // With 29 tickets and no golden ones the guide marks one other banner. Ten golden tickets
        // can be used here, so one purchase button is marked instead. Nine tickets are too few for
        // ten summons, and nothing is marked.
        const long summonTen = 10_017;
        Player.BrevansData.SetGoods(eDefineGoods.FreeGacha_Daily_10, 0);
        Player.BrevansData.SetGoods(eDefineGoods.GachaTiket_Hero, tickets);
        Player.BrevansData.SetGoods(eDefineGoods.GachaTiket_Hero_PickUp, goldenTickets);
        QuestManager.Instance.SetQuestList([new QuestDataPacket { TID = summonTen }]);
        var popup = Canvas.Place<SummonPopup>();
        popup.OpenPopup();
        popup.OnClickSelectPrevItem();

        Assert.Equal((markedBanners, markedButtons), (CountMarked<SummonShopBannerItem>(), CountMarked<SummonPurchaseButton>()));

        // Counts places and not rings: a banner or button counts once if any active hint lies
        // below it.
        int CountMarked<T>() where T : Engine.Ui.Control =>
            popup.Control.Below().OfType<T>().Count(static place => place.Below().OfType<GuideHint>().Any(static ring => ring.IsActive));
    }

    [Fact]
    public void A_great_hero_has_the_stage_and_only_their_first_card_is_new()
    {
        var hero = TableManager.Instance.Rows<TableCharacter>().First(static row => row is { IsHero: true, Tier: 5 }).ID;
        var result = SampleSummons.Result(3);
        // Two of the three draws hold the same hero and both claim to be new, so the popup itself
        // has to tell the second from the first.
        foreach (var draw in result.RewardPacks.Take(2)) (draw[0].TID, draw[0].IsNew) = (hero, true);
        var cards = Canvas.Place<SummonResultPopup>();
        cards.OpenPopup();
        cards.SetData(result, SampleSummons.Banner);
        var events = _game.RecordEvents();

        // The popup refuses to close until the cards have all been shown.
        Assert.False(cards.ClosePopup());
        cards.OnClickSkip();
        // Skipping still halts at each great hero. The event dispatched at the end of a round
        // stands for the hero leaving, and without it the cards would wait on.
        for (var i = 1; i <= 2; i++)
        {
            Assert.True(_game.Host.RunUntil(() => Shown().Length == i));
            // Nothing goes on before the hero has left.
            _game.Host.RunSeconds(1f);
            Assert.Equal(i, Shown().Length);
            EventManager.Instance.DispatchEvent(EventType.EndSummonCardOpen);
        }
        Assert.True(_game.Host.RunUntil(() => cards.IsFinished));

        Assert.Equal([$"ShowSummonNewHero({hero}, True)", $"ShowSummonNewHero({hero}, False)"], Shown());
        Assert.Equal(1, cards.ItemList.Count(card => card.TID == hero && card.IsNew));
        Assert.True(cards.ClosePopup());

        // Reads the recorded list anew at each call, so RunUntil sees heroes as they come.
        string[] Shown() => [.. events.Where(static line => line.StartsWith("ShowSummonNewHero", StringComparison.Ordinal))];
    }

    /// <summary>
    /// Unlike the popup, the scroller stops at its ends. Left at index 0 does nothing, and three
    /// steps right go to 1, to 2 and then nowhere, so two choices are told for four clicks.
    /// </summary>
    [Fact]
    public void Banners_are_chosen_by_arrow_and_each_choice_is_told_once()
    {
        var banners = TableManager.Instance.Rows<TableGacha>().Take(3).ToList();
        var scroller = new SummonCategoryScroller();
        Canvas.Place(scroller);
        _game.Host.Run(2);
        scroller.SetData(banners);
        _game.Host.Run(2);
        // Recording starts after SetData, so whatever the first filling tells is not counted.
        var events = _game.RecordEvents();

        scroller.OnClickMoveLeft();
        for (var i = 0; i < 3; i++)
        {
            scroller.OnClickMoveRight();
            _game.Host.RunSeconds(0.7f);
        }
        Assert.Equal(2, scroller.CurrentDataIndex);
        Assert.Equal(banners.Skip(1).Select(static row => $"SelectSummonGroup({row.ID})"), events);
    }

    [Fact]
    public void Whoever_confirms_an_exchange_sees_the_question_go()
    {
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.CloverTicket, 1000);
        var question = Canvas.Place<SummonMileageExchangePopup>();
        question.SetData(TableManager.Instance.Rows<TableGachaExchangeShop>()[0].ID);
        question.OpenPopup();
        _game.Host.RunSeconds(0.5f);
        // The button is found by its name, so renaming it in the popup breaks this test. The half
        // seconds around the click leave time for opening and closing.
        ButtonPresser.Collect(question.Control).Find(static button => button.Name == "Confirm")!.Click();
        _game.Host.RunSeconds(0.5f);
        Assert.False(question.IsActive);
    }

    public void Dispose() => _game.Dispose();

    private sealed class StageScene : BaseScene;
}
