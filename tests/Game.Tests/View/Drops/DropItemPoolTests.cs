/*
 * Checks how the pool turns the answers to falls into drops on the ground. EnqueuePosition notes
 * where somebody fell, and StartLooting later looks for that fall by serial and ID, so the
 * position has to be there before the answer. The pool belongs to the shared ResourceManager,
 * which FieldGame sets up. InWorld tells how many drops are active at the moment.
 */
using System.Numerics;
using Honeymoor.Game.View.Drops;
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.Tests.View.Drops;

public sealed class DropItemPoolTests : IDisposable
{
    private const long Slime = 1, Capling = 2;

    private readonly FieldGame _field = new();

    private static DropItemPool Drops => ResourceManager.Instance.DropItemPool;

    private static int InWorld => Drops.View!.Children.Count(static drop => drop.IsActive);

    /// <summary>
    /// Serials 1 and 2 are falls of slimes, 3 is that of a capling. An answer uses up all falls that it passes over, the
    /// first one in any case.
    /// </summary>
    [Theory]
    [InlineData("1s 2s 3c", "1 1 1")]
    [InlineData("2s 1s", "1 0")]
    [InlineData("3s 2s", "0 0")]
    [InlineData("1c 3c", "0 0")]
    [InlineData("9s", "0")]
    public void Each_answer_finds_the_fall_that_it_is_for(string answers, string shown)
    {
        foreach (var (serial, id) in new[] { (1, Slime), (2, Slime), (3, Capling) }) Drops.EnqueuePosition(serial, id, new Vector3(100f, 0f, -80f));
        // Select is lazy: the answers are played one after the other while Join reads the counts.
        // Reading them a second time would play them again.
        var counts = answers.Split(' ').Select(answer =>
        {
            var before = InWorld;
            Drops.StartLooting(answer[0] - '0', answer[1] == 's' ? Slime : Capling, Reward((eDefineMetaType.Goods, (long)eDefineGoods.Gold, 1)), 1);
            return InWorld - before;
        });
        Assert.Equal(shown, string.Join(' ', counts));
    }

    [Fact]
    public void Each_line_of_a_reward_drops_once_in_every_pass()
    {
        Drops.EnqueuePosition(1, Slime, new Vector3(100f, 0f, -80f));
        Drops.StartLooting(1, Slime, Reward(
            (eDefineMetaType.Goods, (long)eDefineGoods.Gold, 1000),
            (eDefineMetaType.Hero, 1100601, 1),
            (eDefineMetaType.Goods, (long)eDefineGoods.Ruby, 0),
            (eDefineMetaType.Item, 123456789, 5)), repeatCount: 10);
        // Two of the four lines drop, once each whatever their amount. One frame of 0.051 seconds
        // brings the next pass.
        Assert.Equal(2, InWorld);
        _field.Game.Host.Run(1, 0.051f);
        Assert.Equal(4, InWorld);
        // Eight passes are left after the first two, so the surplus frames must add nothing: 10
        // times 2 is 20. Children are counted here, because early drops may be inactive by now.
        for (var pass = 0; pass < 10; pass++) _field.Game.Host.Run(1, 0.051f);
        Assert.Equal(20, Drops.View!.Children.Count);
    }

    [Fact]
    public void Drops_reach_the_leader_and_go_back()
    {
        Drops.EnqueuePosition(1, Slime, new Vector3(120f, 0f, -90f));
        Drops.StartLooting(1, Slime, Reward((eDefineMetaType.Goods, (long)eDefineGoods.Gold, 1)), 5);
        _field.Run(0.5f);
        // Without this, the wait below would also pass if nothing had ever dropped.
        Assert.NotEqual(0, InWorld);
        Assert.True(_field.Game.Host.RunUntil(static () => InWorld == 0));
    }

    [Fact]
    public void Leaving_the_map_forgets_what_was_to_come()
    {
        Drops.DropItemSerial = 7;
        Drops.EnqueuePosition(7, Slime, Vector3.Zero);
        Drops.ReturnViewResources();
        // The serial goes on from 7, while the position is forgotten.
        Assert.Equal((7, false), (Drops.DropItemSerial, Drops.HasPosition(Slime)));
    }

    public void Dispose() => _field.Dispose();

    private static RewardResultPacket Reward(params ReadOnlySpan<(eDefineMetaType Type, long TID, long Amount)> lines)
    {
        var reward = new RewardResultPacket();
        foreach (var (type, id, amount) in lines) reward.Rewards.Add(new() { Type = type, TID = id, Amount = amount });
        return reward;
    }
}
