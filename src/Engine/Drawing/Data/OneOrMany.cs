/*
 * Reads a lone value as an array of one and a JSON array element by element, each through the
 * given options so that converters such as ColorConverter apply.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Honeymoor.Engine.Drawing.Data;

/// <summary>Lets the files say 5 where they mean [5], and "ink" where they mean ["ink"].</summary>
internal sealed class OneOrMany<T> : JsonConverter<T[]>
{
    public override T[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray) return [One(ref reader, options)];
        var list = new List<T>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) list.Add(One(ref reader, options));
        return [.. list];
    }

    /// <summary>
    /// The cast keeps the serializer from choosing this converter for T[] again, which would
    /// recurse without end.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, (IEnumerable<T>)value, options);

    private static T One(ref Utf8JsonReader reader, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<T>(ref reader, options) ?? throw new JsonException("the value is missing");
}
