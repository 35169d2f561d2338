/*
 * Checks the list of roulette probabilities: how many wheels it shows, whether the next button
 * leads on, and that a wheel can be folded. It loads an empty scene for the root canvas, opens the
 * popup, gives it a group and lets two frames pass before it reads the list.
 */
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Economy.Roulette;

namespace Honeymoor.Game.Tests.Features.Economy.Roulette;

public sealed class RouletteProbabilityTests
{
    [Theory]
    [InlineData(false, 1, 1, true)]
    [InlineData(true, 1, 2, true)]
    [InlineData(true, 3, 2, false)]
    public void Wheels_are_listed_one_by_one_or_both_at_once(bool drawGroup, long group, int wheels, bool leadsOn)
    {
        using var game = new TestGame().WithTables();
        BaseScene.Register<EmptyScene>(game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        game.Host.Run(2);
        var popup = UIManager.Instance.RootCanvas!.Place(new RouletteEventProbabilityPopup { DrawGroup = drawGroup });
        popup.OpenPopup();
        popup.SetData(group);
        game.Host.Run(2);

        var list = popup.Object.GetComponentInChildren<RouletteProbabilityScroller>()!;
        Assert.Equal(wheels, list.GetNumberOfCells());
        // The third group is the last one.
        Assert.Equal(leadsOn, popup.Object.Below().OfType<RoundButton>().Any(static button => button is { Icon: "next", IsMirrored: false, IsEnabled: true }));

        // The height is measured before and after the toggle with no frame between, so the list
        // must answer with the new size at once.
        var open = list.GetCellViewSize(0);
        popup.Object.GetComponentInChildren<RouletteProbabilityGroupCell>()!.OnToggleSpread();
        Assert.True(list.GetCellViewSize(0) < open);
    }

    private sealed class EmptyScene : BaseScene;
}
