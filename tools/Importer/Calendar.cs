namespace Honeymoor.Importer;

/// <summary>
/// The days of the cycle that all dated content lies in: three seasons of 28 days. The game moves the cycle to the present, so
/// the guests, seasons and festivals come round again.
/// </summary>
public static class Calendar
{
    public const int SeasonDays = 28;

    public static int Days { get; } = SeasonCalendar.Length.Days;

    /// <summary>The start of a day of the cycle; day 0 is its first.</summary>
    public static DateTime Day(int day) => SeasonCalendar.FirstDay.AddDays(day);

    /// <summary>The last instant before a day of the cycle begins.</summary>
    public static DateTime LastInstant(int day) => Day(day).AddTicks(-1);
}
