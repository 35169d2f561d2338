using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Honeymoor.Protocol.Generator;

/// <summary>A build error, kept without the compilation it was found in so that results can be compared.</summary>
internal sealed record Problem(
    string Id, string File, TextSpan Span, LinePositionSpan Lines, string Subject, string Detail)
{
    public const string NoWireForm = "WIRE001";
    public const string ByteWithoutWidth = "WIRE002";
    public const string NotPartial = "WIRE003";
    public const string NoSetter = "WIRE004";
    public const string PointlessAttribute = "WIRE005";

    private static readonly DiagnosticDescriptor[] Descriptors =
    [
        Describe(NoWireForm, "Type can't travel", "{0} can't travel: there is no wire form for {1}"),
        Describe(ByteWithoutWidth, "Byte without a width", "{0} holds a byte: add [As<short>] or [As<int>]"),
        Describe(NotPartial, "Message isn't partial", "{0} has fields: make it partial, or declare both Load and Save"),
        Describe(NoSetter, "Field can't be read back", "{0} needs a setter to be read back"),
        Describe(PointlessAttribute, "Attribute changes nothing", "{0} travels the same without [{1}]: remove it"),
    ];

    public static Problem At(string id, ISymbol symbol, string detail = "")
    {
        var location = symbol.Locations[0];
        return new Problem(id, location.SourceTree?.FilePath ?? "", location.SourceSpan, location.GetLineSpan().Span,
            symbol.ToDisplayString(), detail);
    }

    public Diagnostic ToDiagnostic()
    {
        var descriptor = Array.Find(Descriptors, d => d.Id == Id);
        return Diagnostic.Create(descriptor, Location.Create(File, Span, Lines), Subject, Detail);
    }

    private static DiagnosticDescriptor Describe(string id, string title, string text) =>
        new(id, title, text, "Wire", DiagnosticSeverity.Error, isEnabledByDefault: true);
}
