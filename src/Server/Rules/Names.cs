namespace Honeymoor.Server.Rules;

/// <summary>Names that players give to themselves and their things.</summary>
internal static class Names
{
    /// <summary>Whether a name is short enough to show, as players count characters, and holds nothing that can't be seen.</summary>
    public static bool IsFit(string name, int longest = 24) => name.EnumerateRunes().Count() <= longest && !name.Any(char.IsControl);
}
