using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui;

/// <summary>Colours, letters and recipes that all controls of a running game are drawn with.</summary>
public sealed class Theme
{
    private readonly Dictionary<TextKind, TextStyle> _styles = [];

    /// <param name="lookFolder">The data files of the look.</param>
    /// <param name="fontFolder">The font files they name.</param>
    public Theme(string lookFolder, string fontFolder)
    {
        var folder = new DataFolder(lookFolder);
        Palette = new Palette(folder);
        Type = new Typesetter(folder, fontFolder);
        foreach (var kind in Enum.GetValues<TextKind>())
        {
            var isBody = kind is TextKind.Body or TextKind.Small;
            _styles[kind] = new TextStyle(Type.Size(kind.ToString().ToLowerInvariant()), SKColors.White) { Body = isBody, Rich = true };
        }
    }

    public Palette Palette { get; }

    public Typesetter Type { get; }

    /// <summary>The theme that the host brought along, else the one that lies beside the program.</summary>
    public static Theme Of(Runtime runtime)
    {
        if (runtime.Services.TryGet<Theme>(out var known)) return known;
        var shipped = new Theme(Path.Combine(AppContext.BaseDirectory, "content", "look"), Path.Combine(AppContext.BaseDirectory, "fonts"));
        runtime.Services.Add(shipped);
        return shipped;
    }

    public TextStyle StyleOf(TextKind kind) => _styles[kind];

    public SKColor ColorOf(Tint tint) => tint.Name is { } name ? Palette[name] : tint.Color;

    /// <summary>What a text is written with when nobody chose a colour.</summary>
    internal SKColor InkOn(Ground ground, bool isBody) =>
        Palette[ground == Ground.Paper ? (isBody ? "soft" : "value") : isBody && ground == Ground.Plum ? "haze" : "white"];
}

/// <summary>The text sizes of the theme; body and small are set in the face for reading.</summary>
public enum TextKind
{
    Label,
    Title,
    Ribbon,
    Head,
    Button,
    Body,
    Small,
}

/// <summary>What a control lies on; texts take their colour from it, and an outline on pictures.</summary>
public enum Ground
{
    Inherited,
    Plum,
    Paper,
    Picture,
}

/// <summary>A colour, or the name of one in the palette with its shade and opacity, such as "honey" or "night@0.5".</summary>
public readonly record struct Tint(string? Name, SKColor Color)
{
    public static implicit operator Tint(string name) => new(name, default);

    public static implicit operator Tint(SKColor color) => new(null, color);
}
