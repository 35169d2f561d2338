using System.Text.Json;

namespace Shared.StaticData;

/// <summary>
/// Reads records of one type. Tables have some hundred row types that are each read once, at start-up: what counts is
/// how soon the first row is there, so columns are set through plain delegates and share their code where they can.
/// </summary>
internal sealed class RecordReader<T>
    where T : class
{
    private readonly Column<T>[] _columns = [.. StoredColumns.Of(typeof(T)).Select(Column<T>.Of)];

    public static RecordReader<T> Instance { get; } = new();

    public T Read(ref Utf8JsonReader reader)
    {
        var record = Activator.CreateInstance<T>();
        if (reader.TokenType == JsonTokenType.Null)
            return record;
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException($"{typeof(T).Name} is an object, not {reader.TokenType}");

        Column<T>? column = null;
        var expected = 0;
        try
        {
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                column = Find(ref reader, ref expected);
                reader.Read();
                if (column is null)
                    reader.Skip();
                else
                    column.Read(record, ref reader);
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
    private Column<T>? Find(ref Utf8JsonReader reader, ref int expected)
    {
        for (var i = 0; i < _columns.Length; i++)
        {
            var position = (expected + i) % _columns.Length;
            if (!reader.ValueTextEquals(_columns[position].Utf8Name))
                continue;
            expected = position + 1;
            return _columns[position];
        }
        var name = reader.GetString();
        return Array.Find(_columns, column => column.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }
}
