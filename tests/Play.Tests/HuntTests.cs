using Honeymoor.Game.Field;
using Honeymoor.Game.View.Pools;
using Honeymoor.Server.Tests;

namespace Honeymoor.Play.Tests;

/// <summary>Nobody touches anything: the party hunts, the server pays, whatever happens around them.</summary>
public sealed class HuntTests
{
    private static int Falls => ResourceManager.Instance.DropItemPool.DropItemSerial;

    [Theory]
    [InlineData("the connection ends")]
    [InlineData("the server dies")]
    [InlineData("the disk is full")]
    [InlineData("the clock is set back")]
    [InlineData("the machine sleeps")]
    public void The_hunt_goes_on_when(string happens)
    {
        using var play = Begin(isHunting: true);
        var loot = new Loot();
        play.Until(() => loot.Falls > 0);
        var map = WorldManager.Instance.MapTable;

        Do(() => Disturb(play.Server, happens));
        var before = Falls;
        play.Until(() => Falls > before + 1);
        Do(() => play.Server.Server.Faults.SetDiskFull(false));
        before = Falls;
        play.Until(() => Falls > before);

        WorldManager.Instance.SetForcedPause(true);
        play.Until(() => Client.IsIdle && loot.Falls >= Falls);
        play.Settle();
        Assert.True(loot.Falls == Falls, $"When {happens}, {Falls} falls are paid for {loot.Falls} times.");
        Assert.Same(map, WorldManager.Instance.MapTable);
    }

    private static async Task Disturb(TestServer server, string how)
    {
        switch (how)
        {
            case "the connection ends":
                server.Server.Faults.CutAt(nameof(AnsDrop));
                break;
            case "the server dies":
                await server.Kill();
                break;
            case "the disk is full":
                await server.Server.Faults.SetDiskFull(true);
                break;
            case "the clock is set back":
                server.Clock.Advance(TimeSpan.FromHours(-3));
                break;
            case "the machine sleeps":
                server.Clock.Advance(TimeSpan.FromHours(3));
                break;
            default:
                throw new ArgumentException(how, nameof(how));
        }
    }
}
