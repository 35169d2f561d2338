using System.Collections.Concurrent;
using System.Text.Json;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Grounds;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Drawing.Pictures;

/// <summary>All painted scenes by the name of their file. Each is read when it is first wanted.</summary>
public sealed class PictureSet
{
    private const string FolderName = "pictures";

    /// <summary>Divides the name of a picture from what it shows in place of its own things.</summary>
    private const char Divider = '/';

    /// <param name="Of">The names in the picture that others may take the place of.</param>
    private sealed record PictureData(float[] Area, JsonElement[] Items, string[]? Of = null);

    private readonly DataFolder _folder;
    private readonly PicturePainter _painter;
    private readonly ConcurrentDictionary<string, Picture> _pictures = new(StringComparer.Ordinal);

    internal PictureSet(DataFolder folder, Palette palette, Theme theme, Typesetter type, IconSet icons, FigureSet figures, GroundSet grounds)
    {
        _folder = folder;
        _painter = new PicturePainter(folder, palette, theme, type, icons, figures, grounds, this);
    }

    public IReadOnlyList<string> Names => _folder.Names(FolderName);

    public bool Has(string name) => Names.Contains(name.Split(Divider)[0]);

    /// <summary>
    /// A scene. A mistake in its file is a <see cref="ContentException"/>. One that says what it is "of" can be had of something
    /// else: <c>comic-1/moonpond/pond</c>.
    /// </summary>
    public Picture this[string name] => _pictures.TryGetValue(name, out var known) ? known : _pictures.GetOrAdd(name, Read);

    private Picture Read(string name)
    {
        var parts = name.Split(Divider);
        var file = $"{FolderName}/{parts[0]}.json";
        var data = _folder.Read<PictureData>(file);
        if (parts.Length > 1)
        {
            var own = data.Of ?? [];
            if (own.Length != parts.Length - 1) throw new ContentException(file, "of", $"it can't be had as '{name}'");
            data = _folder.Read<PictureData>(file, text => own.Zip(parts.Skip(1)).Aggregate(
                text, static (text, pair) => text.Replace($"\"{pair.First}\"", $"\"{pair.Second}\"", StringComparison.Ordinal)));
        }
        if (data.Area is not [var x, var y, var width and > 0, var height and > 0]) throw new ContentException(file, "area", "it needs x, y, width and height");
        return new Picture(_painter, Shape.Box(x, y, width, height), [.. data.Items.Select(static item => new PictureItem(item))]);
    }
}
