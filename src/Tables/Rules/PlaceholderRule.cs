/*
 * Walks the texts of every language, looks up the original under the same id, and yields a fault
 * for a blank text or for one whose placeholder numbers differ.
 */
using System.Text.RegularExpressions;

namespace Shared.StaticData.Rules;

/// <summary>No text is empty, and each has the placeholders of the original.</summary>
public sealed partial class PlaceholderRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        foreach (var (language, texts) in content.Texts)
        {
            foreach (var id in texts.Ids)
            {
                var (text, original) = (texts.FindText(id), content.Original.FindText(id));
                // A blank text gets only this fault; its placeholders are not compared as well.
                if (string.IsNullOrWhiteSpace(text)) yield return ContentFault.InText(language, id, "empty");
                else if (original.Length > 0 && !Placeholders(original).SetEquals(Placeholders(text)))
                    yield return ContentFault.InText(language, id, $"other placeholders than \"{original}\"");
            }
        }
    }

    /// <summary>
    /// As a set, so a translation may reorder or repeat placeholders.
    /// </summary>
    private static HashSet<string> Placeholders(string text) =>
        [.. Placeholder().Matches(text).Select(match => match.Groups[1].Value)];

    /// <summary>
    /// Captures only the digits, so "{0}" and "{0:N0}" both count as placeholder 0.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholder();
}
