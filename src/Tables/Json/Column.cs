using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>One column of a record: its name and how to read its value into the record.</summary>
internal abstract class Column(string name)
{
    public string Name { get; } = name;

    public byte[] Utf8Name { get; } = Encoding.UTF8.GetBytes(name);

    public abstract void Read(object record, ref Utf8JsonReader reader);

    public static Column Of(PropertyInfo property) => Type.GetTypeCode(property.PropertyType) switch
    {
        // Enumerations are set as the numbers they are.
        _ when property.PropertyType.IsEnum => new Column<int>(property, EnumNames.Of(property.PropertyType).Read),
        TypeCode.Int64 => new Column<long>(property, ValueReaders.ReadInt64),
        TypeCode.Int32 => new Column<int>(property, ValueReaders.ReadInt32),
        TypeCode.Int16 => new Column<short>(property, ValueReaders.ReadInt16),
        TypeCode.Byte => new Column<byte>(property, ValueReaders.ReadByte),
        TypeCode.Single => new Column<float>(property, ValueReaders.ReadSingle),
        TypeCode.Double => new Column<double>(property, ValueReaders.ReadDouble),
        TypeCode.Boolean => new Column<bool>(property, ValueReaders.ReadBoolean),
        // A setter for objects would take the reference for the value itself.
        _ when property.PropertyType.IsValueType => throw new NotSupportedException($"{property}: no column holds such a value"),
        _ => new Column<object>(property, ValueReaders.Of(property.PropertyType)),
    };
}

internal sealed class Column<TValue>(PropertyInfo property, ValueReader<TValue> read) : Column(property.Name)
{
    private readonly Action<object, TValue> _set = MakeSetter(property);

    public override void Read(object record, ref Utf8JsonReader reader) => _set(record, read(ref reader));

    /// <summary>
    /// The setter as if it took any object. Readers give each record and value only to its own column, and one kind of
    /// delegate for all records spares the runtime some thousand types at the start.
    /// </summary>
    private static Action<object, TValue> MakeSetter(PropertyInfo property)
    {
        var value = typeof(TValue) == typeof(object) ? property.PropertyType : typeof(TValue);
        var setter = property.GetSetMethod()!.CreateDelegate(typeof(Action<,>).MakeGenericType(property.DeclaringType!, value));
        return Unsafe.As<Action<object, TValue>>(setter);
    }
}
