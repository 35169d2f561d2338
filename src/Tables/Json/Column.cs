using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>One column of a record: its name and how to read its value into the record.</summary>
internal abstract class Column<TRecord>(string name)
    where TRecord : class
{
    public string Name { get; } = name;

    public byte[] Utf8Name { get; } = Encoding.UTF8.GetBytes(name);

    public abstract void Read(TRecord record, ref Utf8JsonReader reader);

    public static Column<TRecord> Of(PropertyInfo property)
    {
        var type = property.PropertyType;
        if (type.IsEnum)
            return new EnumColumn<TRecord>(property.Name, Setter<int>(property), EnumNames.Of(type));

        // Named one by one, since making them by reflection costs more than reading most tables.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Int64 => Value(property, ValueReaders.ReadInt64),
            TypeCode.Int32 => Value(property, ValueReaders.ReadInt32),
            TypeCode.Int16 => Value(property, ValueReaders.ReadInt16),
            TypeCode.Byte => Value(property, ValueReaders.ReadByte),
            TypeCode.Single => Value(property, ValueReaders.ReadSingle),
            TypeCode.Double => Value(property, ValueReaders.ReadDouble),
            TypeCode.Boolean => Value(property, ValueReaders.ReadBoolean),
            TypeCode.String => Value(property, ValueReaders.ReadString),
            _ => (Column<TRecord>)Activator.CreateInstance(
                typeof(ValueColumn<,>).MakeGenericType(typeof(TRecord), type),
                property.Name,
                property.GetSetMethod()!.CreateDelegate(typeof(Action<,>).MakeGenericType(typeof(TRecord), type)),
                ValueReaders.Of(type))!,
        };
    }

    private static ValueColumn<TRecord, TValue> Value<TValue>(PropertyInfo property, ValueReader<TValue> read) =>
        new(property.Name, Setter<TValue>(property), read);

    private static Action<TRecord, TValue> Setter<TValue>(PropertyInfo property) =>
        property.GetSetMethod()!.CreateDelegate<Action<TRecord, TValue>>();
}

internal sealed class ValueColumn<TRecord, TValue>(string name, Action<TRecord, TValue> set, ValueReader<TValue> read) : Column<TRecord>(name)
    where TRecord : class
{
    public override void Read(TRecord record, ref Utf8JsonReader reader) => set(record, read(ref reader));
}

/// <summary>Enumerations are set as the numbers they are, so that each of them needs no code of its own.</summary>
internal sealed class EnumColumn<TRecord>(string name, Action<TRecord, int> set, EnumNames names) : Column<TRecord>(name)
    where TRecord : class
{
    public override void Read(TRecord record, ref Utf8JsonReader reader) => set(record, names.Read(ref reader));
}
