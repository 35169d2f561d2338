using HarfBuzzSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>The glyphs of a word in the order they are drawn. All lengths are parts of the text size.</summary>
/// <param name="Edges">Where each character begins, and the end of the last one.</param>
internal sealed record ShapedWord(LetterFont Font, ushort[] Glyphs, SKPoint[] Points, float[] Edges, float Width);

/// <summary>A face with the way it is rounded and thickened. Corner, line and space are parts of the text size.</summary>
internal sealed class LetterFont(SKTypeface typeface, float size, float corner, float line, float space)
{
    private const float Em = 100;
    private const int MostWords = 4000;

    private readonly SKShaper _shaper = new(typeface);
    private readonly SKFont _font = new(typeface, Em) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
    private readonly Dictionary<int, bool> _covered = [];
    private readonly Dictionary<string, ShapedWord> _toRight = new(StringComparer.Ordinal), _toLeft = new(StringComparer.Ordinal);

    public SKTypeface Face => typeface;

    public float Size { get; } = size;
    public float Corner { get; } = corner;
    public float Line { get; } = line;

    public bool Has(int letter)
    {
        if (!_covered.TryGetValue(letter, out var has)) _covered[letter] = has = _font.ContainsGlyph(letter);
        return has;
    }

    /// <summary>The face at a text size.</summary>
    public SKFont Sized(float textSize, bool italic) => new(typeface, textSize * Size)
    {
        Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true, SkewX = italic ? -0.2f : 0,
    };

    public ShapedWord Shape(ReadOnlySpan<char> text, bool leftwards)
    {
        var words = leftwards ? _toLeft : _toRight;
        var lookup = words.GetAlternateLookup<ReadOnlySpan<char>>();
        if (lookup.TryGetValue(text, out var word)) return word;
        if (words.Count >= MostWords) words.Clear();
        return lookup[text] = Make(text, leftwards);
    }

    private ShapedWord Make(ReadOnlySpan<char> text, bool leftwards)
    {
        using var buffer = new Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = leftwards ? Direction.RightToLeft : Direction.LeftToRight;
        var shaped = _shaper.Shape(buffer, _font);

        var count = shaped.Codepoints.Length;
        var width = shaped.Width / Em * Size + space * count;
        var glyphs = new ushort[count];
        var points = new SKPoint[count];
        var edges = new float[text.Length + 1];
        Array.Fill(edges, float.NaN);
        edges[^1] = leftwards ? 0 : width;
        for (var i = 0; i < count; i++)
        {
            glyphs[i] = (ushort)shaped.Codepoints[i];
            points[i] = new(shaped.Points[i].X / Em * Size + space * (i + 0.5f), shaped.Points[i].Y / Em * Size);

            // A character of a word that runs left begins where the glyph to its right does.
            var from = (int)shaped.Clusters[i];
            if (!leftwards && float.IsNaN(edges[from])) edges[from] = points[i].X - space / 2;
            if (leftwards) edges[from] = i + 1 < count ? shaped.Points[i + 1].X / Em * Size + space * (i + 1) : width;
        }
        // Characters that share a glyph divide its width.
        for (var i = 0; i < text.Length; i++)
        {
            if (!float.IsNaN(edges[i])) continue;
            var next = i;
            while (float.IsNaN(edges[next])) next++;
            var before = i == 0 ? (leftwards ? width : 0) : edges[i - 1];
            edges[i] = before + (edges[next] - before) / (next - i + 1);
        }
        return new(this, glyphs, points, edges, width);
    }
}
