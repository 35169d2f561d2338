using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>A line of a text. Area counts from the top left corner of the block; Start and Length count characters.</summary>
public readonly record struct TextLine(int Start, int Length, SKRect Area, float BaseLine);

/// <summary>A part of a link that lies in one line.</summary>
public readonly record struct TextLink(string Id, SKRect Area);

/// <summary>The place of the characters of a part, for links and cursors.</summary>
internal readonly record struct PlacedPart(int Line, int Start, int Length, float X, float Width, float[]? Edges, float Size)
{
    public float CharacterX(int at) => X + (Edges is null ? Width * (at - Start) / Math.Max(1, Length) : Edges[at - Start] * Size);
}

/// <summary>
/// A text that is ready to draw. It never changes, may be shared and costs no allocation when drawn; one that stays on the
/// screen becomes an image. Characters count in <see cref="Text"/>, which holds no tags.
/// </summary>
/// <remarks>
/// Glyphs and paints are made when they are first drawn. Disposing frees them; whoever still shows the text may go on, it
/// makes them again.
/// </remarks>
public sealed class TextBlock : IStill, IDisposable
{
    // A text that changes with each frame is not worth an image, and a very large one neither.
    private const int DrawnBeforeImage = 3;
    private const float LargestImage = 1_500_000;

    // Within these limits a text is only growing or shrinking for a moment.
    private const float LeastScale = 0.5f, MostScale = 1.3f;

    private readonly GlyphRun[] _runs;
    private readonly PlacedPart[] _parts;
    private readonly float _drop;
    private readonly ImageStore _images;
    private int _drawn;

    internal TextBlock(ImageStore images, string text, float width, float height, float textWidth, float scale, bool cut, float reach, float drop,
        TextLine[] lines, TextLink[] links, GlyphRun[] runs, PlacedPart[] parts)
    {
        (Text, Width, Height, TextWidth, Scale, IsCut, _drop) = (text, width, height, textWidth, scale, cut, drop);
        (_images, Lines, Links, _runs, _parts) = (images, lines, links, runs, parts);
        Reach = new(-reach, -reach, width + reach, height + reach + drop);
    }

    public string Text { get; }

    /// <summary>The width it was laid out for, else that of its widest line.</summary>
    public float Width { get; }

    public float Height { get; }

    /// <summary>The width of the widest line.</summary>
    public float TextWidth { get; }

    /// <summary>Below 1 when the text had to shrink.</summary>
    public float Scale { get; }

    /// <summary>Whether an ellipsis stands for a part of the text.</summary>
    public bool IsCut { get; }

    public IReadOnlyList<TextLine> Lines { get; }

    public IReadOnlyList<TextLink> Links { get; }

    /// <summary>All that drawing touches: the block with outline and letters that hang over.</summary>
    public SKRect Reach { get; }

    /// <summary>Draws with the top left corner of the block at x, y.</summary>
    public void Draw(SKCanvas canvas, float x, float y, float opacity = 1)
    {
        if (opacity <= 0 || _runs.Length == 0 || _images.Ahead is not null) return;
        var scale = _images.RelativeScale(canvas);
        var asImage = opacity < 1 || (scale == 1 ? ++_drawn > DrawnBeforeImage : scale is > LeastScale and < MostScale);
        if (asImage && Reach.Width * Reach.Height < LargestImage)
        {
            _images.Draw(canvas, this, x + Reach.Left, y + Reach.Top,
                new(Reach.Width, Reach.Height), SKColors.White.WithAlpha((byte)(Math.Min(1, opacity) * 255)));
            return;
        }
        canvas.Save();
        canvas.Translate(x, y);
        DrawGlyphs(canvas);
        canvas.Restore();
    }

    bool IStill.IsPassing => true;

    bool IStill.IsText => true;

    float IStill.Margin(StillForm form) => 0;

    void IStill.Paint(SKCanvas canvas, StillForm form)
    {
        canvas.Translate(-Reach.Left, -Reach.Top);
        DrawGlyphs(canvas);
        // From now on the image is drawn.
        Dispose();
    }

    public void Dispose()
    {
        foreach (var run in _runs) run.Dispose();
    }

    /// <summary>Draws with the middle of the block at x, y.</summary>
    public void DrawCentered(SKCanvas canvas, float x, float y, float opacity = 1) => Draw(canvas, x - Width / 2, y - Height / 2, opacity);

    /// <summary>The link at a point of the block, or null.</summary>
    public string? LinkAt(float x, float y)
    {
        foreach (var link in Links)
        {
            if (link.Area.Contains(x, y)) return link.Id;
        }
        return null;
    }

    /// <summary>The upper end of the cursor that stands before a character.</summary>
    public SKPoint CursorAt(int character)
    {
        foreach (var part in _parts)
        {
            if (character >= part.Start && character < part.Start + part.Length) return new(part.CharacterX(character), Lines[part.Line].Area.Top);
        }
        for (var i = _parts.Length - 1; i >= 0; i--)
        {
            if (_parts[i].Start + _parts[i].Length == character) return new(_parts[i].CharacterX(character), Lines[_parts[i].Line].Area.Top);
        }
        var line = Lines.Count - 1;
        while (line > 0 && Lines[line].Start > character) line--;
        return new(Lines[line].Area.Left, Lines[line].Area.Top);
    }

    /// <summary>The character before which a cursor stands that was set at this point.</summary>
    public int CharacterAt(float x, float y)
    {
        var line = 0;
        while (line < Lines.Count - 1 && y >= Lines[line].Area.Bottom) line++;
        var best = Lines[line].Start;
        var nearest = float.PositiveInfinity;
        foreach (var part in _parts)
        {
            for (var i = 0; part.Line == line && i <= part.Length; i++)
            {
                if (Math.Abs(part.CharacterX(part.Start + i) - x) is var far && far < nearest) (nearest, best) = (far, part.Start + i);
            }
        }
        return best;
    }

    private void DrawGlyphs(SKCanvas canvas)
    {
        if (_drop > 0)
        {
            foreach (var run in _runs) run.DrawOutline(canvas, _drop);
        }
        foreach (var run in _runs) run.DrawOutline(canvas, 0);
        foreach (var run in _runs) run.Draw(canvas);
    }
}
