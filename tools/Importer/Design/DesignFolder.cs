using System.Text.Json;

namespace Honeymoor.Importer.Design;

/// <summary>The design data: what the game is about and how strong everything is. Balance changes start here.</summary>
public sealed class DesignFolder(string path)
{
    private static readonly JsonSerializerOptions JsonOptions = new() { PropertyNameCaseInsensitive = true };

    private readonly Dictionary<string, Sheet> _sheets = [];

    /// <summary>A sheet by its file name without ending.</summary>
    public Sheet Sheet(string name)
    {
        if (!_sheets.TryGetValue(name, out var sheet)) _sheets[name] = sheet = Design.Sheet.Read(Path.Combine(path, "data", name + ".csv"));
        return sheet;
    }

    /// <summary>A nested document by its file name without ending.</summary>
    public T Document<T>(string name)
    {
        using var stream = File.OpenRead(Path.Combine(path, "data", name + ".json"));
        return JsonSerializer.Deserialize<T>(stream, JsonOptions)
            ?? throw new InvalidDataException($"{name}.json is empty");
    }
}
