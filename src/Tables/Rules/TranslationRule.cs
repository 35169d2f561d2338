using System.Text.RegularExpressions;

namespace Shared.StaticData.Rules;

/// <summary>Every language has the same texts, none empty, with the placeholders of the original.</summary>
public sealed partial class TranslationRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        var ids = content.Texts.Values.SelectMany(texts => texts.Ids).Distinct().Order(StringComparer.Ordinal).ToArray();
        return from id in ids
               from texts in content.Texts
               let reason = Judge(texts.Value, content.Original, id)
               where reason is not null
               select new ContentFault($"texts/{texts.Key}", id, nameof(TextTable.Text), reason);
    }

    private static string? Judge(TextTableData texts, TextTableData original, string id)
    {
        if (!texts.ContainKey(id))
            return "missing";
        var text = texts.FindText(id);
        if (string.IsNullOrWhiteSpace(text))
            return "empty";
        var expected = original.FindText(id);
        return expected.Length == 0 || Placeholders(expected).SetEquals(Placeholders(text))
            ? null
            : $"other placeholders than \"{expected}\"";
    }

    private static HashSet<string> Placeholders(string text) =>
        [.. Placeholder().Matches(text).Select(match => match.Groups[1].Value)];

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholder();
}
