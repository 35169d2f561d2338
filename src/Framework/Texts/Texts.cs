using System.Globalization;

namespace Honeymoor.Framework;

/// <summary>Texts of the current language by their id.</summary>
public static class Texts
{
    /// <summary>How numbers and dates are written among the texts.</summary>
    public static CultureInfo Culture => TableManager.InstanceOrNone?.TextTableData.Culture ?? CultureInfo.InvariantCulture;

    /// <summary>Empty when there is no such text, or no texts yet.</summary>
    public static string Find(string tid) => TableManager.InstanceOrNone?.TextTableData.FindText(tid) ?? "";

    /// <summary>The text with its placeholders filled; as it stands when they don't fit the arguments.</summary>
    public static string Format(string tid, params ReadOnlySpan<object?> args) => TableManager.InstanceOrNone?.TextTableData.FormatText(tid, args) ?? "";
}
