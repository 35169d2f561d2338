using System.Globalization;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>A word, or a piece of one, in one font and look. Word is none for spaces.</summary>
internal readonly record struct TextPart(int Start, int Length, LetterFont Font, ShapedWord? Word, float Width, float Size, int Span);

/// <summary>A line in the order it is drawn. IsCut: an ellipsis stands for the rest.</summary>
internal sealed record ComposedLine(int Start, int End, TextPart[] Parts, float Width, float Size, bool Leftwards, bool IsCut);

/// <summary>Breaks a text into lines and shapes them. Scale makes all of it smaller.</summary>
internal sealed class Composer(string text, List<TextSpan> spans, TextStyle style, FontBook fonts)
{
    private const string Hyphen = "-", Ellipsis = "…";
    private const int LeastPiece = 3;

    private readonly bool _mixed = VisualOrder.HasLeftwards(text);
    private readonly List<TextPart> _parts = [];

    public float Scale { get; set; } = 1;

    /// <summary>Breaks where the text says so, and where a line would become wider than the width.</summary>
    public List<ComposedLine> Lines(float width = float.PositiveInfinity)
    {
        var lines = new List<ComposedLine>();
        for (var start = 0; start <= text.Length;)
        {
            var end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            var leftwards = _mixed && (style.Leftwards || VisualOrder.StartsLeftwards(text.AsSpan(start, end - start)));
            if (float.IsPositiveInfinity(width)) lines.Add(Line(start, end, leftwards));
            else Wrap(start, end, width, leftwards, lines);
            start = end + 1;
        }
        return lines;
    }

    /// <summary>The two lines whose wider one is narrowest, or none when the text has no place to break.</summary>
    public List<ComposedLine>? TwoLines()
    {
        if (text.Contains('\n', StringComparison.Ordinal)) return null;
        var best = -1;
        var bestNext = 0;
        var narrowest = float.PositiveInfinity;
        for (var at = 0; at < text.Length;)
        {
            var end = WordBreaks.WordEnd(text, at, text.Length, out var next);
            if (next < text.Length && Math.Max(Measure(0, end), Measure(next, text.Length)) is var wide && wide < narrowest)
                (best, bestNext, narrowest) = (end, next, wide);
            at = next;
        }
        var leftwards = _mixed && (style.Leftwards || VisualOrder.StartsLeftwards(text));
        return best < 0 ? null : [Line(0, best, leftwards), Line(bestNext, text.Length, leftwards)];
    }

    /// <summary>The same line, cut so that it fits with an ellipsis.</summary>
    public ComposedLine Cut(ComposedLine line, float width, bool always = false)
    {
        if (!always && line.Width <= width) return line;
        var end = Reach(line.Start, line.End, width - Suffix(Ellipsis, Math.Max(line.Start, line.End - 1)).Width);
        while (end > line.Start && WordBreaks.IsSpace(text[end - 1])) end--;
        return Line(line.Start, end, line.Leftwards, Ellipsis);
    }

    private void Wrap(int start, int limit, float width, bool leftwards, List<ComposedLine> lines)
    {
        var lineStart = start;
        var lineEnd = start;
        var x = 0f;
        for (var at = start; at < limit;)
        {
            var end = WordBreaks.WordEnd(text, at, limit, out var next);
            var wide = Measure(at, end);
            if (lineEnd > lineStart && x + wide > width)
            {
                lines.Add(Line(lineStart, lineEnd, leftwards));
                (lineStart, x) = (at, 0);
            }
            // A word that no line can hold is parted.
            while (wide > width && x == 0)
            {
                var cut = Part(at, end, width);
                if (cut >= end) break;
                lines.Add(Line(at, cut, leftwards, WordBreaks.TakesHyphen(text, cut) ? Hyphen : null));
                lineStart = at = cut;
                wide = Measure(at, end);
            }
            lineEnd = end;
            x += wide + Measure(end, next);
            at = next;
        }
        lines.Add(Line(lineStart, lineEnd, leftwards));
    }

