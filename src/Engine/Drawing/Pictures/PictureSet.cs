using System.Collections.Concurrent;
using System.Text.Json;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Grounds;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Drawing.Pictures;

/// <summary>All painted scenes by the name of their file. Each is read when it is first wanted.</summary>
public sealed class PictureSet
{
    private const string FolderName = "pictures";

    private sealed record PictureData(float[] Area, JsonElement[] Items);

    private readonly DataFolder _folder;
    private readonly PicturePainter _painter;
    private readonly ConcurrentDictionary<string, Picture> _pictures = new(StringComparer.Ordinal);

    internal PictureSet(DataFolder folder, Palette palette, Theme theme, IconSet icons, FigureSet figures, GroundSet grounds)
    {
        _folder = folder;
        _painter = new PicturePainter(folder, palette, theme, icons, figures, grounds, this);
    }

    public IReadOnlyList<string> Names => _folder.Names(FolderName);

    /// <summary>A scene. A mistake in its file is a <see cref="ContentException"/>.</summary>
    public Picture this[string name] => _pictures.TryGetValue(name, out var known) ? known : _pictures.GetOrAdd(name, Read);

    private Picture Read(string name)
    {
        var file = $"{FolderName}/{name}.json";
        var data = _folder.Read<PictureData>(file);
        if (data.Area is not [var x, var y, var width and > 0, var height and > 0]) throw new ContentException(file, "area", "it needs x, y, width and height");
        return new Picture(_painter, Shape.Box(x, y, width, height), [.. data.Items.Select(static item => new PictureItem(item))]);
    }
}
