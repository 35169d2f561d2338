/*
 * Widens each accepted form to eight digits, RRGGBBAA, and splits that number into bytes; anything
 * else returns false with the default colour.
 */
using System.Globalization;

namespace Korvath.Service;

/// <summary>Colours as pages write them: #RGB, #RGBA, #RRGGBB and #RRGGBBAA.</summary>
public static class HtmlColor
{
    public static bool TryParse(string? text, out SKColor color)
    {
        color = default;
        if (text is not ['#', .. var digits]) return false;
        // "#F80" becomes FF8800, and the next step appends an opaque alpha: FF8800FF.
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(static digit => new string(digit, 2)));
        if (digits.Length == 6) digits += "FF";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        color = new SKColor((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }
}
