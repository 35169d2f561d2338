using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.Roulette;
using Honeymoor.Game.Framework;

namespace Honeymoor.Game.Tests.Features.Economy.Roulette;

public sealed class RouletteProbabilityTests
{
    [Theory]
    [InlineData(false, 1, true)]
    [InlineData(true, 2, false)]
    public void Wheels_are_listed_one_by_one_or_both_at_once(bool drawGroup, int wheels, bool leadsOn)
    {
        using var game = new TestGame().WithTables();
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place(new RouletteEventProbabilityPopup { DrawGroup = drawGroup });
        popup.OpenPopup();
        popup.SetData(SampleWheel.Group);
        game.Host.Run(2);

        var list = popup.Object.GetComponentInChildren<RouletteProbabilityScroller>()!;
        Assert.Equal(wheels, list.GetNumberOfCells());
        // There is only one group to turn to, but it has two wheels.
        Assert.Equal(leadsOn, popup.Object.Below().OfType<RoundButton>().Any(static button => button is { Icon: "next", IsEnabled: true }));

        var open = list.GetCellViewSize(0);
        popup.Object.GetComponentInChildren<RouletteProbabilityGroupCell>()!.OnToggleSpread();
        Assert.True(list.GetCellViewSize(0) < open);
    }

    private sealed class EmptyScene : BaseScene;
}
