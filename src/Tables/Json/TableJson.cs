using System.Text;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>
/// The text form of tables and single records: one object whose first property holds the rows or the record; its
/// name isn't checked and what follows is ignored. Columns are found by name, exactly or else without regard to
/// letter case; unknown names are ignored. Enumerations are numbers or names. A null stands for an empty text, list
/// or record and is an error for everything else.
/// </summary>
public static class TableJson
{
    /// <summary>The rows of one table text; none when the text holds no table.</summary>
    /// <exception cref="JsonException">The text isn't a table of these rows; the message names row and column.</exception>
    public static List<T> ReadRows<T>(string json) where T : class => ReadRows<T>(Encoding.UTF8.GetBytes(json));

    /// <inheritdoc cref="ReadRows{T}(string)"/>
    public static List<T> ReadRows<T>(ReadOnlySpan<byte> utf8) where T : class
    {
        var reader = new Utf8JsonReader(WithoutMark(utf8));
        var rows = new List<T>();
        if (MoveToValue(ref reader)) ValueReaders.ReadEntries(ref reader, rows, RecordReader.Of(typeof(T)).Read);
        return rows;
    }

    /// <summary>The record of one text; null when the text holds none.</summary>
    /// <exception cref="JsonException">The text isn't such a record; the message names the column.</exception>
    public static T? ReadRecord<T>(string json) where T : class => ReadRecord<T>(Encoding.UTF8.GetBytes(json));

    /// <inheritdoc cref="ReadRecord{T}(string)"/>
    public static T? ReadRecord<T>(ReadOnlySpan<byte> utf8) where T : class
    {
        var reader = new Utf8JsonReader(WithoutMark(utf8));
        return MoveToValue(ref reader) ? (T)RecordReader.Of(typeof(T)).Read(ref reader) : null;
    }

    /// <summary>Moves to the value of the first property; false when there is none or it is null.</summary>
    private static bool MoveToValue(ref Utf8JsonReader reader)
    {
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject) throw new JsonException("a table text is one JSON object");
        return reader.Read() && reader.TokenType == JsonTokenType.PropertyName
            && reader.Read() && reader.TokenType != JsonTokenType.Null;
    }

    private static ReadOnlySpan<byte> WithoutMark(ReadOnlySpan<byte> utf8) =>
        utf8.StartsWith("\uFEFF"u8) ? utf8["\uFEFF"u8.Length..] : utf8;
}
