using Common;
using Honeymoor.Game.Field;
using static Honeymoor.Play.Tests.Play;

namespace Honeymoor.Play.Tests;

/// <summary>Nobody touches anything: the party hunts, the server pays.</summary>
public sealed class HuntTests
{
    private static long Gold => Player.BrevansData.GetGoods(eDefineGoods.Gold);

    [Fact]
    public async Task TheFirstHeroEarnsGoldAlsoAfterADrop()
    {
        await using var play = await Begin(isHunting: true);
        play.Until(static () => Gold > 0);
        var map = WorldManager.Instance.MapTable;

        play.Server.Server.Faults.CutAt(nameof(AnsDrop));
        play.Until(static () => Client.IsReconnectFlow);
        Assert.True(WorldManager.Instance.Pause);
        play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true });
        play.Settle();

        var held = Gold;
        play.Until(() => Gold > held);
        Assert.Same(map, WorldManager.Instance.MapTable);
    }
}
