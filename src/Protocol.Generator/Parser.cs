/*
 * Works out from Roslyn symbols how a class's public auto-properties travel. Members describes
 * each property; Describe recurses through lists, maps, tuples and records and yields a WireType
 * with its least size and whether that size is fixed. A type without a wire form is reported once
 * into the caller's problem list, and null travels back up so that the property is left out.
 * Measure then sums the members to tell whether the class itself can be handled in place.
 */
using Microsoft.CodeAnalysis;

namespace Honeymoor.Protocol.Generator;

/// <summary>Reads from a class which of its members travel, and how.</summary>
internal sealed class Parser(List<Problem> problems)
{
    private static readonly SymbolDisplayFormat FullName = SymbolDisplayFormat.FullyQualifiedFormat;

    /// <summary>
    /// Records whose measuring is under way; meeting one again means that the type contains itself.
    /// </summary>
    private readonly HashSet<INamedTypeSymbol> _open = new(SymbolEqualityComparer.Default);

    /// <summary>
    /// AllInterfaces includes inherited ones, so a class whose base is a record is a record too.
    /// </summary>
    public static bool Implements(ITypeSymbol type, string name) =>
        type.AllInterfaces.Any(i => i.Name == name && i.ContainingNamespace.Name == "Common");

    /// <summary>Whether the class declares how it is read and written itself.</summary>
    public static bool IsHandWritten(INamedTypeSymbol type) =>
        type.GetMembers("Load").Any(IsDeclared) && type.GetMembers("Save").Any(IsDeclared);

    /// <summary>The class's own travelling members, without those of its base.</summary>
    public List<Member> Members(INamedTypeSymbol type)
    {
        var members = new List<Member>();
        // The sequence of this list becomes the sequence on the wire, for loading and saving
        // alike, so moving a property changes the format.
        foreach (var property in type.GetMembers().OfType<IPropertySymbol>())
        {
            if (!IsAutoProperty(property) || Attribute(property, "NotSentAttribute") is not null) continue;
            // Null needs no message here, because Refuse has already reported it.
            if (Describe(property) is not { } wire) continue;
            // Records, lists and maps are filled in place and can do without a setter; the rest
            // are assigned when loaded.
            if (property.SetMethod is null && wire is not (RecordType or ListType or MapType))
                problems.Add(Problem.At(Problem.NoSetter, property));
            members.Add(new Member(property.Name, wire));
        }
        return members;
    }

    /// <summary>Whether a class always takes the same room, so that it can be read and written in place.</summary>
    public static (int Minimum, bool IsFixed) Measure(INamedTypeSymbol type, List<Member> members) =>
        (members.Sum(m => m.Type.Minimum),
            members.Count > 0 && type.IsSealed && type.BaseType?.SpecialType == SpecialType.System_Object
            && members.All(m => m.Type.IsFixed));

    private static bool IsDeclared(ISymbol method) => !method.IsImplicitlyDeclared;

    /// <summary>
    /// An auto-property is known by its backing field, which names it as its associated symbol; a
    /// computed property has none and is passed over.
    /// </summary>
    private static bool IsAutoProperty(IPropertySymbol property) =>
        !property.IsStatic
        && property.DeclaredAccessibility == Accessibility.Public
        && property.ContainingType.GetMembers().OfType<IFieldSymbol>()
            .Any(f => SymbolEqualityComparer.Default.Equals(f.AssociatedSymbol, property));

