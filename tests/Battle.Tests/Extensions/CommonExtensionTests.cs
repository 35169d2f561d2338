/*
 * Pins the texts that ToPrettyString and ToPrettyString2 give for long values, and the index that
 * AddSorted returns.
 */
using Shared.Extensions;

namespace Honeymoor.Battle.Tests.Extensions;

public sealed class CommonExtensionTests
{
    /// <summary>
    /// Surplus digits are cut, not rounded: 123456 with four digits is 123.4K. The positive
    /// counterpart of long.MinValue doesn't fit a long.
    /// </summary>
    [Theory]
    [InlineData(999, 3, "999")]
    [InlineData(-5, 3, "-5")]
    [InlineData(1234, 3, "1.23K")]
    [InlineData(-1234, 3, "-1.23K")]
    [InlineData(12345, 3, "12.3K")]
    [InlineData(123456, 3, "123K")]
    [InlineData(123456, 4, "123.4K")]
    [InlineData(1234567, 2, "1.2M")]
    [InlineData(1234, 0, "K")]
    [InlineData(long.MinValue, 3, "-9.22E")]
    public void Large_numbers_are_short(long value, int digits, string expected) =>
        Assert.Equal(expected, value.ToPrettyString(digits));

    /// <summary>
    /// The second part is the next smaller unit only: 1000567 has no full thousands left, so the
    /// 567 vanishes.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1005, "1K 5")]
    [InlineData(1234, "1K 234")]
    [InlineData(-1234567, "-1M 234K")]
    [InlineData(1005000, "1M 5K")]
    [InlineData(1000567, "1M")]
    [InlineData(123456789, "123M 456K")]
    public void Or_have_two_parts(long value, string expected) => Assert.Equal(expected, value.ToPrettyString2());

    [Theory]
    [InlineData(5, 4)]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    [InlineData(4, 3)]
    public void A_sorted_list_stays_sorted(int value, int index)
    {
        // A 3 goes before its equals, at index 1.
        List<int> list = [1, 3, 3, 5];

        Assert.Equal(index, list.AddSorted(value));
        Assert.Equal(list.Order(), list);
    }
}
