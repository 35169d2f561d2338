using System.Collections.Frozen;

namespace Common;

/// <summary>
/// The messages both sides know, by name and by class. Put together once at start from the tables of all assemblies
/// that declare messages; every connection shares it.
/// </summary>
public sealed class DefaultTypeHeader
{
    private readonly FrozenDictionary<string, TypeMapper> byName;
    private readonly FrozenDictionary<string, TypeMapper>.AlternateLookup<ReadOnlySpan<char>> byLetters;
    private readonly FrozenDictionary<Type, TypeMapper> byType;
    private readonly int longestName;

    /// <exception cref="ArgumentException">Two classes share a name.</exception>
    public DefaultTypeHeader(params IReadOnlyList<TypeMapper>[] tables)
    {
        var mappers = tables.SelectMany(table => table).DistinctBy(mapper => mapper.Type).ToList();
        byType = mappers.ToFrozenDictionary(mapper => mapper.Type);
        byName = mappers.ToDictionary(mapper => mapper.Name).ToFrozenDictionary(StringComparer.Ordinal);
        byLetters = byName.GetAlternateLookup<ReadOnlySpan<char>>();
        longestName = mappers.Count == 0 ? 0 : mappers.Max(mapper => mapper.Name.Length);
    }

    public IReadOnlyList<TypeMapper> Mappers => byType.Values;

    public TypeMapper? GetMapper(string name) => byName.GetValueOrDefault(name);

    public TypeMapper? GetMapper(Type type) => byType.GetValueOrDefault(type);

    /// <summary>The entry of the object's exact class, never that of its base.</summary>
    public TypeMapper? GetMapper(IMessage message) => GetMapper(message.GetType());

    /// <summary>Finds a name by its UTF-8 bytes, without making a text of it.</summary>
    internal TypeMapper? GetMapper(ReadOnlySpan<byte> name)
    {
        if (name.Length > longestName)
            return null;
        Span<char> letters = stackalloc char[name.Length];
        for (int i = 0; i < name.Length; i++)
            letters[i] = (char)name[i];
        return byLetters.TryGetValue(letters, out var mapper) ? mapper : null;
    }
}
