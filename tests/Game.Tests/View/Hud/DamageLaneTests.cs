/*
 * Checks how DamageLanes.Choose picks a lane from the counts of numbers shown in each. The pick
 * may differ from call to call, so a hundred draws are judged together.
 */
using Honeymoor.Game.View.Hud;

namespace Honeymoor.Game.Tests.View.Hud;

public sealed class DamageLaneTests
{
    [Theory]
    [InlineData(new[] { 0, 0, 0 }, new[] { 0, 1, 2 })]
    [InlineData(new[] { 1, 0, 0 }, new[] { 1, 2 })]
    [InlineData(new[] { 1, 1, 0 }, new[] { 2 })]
    [InlineData(new[] { 0, 2, 1 }, new[] { 0 })]
    public void A_number_takes_one_of_the_emptiest_lanes(int[] shown, int[] chosen)
    {
        var lanes = new DamageLanes();
        // In a hundred draws each permitted lane is practically sure to turn up.
        Assert.Equal(chosen, Enumerable.Range(0, 100).Select(_ => lanes.Choose(shown)).Distinct().Order());
    }

    [Fact]
    public void Among_busy_lanes_none_is_taken_twice_in_a_row()
    {
        var lanes = new DamageLanes();
        var chosen = Enumerable.Range(0, 100).Select(_ => lanes.Choose([1, 1, 1])).ToArray();
        Assert.All(chosen.Zip(chosen.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
    }
}
