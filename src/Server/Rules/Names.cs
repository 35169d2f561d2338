namespace Honeymoor.Server.Rules;

/// <summary>Names that players give to themselves and their things.</summary>
internal static class Names
{
    /// <summary>Whether a name is short enough to show and holds nothing that can't be seen.</summary>
    public static bool IsFit(string name, int longest = 24) => name.Length <= longest && !name.Any(char.IsControl);
}
