namespace Korvath.Service.Core.Utility;

/// <summary>
/// Declares a member of a record for <see cref="JsonComplex"/>. A record with such members reads and writes these alone, in
/// their order; a type without any takes part with all it has.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class JsonKeyAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>Must be there and not be null, when it is read and when it is written.</summary>
    public bool IsRequired { get; init; }

    /// <summary>An absent value isn't written, and a null isn't read.</summary>
    public bool OmitsNull { get; init; }
}
