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

    /// <summary>Some days of the cycle. What lies beyond it would never come round.</summary>
    public static (DateTime Start, DateTime End) Period(int firstDay, int days) =>
        firstDay >= 0 && firstDay + days <= Days
            ? (Day(firstDay), LastInstant(firstDay + days))
            : throw new InvalidDataException($"The days {firstDay} to {firstDay + days - 1} lie outside the cycle, which has the days 0 to {Days - 1}");

    /// <summary>The last instant before a day of the cycle begins.</summary>
    public static DateTime LastInstant(int day) => Day(day).AddTicks(-1);
}
