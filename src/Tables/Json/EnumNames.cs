/*
 * Turns an enumeration value in JSON, given as a number or a member name, into its int. Of keeps
 * one name table per type in a shared cache.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>The values of an enumeration by name.</summary>
internal sealed class EnumNames
{
    private static readonly ConcurrentDictionary<Type, EnumNames> All = new();

    private readonly string _type;
    private readonly Dictionary<string, int> _values;

    private EnumNames(Type type)
    {
        this._type = type.Name;
        // Names and values come in the same order, so each name meets its own value; the cast
        // needs int as the underlying type.
        _values = Enum.GetNames(type).Zip((int[])Enum.GetValuesAsUnderlyingType(type))
            .ToDictionary(pair => pair.First, pair => pair.Second, StringComparer.Ordinal);
    }

    public static EnumNames Of(Type type) => All.GetOrAdd(type, static type => new(type));

    /// <summary>The value that a number or a name stands for.</summary>
    public int Read(ref Utf8JsonReader reader)
    {
        // A number passes even if no member has it.
        if (reader.TokenType == JsonTokenType.Number) return reader.GetInt32();
        var name = reader.GetString();
        return name is not null && _values.TryGetValue(name, out var value)
            ? value
            : throw new JsonException($"{_type} has no value \"{name}\"");
    }
}
