using Honeymoor.Game.Features.Economy.CostumeDraws;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Features.Economy.Festivals;
using Honeymoor.Game.Features.Economy.Passes;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Features.Economy.Seasons;

public sealed class SeasonScreenTests
{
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
        BasePopup popup = type == typeof(ContentsEventPopup) ? new ContentsEventPopup(static _ => true)
            : type == typeof(LegendCostumePopup) ? new LegendCostumePopup(static () => false)
            : (BasePopup)Activator.CreateInstance(type)!;
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        UIManager.Instance.RootCanvas!.Place(popup).OpenPopup();
        (popup as CarnivalEventPopup)?.SetData(SampleSeason.LanternWeek);
        for (var i = 0; i < 400; i++) game.Host.Run(1, 0.01f, draw: true);
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(1, 0.001f, draw: true)));
    }

    /// <summary>The special dungeon opens after a week.</summary>
    [Fact]
    public void A_list_left_open_shows_what_begins_then()
    {
        using var game = new TestGame().WithTables();
        SampleSeason.Enter();
        DataManager.Instance.SetServerTime(SeasonCalendar.FirstDay + TimeSpan.FromDays(7) - TimeSpan.FromSeconds(1));
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place(new ContentsEventPopup(static _ => true));
        popup.OpenPopup();
        game.Host.Run(2, 0.01f);
        var list = popup.Control.GetComponentInChildren<ContentsEventScroller>()!;
        Assert.Equal(["Chaos Ruins", "Boss Rush"], Titles());

        game.Host.RunSeconds(1.2f, 0.05f);

        Assert.Equal(["The Dress Rehearsal", "Chaos Ruins", "Boss Rush"], Titles());

        IEnumerable<string> Titles() => list.DataList.Select(static row => Texts.Find(row.TitleTID));
    }

    /// <summary>A festival is there from the first day on, most of what its errands lead to isn't.</summary>
    [Fact]
    public void Errands_of_a_festival_know_the_lock_of_the_screen_they_lead_to()
    {
        using var game = new TestGame().WithTables();
        var leading = TableManager.Instance.Rows<TableEventQuest>().Where(static errand => errand.UiMoveType != eDefineUiMoveType.None).ToList();

        Assert.NotEmpty(leading);
        Assert.All(leading, static errand => Assert.Equal(errand.UiMoveType, TableManager.Instance.Get<TableContentUnLock>(errand.UnLockID)?.UiMoveType));
    }

    private sealed class EmptyScene : BaseScene;
}
