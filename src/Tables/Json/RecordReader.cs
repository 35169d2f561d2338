using System.Collections.Concurrent;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>
/// Reads records of one type. Tables have some hundred row types that are each read once, at start-up: what counts is
/// how soon the first row is there, so all of them share one code and columns are set through plain delegates.
/// </summary>
internal sealed class RecordReader(Type type)
{
    private static readonly ConcurrentDictionary<Type, RecordReader> All = new();

    private readonly Column[] _columns = [.. StoredColumns.Of(type).Select(Column.Of)];

    public static RecordReader Of(Type type) => All.GetOrAdd(type, static type => new(type));

    public object Read(ref Utf8JsonReader reader)
    {
        var record = Activator.CreateInstance(type)!;
        if (reader.TokenType == JsonTokenType.Null) return record;
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException($"{type.Name} is an object, not {reader.TokenType}");
        Column? column = null;
        var expected = 0;
        try
        {
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                column = Find(ref reader, ref expected);
                reader.Read();
                if (column is null) reader.Skip();
                else column.Read(record, ref reader);
            }
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException)
        {
            var place = record is StaticInfoBase row ? $"row {row.ID}, {column?.Name}" : column?.Name;
            throw new JsonException($"{place}: {error.Message}", error);
        }
        return record;
    }

    // Rows list their columns in order, so the next one is nearly always the one expected.
    private Column? Find(ref Utf8JsonReader reader, ref int expected)
    {
        for (var i = 0; i < _columns.Length; i++)
        {
            var position = (expected + i) % _columns.Length;
            if (!reader.ValueTextEquals(_columns[position].Utf8Name)) continue;
            expected = position + 1;
            return _columns[position];
        }
        var name = reader.GetString();
        return Array.Find(_columns, column => column.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }
}
