using System.Collections.Frozen;
using System.Text;

namespace Common;

/// <summary>
/// The messages both sides know, by name and by class. Put together once at start from the tables of all assemblies
/// that declare messages; every connection shares it.
/// </summary>
public sealed class DefaultTypeHeader
{
    private readonly FrozenDictionary<Type, TypeMapper> _byType;
    private readonly Dictionary<byte[], TypeMapper>.AlternateLookup<ReadOnlySpan<byte>> _byName;

    /// <exception cref="ArgumentException">Two classes share a name.</exception>
    public DefaultTypeHeader(params IReadOnlyList<TypeMapper>[] tables)
    {
        _byType = tables.SelectMany(table => table).DistinctBy(mapper => mapper.Type)
            .ToFrozenDictionary(mapper => mapper.Type);
        _byName = _byType.Values.ToDictionary(mapper => Encoding.UTF8.GetBytes(mapper.Name), new NameComparer())
            .GetAlternateLookup<ReadOnlySpan<byte>>();
    }

    public IReadOnlyList<TypeMapper> Mappers => _byType.Values;

    public TypeMapper? GetMapper(string name) => GetMapper(Encoding.UTF8.GetBytes(name));

    public TypeMapper? GetMapper(Type type) => _byType.GetValueOrDefault(type);

    /// <summary>The entry of the object's exact class, never that of its base.</summary>
    public TypeMapper? GetMapper(IMessage message) => GetMapper(message.GetType());

    /// <summary>Finds a message by the UTF-8 bytes of its name.</summary>
    public TypeMapper? GetMapper(ReadOnlySpan<byte> name) =>
        _byName.TryGetValue(name, out var mapper) ? mapper : null;
}
