/*
 * Tests SlotMap, first with a fixed order of reuse, then with random adds and removals against a
 * HashSet.
 */
using CsCheck;
using Shared.Pool;

namespace Honeymoor.Battle.Tests.Pool;

public sealed class SlotMapTests
{
    [Fact]
    public void The_slot_freed_last_is_used_first()
    {
        var map = new SlotMap<char>();
        foreach (var letter in "abcde") map.TryAdd(letter, letter);
        // Removing b and d frees slots 1 and 3. Then x takes 3, y takes 1, and z finds none free
        // and goes to the end, hence aycxez.
        map.Remove('b');
        map.Remove('d');
        Assert.Equal("ace", Walk(map));
        map.TryAdd('x', 'x');
        map.TryAdd('y', 'y');
        map.TryAdd('z', 'z');

        Assert.Equal("aycxez", Walk(map));
    }

    [Fact]
    public void Any_order_of_changes_keeps_what_was_added() =>
        Gen.Int[-9, 9].Array.Sample(changes =>
        {
            var map = new SlotMap<char>();
            var expected = new HashSet<char>();
            // Negative numbers remove and the others add: -2 removes c, 2 adds it, and 0 can only
            // add a.
            foreach (var change in changes)
            {
                var letter = (char)('a' + Math.Abs(change));
                var isChanged = change < 0 ? expected.Remove(letter) : expected.Add(letter);
                Assert.Equal(isChanged, change < 0 ? map.Remove(letter) : map.TryAdd(letter, letter));
            }
            // Sorted on both sides, because a walk follows the slots and not the letters.
            Assert.Equal(expected.Order(), Walk(map).Order());
            Assert.Equal(expected.Count, map.Count);
        });

    private static string Walk(SlotMap<char> map)
    {
        var letters = "";
        foreach (var letter in map) letters += letter;
        return letters;
    }
}
