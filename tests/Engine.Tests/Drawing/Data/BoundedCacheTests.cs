/*
 * Checks by weight and by use which entries a bounded cache lets go. Each Thing writes its name
 * into a shared list when the cache disposes it, so the list shows what went and in which order.
 */
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Tests.Drawing.Data;

public sealed class BoundedCacheTests
{
    private readonly List<string> _gone = [];

    [Fact]
    public void What_was_unused_longest_goes_when_the_limit_is_passed()
    {
        var cache = new BoundedCache<string, Thing>(10, thing => thing.Weight);
        Fill(cache, ("a", 4), ("b", 4));
        Assert.True(cache.TryGet("a", out _));
        // With c the weight is 12, over the limit of 10, so b goes, as a was just asked for. The
        // entry of 20 then drives out a and c but stays itself, although it alone is over the
        // limit.
        Fill(cache, ("c", 4), ("too large", 20));

        Assert.Equal(["b", "a", "c"], _gone);
        Assert.Equal((1, 20), (cache.Count, cache.Weight));
    }

    [Fact]
    public void What_nobody_asked_for_in_a_whole_period_goes()
    {
        var cache = new BoundedCache<string, Thing>(100, thing => thing.Weight);
        Fill(cache, ("a", 1), ("b", 1), ("c", 1));
        // Being added counts as use, so the first period drops nothing.
        cache.DropUnused();
        Assert.Empty(_gone);

        cache.TryGet("b", out _);
        cache.TryGet("c", out _);
        cache.DropUnused();
        Assert.Equal(["a"], _gone);

        cache.TryGet("c", out _);
        cache.DropUnused();
        Assert.Equal(["a", "b"], _gone);
        Assert.Equal((1, 1), (cache.Count, cache.Weight));
    }

    private void Fill(BoundedCache<string, Thing> cache, params (string Name, long Weight)[] things)
    {
        foreach (var (name, weight) in things) cache.Add(name, new Thing(name, weight, _gone));
    }

    private sealed record Thing(string Name, long Weight, List<string> Gone) : IDisposable
    {
        public void Dispose() => Gone.Add(Name);
    }
}
