/*
 * Checks the order, the filters and the upgrade button of the hero list, and how the page of a
 * hero steps through that list. The constructor loads an empty scene, gives the shared DataManager
 * five heroes and a field team of one, and then opens the popup. Tests change the controls or the
 * player's data and read the order from the HeroListScroller. Changes to the data are announced
 * through EventManager, which the open popups react to. One test also opens other popups to see
 * that they report an empty filter result.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Features.Heroes.Runes;
using Honeymoor.Game.Features.Profile;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Features.Heroes.Roster;

public sealed class HeroListPopupTests : IDisposable
{
    private const long Bram = 1100601, Wim = 1100101, Odo = 1102501, Yun = 1103601, Pip = 1101301;

    private readonly TestGame _game = new TestGame().WithTables();
    private readonly HeroListPopup _popup;

    public HeroListPopupTests()
    {
        BaseScene.Register<EmptyScene>(_game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.Host.Run(2);
        Player.BrevansData.CopyData(new BrevansDataPacket { KID = 1, AID = 1, Name = "Ayla" });
        // Wim is the weakest on purpose, so only the team can bring him to the front. Three heroes
        // share level 30 but differ in grade.
        Player.SetHeroDataList([Hero(Yun, 30, 0), Hero(Odo, 30, 2), Hero(Pip, 99, 0), Hero(Bram, 30, 4), Hero(Wim, 1, 0)]);
        Player.SetFormationData(eDefinePresetType.PresetField, 0, "1", [(Wim, 0)]);
        _popup = UIManager.Instance.RootCanvas!.Place<HeroListPopup>();
        _popup.OpenPopup();
        _game.Host.Run(2);
    }

    private static DataManager Player => DataManager.Instance;

    private HeroListScroller List => Part<HeroListScroller>();

    /// <summary>
    /// Read from the scroller's data and not from its cells, so rows outside the visible part count
    /// too.
    /// </summary>
    private long[] Shown => [.. List.DataList.Select(static hero => hero.TID)];

    [Fact]
    public void The_team_comes_first_then_the_strongest()
    {
        // Level decides behind the team: Pip with 99 comes before the three with 30. Among those a
        // higher grade doesn't help, as Yun with grade 0 precedes Bram with grade 4.
        Assert.Equal([Wim, Pip, Yun, Odo, Bram], Shown);

        Control<RoundButton>(static button => button.Icon == "down").Click();
        // The button reverses everybody except the team, which stays first.
        Assert.Equal([Wim, Bram, Odo, Yun, Pip], Shown);
    }

    [Fact]
    public void Filters_choose_among_all_heroes_and_those_of_the_player()
    {
        Control<Toggle>().IsOn = false;
        var rows = TableManager.Instance.Group<CharacterDataGroup>()!.GetListByUnitType(eDefineUnitType.Hero);
        Assert.Equal(rows.Count, Shown.Length);
        // Heroes the player lacks come after the owned ones, whose order doesn't change.
        Assert.Equal([Wim, Pip, Yun, Odo, Bram], Shown[..5]);

        Control<DropDown>().Selected = 3;
        // The third choice stands for Tier 2. Both sides are sorted by id because only membership
        // matters here.
        Assert.Equal(rows.Where(static row => row.Tier == 2).Select(static row => row.ID).Order(), Shown.Order());
        Control<TabBar>().Selected = 1;
        // The tab narrows what the drop-down has left over; the two filters work together.
        Assert.Equal(rows.Where(static row => row is { Tier: 2, Keyword_CombatStyle: eDefineKeyword.Keyword_CombatStyle_1 }).Select(static row => row.ID)
            .Order(), Shown.Order());
        // None of the five owned heroes has both this tier and this combat style, so the list runs
        // empty and the notice must show.
        Control<Toggle>().IsOn = true;
        Assert.Empty(Shown);
        Assert.True(Control<EmptyState>().IsActive);
    }

    [Fact]
    public void Other_lists_say_as_well_that_nothing_fits_their_filter()
    {
        Player.SetMonsterResearchData([new MonsterResearchDataPacket { TID = 4101, Level = 5 }]);
        foreach (var popup in (BasePopup[])[new FormationPopup(), new RunePopup(), new ProfilePopup()])
        {
            UIManager.Instance.RootCanvas!.Place(popup);
            popup.OpenPopup();
            _game.Host.RunSeconds(0.5f);
            // Checked before filtering as well, so that the notice below can only come from the
            // filter and not from a list that was empty all along.
            Assert.DoesNotContain(popup.Control.Below().OfType<EmptyState>(), static empty => empty.IsActive);
            popup.Control.Below().OfType<DropDown>().First(static filter => filter.IsActive).Selected = 3;
            _game.Host.RunSeconds(0.5f);
            _game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "nobody", popup.GetType().Name + ".png"));
            Assert.Contains(popup.Control.Below().OfType<EmptyState>(), static empty => empty.IsActive);
            // Closed before the next one is placed, so that the popups don't pile up.
            popup.ClosePopup();
        }
    }

    [Fact]
    public void The_page_of_a_hero_steps_through_the_list_as_it_stood()
    {
        var page = UIManager.Instance.RootCanvas!.Place<HeroInformationPopup>();
        page.OpenPopup();
        page.SetData(Player.FindHeroData(Wim));
        _game.Host.Run(2);
        // With 120 Bram would move up to second place, but while the page is open the list must
        // keep its order, or stepping would jump about.
        Player.SetHeroLevel(Bram, 120);
        EventManager.Instance.DispatchEvent(EventType.HeroUpdate, true);
        // Recording starts after the update, so the count below covers only the two steps.
        var events = _game.RecordEvents();

        // Wim is first and Bram last: going back from one and on from the other still has to show
        // a hero, so the list is a ring.
        EventManager.Instance.DispatchEvent(EventType.HeroInformationSelectPrevHero, Wim);
        EventManager.Instance.DispatchEvent(EventType.HeroInformationSelectNextHero, Bram);
        _game.Host.Run(2);

        Assert.Equal([Wim, Pip, Yun, Odo, Bram], Shown);
        Assert.Equal(2, events.Count(static line => line.StartsWith("ShowHeroInformation(", StringComparison.Ordinal)));
        page.ClosePopup();
        // With the page closed, the same event sorts again, and Bram (120) passes Pip (99).
        EventManager.Instance.DispatchEvent(EventType.HeroUpdate, true);
        Assert.Equal([Wim, Bram], Shown[..2]);
    }

    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(0, 2, true)]
    [InlineData(10, 99, false)]
    public void All_are_upgraded_when_one_can_be(int grade, int stack, bool canUpgrade)
    {
        Player.SetHeroDataList([new HeroDataPacket { TID = Wim, Level = 1, Grade = (short)grade, Stack = stack }]);
        EventManager.Instance.DispatchEvent(EventType.HeroUpdate);
        Assert.Equal(canUpgrade, Control<Button>(static button => button.Icon == "upgrade").IsEnabled);
    }

    public void Dispose()
    {
        // Errors the host collected fail the test even when its own assertions held.
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private static HeroDataPacket Hero(long id, long level, short grade) => new() { TID = id, Level = level, Grade = grade };

    /// <summary>
    /// Searches components, where Control looks through scene objects. Single fails when there are
    /// none or several, so a test can't pick the wrong one unnoticed.
    /// </summary>
    private T Part<T>() where T : Component
    {
        var found = new List<T>();
        _popup.Control.CollectComponents(found);
        return Assert.Single(found);
    }

    /// <summary>
    /// A missing predicate counts as a fit, because null differs from false.
    /// </summary>
    private T Control<T>(Func<T, bool>? fits = null) where T : SceneObject =>
        _popup.Control.Below().OfType<T>().First(control => fits?.Invoke(control) != false);

    private sealed class EmptyScene : BaseScene;
}
