using System.Collections.Concurrent;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Colors;

/// <summary>A colour, and whether it is skin, which is shaded in another way.</summary>
public readonly record struct Tone(SKColor Color, bool Skin)
{
    public SKColor Darker(float amount) => Skin ? Color.DarkerSkin(amount) : Color.Darker(amount);
}

/// <summary>One level of worth. Sparks stand on its frames, so that colour is never the only sign.</summary>
public sealed record Tier(string Name, SKColor Light, SKColor Base, SKColor Deep, int Sparks)
{
    /// <summary>The colours under the names that surface recipes use.</summary>
    public ColorSlots Slots { get; } = new() { ["light"] = Light, ["base"] = Base, ["deep"] = Deep };
}

/// <summary>The shared colours of the look.</summary>
public sealed class Palette
{
    private const string FileName = "palette.json";
    private const int LongestChain = 8;

    private sealed record TierData(string Name, ColorExpression Light, ColorExpression Base, ColorExpression Deep, int Sparks);
    private sealed record FileData(ColorSlots Colors, TierData[] Tiers);

    private readonly ColorSlots _shared;
    private readonly ConcurrentDictionary<string, SKColor> _known = new(StringComparer.Ordinal);

    public Palette(DataFolder folder)
    {
        var data = folder.Read<FileData>(FileName);
        _shared = data.Colors;
        foreach (var (name, color) in _shared) DataFolder.Check(FileName, name, () => Get(color));
        DataFolder.Check(FileName, "colors", () => (Ink, Night) = (this["ink"], this["night"]));
        Tiers = [.. data.Tiers.Select(t => new Tier(t.Name, Get(t.Light), Get(t.Base), Get(t.Deep), t.Sparks))];
    }

    /// <summary>Lowest first.</summary>
    public IReadOnlyList<Tier> Tiers { get; }

    /// <summary>Outlines figures, icons and buttons.</summary>
    public SKColor Ink { get; private set; }

    /// <summary>Outlines gauges and plates.</summary>
    public SKColor Night { get; private set; }

    /// <summary>The colour of a text such as "honey-" or "night@0.5".</summary>
    public SKColor this[string text]
    {
        get
        {
            if (!_known.TryGetValue(text, out var color)) _known[text] = color = Get(ColorExpression.Parse(text));
            return color;
        }
    }

    public SKColor Get(ColorExpression color, ColorSlots? slots = null) => Tone(color, slots).Color;

    public SKColor[] Get(ColorExpression[] colors, ColorSlots? slots = null) => Array.ConvertAll(colors, c => Get(c, slots));

    public Tone Tone(ColorExpression color, ColorSlots? slots = null) => Tone(color, slots, 0);

    private Tone Tone(ColorExpression color, ColorSlots? slots, int depth)
    {
        if (depth > LongestChain) throw new FormatException($"The colour '{color.Name}' points to itself");
        var tone = color.Name is null ? new Tone(color.Fixed, false)
            : slots is not null && slots.TryGetValue(color.Name, out var own) ? Tone(own, slots, depth + 1)
            : _shared.TryGetValue(color.Name, out var common) ? Tone(common, null, depth + 1)
            : throw new KeyNotFoundException($"There is no colour '{color.Name}'");
        return new Tone(tone.Color.Shaded(color.Shade).Fade(color.Opacity), tone.Skin || color.Name == "skin");
    }
}