    /// <summary>How much of a too long word fits with its hyphen. No single letter stays behind.</summary>
    private int Part(int start, int end, float width)
    {
        var cut = Reach(start, end, width - Suffix(Hyphen, start).Width);
        if (end - cut < LeastPiece && end - start > LeastPiece) cut = Math.Min(cut, Math.Max(start + 2, end - LeastPiece));
        return cut > start ? cut : start + StringInfo.GetNextTextElementLength(text.AsSpan(start, end - start));
    }

    /// <summary>How far the text reaches into a width, in whole letters.</summary>
    private int Reach(int start, int end, float width)
    {
        _parts.Clear();
        Shape(start, end, false, _parts);
        var x = 0f;
        var fits = start;
        foreach (var part in _parts)
        {
            for (var i = 0; i < part.Length;)
            {
                i += StringInfo.GetNextTextElementLength(text.AsSpan(part.Start + i, part.Length - i));
                var reach = part.Word is null ? part.Width : Math.Abs(part.Word.Edges[i] - part.Word.Edges[0]) * part.Size;
                if (x + reach > width) return fits;
                fits = part.Start + i;
            }
            x += part.Width;
        }
        return fits;
    }

    private float Measure(int start, int end)
    {
        _parts.Clear();
        Shape(start, end, false, _parts);
        var sum = 0f;
        foreach (var part in _parts) sum += part.Width;
        return sum;
    }

    /// <summary>The suffix is a hyphen or an ellipsis that the text doesn't hold.</summary>
    private ComposedLine Line(int start, int end, bool leftwards, string? suffix = null)
    {
        _parts.Clear();
        if (!_mixed) Shape(start, end, false, _parts);
        else
        {
            foreach (var run in VisualOrder.Runs(text[start..end], leftwards, fonts.Face))
            {
                var from = _parts.Count;
                Shape(start + run.Start, start + run.End, run.Leftwards, _parts);
                if (run.Leftwards) _parts.Reverse(from, _parts.Count - from);
            }
        }
        if (suffix is not null) _parts.Insert(leftwards ? 0 : _parts.Count, Suffix(suffix, Math.Max(start, end - 1)));
        var width = 0f;
        var size = _parts.Count == 0 ? style.Size * Scale : 0;
        foreach (var part in _parts) (width, size) = (width + part.Width, Math.Max(size, part.Size));
        return new(start, end, [.. _parts], width, size, leftwards, suffix == Ellipsis);
    }

    private TextPart Suffix(string sign, int at)
    {
        var span = SpanAt(at);
        var size = SizeOf(span);
        var word = fonts.For(sign, KindOf(span), out _).Shape(sign, false);
        return new(at, 0, word.Font, word, word.Width * size, size, span);
    }

    /// <summary>Adds the words and spaces of a stretch in reading order, cut where look or font change.</summary>
    private void Shape(int start, int end, bool leftwards, List<TextPart> into)
    {
        LetterFont? last = null;
        for (var at = start; at < end;)
        {
            var span = SpanAt(at);
            var limit = Math.Min(end, spans[span].End);
            var size = SizeOf(span);
            var wordEnd = WordBreaks.WordEnd(text, at, limit, out var next);
            while (at < wordEnd)
            {
                last = fonts.For(text.AsSpan(at, wordEnd - at), KindOf(span), out var length);
                var word = last.Shape(text.AsSpan(at, length), leftwards);
                into.Add(new(at, length, last, word, word.Width * size, size, span));
                at += length;
            }
            for (; at < next; at++)
            {
                last ??= fonts.For(" ", KindOf(span), out _);
                var width = text[at] == '\u200b' ? 0 : last.Shape(" ", false).Width * size;
                into.Add(new(at, 1, last, null, width, size, span));
            }
        }
    }

    private int SpanAt(int at)
    {
        var i = 0;
        while (i < spans.Count - 1 && spans[i].End <= at) i++;
        return i;
    }

    private float SizeOf(int span) => style.Size * Scale * (spans.Count == 0 ? 1 : spans[span].Size);

    private FaceKind KindOf(int span) => !style.Body ? FaceKind.Display
        : spans.Count > 0 && spans[span].Bold ? FaceKind.Strong : FaceKind.Body;
}
