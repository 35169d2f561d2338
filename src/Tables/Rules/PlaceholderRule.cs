using System.Text.RegularExpressions;

namespace Shared.StaticData.Rules;

/// <summary>The languages have the same texts, none empty, with the same placeholders.</summary>
public sealed partial class PlaceholderRule : IContentRule
{
    private const string Original = "en";

    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        if (!content.Texts.TryGetValue(Original, out var original))
            yield break;
        foreach (var (language, texts) in content.Texts)
        {
            foreach (var id in texts.Ids)
            {
                if (Compare(original, texts, id) is { } reason)
                    yield return new($"texts/{language}", id, nameof(TextTable.Text), reason);
            }
        }
    }

    private static string? Compare(TextTableData original, TextTableData texts, string id)
    {
        if (!original.ContainKey(id))
            return $"no text in {Original}";
        var (expected, text) = (original.FindText(id), texts.FindText(id));
        if (string.IsNullOrWhiteSpace(text))
            return "empty";
        return Placeholders(expected).SetEquals(Placeholders(text)) ? null : $"other placeholders than \"{expected}\"";
    }

    private static HashSet<string> Placeholders(string text) =>
        [.. Placeholder().Matches(text).Select(match => match.Groups[1].Value)];

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholder();
}
