/*
 * Checks the season's screens at the moments when something begins or ends, and what they allocate
 * while they wait. The tests about time start with Open, which sets up the season's player, puts
 * the clock one second before a chosen moment and places the popup in an empty scene; running the
 * host for 1.2 seconds then crosses that moment. The tests about thread use ScreenTests.Open
 * instead and drive the popup by changing data and dispatching the matching event.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.CostumeDraws;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Features.Economy.Festivals;
using Honeymoor.Game.Features.Economy.Passes;
using Honeymoor.Game.Tests.Screens;
using Orv;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Features.Economy.Seasons;

public sealed class SeasonScreenTests
{
    private const long ScarfWeek = 17103;

    /// <summary>These screens stay open beside other work, some with clocks that run.</summary>
    [Theory]
    [InlineData(typeof(SeasonPassPopup))]
    [InlineData(typeof(CarnivalEventPopup))]
    [InlineData(typeof(ContentsEventPopup))]
    [InlineData(typeof(LegendCostumePopup))]
    public void A_screen_that_waits_leaves_no_garbage(Type type)
    {
        using var game = new TestGame().WithTables();
        SampleSeason.Enter();
        // Activator.CreateInstance(type) needs a parameterless constructor, so the popup that
        // takes a function is built by hand.
        BasePopup popup = type == typeof(ContentsEventPopup) ? new ContentsEventPopup()
            : type == typeof(LegendCostumePopup) ? new LegendCostumePopup(static () => false)
            : (BasePopup)Activator.CreateInstance(type)!;
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        // SetData follows OpenPopup as in the samples; for the other types the cast gives null and
        // the call is skipped.
        UIManager.Instance.RootCanvas!.Place(popup).OpenPopup();
        (popup as CarnivalEventPopup)?.SetData(SampleSeason.LanternWeek);
        // 400 drawn frames of 0.01 s, four seconds in all, let first-time work such as filling
        // caches happen before the one frame that is measured.
        for (var i = 0; i < 400; i++) game.Host.Run(1, 0.01f, draw: true);
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(1, 0.001f, draw: true)));
    }

    /// <summary>The special dungeon opens after a week.</summary>
    [Fact]
    public void A_list_left_open_shows_what_begins_then()
    {
        using var game = new TestGame().WithTables();
        // The dungeon begins seven days after FirstDay; Open stops one second short of that, so
        // the list starts with two rows.
        var popup = Open(game, new ContentsEventPopup(), static () => SeasonCalendar.FirstDay + TimeSpan.FromDays(7));
        var list = popup.Control.GetComponentInChildren<ContentsEventScroller>()!;
        Assert.Equal(["Chaos Ruins", "Boss Rush"], Titles());

        game.Host.RunSeconds(1.2f, 0.05f);

        Assert.Equal(["The Dress Rehearsal", "Chaos Ruins", "Boss Rush"], Titles());

        IEnumerable<string> Titles() => list.DataList.Select(static row => Texts.Find(row.TitleTID));
    }

    /// <summary>Nobody can enter while the week is being counted, and nothing waits there.</summary>
    [Fact]
    public void The_dot_of_the_ruins_goes_out_when_their_week_ends()
    {
        using var game = new TestGame().WithTables();
        var popup = Open(game, new ContentsEventPopup(), static () => ChaosRuinData.GetSeasonResetStartTime(addWeek: false));
        // Single throws unless exactly one such row exists. The row is kept and read again after
        // the week's end, so the screen has to update it and not put another in its place.
        var ruins = popup.Control.Below().OfType<Pressable>().Single(static row => row.Name == "Event"
            && row.Below().OfType<Label>().Any(static label => label.Text == "Chaos Ruins"));
        Assert.True(ruins.HasDot);

        game.Host.RunSeconds(1.2f, 0.05f);

        Assert.False(ruins.HasDot);
    }

    /// <summary>With the last one of a cycle the dates of all move on.</summary>
    [Theory]
    [InlineData(SampleSeason.LanternWeek)]
    [InlineData(ScarfWeek)]
    public void A_festival_that_ends_says_so_and_closes(long festival)
    {
        using var game = new TestGame().WithTables();
        var popup = Open(game, new CarnivalEventPopup(), () => TableManager.Instance.Get<TableCarnivalEvent>(festival)!.EndDay);
        popup.SetData(festival);
        game.Host.Run(2, 0.01f);
        Assert.True(popup.IsActive);

        game.Host.RunSeconds(1.2f, 0.05f);

        Assert.False(popup.IsActive);
        Assert.Contains(game.Host.Scene.Roots.SelectMany(static root => root.Below()).OfType<Label>(), static label => label.Text == Texts.Find("UI_HeroEvent_Text_3"));
    }

    /// <summary>
    /// The two threads offered cost 300 rubies each: 299 leaves the price red, 600 pays for both.
    /// The same popup stays open for both amounts.
    /// </summary>
    [Fact]
    public void Thread_that_is_too_dear_has_a_red_price_until_the_rubies_have_come()
    {
        using var game = new TestGame().WithTables();
        var popup = ScreenTests.Open(game, typeof(LegendCostumeTicketPopup).FullName!);
        Assert.Equal([true, false], new long[] { 299, 600 }.Select(IsRed));

        bool IsRed(long rubies)
        {
            DataManager.Instance.BrevansData.SetGoods(eDefineGoods.Ruby, rubies);
            // No frame runs before the colour is read, so the dispatch itself has to bring the
            // price up to date.
            EventManager.Instance.DispatchEvent(EventType.GoodsUpdate);
            return popup.Control.Below().OfType<Button>().Single(static button => button.Icon == "ruby").Under.Contains("ec8f8f", StringComparison.Ordinal);
        }
    }

    /// <summary>The sample player lacks two for the fifth draw.</summary>
    [Theory]
    [InlineData(0, 2, true)]
    [InlineData(5, 1, true)]
    [InlineData(6, 1, false)]
    public void Only_as_much_thread_is_offered_as_the_shop_still_has(int bought, int offered, bool isOffered)
    {
        using var game = new TestGame().WithTables();
        var popup = ScreenTests.Open(game, typeof(LegendCostumeTicketPopup).FullName!);
        // The shop sells six in all. With 0 bought the two missing are offered, with 5 only the
        // last one, and with 6 the text still says one but the button is disabled.
        DataManager.Instance.GetShopProductData(16027)!.PurchaseCount = bought;
        EventManager.Instance.DispatchEvent(EventType.ShopProductUpdate);
        var button = popup.Control.Below().OfType<Button>().Single(static button => button.Icon == "ruby");
        Assert.Equal((Texts.Format("UI_GachaCostume_Purchase_Confirm", Texts.Find("Goods_Name_701"), offered), isOffered), (button.Text, button.IsEnabled));
    }

    /// <summary>Opens a screen a second before something ends.</summary>
    private static T Open<T>(TestGame game, T popup, Func<DateTime> findEnd) where T : BasePopup
    {
        SampleSeason.Enter();
        // The end is passed as a function because it may depend on the player and the clock that
        // Enter has just set; a date worked out by the caller would come too early.
        DataManager.Instance.SetServerTime(findEnd() - TimeSpan.FromSeconds(1));
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2, 0.01f);
        UIManager.Instance.RootCanvas!.Place(popup).OpenPopup();
        game.Host.Run(2, 0.01f);
        return popup;
    }

    /// <summary>A festival is there from the first day on, most of what its errands lead to isn't.</summary>
    [Fact]
    public void Errands_of_a_festival_know_the_lock_of_the_screen_they_lead_to()
    {
        using var game = new TestGame().WithTables();
        var leading = TableManager.Instance.Rows<TableEventQuest>().Where(static errand => errand.UiMoveType != eDefineUiMoveType.None).ToList();

        // Assert.All passes on an empty list, so this line keeps the next one from proving
        // nothing.
        Assert.NotEmpty(leading);
        Assert.All(leading, static errand => Assert.Equal(errand.UiMoveType, TableManager.Instance.Get<TableContentUnLock>(errand.UnLockID)?.UiMoveType));
    }

    private sealed class EmptyScene : BaseScene;
}
