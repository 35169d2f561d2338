/*
 * Turns a text and a style into a block that is ready to draw, and keeps finished blocks in a
 * bounded cache. On a miss, Make takes the tags out, hands the text to a Composer and gets its
 * lines in one of three ways: as they are, wrapped, or squeezed into one or two lines. The last
 * two may change the composer's Scale and must then ask for the lines again, since the earlier
 * ones were measured at the old scale. A Placing, made for one text only, then stacks the lines
 * from the top down and collects glyph runs, character places and links.
 */
using System.Text;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>
/// Lays out texts in any script. What was laid out lately is kept, so asking again for the same text costs a look-up.
/// </summary>
public sealed class Typesetter
{
    private const string FileName = "type.json";
    private const int KeptTexts = 3000;
    private const float BaseLineBelowMiddle = 0.35f, TightLines = 1.06f;

    // A little too long is no reason yet for a second line.
    private const float OneLineTolerance = 1.12f;

    /// <summary>
    /// LineHeight and ThaiLineHeight are factors on the size of a line. Shrink is the least factor
    /// by which a long text gets smaller, TwoLines the scale at which a text broken in two begins.
    /// </summary>
    private sealed record TypeData(
        FaceData Display, FaceData Body, FaceData Strong, string[] Prefer, Dictionary<string, float> Sizes,
        float LineHeight, float ThaiLineHeight, float Shrink, float TwoLines);

    /// <summary>
    /// All four values count, so the same text at another width is laid out and kept separately.
    /// The style compares by value.
    /// </summary>
    private readonly record struct TextKey(string Text, TextStyle Style, float Width, float Height);

    private readonly TypeData _rules;
    private readonly FontBook _fonts;
    private readonly ImageStore _images;
    private readonly BoundedCache<TextKey, TextBlock> _made = new(KeptTexts);
    private readonly Dictionary<float, SKPathEffect> _corners = [];

    public Typesetter(DataFolder folder, string fontFolder, ImageStore images)
    {
        _images = images;
        _rules = folder.Read<TypeData>(FileName);
        _fonts = new([_rules.Display, _rules.Body, _rules.Strong], _rules.Prefer, fontFolder);
    }

    /// <summary>A text size by its name in the theme, such as "title" or "body".</summary>
    public float Size(string name) => _rules.Sizes.TryGetValue(name, out var size) ? size
        : throw new KeyNotFoundException($"There is no text size '{name}'");

    /// <summary>The plain face of titles, for letters that are drawn and not written.</summary>
    internal SKFont DisplayFont(float size) => _fonts.Display(size);

    /// <inheritdoc cref="FontBook.CanDraw"/>
    public bool CanDraw(Rune letter) => _fonts.CanDraw(letter);

    /// <summary>Width 0 leaves the text as wide as it is. Height matters to texts that wrap.</summary>
    public TextBlock Layout(string text, TextStyle style, float width = 0, float height = 0)
    {
        var key = new TextKey(text, style, width, height);
        return _made.TryGet(key, out var block) ? block : _made.Add(key, Make(text, style, width, height));
    }

    private TextBlock Make(string source, TextStyle style, float width, float height)
    {
        source = source.Replace("\r", "", StringComparison.Ordinal);
        // Without tags one span covers the whole text, so parts can look up their span in either
        // case.
        var (text, spans) = style.Rich ? Markup.Read(source, style.Size) : (source, [new(0, source.Length, null, 1, false, false, null)]);
        var composer = new Composer(text, spans, style, _fonts);
        // A single Thai character gives all lines of the text the Thai height.
        var lineHeight = text.AsSpan().ContainsAnyInRange('\u0E00', '\u0E7F') ? _rules.ThaiLineHeight : _rules.LineHeight;

        var room = width > 0 ? Math.Max(1, width - style.Outline) : float.PositiveInfinity;
        // Without a width nothing wraps or shrinks, whatever the fit. Block makes each line Size *
        // lineHeight high, so dividing the height here lets Wrapped compare it with plain sizes:
        // 60 at a line height of 1.2 leaves room for sizes that add up to 50.
        var lines = width <= 0 || style.Fit == TextFit.Overflow ? composer.Lines()
            : style.Fit == TextFit.Wrap ? Wrapped(composer, room, height / lineHeight)
            : InOneLine(composer, style.Fit, room, ref lineHeight);
        return new Placing(this, text, spans, style, lines, composer.Scale, lineHeight, width).Block();
    }

    private List<ComposedLine> InOneLine(Composer composer, TextFit fit, float room, ref float lineHeight)
    {
        var lines = composer.Lines();
        var wide = Widest(lines);
        if (wide <= room) return lines;
        var broken = fit == TextFit.TwoLines && wide > room * OneLineTolerance ? composer.TwoLines() : null;
        var start = broken is null ? 1 : _rules.TwoLines;
        if (broken is not null) lineHeight = TightLines;
        composer.Scale = start * Math.Clamp(room / (Widest(broken ?? lines) * start), _rules.Shrink, 1);
        lines = broken is null ? composer.Lines() : composer.TwoLines()!;
        // Lines that hit the Shrink limit can still be too wide and are cut. The small extra keeps
        // rounding from cutting a line that was shrunk to fit exactly.
        return [.. lines.Select(line => composer.Cut(line, room + 0.01f))];
    }

