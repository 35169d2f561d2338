using System.Text.Json;
using System.Text.Json.Serialization;

namespace Honeymoor.Importer.Design;

/// <summary>
/// The design data: what the game is about and how strong everything is. Balance changes start here, so nothing may stand
/// here from which nothing follows.
/// </summary>
public sealed class DesignFolder(string path)
{
    private static readonly JsonSerializerOptions JsonOptions = new()
    {
        PropertyNameCaseInsensitive = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    private readonly string _data = Path.Combine(path, "data");
    private readonly Dictionary<string, Sheet?> _files = [];
    private readonly Dictionary<string, Dictionary<(string List, long ID), int>> _lines = [];

    /// <summary>The line that was read last. Whatever goes wrong goes wrong with what stands there.</summary>
    public Place Place { get; set; }

    /// <summary>A sheet by its file name without ending.</summary>
    public Sheet Sheet(string name) => Open(name + ".csv", Design.Sheet.Read);

    /// <summary>A nested document by its file name without ending.</summary>
    public SheetRow Document(string name) => Open(name + ".json", DocumentReader.Read)[0];

    /// <summary>A nested document that has the shape of a type.</summary>
    public T Document<T>(string name)
    {
        var file = name + ".json";
        _files[file] = null;
        return Read(file, text =>
        {
            var document = JsonSerializer.Deserialize<T>(text, JsonOptions) ?? throw new InvalidDataException("The document is empty");
            _lines[file] = DocumentReader.Lines(text);
            return document;
        });
    }

    /// <summary>Names the row of such a document that is worked on.</summary>
    public void GoTo(string document, string list, long id)
    {
        var file = document + ".json";
        Place = new Place(file, _lines[file].GetValueOrDefault((list, id), 1));
    }

    /// <summary>What nobody has asked for, each with its place.</summary>
    public IEnumerable<string> Unread() => Directory.GetFiles(_data).Select(static path => Path.GetFileName(path)).Where(IsSheet).Order(StringComparer.Ordinal)
        .SelectMany(file => _files.TryGetValue(file, out var sheet) ? sheet?.Unread() ?? [] : [$"{file}, line 1: nobody reads this file"]);

    /// <summary>Systems and open programs leave files of their own beside the sheets, some of them with the same ending.</summary>
    private static bool IsSheet(string file) =>
        file[0] is not ('.' or '~') && Path.GetExtension(file).ToLowerInvariant() is ".csv" or ".json";

    private Sheet Open(string file, Func<DesignFolder, string, string, Sheet> read)
    {
        if (!_files.TryGetValue(file, out var sheet)) _files[file] = sheet = Read(file, text => read(this, file, text));
        return sheet!;
    }

    private T Read<T>(string file, Func<string, T> read)
    {
        Place = new Place(file, 1);
        try
        {
            // Spreadsheet programs keep what they show open for writing.
            using var reader = new StreamReader(Path.Combine(_data, file), new FileStreamOptions { Share = FileShare.ReadWrite });
            return read(reader.ReadToEnd());
        }
        catch (JsonException broken)
        {
            Place = new Place(file, 1 + (int)(broken.LineNumber ?? 0));
            throw;
        }
    }
}
