/*
 * Reads the effect data once, checks its references and hands out players for named effects.
 * Create pairs each part with the stamps of its colour, which Stamps makes on first use and shares
 * between players and drops. The players get the same data and part arrays, so these must not be
 * changed after loading.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Effects;

/// <summary>Effects by name, and the rules for numbers, drops and critical hits.</summary>
public sealed class EffectSet
{
    private const string FileName = "effects.json";
    private const int MostColors = 100;

    private readonly EffectData _data;
    private readonly Palette _palette;
    private readonly ImageStore _images;
    private readonly GroundShadow _shadows;
    private readonly IconSet _icons;
    /// <summary>
    /// One set of stamps for each colour, whichever effect asks for it.
    /// </summary>
    private readonly Dictionary<SKColor, EffectStamps> _stamps = [];

    public EffectSet(DataFolder folder, Palette palette, ImageStore images, IconSet icons, FigureSet figures)
    {
        (_palette, _images, _icons, Figures, _shadows) = (palette, images, icons, figures, new(palette, images));
        // Must come before the checks, which walk this data.
        _data = folder.Read<EffectData>(FileName);
        foreach (var (name, parts) in _data.Named)
            DataFolder.Check(FileName, "named." + name, () =>
            {
                foreach (var part in parts)
                {
                    // The results of these lookups are thrown away; they run here so that a
                    // failure shows at loading and not in the middle of a play.
                    if (part.Color is { } color) palette.Get(color);
                    if (part.Thing is not null) figures.Thing(part.Thing);
                }
            });
        // All colours of a kind are looked up together; a kind without a burst adds none.
        foreach (var (name, kind) in _data.NumberKinds)
            DataFolder.Check(FileName, "numberKinds." + name, () => palette.Get([.. kind.Fill, kind.Outline, .. kind.Burst ?? []]));
        foreach (var kind in _data.Labels.Order)
        {
            // Labels name number kinds by their key, so an unknown key stops the loading.
            if (!_data.NumberKinds.ContainsKey(kind)) throw new ContentException(FileName, "labels.order", $"there is no number kind '{kind}'");
        }
    }

    public IReadOnlyCollection<string> Names => _data.Named.Keys;
    public CriticalRules Critical => _data.Critical;
    public IReadOnlyDictionary<string, NumberKind> NumberKinds => _data.NumberKinds;
    public NumberMotion NumberMotion => _data.NumberMotion;
    public LabelRules Labels => _data.Labels;

    /// <summary>
    /// Used by players to draw parts that show a thing.
    /// </summary>
    internal FigureSet Figures { get; }

    /// <summary>Starts an effect, in its own colour or another one. Null when there is none of that name.</summary>
    public EffectPlayer? Create(string name, SKColor? color = null)
    {
        if (!_data.Named.TryGetValue(name, out var parts)) return null;
        // A given colour replaces that of all parts. Without one, a part takes its own colour, or
        // white if it has none.
        return new(this, _data, parts, Array.ConvertAll(parts, part => Stamps(color ?? (part.Color is { } own ? _palette.Get(own) : SKColors.White))));
    }

    /// <summary>Draws a dropped icon with its light, over its shadow on the ground.</summary>
    public void DrawDrop(SKCanvas canvas, string icon, float x, float y, float ground, float size)
    {
        // Drawn from back to front: shadow, light, icon, spark. The shadow stays at ground while
        // the icon moves with y. At size 50 the spark sits 17 to the right and 17 up.
        _shadows.Draw(canvas, x, ground, size * 0.42f, size / 50);
        var light = Stamps(_palette.Get(_data.Drop.Glow));
        light.Draw(canvas, Stamp.SparkGlow, x, y, size * 0.7f);
        _icons[icon].Draw(canvas, x, y, size);
        light.Draw(canvas, Stamp.Spark, x + size * 0.34f, y - size * 0.34f, size * 0.17f);
    }

    internal EffectStamps Stamps(SKColor color)
    {
        if (_stamps.TryGetValue(color, out var made)) return made;
        // A plain limit on memory: at 100 colours all are dropped. Running players hold their own
        // references and go on with the old stamps.
        if (_stamps.Count >= MostColors) _stamps.Clear();
        return _stamps[color] = new(_data, color, _palette, _images);
    }
}
