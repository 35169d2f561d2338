namespace Honeymoor.Game.Tests;

/// <summary>A machine's clock that stands still.</summary>
internal sealed class ClockOnTheWall(DateTime universalTime, TimeZoneInfo zone) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => zone;

    public override DateTimeOffset GetUtcNow() => new(universalTime, TimeSpan.Zero);
}
