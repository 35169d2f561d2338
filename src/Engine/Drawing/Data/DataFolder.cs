using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Honeymoor.Engine.Drawing.Colors;

namespace Honeymoor.Engine.Drawing.Data;

/// <summary>Reads the JSON files of one folder. Unknown members, missing members and bad values are refused with their place.</summary>
public sealed class DataFolder(string root)
{
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters =
        {
            new OneOrMany<string>(), new OneOrMany<float>(), new OneOrMany<ColorExpression>(), new ColorConverter(), new PathConverter(),
            new JsonStringEnumConverter(JsonNamingPolicy.CamelCase, allowIntegerValues: false),
        },
    };

    public string Root { get; } = root;

    public T Read<T>(string file) => Guard(file, () => JsonSerializer.Deserialize<T>(Text(file), Options));

    /// <summary>The same with other words in its texts.</summary>
    /// <param name="change">Takes the whole file as it is written.</param>
    public T Read<T>(string file, Func<string, string> change) => Guard(file, () => JsonSerializer.Deserialize<T>(change(Text(file)), Options));

    /// <summary>Reads a file that lies elsewhere, with the same care.</summary>
    /// <param name="file">Its name, for the message about a mistake in it.</param>
    public static T Parse<T>(string file, byte[] text) => Guard(file, () => JsonSerializer.Deserialize<T>(text, Options));

    /// <summary>A value that stands within a file which is read step by step.</summary>
    public static T Convert<T>(JsonElement value) => value.Deserialize<T>(Options) ?? throw new FormatException("a value is missing");

    /// <summary>Reads a file that may say "like": it takes over all that it doesn't say itself from that other file.</summary>
    public T ReadLike<T>(string folder, string name) =>
        Guard($"{folder}/{name}.json", () => Merged(folder, name, []).Deserialize<T>(Options));

    /// <summary>Names of the files of a sub folder, without extension, in a fixed order.</summary>
    public IReadOnlyList<string> Names(string folder)
    {
        var path = Path.Combine(Root, folder);
        if (!Directory.Exists(path)) throw new ContentException(folder, "", "the folder is missing");
        return [.. Directory.GetFiles(path, "*.json").Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal)];
    }

    /// <summary>Runs a check or look-up and gives its complaint the place in the data.</summary>
    public static void Check(string file, string place, Action check)
    {
        try
        {
            check();
        }
        catch (Exception e) when (e is FormatException or KeyNotFoundException)
        {
            throw new ContentException(file, place, e.Message, e);
        }
    }

    private JsonObject Merged(string folder, string name, HashSet<string> seen)
    {
        var file = $"{folder}/{name}.json";
        if (!seen.Add(name)) throw new ContentException(file, "like", "the files point to each other in a circle");
        var own = Guard(file, () => JsonNode.Parse(Text(file)) as JsonObject);
        if (own["like"] is not JsonValue like || !like.TryGetValue(out string? other)) return own;
        own.Remove("like");
        return Put(Merged(folder, other, seen), own);
    }

    private static JsonObject Put(JsonObject into, JsonObject from)
    {
        foreach (var (name, value) in from)
        {
            if (value is JsonObject inner && into[name] is JsonObject known) Put(known, inner);
            else into[name] = value?.DeepClone();
        }
        return into;
    }

    private string Text(string file) => File.ReadAllText(Path.Combine(Root, file));

    private static T Guard<T>(string file, Func<T?> read)
    {
        try
        {
            return read() ?? throw new ContentException(file, "", "the file is empty");
        }
        catch (JsonException e)
        {
            // The library appends path and line to its own messages; here they come first.
            var reason = e.Message.Split(" Path: ")[0].Split(" LineNumber: ")[0];
            var line = e.LineNumber is { } number ? $"line {number + 1}" : "";
            throw new ContentException(file, string.Join(" ", new[] { line, e.Path }.Where(p => !string.IsNullOrEmpty(p))), reason, e);
        }
        catch (IOException e)
        {
            throw new ContentException(file, "", "the file can't be read: " + e.Message, e);
        }
    }
}
