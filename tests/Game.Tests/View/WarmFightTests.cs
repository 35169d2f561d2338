using Honeymoor.Engine;
using Shared;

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
            field.AddHero(Battlefield.Bram + i % 3 * 100, -10f, i * 8f, level: 50).SimulationCharacter!.Stat.SetHp(1e9f, forcedUpdate: true);
            field.AddMonster(Battlefield.Capling + i * 100, 10f, i * 8f).SimulationCharacter!.Stat.SetHp(1e9f, forcedUpdate: true);
        }
        field.Fight(20f);
        Assert.Equal(0, Allocations.Of(() => field.Game.Host.Run(60)));
    }
}
