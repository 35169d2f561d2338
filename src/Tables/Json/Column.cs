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
        var set = property.GetSetMethod()!;
        if (type.IsEnum)
            return new EnumColumn<TRecord>(property.Name, set.CreateDelegate<Action<TRecord, int>>(), EnumNames.Of(type));

        return (Column<TRecord>)Activator.CreateInstance(
            typeof(ValueColumn<,>).MakeGenericType(typeof(TRecord), type),
            property.Name,
            set.CreateDelegate(typeof(Action<,>).MakeGenericType(typeof(TRecord), type)),
            ValueReaders.Of(type))!;
    }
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
