using System.Text;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>The round face for titles and numbers, the one for reading, and its bold form.</summary>
internal enum FaceKind { Display, Body, Strong }

/// <summary>A face as it stands in type.json. Fonts of the system get a thicker line when they have no bold face.</summary>
internal sealed record FaceData(
    string File, int Weight, float Size, float Corner, float Line, float Space, float SystemCorner, float SystemBold, float SystemPlain);

/// <summary>Chooses the font for each word: our own where it has all letters, else one of the system.</summary>
internal sealed class FontBook
{
    private const int BoldWeight = 600;

    private readonly FaceData[] _faces;
    private readonly string[] _preferred;
    private readonly LetterFont[] _own;
    private readonly Dictionary<(FaceKind, int Letter), LetterFont?> _byLetter = [];
    private readonly Dictionary<(FaceKind, string Family, int Weight), LetterFont> _system = [];

    public FontBook(FaceData[] faces, string[] preferred, string fontFolder)
    {
        (_faces, _preferred) = (faces, preferred);
        _own = Array.ConvertAll(faces, face =>
        {
            var file = Path.Combine(fontFolder, face.File);
            var typeface = File.Exists(file) ? SKTypeface.FromFile(file) : null;
            return typeface is null ? throw new ContentException(face.File, "", "the font can't be read")
                : new LetterFont(typeface, face.Size, face.Corner, face.Line, face.Space);
        });
    }

    /// <summary>
    /// The font for a word. When no font has all of its letters, the word is cut: <paramref name="length"/> says how far
    /// the font reaches.
    /// </summary>
    public LetterFont For(ReadOnlySpan<char> word, FaceKind kind, out int length)
    {
        var main = _own[(int)kind];
        length = Covered(word, main, out var missing);
        if (length == word.Length) return main;
        var other = FromSystem(missing, kind);
        if (other is not null && Covered(word, other, out _) == word.Length)
        {
            length = word.Length;
            return other;
        }
        if (length > 0) return main;
        if (other is not null && Covered(word, other, out _) is > 0 and var reach)
        {
            length = reach;
            return other;
        }
        // No font has it: an empty box is drawn.
        length = char.IsSurrogatePair(word[0], word.Length > 1 ? word[1] : ' ') ? 2 : 1;
        return main;
    }

    /// <summary>The one for reading.</summary>
    public SKTypeface Face => _own[(int)FaceKind.Body].Face;

    public SKFont Display(float size) => _own[(int)FaceKind.Display].Sized(size, italic: false);

    /// <summary>Whether any font has a letter, so that players see more than an empty box.</summary>
    public bool CanDraw(Rune letter) =>
        IsInvisible(letter.Value) || _own[(int)FaceKind.Body].Has(letter.Value) || FromSystem(letter.Value, FaceKind.Body) is not null;

    private static int Covered(ReadOnlySpan<char> word, LetterFont font, out int missing)
    {
        var at = 0;
        foreach (var letter in word.EnumerateRunes())
        {
            if (!IsInvisible(letter.Value) && !font.Has(letter.Value))
            {
                missing = letter.Value;
                return at;
            }
            at += letter.Utf16SequenceLength;
        }
        missing = 0;
        return word.Length;
    }

    /// <summary>Joiners, direction marks and variation selectors need no glyph of their own.</summary>
    private static bool IsInvisible(int letter) => letter is (>= 0x200B and <= 0x200F) or 0x2060 or 0xFE0E or 0xFE0F or 0xAD;

    private static bool HasGlyph(SKTypeface typeface, int letter)
    {
        using var font = typeface.ToFont();
        return font.ContainsGlyph(letter);
    }

    private LetterFont? FromSystem(int letter, FaceKind kind)
    {
        if (_byLetter.TryGetValue((kind, letter), out var known)) return known;
        var face = _faces[(int)kind];
        var style = new SKFontStyle(face.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = _preferred.Select(family => SKFontManager.Default.MatchFamily(family, style)).FirstOrDefault(t => t is not null && HasGlyph(t, letter))
            ?? SKFontManager.Default.MatchCharacter(null, style, null, letter);
        if (typeface is null) return _byLetter[(kind, letter)] = null;
        var key = (kind, typeface.FamilyName, typeface.FontWeight);
        if (!_system.TryGetValue(key, out var font))
            _system[key] = font = new LetterFont(typeface, 1, face.SystemCorner, typeface.FontWeight >= BoldWeight ? face.SystemBold : face.SystemPlain, 0);
        return _byLetter[(kind, letter)] = font;
    }
}