    private static AttributeData? Attribute(ISymbol symbol, string name) =>
        symbol.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == name);

    private WireType? Describe(IPropertySymbol property)
    {
        var width = Attribute(property, "AsAttribute")?.AttributeClass!.TypeArguments[0];
        var wide = Attribute(property, "WideCountAttribute") is not null;
        var use = new Use(property, width);
        var wire = Describe(property.Type, use, isMember: true);
        // A wide count is written as an Int32, so even an empty list takes 4 bytes.
        if (wire is ListType list && wide) wire = list with { IsWide = true, Minimum = 4 };
        else if (wire is not null && wide) problems.Add(Problem.At(Problem.PointlessAttribute, property, "WideCount"));
        // Must come after Describe, which sets WidthUsed. A refused property is skipped, as it
        // already has its message.
        if (wire is not null && width is not null && !use.WidthUsed) problems.Add(Problem.At(Problem.PointlessAttribute, property, "As"));
        return wire;
    }

    private WireType? Describe(ITypeSymbol type, Use use, bool isMember = false)
    {
        var name = type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(FullName);
        // Without a width an enum travels as int, 4 bytes whatever its underlying type; with a
        // width of byte it takes 1.
        if (type.TypeKind == TypeKind.Enum) return Cast(name, use.TakeWidth() ?? "int");
        switch (type.SpecialType)
        {
            case SpecialType.System_Byte when use.TakeWidth() is { } width:
                return Cast(name, width);
            case SpecialType.System_Byte:
                return Refuse(use, Problem.ByteWithoutWidth);
            case SpecialType.System_Int16 or SpecialType.System_Int32 or SpecialType.System_Int64:
                // Only the property's own integer can change its width. In a list of int the
                // elements stay 4 bytes and the width is not marked as used, so the attribute is
                // reported as pointless.
                return isMember && use.TakeWidth() is { } other ? Cast(name, other) : Plain(name);
            case SpecialType.System_UInt16 or SpecialType.System_Single or SpecialType.System_Double:
                return Plain(name);
            case SpecialType.System_Boolean:
                return new ScalarType(name, name, 1, Conversion.Bool);
            case SpecialType.System_DateTime:
                return new ScalarType(name, name, 8, Conversion.DateTime);
            case SpecialType.System_String:
                return new TextType();
        }
        return type is INamedTypeSymbol named && DescribeNamed(named, name, use, isMember) is { } wire
            ? wire
            : Refuse(use, Problem.NoWireForm, type.ToDisplayString());
    }

    // What lies around a refused element can't travel either; the element alone is worth a message.
    private WireType? Refuse(Use use, string problem, string detail = "")
    {
        if (!use.IsRefused) problems.Add(Problem.At(problem, use.Property, detail));
        use.IsRefused = true;
        return null;
    }

    private WireType? DescribeNamed(INamedTypeSymbol type, string name, Use use, bool isMember)
    {
        if (name == "global::System.TimeSpan") return new ScalarType(name, name, 8, Conversion.TimeSpan);
        // The size is what moves the offset of the next member, so it must equal the bytes that
        // the conversion reads and writes.
        if (name == "global::System.Numerics.Vector3") return new ScalarType(name, name, 8, Conversion.FloorPoint);
        if (name == "global::System.Guid") return new ScalarType(name, name, 16, Conversion.None);
        // A tuple is accepted only inside a list or map. The in-place loading of members relies on
        // this, since it casts whatever isn't a record to ScalarType.
        if (type.IsTupleType) return isMember ? null : DescribeTuple(type, name, use);
        var generic = type.OriginalDefinition.ToDisplayString(FullName);
        if (generic == "global::System.Collections.Generic.List<T>")
            return Describe(type.TypeArguments[0], use) is { } element ? new ListType(name, element, false) : null;
        if (generic == "global::System.Collections.Generic.Dictionary<TKey, TValue>")
        {
            return Describe(type.TypeArguments[0], use) is { } key && Describe(type.TypeArguments[1], use) is { } value
                ? new MapType(name, key, value)
                : null;
        }
        return Implements(type, "IRecord") && !type.IsAbstract ? DescribeRecord(type, name) : null;
    }

    private TupleType? DescribeTuple(INamedTypeSymbol type, string name, Use use)
    {
        // An (int, long) pair is fixed at 12 bytes; one string among the elements makes the whole
        // tuple variable.
        var elements = type.TupleElements.Select(e => Describe(e.Type, use)).ToArray();
        return Array.IndexOf(elements, null) >= 0
            ? null
            : new TupleType(name, elements!, elements.Sum(e => e!.Minimum), elements.All(e => e!.IsFixed));
    }

    // Its members are only measured here. What is wrong with them is reported where the record itself is built.
    private RecordType DescribeRecord(INamedTypeSymbol type, string name)
    {
        // Add comes last and returns false for a record already open, which ends the recursion.
        // For a Node with a List of Node, the inner Node is described as variable with a minimum
        // of 1. Handwritten records and those without source get the same form, because their size
        // can't be worked out from members.
        var known = type.DeclaringSyntaxReferences.Length > 0 && !IsHandWritten(type) && _open.Add(type);
        if (!known) return new RecordType(name, 1, false, true);
        var size = Measure(type, new Parser([]).Inside(_open).Members(type));
        _open.Remove(type);
        // The raise to 1 affects only records without fixed width, because a fixed one has at
        // least one member of its own.
        return new RecordType(name, Math.Max(1, size.Minimum), size.IsFixed, false);
    }

    private Parser Inside(IEnumerable<INamedTypeSymbol> types)
    {
        // The nested parser gets a copy of the open records, so it recognises a cycle that began
        // further out.
        _open.UnionWith(types);
        return this;
    }

    private static ScalarType Plain(string name) => new(name, name, SizeOf(name), Conversion.None);

    private static ScalarType Cast(string name, string width) => new(name, width, SizeOf(width), Conversion.Cast);

    /// <summary>
    /// FullName writes built-in types as keywords, so System.Int32 arrives as "int". Names not
    /// listed, such as long and double, count as 8.
    /// </summary>
    private static int SizeOf(string type) => type switch
    {
        "byte" => 1,
        "short" or "ushort" => 2,
        "int" or "float" => 4,
        _ => 8,
    };

    /// <summary>The property being described and the width it asks for.</summary>
    private sealed class Use(IPropertySymbol property, ITypeSymbol? width)
    {
        public IPropertySymbol Property { get; } = property;

        public bool WidthUsed { get; private set; }

        public bool IsRefused { get; set; }

        /// <summary>
        /// Asking counts as use even when no width was given, so call it only where a width would
        /// take effect.
        /// </summary>
        public string? TakeWidth()
        {
            WidthUsed = true;
            return width?.ToDisplayString(FullName);
        }
    }
}
