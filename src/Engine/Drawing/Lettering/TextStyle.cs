namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>Start is left, and right for texts that run to the left.</summary>
public enum TextAlign { Start, Center, End, Left, Right }

/// <summary>What happens to a text that is too long for its width.</summary>
public enum TextFit
{
    /// <summary>One line; it shrinks a little and then ends with an ellipsis.</summary>
    Shrink,

    /// <summary>As <see cref="Shrink"/>, but first the text breaks into two smaller lines. For buttons.</summary>
    TwoLines,

    /// <summary>Paragraphs break into lines. When a height is given, they shrink a little and are then cut.</summary>
    Wrap,

    /// <summary>The text stays as it is and may reach over its width.</summary>
    Overflow,
}

/// <summary>How a text is drawn. Equal styles share their cached texts, so keep styles and vary them with "with".</summary>
/// <param name="Size">Height of the letters in canvas units, as the theme names it.</param>
public sealed record TextStyle(float Size, SKColor Color)
{
    /// <summary>The plain face for reading; otherwise the round one for titles, buttons and numbers.</summary>
    public bool Body { get; init; }

    public TextAlign Align { get; init; }

    /// <summary>Texts with Arabic or Hebrew run to the left even when another script begins them.</summary>
    public bool Leftwards { get; init; }

    public TextFit Fit { get; init; }

    /// <summary>Width of the line around the letters; 0 for none.</summary>
    public float Outline { get; init; }

    public SKColor OutlineColor { get; init; } = new(0x2A, 0x1A, 0x4A);

    /// <summary>How far a copy of the outline hangs below, as on ribbons and damage numbers.</summary>
    public float Drop { get; init; }

    /// <summary>The colour at the lower end of the letters, when they are a gradient.</summary>
    public SKColor? LowerColor { get; init; }

    /// <summary>Reads colours, sizes, bold, italic and links from tags in the text; see <see cref="Markup"/>.</summary>
    public bool Rich { get; init; }

    /// <summary>The face for reading, broken into lines.</summary>
    public static TextStyle Paragraph(float size, SKColor color) => new(size, color) { Body = true, Fit = TextFit.Wrap };
}
