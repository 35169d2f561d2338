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

    private readonly EffectData data;
    private readonly Palette palette;
    private readonly ImageStore images;
    private readonly GroundShadow shadows;
    private readonly IconSet icons;
    private readonly Dictionary<SKColor, EffectStamps> stamps = [];

    public EffectSet(DataFolder folder, Palette palette, ImageStore images, IconSet icons, FigureSet figures)
    {
        (this.palette, this.images, this.icons, Figures, shadows) = (palette, images, icons, figures, new(palette, images));
        data = folder.Read<EffectData>(FileName);
        foreach (var (name, parts) in data.Named)
            DataFolder.Check(FileName, "named." + name, () =>
            {
                foreach (var part in parts)
                {
                    if (part.Color is { } color) palette.Get(color);
                    if (part.Thing != null) figures.Thing(part.Thing);
                }
            });
        foreach (var (name, kind) in data.NumberKinds)
            DataFolder.Check(FileName, "numberKinds." + name, () => palette.Get([.. kind.Fill, kind.Outline, .. kind.Burst ?? []]));
        foreach (var kind in data.Labels.Order)
            if (!data.NumberKinds.ContainsKey(kind)) throw new ContentException(FileName, "labels.order", $"there is no number kind '{kind}'");
    }

    public IReadOnlyCollection<string> Names => data.Named.Keys;
    public CriticalRules Critical => data.Critical;
    public DropRules Drop => data.Drop;
    public IReadOnlyDictionary<string, NumberKind> NumberKinds => data.NumberKinds;
    public NumberMotion NumberMotion => data.NumberMotion;
    public LabelRules Labels => data.Labels;

    internal FigureSet Figures { get; }

    /// <summary>Starts an effect, in its own colour or another one. Null when there is none of that name.</summary>
    public EffectPlayer? Create(string name, SKColor? color = null) =>
        data.Named.TryGetValue(name, out var parts) ? new(this, data, parts, [.. parts.Select(p => Stamps(color ?? palette.Get(p.Color ?? ColorExpression.Named("white"))))]) : null;

    /// <summary>Draws a dropped icon with its light, over its shadow on the ground.</summary>
    public void DrawDrop(SKCanvas canvas, string icon, float x, float y, float ground, float size)
    {
        shadows.Draw(canvas, x, ground, size * .42f, size / 50);
        var light = Stamps(palette.Get(data.Drop.Glow));
        light.Draw(canvas, Stamp.SparkGlow, x, y, size * .7f);
        icons[icon].Draw(canvas, x, y, size);
        light.Draw(canvas, Stamp.Spark, x + size * .34f, y - size * .34f, size * .17f);
    }

    internal EffectStamps Stamps(SKColor color)
    {
        if (stamps.TryGetValue(color, out var made)) return made;
        if (stamps.Count >= MostColors) stamps.Clear();
        return stamps[color] = new(data, color, palette, images);
    }
}
