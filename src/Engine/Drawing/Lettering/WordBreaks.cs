namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>
/// Where lines may break: after spaces (also those of no width, which Thai texts carry at word ends), after hyphens inside
/// a word, and between Chinese or Japanese signs. Korean keeps its words together.
/// </summary>
internal static class WordBreaks
{
    private const string NeverFirst = "、。，．！？：；）」』】〉》〕｝…‥ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ.,!?:;)]}%";
    private const string NeverLast = "（「『【〈《〔｛([{$¥￥";

    public static bool IsSpace(char c) => c is ' ' or '\t' or '\u200b' or '\u3000';

    /// <summary>Returns the end of the word that begins at start; next is where the one after it begins.</summary>
    public static int WordEnd(string text, int start, int limit, out int next)
    {
        var end = start;
        while (end < limit && !IsSpace(text[end]))
        {
            if (++end < limit && Between(text, end)) break;
        }
        next = end;
        while (next < limit && IsSpace(text[next])) next++;
        return end;
    }

    /// <summary>A word may only be parted with a hyphen between letters of scripts that know it.</summary>
    public static bool TakesHyphen(string text, int at) => IsHyphenLetter(text[at - 1]) && IsHyphenLetter(text[at]);

    private static bool IsHyphenLetter(char c) => c < '\u0590' && char.IsLetter(c);

    private static bool Between(string text, int at)
    {
        var before = text[at - 1];
        var after = text[at];
        if (IsSpace(after) || NeverFirst.Contains(after, StringComparison.Ordinal) || NeverLast.Contains(before, StringComparison.Ordinal)) return false;
        if (before is '-' or '–' or '—') return at > 1 && char.IsLetter(text[at - 2]) && char.IsLetter(after);
        return IsIdeographic(before) || IsIdeographic(after);
    }

    private static bool IsIdeographic(char c) =>
        c is (>= '\u2E80' and <= '\u312F') or (>= '\u3190' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF01' and <= '\uFF9F');
}
