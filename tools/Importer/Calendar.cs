namespace Honeymoor.Importer;

/// <summary>
/// The days of the cycle that all dated content lies in: three seasons. The game moves the cycle to the present, so
/// the guests, seasons and festivals come round again.
/// </summary>
public static class Calendar
{
    public static int SeasonDays { get; } = SeasonCalendar.Season.Days;

    public static int Days { get; } = SeasonCalendar.Cycle.Days;

    /// <summary>The start of a day of the cycle; day 0 is its first.</summary>
    public static DateTime Day(int day) => SeasonCalendar.FirstDay.AddDays(day);

    /// <summary>The last instant before a day of the cycle begins.</summary>
    public static DateTime LastInstant(int day) => Day(day).AddTicks(-1);
}
