namespace Honeymoor.Server.Rules;

/// <summary>Days begin at midnight, weeks on Monday, months on the first.</summary>
internal static class Period
{
    public static DateTime StartOf(eDefineRefreshTime period, DateTime time) => period switch
    {
        eDefineRefreshTime.Daily => time.Date,
        eDefineRefreshTime.Weekly => time.Date.AddDays(-(((int)time.DayOfWeek + 6) % 7)),
        eDefineRefreshTime.Monthly => new DateTime(time.Year, time.Month, 1),
        _ => DateTime.MinValue,
    };

    /// <summary>When the period after the present one begins; the end of time for what never starts anew.</summary>
    public static DateTime NextAfter(eDefineRefreshTime period, DateTime time) => period switch
    {
        eDefineRefreshTime.Daily => time.Date.AddDays(1),
        eDefineRefreshTime.Weekly => StartOf(period, time).AddDays(7),
        eDefineRefreshTime.Monthly => StartOf(period, time).AddMonths(1),
        _ => DateTime.MaxValue,
    };

    /// <summary>Whether a new period has begun between two times.</summary>
    public static bool HasPassed(eDefineRefreshTime period, DateTime before, DateTime now) =>
        period != eDefineRefreshTime.None && (StartOf(period, now) > StartOf(period, before) || IsAhead(before, now));

    /// <summary>
    /// Whether a time was noted while the machine's clock was wrong. Whoever flies west lives through part of a day again; more
    /// than that would keep a player from what each day brings until the clock has caught up.
    /// </summary>
    public static bool IsAhead(DateTime noted, DateTime now) => noted > now.AddDays(2);

    /// <summary>The present, or the time that was noted while whoever flew west lives through the hours before it again.</summary>
    public static DateTime Latest(DateTime noted, DateTime now) => noted > now && !IsAhead(noted, now) ? noted : now;
}
