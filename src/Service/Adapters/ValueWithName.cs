/*
 * Pairs a value with a name. A null name is stored as an empty string, while Result holds its
 * type's default until somebody assigns it.
 */
namespace Korvath.Service.Core.Utility;

public interface IValueWithName
{
    string Name { get; }
}

public interface IValueWithName<out T> : IValueWithName
{
    T Result { get; }
}

/// <summary>Holds a name.</summary>
public class ValueWithName(string? name) : IValueWithName
{
    public virtual string Name { get; set; } = name ?? "";
}

/// <summary>Holds a name and a value.</summary>
public class ValueWithName<T>(string? name = "") : ValueWithName(name), IValueWithName<T>
{
    public T Result { get; set; } = default!;
}
