/*
 * Turns JSON tokens into column values, list entries and nested records. The typed readers serve
 * columns directly, while Of picks by type a reader that returns objects, going through OfList for
 * lists and RecordReader for records. OfList and TableJson both fill their lists through
 * ReadEntries. A token of the wrong kind throws, and RecordReader adds the column to the message.
 */
using System.Collections;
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

    /// <summary>The reader of a text, a list, a record or an entry of a list.</summary>
    public static ValueReader<object> Of(Type type)
    {
        // Must come before the switch: the type code of an enumeration is that of its underlying
        // number, so a member name would reach ReadInt32 and fail.
        if (type.IsEnum)
        {
            var names = EnumNames.Of(type);
            return (ref reader) => Enum.ToObject(type, names.Read(ref reader));
        }
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int64 => static (ref reader) => ReadInt64(ref reader),
            TypeCode.Int32 => static (ref reader) => ReadInt32(ref reader),
            TypeCode.Single => static (ref reader) => ReadSingle(ref reader),
            TypeCode.String => ReadString,
            _ when type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) => OfList(type),
            _ => RecordReader.Of(type).Read,
        };
    }

    /// <summary>Adds the entries of an array, or nothing for null.</summary>
    public static void ReadEntries(ref Utf8JsonReader reader, IList list, ValueReader<object> readEntry)
    {
        if (reader.TokenType == JsonTokenType.Null) return;
        // For [3, 5] the loop adds two entries and stops on the closing bracket, so the caller's
        // next Read moves on to what follows the array.
        if (reader.TokenType != JsonTokenType.StartArray) throw new JsonException($"an array is needed, not {reader.TokenType}");
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) list.Add(readEntry(ref reader));
    }

    private static ValueReader<object> OfList(Type type)
    {
        // Chosen once when the list's reader is made, not for each value; a list of lists resolves
        // inward through Of.
        var readEntry = Of(type.GetGenericArguments()[0]);
        return (ref reader) =>
        {
            var list = (IList)Activator.CreateInstance(type)!;
            ReadEntries(ref reader, list, readEntry);
            return list;
        };
    }
}
