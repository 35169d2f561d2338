namespace Honeymoor.Game.Tests.Screens;

public sealed class IdleScreenTests
{
    [Fact]
    public void An_open_popup_that_nobody_touches_allocates_nothing()
    {
        using var game = new TestGame().WithTables();
        BaseScene.Register<QuietScene>(game.Runtime, "Quiet");
        GlobalManager.Instance.LoadScene("Quiet");
        game.Host.Run(2);
        UIManager.Instance.RootCanvas!.Place<ExitPopup>().OpenPopup();
        GlobalManager.Instance.Started = true;
        game.Host.Run(120, draw: true);
        Assert.Equal(0, Allocations.Of(() => game.Host.Run(60, draw: true)));
    }

    private sealed class QuietScene : BaseScene;
}
