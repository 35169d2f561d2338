using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui;

/// <summary>How controls reach the look, and what they read out of it.</summary>
public static class Looks
{
    /// <summary>The look that the host brought along, else the one that lies beside the program.</summary>
    public static Look Of(Runtime runtime)
    {
        if (runtime.Services.TryGet<Look>(out var known)) return known;
        var shipped = runtime.Services.Find<Reading>()?.Look.Value ?? ReadShipped();
        shipped.PixelScale = runtime.Screen.Scale;
        runtime.Services.Add(shipped);
        return shipped;
    }

    /// <summary>Begins to read the look beside the program on another thread, while the window opens and the player signs in.</summary>
    internal static void ReadAhead(Runtime runtime)
    {
        var reading = new Reading();
        runtime.Services.Add(reading);
        _ = Task.Run(() =>
        {
            try
            {
                _ = reading.Look.Value;
            }
            catch (ContentException)
            {
                // Whoever asks for the look hears of it again.
            }
            finally
            {
                reading.IsOver = true;
            }
        });
    }

    /// <summary>Whether <see cref="Of"/> answers at once. Nothing is shown before, and nobody has to wait for it.</summary>
    public static bool IsAtHand(Runtime runtime) => runtime.Services.TryGet<Look>(out _) || runtime.Services.Find<Reading>() is not { IsOver: false };

    public static SKColor ColorOf(this Look look, Tint tint) => tint.Name is { } name ? look.Palette[name] : tint.Color;

    /// <summary>White that fades what it tints.</summary>
    public static SKColor AsTint(this float opacity) => SKColors.White.WithAlpha((byte)(Math.Clamp(opacity, 0f, 1f) * 255f));

    /// <summary>An icon by its name. One that data names and nobody drew is reported once and shows as a star.</summary>
    internal static Icon IconOf(this Look look, string name, Log log) => look.Icons.FindOrStandIn(name, log);

    internal static TextStyle StyleOf(this Look look, TextKind kind) => new(look.Type.Size(NameOf(kind)), SKColors.White)
    {
        Body = kind is TextKind.Body or TextKind.Small,
        Rich = true,
    };

    /// <summary>What a text is written with when nobody chose a colour.</summary>
    internal static SKColor InkOn(this Look look, TextGround ground, bool isBody) =>
        look.Palette[ground == TextGround.Paper ? (isBody ? "soft" : "value") : isBody && ground == TextGround.Plum ? "haze" : "white"];

    private static Look ReadShipped() => new(Path.Combine(AppContext.BaseDirectory, "content", "look"), Path.Combine(AppContext.BaseDirectory, "fonts"));

    private static string NameOf(TextKind kind) => kind switch
    {
        TextKind.Title => "title",
        TextKind.Ribbon => "ribbon",
        TextKind.Head => "head",
        TextKind.Button => "button",
        TextKind.Body => "body",
        TextKind.Small => "small",
        _ => "label",
    };

    private sealed class Reading
    {
        public Lazy<Look> Look { get; } = new(ReadShipped);

        public volatile bool IsOver;
    }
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
public enum TextGround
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
