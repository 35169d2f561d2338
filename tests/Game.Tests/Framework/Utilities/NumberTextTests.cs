/*
 * Pins how BigInteger, a number times a power of 1000, is written, normalised and calculated with.
 */
namespace Honeymoor.Game.Tests.Framework;

public sealed class NumberTextTests
{
    /// <summary>
    /// Digits are cut, not rounded: 999,999 with power 2 is 999.999G and shows 999G. After K, M and
    /// G come pairs of letters: 1,000,000 with power 3 is 1000 to the 5th, AB, and 24 steps later
    /// AZ is followed by BA.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0")]
    [InlineData(0, 7, "0")]
    [InlineData(999, 0, "999")]
    [InlineData(1000, 0, "1.00K")]
    [InlineData(5000, 0, "5.00K")]
    [InlineData(1_000_000, 0, "1.00M")]
    [InlineData(12_345_678, 0, "12.3M")]
    [InlineData(100_000_000, 0, "100M")]
    [InlineData(123_456_789_012, 0, "123G")]
    [InlineData(-1234, 0, "-1.23K")]
    [InlineData(999_999, 2, "999G")]
    [InlineData(1_000_000, 3, "1.00AB")]
    [InlineData(100_000, 28, "100AZ")]
    [InlineData(100_000, 29, "100BA")]
    public void Amounts_show_three_digits_and_a_unit(long number, int power, string text) => Assert.Equal(text, new BigInteger(number, power).ToString());

    [Fact]
    public void Amounts_count_to_at_least_six_digits()
    {
        var billion = new BigInteger(123_456_789_012);
        // Two steps of 1000 leave 123,456; a third would leave three digits.
        Assert.Equal((123_456, 2), (billion.Number, billion.Power));
        Assert.Equal("246G", (billion + billion).ToString());
        Assert.Equal("0", (billion - billion).ToString());
        Assert.Equal("1.23M", (new BigInteger(1234) * new BigInteger(1000)).ToString());
        Assert.Equal("123", (billion / new BigInteger(1_000_000_000)).ToString());
        Assert.True(billion > 5 && -billion < 5 && -billion < -5 && BigInteger.Max(billion, 5) == billion);
    }
}
