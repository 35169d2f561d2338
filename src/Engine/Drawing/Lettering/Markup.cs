using System.Globalization;
using System.Text;

namespace Honeymoor.Engine.Drawing.Lettering;

/// <summary>A stretch of text with one look. Size is a factor on the size of the style.</summary>
internal readonly record struct TextSpan(int Start, int End, SKColor? Color, float Size, bool Bold, bool Italic, string? Link);

/// <summary>
/// The tags of rich texts: &lt;color=#RRGGBB&gt; (also with two digits of opacity, and short as &lt;#RRGGBB&gt;), &lt;size=35&gt; or &lt;size=80%&gt;, &lt;b&gt;,
/// &lt;i&gt;, &lt;link=id&gt;, each closed by its name. What isn't a known tag is shown as it stands.
/// </summary>
public static class Markup
{
    /// <summary>Makes text from outside safe inside a rich text: its signs show as they are.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u2060", StringComparison.Ordinal);

    private static readonly string[] TagNames = ["color", "size", "b", "i", "link"];

    internal static (string Text, List<TextSpan> Spans) Read(string text, float size)
    {
        var plain = new StringBuilder(text.Length);
        var spans = new List<TextSpan>();
        var open = new List<(string Name, TextSpan Before)>();
        var now = new TextSpan(0, 0, null, 1, false, false, null);

        for (var i = 0; i < text.Length;)
        {
            var end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end < 0 || !Tag(text[(i + 1)..end]))
            {
                plain.Append(text[i++]);
                continue;
            }
            i = end + 1;
        }
        Close();
        return (plain.ToString(), spans);

        void Close()
        {
            if (plain.Length > now.Start) spans.Add(now with { End = plain.Length });
        }
        bool Tag(string tag)
        {
            if (tag.StartsWith('/'))
            {
                var at = open.FindLastIndex(o => o.Name == tag[1..]);
                if (at < 0) return Array.IndexOf(TagNames, tag[1..]) >= 0;
                Close();
                now = open[at].Before with { Start = plain.Length };
                open.RemoveRange(at, open.Count - at);
                return true;
            }
            var parts = tag.Split('=', 2);
            var (name, value) = tag.StartsWith('#') ? ("color", tag) : (parts[0], parts.Length > 1 ? parts[1].Trim('"') : "");
            var next = name switch
            {
                "b" when value == "" => now with { Bold = true },
                "i" when value == "" => now with { Italic = true },
                "link" when value != "" => now with { Link = value },
                "color" when Color(value) is { } color => now with { Color = color },
                "size" when Size(value) is { } factor => now with { Size = factor },
                _ => (TextSpan?)null,
            };
            if (next is null) return false;
            Close();
            open.Add((name, now));
            now = next.Value with { Start = plain.Length };
            return true;
        }
        float? Size(string value)
        {
            var part = value.EndsWith('%');
            if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) || number is not (> 0 and < 1000))
            {
                return null;
            }
            return part ? number / 100 : number / size;
        }
    }

    /// <summary>Six digits, or eight with the opacity last.</summary>
    private static SKColor? Color(string value)
    {
        if (value is not ['#', ..] || value.Length is not (7 or 9)) return null;
        if (!uint.TryParse(value.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number)) return null;
        return value.Length == 7 ? new SKColor(number | 0xFF000000) : new SKColor(number >> 8 | number << 24);
    }
}
