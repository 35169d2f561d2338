using System.Globalization;

namespace Korvath.Service.Core.Utility;

/// <summary>Times as the platform servers write them. They are taken as their own clock reads; callers pass universal time.</summary>
public static class DateTimeUtility
{
    public const string FORMAT_DATE_TIME = "yyyy-MM-dd HH:mm:ss:fff";

    public static readonly DateTime UNIX_TIMESTAMP_START = new(1970, 1, 1);

    public static string ToDateTimeString(DateTime dateTime) => dateTime.ToString(FORMAT_DATE_TIME, Helpers.InvariantCulture);

    public static long ToTimestampSeconds(DateTime dateTime) => (long)Math.Round(ToTimestampSecondsDouble(dateTime));

    public static double ToTimestampSecondsDouble(DateTime dateTime) => (dateTime - UNIX_TIMESTAMP_START).TotalSeconds;

    public static long ToTimestampMilliseconds(DateTime dateTime) => (long)Math.Round((dateTime - UNIX_TIMESTAMP_START).TotalMilliseconds);

    /// <summary>The universal time of the running game.</summary>
    internal static DateTime UtcNow => ServiceHost.Current.Runtime.Services.Get<TimeProvider>().GetUtcNow().UtcDateTime;
}

public static class Helpers
{
    /// <summary>Formats numbers and dates alike on every machine.</summary>
    public static CultureInfo InvariantCulture => CultureInfo.InvariantCulture;
}

public static class StringExtension
{
    public static string ToLowerString(this bool value) => value ? "true" : "false";
}
