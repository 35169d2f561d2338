using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>Reads the value at the reader's place and stays on its last token.</summary>
internal delegate T ValueReader<out T>(ref Utf8JsonReader reader);

internal static class ValueReaders
{
    public static long ReadInt64(ref Utf8JsonReader reader) => reader.GetInt64();

    public static int ReadInt32(ref Utf8JsonReader reader) => reader.GetInt32();

    public static short ReadInt16(ref Utf8JsonReader reader) => reader.GetInt16();

    public static byte ReadByte(ref Utf8JsonReader reader) => reader.GetByte();

    public static float ReadSingle(ref Utf8JsonReader reader) => reader.GetSingle();

    public static double ReadDouble(ref Utf8JsonReader reader) => reader.GetDouble();

    public static bool ReadBoolean(ref Utf8JsonReader reader) => reader.GetBoolean();

    public static string ReadString(ref Utf8JsonReader reader) => reader.GetString() ?? "";

    /// <summary>The <see cref="ValueReader{T}"/> of a list, a record or an entry of a list.</summary>
    public static Delegate Of(Type type)
    {
        if (type.IsEnum)
            return Make(nameof(OfEnum), type);
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int64 => (ValueReader<long>)ReadInt64,
            TypeCode.Int32 => (ValueReader<int>)ReadInt32,
            TypeCode.Single => (ValueReader<float>)ReadSingle,
            TypeCode.String => (ValueReader<string>)ReadString,
            _ when type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) => Make(nameof(OfList), type.GetGenericArguments()[0]),
            _ => Make(nameof(OfRecord), type),
        };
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
