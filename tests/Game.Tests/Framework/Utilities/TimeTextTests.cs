/*
 * Compares three ways to write a duration, which differ in the units they name and in what they do
 * with zero.
 */
namespace Honeymoor.Game.Tests.Framework;

public sealed class TimeTextTests : IDisposable
{
    private readonly TestGame _game = new();

    /// <summary>
    /// No tables are loaded here, so the unit texts have to be added by hand.
    /// </summary>
    public TimeTextTests() =>
        TestTexts.Add(("UI_Common_Time_1", "{0}d"), ("UI_Common_Time_2", "{0}h"), ("UI_Common_Time_3", "{0}m"), ("UI_Common_Time_4", "{0}s"));

    /// <summary>
    /// An hour or a day is named only beyond its full length: 3600 stays 60m, while 3601 is 1h1s.
    /// </summary>
    [Theory]
    [InlineData(-5, "")]
    [InlineData(0, "")]
    [InlineData(59, "59s")]
    [InlineData(60, "1m")]
    [InlineData(3600, "60m")]
    [InlineData(3601, "1h1s")]
    [InlineData(86400, "24h")]
    [InlineData(90061, "1d1h1m1s")]
    public void Durations_name_every_unit_they_have(int seconds, string text) => Assert.Equal(text, seconds.ToTimeString());

    /// <summary>
    /// 86700 is a day and 300 seconds: the missing hours are left out, the 0 seconds aren't.
    /// </summary>
    [Theory]
    [InlineData(-5, "")]
    [InlineData(0, "0s")]
    [InlineData(86700, "1d 5m 0s")]
    public void Time_left_always_names_the_seconds(int seconds, string text) => Assert.Equal(text, UIManager.GetRemainTimeText(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// Smaller units are cut off: 169200 seconds are 47 hours, yet 1d.
    /// </summary>
    [Theory]
    [InlineData(-60, "0s")]
    [InlineData(0.5, "0s")]
    [InlineData(59, "59s")]
    [InlineData(3599, "59m")]
    [InlineData(169200, "1d")]
    public void Short_durations_name_their_largest_unit(double seconds, string text) => Assert.Equal(text, TimeSpan.FromSeconds(seconds).ToPrettyString());

    public void Dispose() => _game.Dispose();
}
