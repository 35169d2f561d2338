using System.Text;

namespace Honeymoor.Game.Framework;

public sealed partial class UIManager
{
    /// <summary>Days, hours and minutes that there are, and always the seconds, with spaces between them; empty below zero.</summary>
    public static string GetRemainTimeText(TimeSpan remainTime)
    {
        if (remainTime < TimeSpan.Zero) return "";
        var text = new StringBuilder();
        if (remainTime.Days > 0) text.Append(Texts.Format(TimeTexts.DayTID, remainTime.Days)).Append(' ');
        if (remainTime.Hours > 0) text.Append(Texts.Format(TimeTexts.HourTID, remainTime.Hours)).Append(' ');
        if (remainTime.Minutes > 0) text.Append(Texts.Format(TimeTexts.MinuteTID, remainTime.Minutes)).Append(' ');
        return text.Append(Texts.Format(TimeTexts.SecondTID, remainTime.Seconds)).ToString();
    }
}
