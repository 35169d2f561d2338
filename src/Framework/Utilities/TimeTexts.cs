using System.Globalization;
using System.Text;

namespace Honeymoor.Framework;

/// <summary>Durations as players read them.</summary>
public static class TimeTexts
{
    internal const string DayTID = "UI_Common_Time_1";
    internal const string HourTID = "UI_Common_Time_2";
    internal const string MinuteTID = "UI_Common_Time_3";
    internal const string SecondTID = "UI_Common_Time_4";

    /// <summary>All units of a duration without a gap. Exactly an hour is still 60 minutes, exactly a day 24 hours; nothing left is an empty text.</summary>
    public static string ToTimeString(this int seconds)
    {
        if (seconds <= 0) return "";
        var text = new StringBuilder();
        var days = seconds > 86400 ? seconds / 86400 : 0;
        var hours = seconds > 3600 ? (seconds - days * 86400) / 3600 : 0;
        var minutes = (seconds - days * 86400 - hours * 3600) / 60;
        if (days > 0) text.Append(Texts.Format(DayTID, days));
        if (hours > 0) text.Append(Texts.Format(HourTID, hours));
        if (minutes > 0) text.Append(Texts.Format(MinuteTID, minutes));
        if (seconds % 60 > 0) text.Append(Texts.Format(SecondTID, seconds % 60));
        return text.ToString();
    }

    /// <summary>For what still runs for days.</summary>
    public static string ToDaysAndHours(this TimeSpan time) => $"{Texts.Format(DayTID, time.Days)} {Texts.Format(HourTID, time.Hours)}";

    /// <summary>Days and hours; on the last day hours, minutes and seconds.</summary>
    public static string ToRemainText(this TimeSpan time) => time.TotalDays >= 1
        ? time.ToDaysAndHours()
        : $"{Texts.Format(HourTID, time.Hours)} {Texts.Format(MinuteTID, time.Minutes)} {Texts.Format(SecondTID, time.Seconds)}";

    /// <summary>The largest unit alone: 3d, 5h, 12m, 40s.</summary>
    public static string ToPrettyString(this TimeSpan time)
    {
        var (amount, unit) = time switch
        {
            { TotalDays: >= 1 } => (time.Days, 'd'),
            { TotalHours: >= 1 } => (time.Hours, 'h'),
            { TotalMinutes: >= 1 } => (time.Minutes, 'm'),
            { TotalSeconds: >= 1 } => (time.Seconds, 's'),
            _ => (0, 's'),
        };
        return string.Create(CultureInfo.InvariantCulture, $"{amount}{unit}");
    }
}
