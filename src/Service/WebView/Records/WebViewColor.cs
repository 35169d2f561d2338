/*
 * Holds a colour as four parts and as text, and converts it from HTML notation and to the drawing
 * library's SKColor. Only the constructors set IsValid, so a failed parse, which gives the default
 * value, can be told from transparent black.
 */
namespace Korvath.Service;

/// <summary>A colour of a page's frame. The default value stands for none.</summary>
public readonly record struct WebViewColor
{
    public WebViewColor(float r, float g, float b, float a)
    {
        (IsValid, R, G, B, A) = (true, r, g, b, a);
        HtmlString = $"#{AsByte(r):X2}{AsByte(g):X2}{AsByte(b):X2}{AsByte(a):X2}";
    }

    public WebViewColor(WebViewColor color) : this(color.R, color.G, color.B, color.A) { }

    public bool IsValid { get; }

    /// <summary>From 0 to 1, as all parts of the colour.</summary>
    public float R { get; }

    public float G { get; }

    public float B { get; }

    public float A { get; }

    /// <summary>"#RRGGBBAA".</summary>
    public string? HtmlString { get; }

    public static bool TryParseHtmlString(string? htmlColor, out WebViewColor color)
    {
        var isColor = HtmlColor.TryParse(htmlColor, out var parsed);
        color = isColor ? new WebViewColor(parsed.Red / 255f, parsed.Green / 255f, parsed.Blue / 255f, parsed.Alpha / 255f) : default;
        return isColor;
    }

    public static SKColor ToEngineColor(WebViewColor color) => new(AsByte(color.R), AsByte(color.G), AsByte(color.B), AsByte(color.A));

    /// <summary>
    /// Clamps before scaling, since a part above 1 would not fit a byte: 1.5 gives 255, and 0.8
    /// gives 204, written CC.
    /// </summary>
    private static byte AsByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0f, 1f) * 255f);
}
