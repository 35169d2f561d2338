namespace Korvath.Service.Core.Utility;

internal static class FileNames
{
    /// <summary>Signs that lead out of a folder, or that some system keeps for itself.</summary>
    private const string Refused = "/\\:*?\"<>|";

    /// <summary>Makes a text the name of a file that stays in its folder on every system.</summary>
    public static string Clean(string name) =>
        string.Concat(name.Select(static letter => char.IsControl(letter) || Refused.Contains(letter, StringComparison.Ordinal) ? '_' : letter)).TrimStart('.');
}
