using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Shared.StaticData;

/// <summary>What speaks against a name.</summary>
public enum NameResultType
{
    Success = 0,
    WrongLength = 1,
    WrongCharacter = 2,
    BadWord = 3,
}

/// <summary>Which names players may give to themselves and their crews. The game asks before it sends one, the server before it takes it.</summary>
public static partial class NameRules
{
    /// <summary>In characters of the text.</summary>
    public const int LeastLength = 2;

    /// <summary>A plain letter or digit weighs 1, every other one 2, since it is about twice as wide.</summary>
    public const int MostWeight = 16;

    /// <param name="canDraw">Whether a font has a letter; none where nobody looks at it.</param>
    public static NameResultType Check(
        string name, TableBannedText words, Func<Rune, bool>? canDraw = null, int leastLength = LeastLength, int mostWeight = MostWeight)
    {
        if (name.Length < leastLength) return NameResultType.WrongLength;
        var weight = 0;
        for (var i = 0; i < name.Length;)
        {
            var element = NextElement(name, i);
            if ((weight += WeightOf(element)) > mostWeight) return NameResultType.WrongLength;
            foreach (var letter in element.EnumerateRunes())
            {
                if (canDraw?.Invoke(letter) == false) return NameResultType.WrongCharacter;
            }
            i += element.Length;
        }
        if (!Allowed.IsMatch(name)) return NameResultType.WrongCharacter;
        return words.ContainBannedWordsName(name) ? NameResultType.BadWord : NameResultType.Success;
    }

    /// <summary>As much of a name as may be, in whole characters.</summary>
    public static string Cut(string name, int mostWeight = MostWeight)
    {
        var weight = 0;
        for (var i = 0; i < name.Length;)
        {
            var element = NextElement(name, i);
            if ((weight += WeightOf(element)) > mostWeight) return name[..i];
            i += element.Length;
        }
        return name;
    }

    /// <summary>Korean, Chinese, Japanese and Thai letters, digits, and Latin letters with all their marks. No spaces.</summary>
    [GeneratedRegex(@"^[가-힣0-9a-zA-Z\u4E00-\u9FFF\u0E00-\u0E7F\u3040-\u30FF\u1E00-\u1EFF\u00A1-\u024F]+\z", RegexOptions.CultureInvariant)]
    private static partial Regex Allowed { get; }

    /// <summary>What the player sees as one character.</summary>
    private static ReadOnlySpan<char> NextElement(string name, int at) => name.AsSpan(at, StringInfo.GetNextTextElementLength(name, at));

    private static int WeightOf(ReadOnlySpan<char> element) => Math.Min(2, Encoding.UTF8.GetByteCount(element));
}
