using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Honeymoor.Engine.Drawing.Colors;

/// <summary>
/// A colour as the data files write it: a name or #RRGGBB, then perhaps a shade (- 40 % darker, -- 75 %, + 30 % lighter,
/// ++ 55 %, or a number such as -25), then perhaps @opacity.
/// </summary>
public readonly partial record struct ColorExpression(string? Name, SKColor Fixed, float Shade, float Opacity)
{
    public static ColorExpression Parse(string text)
    {
        var match = Notation().Match(text);
        if (!match.Success) throw new FormatException($"'{text}' is not a colour");
        var name = match.Groups["name"].Value;
        var shade = ParseShade(match.Groups["shade"].Value);
        // The pattern lets "1.2.3" through; float.Parse then refuses it, also with a
        // FormatException.
        var opacity = match.Groups["opacity"] is { Success: true } part ? float.Parse(part.Value, CultureInfo.InvariantCulture) : 1;
        return name[0] == '#' ? new(null, SKColor.Parse(name), shade, opacity) : new(name, default, shade, opacity);
    }

    public static ColorExpression Named(string name) => new(name, default, 0, 1);

    /// <summary>Below 0 is darker, above lighter; 1 is all the way.</summary>
    public static float ParseShade(string text) => text switch
    {
        "" => 0,
        "-" => -0.40f,
        "--" => -0.75f,
        "+" => 0.30f,
        "++" => 0.55f,
        _ when int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) => number / 100f,
        _ => throw new FormatException($"'{text}' is not a shade"),
    };

    public static implicit operator ColorExpression(SKColor color) => new(null, color, 0, 1);

    /// <summary>
    /// A number needs its sign: "honey-25" matches, "honey25" doesn't. The doubled signs take no
    /// digits, so "honey--25" is refused.
    /// </summary>
    [GeneratedRegex(@"^(?<name>#[0-9A-Fa-f]{6}|[A-Za-z]+)(?<shade>--|\+\+|[-+]\d*)?(@(?<opacity>[\d.]+))?$")]
    private static partial Regex Notation();
}

internal sealed class ColorConverter : JsonConverter<ColorExpression>
{
    public override ColorExpression Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        // A token that isn't text makes GetString throw InvalidOperationException; as a
        // JsonException both failures reach DataFolder, which adds file and line. A null becomes
        // "", which Parse refuses.
        try
        {
            return ColorExpression.Parse(reader.GetString() ?? "");
        }
        catch (Exception e) when (e is FormatException or InvalidOperationException)
        {
            throw new JsonException(e.Message, e);
        }
    }

    public override void Write(Utf8JsonWriter writer, ColorExpression value, JsonSerializerOptions options) =>
        throw new NotSupportedException();
}
