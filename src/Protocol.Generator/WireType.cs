namespace Honeymoor.Protocol.Generator;

/// <summary>How one value travels.</summary>
/// <param name="Type">The C# type, written out in full.</param>
/// <param name="Minimum">The fewest bytes it takes.</param>
/// <param name="IsFixed">Whether it always takes exactly that many.</param>
internal abstract record WireType(string Type, int Minimum, bool IsFixed);

internal enum Conversion
{
    None,
    Cast,
    Bool,
    DateTime,
    TimeSpan,
    FloorPoint,
}

/// <summary>A value of fixed width; <paramref name="Wire"/> is the type it is cast to on its way out.</summary>
internal sealed record ScalarType(string Type, string Wire, int Size, Conversion Conversion)
    : WireType(Type, Size, true);

internal sealed record TextType() : WireType("string", 2, false);

/// <param name="IsOpaque">Its size is unknown here, for it comes from another assembly or is written by hand.</param>
internal sealed record RecordType(string Type, int Minimum, bool IsFixed, bool IsOpaque)
    : WireType(Type, Minimum, IsFixed);

internal sealed record TupleType(string Type, WireType[] Elements, int Minimum, bool IsFixed)
    : WireType(Type, Minimum, IsFixed);

internal sealed record ListType(string Type, WireType Element, bool IsWide) : WireType(Type, IsWide ? 4 : 2, false);

internal sealed record MapType(string Type, WireType Key, WireType Value) : WireType(Type, 2, false);

internal sealed record Member(string Name, WireType Type);
