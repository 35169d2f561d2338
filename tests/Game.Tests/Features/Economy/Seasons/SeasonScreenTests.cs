using Honeymoor.Game.Features.Economy.CostumeDraws;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Features.Economy.Festivals;
using Honeymoor.Game.Features.Economy.Passes;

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

    private sealed class EmptyScene : BaseScene;
}
