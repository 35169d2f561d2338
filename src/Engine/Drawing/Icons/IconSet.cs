/*
 * Flattens each icon into a plain list of parts while the constructor runs, so that lookups find
 * finished icons. Expand follows nested uses through the raw data, not through finished icons, so
 * the order of the names doesn't matter. Later only FindOrStandIn changes anything.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Parts;

namespace Honeymoor.Engine.Drawing.Icons;

/// <summary>All icons by name.</summary>
public sealed class IconSet
{
    private const string FileName = "icons.json";
    private const string StandIn = "star";
    private const int DeepestUse = 4;

    private sealed record IconData(ColorSlots Slots, Dictionary<string, Part[]> Icons);

    private readonly IconData _data;
    private readonly Dictionary<string, Icon> _icons = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Icon> _standIns = new(StringComparer.Ordinal);

    public IconSet(DataFolder folder, Palette palette, ImageStore images)
    {
        _data = folder.Read<IconData>(FileName);
        var painter = new Painter(palette);
        foreach (var name in _data.Icons.Keys)
            DataFolder.Check(FileName, name, () =>
            {
                // Expand is lazy; ToList runs it to its end inside the check for this name.
                var parts = Expand(name, 0).ToList();
                foreach (var part in parts) palette.Get(part.Fill, _data.Slots);
                _icons[name] = new Icon(images, painter, palette, Piece.From(parts), _data.Slots);
            });
    }

    public IReadOnlyCollection<string> Names => _icons.Keys;

    public Icon this[string name] => _icons.TryGetValue(name, out var icon) ? icon : throw new KeyNotFoundException($"There is no icon '{name}'");

    /// <summary>The icon, or a star for one that nobody drew; its name then stands in the log, once.</summary>
    public Icon FindOrStandIn(string name, Log log)
    {
        if (_icons.TryGetValue(name, out var icon) || _standIns.TryGetValue(name, out icon)) return icon;
        log.Warning($"There is no icon \"{name}\".");
        return _standIns[name] = this[StandIn];
    }

    public bool TryGet(string name, out Icon? icon) => _icons.TryGetValue(name, out icon);

    /// <summary>An icon may hold others, smaller and in other colours: a key with a coin on it.</summary>
    private IEnumerable<Part> Expand(string name, int depth)
    {
        // The icon itself has depth 0, so four nested uses pass and a fifth throws, which also
        // ends a circle.
        if (depth > DeepestUse) throw new FormatException("the icons use each other in a circle");
        if (!_data.Icons.TryGetValue(name, out var parts)) throw new KeyNotFoundException($"There is no icon '{name}'");
        // Each level recolours, moves and scales what the level below returned, so strokes shrink
        // along with their parts.
        return parts.SelectMany(part => part.Use is null ? [part] : Expand(part.Use, depth + 1).Select(inner => inner with
        {
            Fill = Array.ConvertAll(inner.Fill, fill => Recolor(fill, part.Slots)),
            Place = Combine(part.Place ?? [0, 0, 1], inner.Place ?? [0, 0, 1]),
            Stroke = inner.Stroke * (part.Place?[2] ?? 1),
        }));
    }

    /// <summary>
    /// Only a bare name without shade or transparency is swapped; other colours stay as they are.
    /// </summary>
    private static ColorExpression Recolor(ColorExpression fill, ColorSlots? slots) =>
        fill is { Name: { } name, Shade: 0, Opacity: 1 } && slots is not null && slots.TryGetValue(name, out var other) ? other : fill;

    /// <summary>
    /// The outer scale also applies to the inner offset: [10, 20, 0.5] around [4, 6, 0.5] gives
    /// [12, 23, 0.25].
    /// </summary>
    private static float[] Combine(float[] outer, float[] inner) => [outer[0] + inner[0] * outer[2], outer[1] + inner[1] * outer[2], outer[2] * inner[2]];
}
