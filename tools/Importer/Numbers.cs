using System.Globalization;

namespace Honeymoor.Importer;

/// <summary>Rounding, so that the files hold numbers a reader can check against the design.</summary>
public static class Numbers
{
    private const int SignificantDigits = 6;

    /// <summary>A value of a formula with six significant digits.</summary>
    public static float Round(double value) =>
        float.Parse(value.ToString("G" + SignificantDigits, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>An amount as players like to read it: two digits above 100, whole below.</summary>
    public static long RoundAmount(double value)
    {
        if (value < 100) return (long)Math.Round(value);
        var unit = Math.Pow(10, Math.Floor(Math.Log10(value)) - 1);
        return (long)(Math.Round(value / unit) * unit);
    }
}