    /// <summary>Shrinks in small steps until the lines fit into the height, then cuts the last one that does.</summary>
    private List<ComposedLine> Wrapped(Composer composer, float room, float height)
    {
        const float step = 0.04f;
        while (true)
        {
            var lines = composer.Lines(room);
            if (height <= 0 || lines.Sum(l => l.Size) <= height + 0.01f) return lines;
            if (composer.Scale > _rules.Shrink)
            {
                // Lands exactly on Shrink in the end, which stops the loop. Lines are broken anew
                // at each step, as smaller letters let more words into a line.
                composer.Scale = Math.Max(_rules.Shrink, composer.Scale - step);
                continue;
            }
            var fits = 0;
            for (var sum = 0f; fits < lines.Count && (sum += lines[fits].Size) <= height + 0.01f;) fits++;
            // Keeps at least one line, even when the height is too small for it. With a height of
            // 50 and lines of size 20, two stay.
            lines.RemoveRange(Math.Max(1, fits), lines.Count - Math.Max(1, fits));
            // The last line may well fit its width, but text after it is gone, so the ellipsis is
            // forced.
            lines[^1] = composer.Cut(lines[^1], room, always: true);
            return lines;
        }
    }

    /// <summary>
    /// Max throws on an empty list, so the composer has to give at least one line even for an empty
    /// text.
    /// </summary>
    private static float Widest(List<ComposedLine> lines) => lines.Max(l => l.Width);

    private SKPathEffect? Corner(float radius)
    {
        if (radius <= 0) return null;
        // Runs with the same radius share one effect, so none of them may dispose it.
        if (!_corners.TryGetValue(radius, out var effect)) _corners[radius] = effect = SKPathEffect.CreateCorner(radius);
        return effect;
    }

    /// <summary>Puts composed lines into their places and makes their glyphs and paints.</summary>
    private sealed class Placing(
        Typesetter type, string text, List<TextSpan> spans, TextStyle style, List<ComposedLine> lines, float scale, float lineHeight, float width)
    {
        private readonly List<GlyphRun> _runs = [];
        private readonly List<PlacedPart> _placed = [];
        private readonly List<TextLink> _links = [];

        public TextBlock Block()
        {
            var textWidth = Widest(lines);
            var blockWidth = width > 0 ? width : textWidth;
            var top = 0f;
            var places = new TextLine[lines.Count];
            for (var i = 0; i < lines.Count; i++)
            {
                var line = lines[i];
                var high = line.Size * lineHeight;
                // At size 20 and line height 1.2 the line is 24 high and its base line lies 12 + 7
                // = 19 below its top.
                var baseLine = top + high / 2 + line.Size * BaseLineBelowMiddle;
                var left = Left(line, blockWidth);
                places[i] = new(line.Start, line.End - line.Start, new(left, top, left + line.Width, top + high), baseLine);
                Place(line, i, left, baseLine, places[i].Area);
                top += high;
            }
            var reach = style.Outline + style.Size * 0.3f;
            // The drop is a copy of the outline, so without an outline it counts as 0.
            return new(type._images, text, blockWidth, top, textWidth, scale, lines.Any(l => l.IsCut), reach,
                style.Outline > 0 ? style.Drop : 0, places, [.. _links], [.. _runs], [.. _placed]);
        }

        /// <summary>
        /// Start and End follow the direction of each line, not of the whole text. A line wider
        /// than the block gets a negative left when centred: 120 in 100 starts at -10.
        /// </summary>
        private float Left(ComposedLine line, float blockWidth) => style.Align switch
        {
            TextAlign.Center => (blockWidth - line.Width) / 2,
            TextAlign.Right => blockWidth - line.Width,
            TextAlign.End when !line.Leftwards => blockWidth - line.Width,
            TextAlign.Start when line.Leftwards => blockWidth - line.Width,
            _ => 0,
        };

        private void Place(ComposedLine line, int number, float x, float baseLine, SKRect area)
        {
            for (var i = 0; i < line.Parts.Length;)
            {
                // Neighbours in one font and look are drawn together.
                var first = line.Parts[i];
                var start = x;
                var end = i;
                var hasGlyphs = false;
                for (; end < line.Parts.Length && line.Parts[end] is var part && part.Font == first.Font && part.Span == first.Span; end++)
                {
                    // Each part is recorded on its own even when drawn with its neighbours,
                    // because cursors need the places of single characters.
                    _placed.Add(new(number, part.Start, part.Length, x, part.Width, part.Word?.Edges, part.Size));
                    hasGlyphs |= part.Word is { Glyphs.Length: > 0 };
                    x += part.Width;
                }
                var span = spans[first.Span];
                // Parts without glyphs make no run, but they still move x and belong to a link's
                // area.
                if (hasGlyphs) _runs.Add(new(line.Parts[i..end], start, baseLine, style, span, type.Corner(first.Font.Corner * first.Size)));
                if (span.Link is { } id) Link(id, new(start, area.Top, x, area.Bottom));
                i = end;
            }
        }

        private void Link(string id, SKRect area)
        {
            // A link whose font or look changes midway arrives in pieces, which are joined here.
            // Comparing floats exactly works because each piece starts at the very x where the one
            // before ended. Pieces in other lines differ in Top and stay apart.
            if (_links.Count > 0 && _links[^1] is var last && last.Id == id && last.Area.Top == area.Top && last.Area.Right == area.Left)
                _links[^1] = new(id, SKRect.Union(last.Area, area));
            else _links.Add(new(id, area));
        }
    }
}
