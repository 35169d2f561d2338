namespace Honeymoor.Game.Tests.View;

public sealed class WarmFightTests
{
    /// <summary>Twelve fighters who can't fall: all that a frame leaves behind is the log of the battle.</summary>
    [Fact]
    public void A_warm_fight_allocates_nothing()
    {
        using var field = new Battlefield();
        for (var i = 0; i < 6; i++)
        {
            Battlefield.Toughen(field.AddHero(Battlefield.Bram + i % 3 * 100, -10f, i * 8f, level: 50));
            Battlefield.Toughen(field.AddMonster(Battlefield.Capling + i * 100, 10f, i * 8f));
        }
        field.Game.WithSounds();
        field.Fight(20f);

        var struck = 0;
        SimulationManager.Instance.Context.OnDamaged += (_, _, _, _, _) => struck++;
        Assert.Equal(0, Allocations.Of(() => field.Game.Host.Run(60)));
        Assert.True(struck > 10);
    }
}
