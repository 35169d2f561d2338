/*
 * Turns each number kind's rules into a text style and then measures and draws texts in that look.
 * A text made only of the characters in Digits is put together from cached glyphs, while any other
 * text is laid out and cached as one word. Measure and Draw both take the width from the same
 * Kind, so the measured room follows what is drawn. Glyphs, the mark and the star are painted from
 * shapes in their Paint methods and reach the canvas through the shared image store.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>
/// Draws the numbers over the field. Each digit of each kind is kept as two images, its outline and itself; words are kept
/// whole.
/// </summary>
public sealed class NumberPainter
{
    /// <summary>
    /// One character outside this set makes the whole text a word: "1.2K" is a number, "Miss" is
    /// not. The highest character also sets the length of each kind's digit array.
    /// </summary>
    private const string Digits = "0123456789.,+-!%KMGT \u00A0";
    /// <summary>
    /// Shares of the kind's size: at size 40 the outline is 4 and the drop 2.8.
    /// </summary>
    private const float OutlineWidth = 0.1f, DropHeight = 0.07f;

    /// <summary>The share of a star that is more than the tips of its rays.</summary>
    private const float StarBody = 0.85f;

    /// <summary>The sign of a hit on a weak point: its size beside the number, and where it sits on the upper right corner.</summary>
    private const float MarkSize = 0.42f, MarkUp = 0.36f;

    private readonly Mark _mark;
    private readonly Dictionary<string, Kind> _kinds = new(StringComparer.Ordinal);
    private readonly ImageStore _images;

    public NumberPainter(EffectSet effects, Typesetter type, Palette palette, ImageStore images)
    {
        (_images, _mark) = (images, new Mark(palette["butter"], palette["coral"], palette.Ink));
        foreach (var (name, rules) in effects.NumberKinds)
        {
            // The first colour is the main one and a second, if given, the lower one; an empty
            // list fails here.
            var fill = palette.Get(rules.Fill);
            var style = new TextStyle(rules.Size, fill[0])
            {
                LowerColor = fill.Length > 1 ? fill[1] : null, Outline = rules.Size * OutlineWidth, OutlineColor = palette.Get(rules.Outline),
                Drop = rules.Size * DropHeight,
            };
            _kinds[name] = new(rules, style, type, rules.Burst is null ? null : palette.Get(rules.Burst));
        }
    }

    /// <summary>The room of a number at its full size, with its outline.</summary>
    public SKSize Measure(ReadOnlySpan<char> text, string kind)
    {
        // An unknown kind throws, here and in Draw.
        var look = Find(kind);
        var width = look.Width(text);
        if (look.Burst is null) return new(width + look.Size * 0.3f, look.Size);
        // The star has a least width, so short numbers don't shrink it. At size 40 a width of 60
        // gives 60 / 40 * 0.45 = 0.675, raised to 1.2, so the star is 117.12 wide and 80 high, and
        // the measured room 99.55 by 68.
        var star = look.StarBehind(width);
        return new(Math.Max(width + look.Size * 0.3f, star.Width * StarBody), star.Height * StarBody);
    }

    /// <summary>Draws a number with its middle at x, y.</summary>
    /// <param name="isMarked">With the sign of a hit on a weak point.</param>
    public void Draw(SKCanvas canvas, ReadOnlySpan<char> text, string kind, float x, float y, float scale = 1, float opacity = 1, bool isMarked = false)
    {
        var look = Find(kind);
        var width = look.Width(text);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        if (look.Burst is not null)
        {
            var star = look.StarBehind(width);
            // Whole sizes let numbers of nearly the same width ask for the same form.
            _images.Draw(canvas, look.Burst, -star.Width / 2, -star.Height / 2,
                new(MathF.Round(star.Width), MathF.Round(star.Height)), SKColors.White.Fade(opacity));
        }
        // Turned only after the star is drawn, so the star stays upright while the text and the
        // mark tilt.
        if (look.Tilt != 0) canvas.RotateDegrees(look.Tilt);
        if (Kind.IsNumber(text))
        {
            // All outlines go down before any digit, else the outline of one digit would cover the
            // edge of its neighbour.
            Row(canvas, text, look, Glyph.Behind, -width / 2, opacity);
            Row(canvas, text, look, Glyph.Front, -width / 2, opacity);
        }
        else look.Word(text).Draw(canvas, _images, -width / 2, Glyph.Whole, opacity);
        if (isMarked)
        {
            // At size 40 this is 17, half the side of the mark's square, whose middle lies 8.5
            // right of the text's end and 14.4 above its middle.
            var size = MathF.Round(look.Size * MarkSize);
            _images.Draw(canvas, _mark, width / 2 - size / 2, -look.Size * MarkUp - size, new(size * 2, size * 2), SKColors.White.Fade(opacity));
        }
        canvas.Restore();
    }

    private void Row(SKCanvas canvas, ReadOnlySpan<char> text, Kind look, int layer, float x, float opacity)
    {
        foreach (var letter in text)
        {
            var glyph = look.Digit(letter);
            glyph.Draw(canvas, _images, x, layer, opacity);
            x += glyph.Width;
        }
    }

    private Kind Find(string kind) => _kinds.TryGetValue(kind, out var found) ? found : throw new KeyNotFoundException($"There is no number kind '{kind}'");

    private sealed class Kind(NumberKind rules, TextStyle style, Typesetter type, SKColor[]? burst)
    {
        private const int MostWords = 50;

        /// <summary>
        /// Indexed by the character itself, so Digit may only get characters of a text that passed
        /// IsNumber.
        /// </summary>
        private readonly Glyph?[] _digits = new Glyph?[Digits.Max() + 1];
        /// <summary>
        /// The ordinal comparer is what allows the lookup by span in Word.
        /// </summary>
        private readonly Dictionary<string, Glyph> _words = new(StringComparer.Ordinal);

        public float Size => rules.Size;
        public float Tilt => rules.Tilt;
        public Burst? Burst { get; } = burst is null ? null : new(burst);

        /// <summary>
        /// Empty text counts as a number: its width is 0 and Row draws nothing.
        /// </summary>
        public static bool IsNumber(ReadOnlySpan<char> text) => !text.ContainsAnyExcept(Digits);

        /// <summary>
        /// Must add up the same widths by which Row moves on, or numbers would no longer be
        /// centred.
        /// </summary>
        public float Width(ReadOnlySpan<char> text)
        {
            if (!IsNumber(text)) return Word(text).Width;
            var sum = 0f;
            foreach (var letter in text) sum += Digit(letter).Width;
            return sum;
        }

        /// <summary>The star behind a number is as wide as the number.</summary>
        public SKSize StarBehind(float width) => new(Math.Max(1.2f, width / Size * 0.45f) * Size * 2.44f, Size * 2f);

        public Glyph Digit(char letter) => _digits[letter] ??= Make(letter.ToString());

        public Glyph Word(ReadOnlySpan<char> text)
        {
            // Finds a known word without making a string of it; only a miss does that.
            var words = _words.GetAlternateLookup<ReadOnlySpan<char>>();
            if (words.TryGetValue(text, out var word)) return word;
            // Keeps changing texts from piling up: the 51st word empties the cache, and words
            // still in use are made again when next asked for.
            if (_words.Count >= MostWords) _words.Clear();
            return words[text] = Make(text.ToString());
        }

        /// <summary>
        /// Two layouts of the same text, one with outline and drop, one without either.
        /// </summary>
        private Glyph Make(string text) => new(type.Layout(text, style), type.Layout(text, style with { Outline = 0, Drop = 0 }), style.Outline + style.Drop);
    }

    /// <summary>A digit or word as images.</summary>
    private sealed class Glyph(TextBlock whole, TextBlock plain, float reach) : IStill
    {
        /// <summary>
        /// Behind and Whole paint the same block; only Front paints the plain one.
        /// </summary>
        public const int Behind = 0, Front = 1, Whole = 2;

        /// <summary>
        /// The plain width, so that outlines don't push digits apart.
        /// </summary>
        public float Width => plain.Width;

        /// <summary>
        /// Both layers take place and size from the outlined block, which keeps them in line.
        /// Opacity goes into the tint and not into the form.
        /// </summary>
        public void Draw(SKCanvas canvas, ImageStore images, float x, int layer, float opacity) =>
            images.Draw(canvas, this, x, -whole.Height / 2, new(whole.Width, whole.Height, layer), SKColors.White.Fade(opacity));

        /// <summary>
        /// Grows with outline and drop: 4 + 2.8 + 3 = 9.8 at size 40.
        /// </summary>
        float IStill.Margin(StillForm form) => reach + 3;

        bool IStill.IsText => true;

        void IStill.Paint(SKCanvas canvas, StillForm form) => (form.Variant == Front ? plain : whole).Draw(canvas, 0, 0);
    }

    /// <summary>A hollow spark.</summary>
    private sealed class Mark(SKColor light, SKColor color, SKColor border) : IStill
    {
        private const float Hollow = 0.3f, Border = 0.2f;

        float IStill.Margin(StillForm form) => 2;

        void IStill.Paint(SKCanvas canvas, StillForm form)
        {
            var (middle, size) = (form.Width / 2, form.Width / 2);
            // Drawn smaller by half the line's width, as that half lies outside the path.
            using var spark = Shape.Spark(middle, middle, size * (1 - Border / 2), Hollow);
            using var outline = Brush.Line(border, size * Border);
            using var fill = Brush.Round(middle, middle, size, light, color);
            // The line comes first, so the fill covers its inner half.
            canvas.DrawPath(spark, outline);
            canvas.DrawPath(spark, fill);
        }
    }

    private sealed class Burst(SKColor[] colors) : IStill
    {
        float IStill.Margin(StillForm form) => 2;

        void IStill.Paint(SKCanvas canvas, StillForm form)
        {
            canvas.Translate(form.Width / 2, form.Height / 2);
            // The star is drawn around 0, 0 with radius 1, and this stretches it to the form's
            // width and height.
            canvas.Scale(form.Width / 2, form.Height / 2);
            for (var i = 0; i < colors.Length; i++)
            {
                // The first colour fills the full star and shows as a rim around the next, which
                // is drawn at 0.87 of its size.
                var outer = i == 0 ? 1 : 0.87f;
                using var fill = Brush.Fill(colors[i]);
                using var star = Shape.Star(0, 0, outer, outer * 0.63f, 11, 98);
                canvas.DrawPath(star, fill);
            }
        }
    }
}
