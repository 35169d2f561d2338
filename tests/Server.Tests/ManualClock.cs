/*
 * A TimeProvider that starts at a fixed noon in UTC and changes only through Advance, so tests
 * decide when something expires.
 */
namespace Honeymoor.Server.Tests;

/// <summary>Stands still until a test moves it.</summary>
public sealed class ManualClock : TimeProvider
{
    private DateTimeOffset _now = new(2026, 12, 23, 12, 0, 0, TimeSpan.Zero);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    /// <summary>
    /// Follows Zone, unlike GetUtcNow.
    /// </summary>
    public DateTime Now => GetLocalNow().DateTime;

    public override DateTimeOffset GetUtcNow() => _now;

    public void Advance(TimeSpan time) => _now += time;
}
