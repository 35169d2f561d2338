using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>Names that players give to themselves and their things.</summary>
internal static class Names
{
    /// <summary>Whether a player or a crew may go by a name.</summary>
    public static bool IsAllowed(Turn turn, string name) => NameRules.Check(name, turn.World.BannedWords) == NameResultType.Success;

    /// <summary>Whether a name is short enough to show, as players count characters, and holds nothing that can't be seen.</summary>
    public static bool IsFit(string name, int longest = 24) => CountLetters(name) <= longest && !name.Any(char.IsControl);

    /// <summary>The length of a text as its writer sees it.</summary>
    public static int CountLetters(string text) => text.EnumerateRunes().Count();
}
