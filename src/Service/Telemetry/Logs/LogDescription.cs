using System.Text.Json;

namespace Korvath.Service;

/// <summary>One record, or a batch of them: values by key in the order in which they came.</summary>
public sealed class LogDescription : OrderedDictionary<string, object?>
{
    public LogDescription() : base(StringComparer.Ordinal) { }

    public LogDescription(IEnumerable<KeyValuePair<string, object?>> entries) : base(entries, StringComparer.Ordinal) { }

    public string ToJsonString(bool prettyPrint) => JsonComplex.ToJson(this, prettyPrint);

    /// <summary>Reads a record back with the kinds of its values.</summary>
    /// <exception cref="JsonException">The text is no record.</exception>
    internal static LogDescription Parse(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        using var document = JsonDocument.ParseValue(ref reader);
        return document.RootElement.ValueKind == JsonValueKind.Object ? ReadMembers(document.RootElement) : throw new JsonException("This is no record.");
    }

    private static LogDescription ReadMembers(JsonElement members) =>
        new(members.EnumerateObject().Select(static member => KeyValuePair.Create(member.Name, Read(member.Value))));

    private static object? Read(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object => ReadMembers(value),
        JsonValueKind.Array => value.EnumerateArray().Select(Read).ToList(),
        JsonValueKind.String => value.GetString(),
        JsonValueKind.Number when value.TryGetInt32(out var number) => number,
        JsonValueKind.Number when value.TryGetInt64(out var number) => number,
        JsonValueKind.Number => value.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };
}
