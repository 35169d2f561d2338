using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Shared.StaticData;

/// <summary>
/// The text form of tables and single records: one object whose first property holds the rows or the record; its
/// name isn't checked and what follows is ignored. Members are found by name, exactly or else without regard to
/// letter case; unknown names are ignored. Enumerations are numbers or names. A null empties a text, list or record
/// and is an error for everything else.
/// </summary>
public static class TableJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        PropertyNameCaseInsensitive = true,
        IgnoreReadOnlyProperties = true,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { ReadNullAsEmpty } },
    };

    /// <summary>The rows of one table text; none when the text holds no table.</summary>
    /// <exception cref="JsonException">The text isn't a table of <typeparamref name="T"/>.</exception>
    public static List<T> ReadRows<T>(string json) => ReadFirst<List<T>>(json) ?? [];

    /// <summary>The value of the first property, or the default when there is none or it is null.</summary>
    /// <exception cref="JsonException">The text isn't an object or the value isn't a <typeparamref name="T"/>.</exception>
    public static T? ReadFirst<T>(string json)
    {
        var utf8 = System.Text.Encoding.UTF8.GetBytes(json);
        return ReadFirst<T>(utf8);
    }

    /// <inheritdoc cref="ReadFirst{T}(string)"/>
    public static T? ReadFirst<T>(ReadOnlySpan<byte> utf8)
    {
        if (utf8.StartsWith("\uFEFF"u8))
            utf8 = utf8[3..];
        var reader = new Utf8JsonReader(utf8);
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException("A table text is one JSON object.");
        reader.Read();
        if (reader.TokenType != JsonTokenType.PropertyName)
            return default;
        reader.Read();
        return JsonSerializer.Deserialize<T>(ref reader, Options);
    }

    // Columns that are never null keep an empty value, so that no reader has to ask.
    private static void ReadNullAsEmpty(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
        {
            if (property.IsSetNullable || property.PropertyType.IsValueType || property.Set is not { } set)
                continue;
            if (property.PropertyType == typeof(string))
                property.Set = (row, value) => set(row, value ?? "");
            else
                property.Set = (row, value) => set(row, value ?? Activator.CreateInstance(property.PropertyType));
        }
    }
}
