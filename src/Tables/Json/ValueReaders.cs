using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>Reads the value at the reader's place and stays on its last token.</summary>
internal delegate T ValueReader<out T>(ref Utf8JsonReader reader);

internal static class ValueReaders
{
    private static readonly Dictionary<Type, Delegate> Simple = new()
    {
        [typeof(string)] = (ValueReader<string>)((ref reader) => reader.GetString() ?? ""),
        [typeof(long)] = (ValueReader<long>)((ref reader) => reader.GetInt64()),
        [typeof(int)] = (ValueReader<int>)((ref reader) => reader.GetInt32()),
        [typeof(short)] = (ValueReader<short>)((ref reader) => reader.GetInt16()),
        [typeof(byte)] = (ValueReader<byte>)((ref reader) => reader.GetByte()),
        [typeof(float)] = (ValueReader<float>)((ref reader) => reader.GetSingle()),
        [typeof(double)] = (ValueReader<double>)((ref reader) => reader.GetDouble()),
        [typeof(bool)] = (ValueReader<bool>)((ref reader) => reader.GetBoolean()),
    };

    /// <summary>The <see cref="ValueReader{T}"/> of a column's type.</summary>
    public static Delegate Of(Type type)
    {
        if (Simple.TryGetValue(type, out var reader))
            return reader;
        if (type.IsEnum)
            return Make(nameof(OfEnum), type);
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? Make(nameof(OfList), type.GetGenericArguments()[0])
            : Make(nameof(OfRecord), type);
    }

    public static List<T> ReadList<T>(ref Utf8JsonReader reader, ValueReader<T> readEntry)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return [];
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException($"an array is needed, not {reader.TokenType}");
        var list = new List<T>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            list.Add(readEntry(ref reader));
        return list;
    }

    private static Delegate Make(string method, Type type) => (Delegate)typeof(ValueReaders)
        .GetMethod(method, System.Reflection.BindingFlags.Static | System.Reflection.BindingFlags.NonPublic)!
        .MakeGenericMethod(type)
        .Invoke(null, null)!;

    private static ValueReader<List<T>> OfList<T>()
    {
        var readEntry = (ValueReader<T>)Of(typeof(T));
        return (ref reader) => ReadList(ref reader, readEntry);
    }

    private static ValueReader<T> OfRecord<T>()
        where T : class => RecordReader<T>.Instance.Read;

    private static ValueReader<T> OfEnum<T>()
        where T : struct, Enum
    {
        var names = EnumNames.Of(typeof(T));
        return (ref reader) => Unsafe.BitCast<int, T>(names.Read(ref reader));
    }
}
