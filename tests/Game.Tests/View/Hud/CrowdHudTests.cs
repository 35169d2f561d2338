using Honeymoor.Game.View.Hud;

namespace Honeymoor.Game.Tests.View.Hud;

public sealed class CrowdHudTests
{
    /// <summary>A hidden window is never drawn, perhaps for a whole night.</summary>
    [Fact]
    public void Numbers_that_nobody_sees_do_not_pile_up()
    {
        using var field = new FieldGame(rank: 5);
        field.Run(5f, draw: true);
        field.Run(10f);
        var waiting = CrowdHud.Current!.Waiting;
        field.Run(30f);
        Assert.InRange(CrowdHud.Current.Waiting, 0, waiting);
    }
}
