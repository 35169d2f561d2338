using System.Globalization;
using System.Text;

namespace Shared.Extensions;

/// <summary>Short texts of large numbers.</summary>
public static class CommonExtension
{
    private const string Units = "KMGTPEZ";
    private const int GroupSize = 3;

    /// <summary>The first digits and a unit: 1234567 with three digits is 1.23M. Below 1000 the number itself.</summary>
    public static string ToPrettyString(this long value, int numberOfDigit)
    {
        if (IsShort(value, out var digits)) return digits;
        var text = new StringBuilder(Sign(value));
        var leading = LeadingGroup(digits.Length);
        for (var index = 0; index < Math.Min(numberOfDigit, digits.Length); index++)
        {
            if (index == leading) text.Append('.');
            text.Append(digits[index]);
        }
        return text.Append(Units[(digits.Length - 1) / GroupSize - 1]).ToString();
    }

    /// <summary>The leading group and what follows it: 1234567 is 1M 234K, 1005 is 1K 5. A following group of
    /// nothing but zeros ends the text: 1000567 is 1M.</summary>
    public static string ToPrettyString2(this long value)
    {
        if (IsShort(value, out var digits)) return digits;
        var text = new StringBuilder(Sign(value));
        var leading = LeadingGroup(digits.Length);
        text.Append(digits, 0, leading).Append(Units[(digits.Length - leading) / GroupSize - 1]);

        var end = leading + GroupSize;
        var second = digits.AsSpan(leading, end - leading).TrimStart('0');
        if (second.IsEmpty) return text.ToString();
        text.Append(' ').Append(second);
        var following = digits.Length - end;
        if (following >= GroupSize) text.Append(Units[following / GroupSize - 1]);
        return text.ToString();
    }

    private static int LeadingGroup(int length) => (length - 1) % GroupSize + 1;

    private static string Sign(long value) => value < 0 ? "-" : "";

    private static bool IsShort(long value, out string text)
    {
        var magnitude = value < 0 ? 0 - (ulong)value : (ulong)value;
        text = magnitude < 1000
            ? value.ToString(CultureInfo.InvariantCulture)
            : magnitude.ToString(CultureInfo.InvariantCulture);
        return magnitude < 1000;
    }
}
