/*
 * Looks up members of one JSON object by name and turns them into numbers, colours, shapes and
 * nested items. These lookups go through Find, which treats a missing member and a JSON null
 * alike. Text, Number, Flag, Numbers, Items, Colors and Slots then give null, an empty value or a
 * usual one, while Read, Box, Spot, Point and Path throw a FormatException. The JsonDocument
 * behind the element must not be disposed while items are in use.
 */
using System.Text.Json;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Pictures;

/// <summary>One line of a picture file. Its first member says what it is: <c>{ "icon": "gold", "at": [40, 60], "size": 52 }</c>.</summary>
internal readonly struct PictureItem(JsonElement json)
{
    /// <summary>
    /// Order in the file counts: with "at" written before "icon", the kind would be "at". An empty
    /// object throws.
    /// </summary>
    public string Kind { get; } = json.EnumerateObject().First().Name;

    public bool Has(string name) => Find(name) is not null;

    public string? Text(string name) => Find(name)?.GetString();

    public float Number(string name, float usual = 0) => Find(name)?.GetSingle() ?? usual;

    public bool Flag(string name) => Find(name)?.GetBoolean() ?? false;

    public float[] Numbers(string name) => Find(name) is { } list ? [.. list.EnumerateArray().Select(static value => value.GetSingle())] : [];

    public IEnumerable<PictureItem> Items(string name) => Find(name) is { } list ? list.EnumerateArray().Select(static value => new PictureItem(value)) : [];

    /// <summary>One colour or several.</summary>
    public ColorExpression[] Colors(string name) => Find(name) is { } value ? DataFolder.Convert<ColorExpression[]>(value) : [];

    public T Read<T>(string name) => DataFolder.Convert<T>(Find(name) ?? throw new FormatException($"{Kind} needs {name}"));

    public ColorSlots Slots(string name) => Find(name) is { } value ? DataFolder.Convert<ColorSlots>(value) : ColorSlots.None;

    public SKRect Box(string name) =>
        Numbers(name) is [var x, var y, var width, var height] ? Shape.Box(x, y, width, height) : throw new FormatException($"{Kind}: {name} needs x, y, width, height");

    /// <summary>x, y and one more number: a radius, a count or a scale.</summary>
    public (float X, float Y, float Size) Spot(string name) =>
        Numbers(name) is [var x, var y, var size] ? (x, y, size) : throw new FormatException($"{Kind}: {name} needs x, y and a size");

    /// <summary>
    /// Further numbers are ignored here, while Spot and Box want an exact count.
    /// </summary>
    public SKPoint Point(string name) => Numbers(name) is [var x, var y, ..] ? new(x, y) : throw new FormatException($"{Kind}: {name} needs x, y");

    /// <summary>
    /// The caller owns the new path and disposes it.
    /// </summary>
    public SKPath Path(string name) =>
        SKPath.ParseSvgPathData(Text(name) ?? throw new FormatException($"{Kind} needs {name}")) ?? throw new FormatException($"{Kind}: {name} isn't a path");

    private JsonElement? Find(string name) => json.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null ? value : null;
}
