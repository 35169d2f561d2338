using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Honeymoor.Protocol.Generator;

/// <summary>Writes how records are loaded and saved, and the table of an assembly's messages.</summary>
[Generator]
public sealed class MessageGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var classes = context.SyntaxProvider
            .CreateSyntaxProvider(
                (node, _) => node is ClassDeclarationSyntax { BaseList: not null },
                (syntax, cancel) => Build((ClassDeclarationSyntax)syntax.Node, syntax.SemanticModel, cancel))
            .Where(built => built is not null);
        context.RegisterSourceOutput(classes, (output, built) => Add(output, built!));

        var messages = classes.Select((built, _) => built!.Message).Where(name => name is not null).Collect();
        var tables = context.SyntaxProvider
            .ForAttributeWithMetadataName(
                "Common.MessageTableAttribute",
                (_, _) => true,
                (found, _) => Headings((INamedTypeSymbol)found.TargetSymbol))
            .Combine(messages);
        context.RegisterSourceOutput(tables, (output, table) => AddTable(output, table.Left, table.Right!));
    }

    private static Built? Build(ClassDeclarationSyntax node, SemanticModel model, CancellationToken cancel)
    {
        if (model.GetDeclaredSymbol(node, cancel) is not { } type || !Parser.Implements(type, "IRecord")) return null;
        // A class in several parts is built once, from the part that names its base.
        var first = type.DeclaringSyntaxReferences.Select(r => (ClassDeclarationSyntax)r.GetSyntax(cancel))
            .First(part => part.BaseList is not null);
        if (first != node) return null;
        var full = type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        string? message = Parser.Implements(type, "IMessage") && !type.IsAbstract ? full : null;
        if (Parser.IsHandWritten(type)) return new Built(full, message, "", []);
        var problems = new List<Problem>();
        var members = new Parser(problems).Members(type);
        var isDerived = Parser.Implements(type.BaseType!, "IRecord");
        if (isDerived && members.Count == 0) return new Built(full, message, "", [.. problems]);
        if (!node.Modifiers.Any(SyntaxKind.PartialKeyword)) return new Built(full, message, "", [Problem.At(Problem.NotPartial, type)]);
        return new Built(full, message, problems.Count > 0 ? "" : Source(type, members, isDerived), [.. problems]);
    }

    private static string Source(INamedTypeSymbol type, List<Member> members, bool isDerived)
    {
        var emitter = new Emitter();
        var headings = Headings(type);
        Open(emitter, headings);
        emitter.Line("partial void OnLoading();");
        emitter.Line("partial void OnSaving();");

        var kind = isDerived ? "override " : type.IsSealed ? "" : "virtual ";
        var size = Parser.Measure(type, members);
        if (size.IsFixed)
        {
            Method(emitter, "public void Load(MessageReader reader)", () =>
                emitter.Line($"LoadAt(ref reader.Take({size.Minimum}));"));
            Method(emitter, "public void Save(MessageWriter writer)", () =>
                emitter.Line($"SaveAt(ref writer.Reserve({size.Minimum}));"));
            Method(emitter, "internal void LoadAt(ref byte at)", () =>
            {
                emitter.Line("OnLoading();");
                emitter.LoadInPlace(members);
            });
            Method(emitter, "internal void SaveAt(ref byte at)", () =>
            {
                emitter.Line("OnSaving();");
                emitter.SaveInPlace(members);
            });
        }
        else
        {
            Method(emitter, $"public {kind}void Load(MessageReader reader)", () =>
            {
                if (isDerived) emitter.Line("base.Load(reader);");
                emitter.Line("OnLoading();");
                emitter.Load(members);
            });
            Method(emitter, $"public {kind}void Save(MessageWriter writer)", () =>
            {
                if (isDerived) emitter.Line("base.Save(writer);");
                emitter.Line("OnSaving();");
                emitter.Save(members);
            });
        }
        Close(emitter, headings);
        return emitter.ToString();
    }

    private static void Method(Emitter emitter, string signature, Action body)
    {
        emitter.Line();
        emitter.Line(signature);
        emitter.Line("{");
        body();
        emitter.Line("}");
    }

    // The namespace and the classes around a member, outermost first, one to a line.
    private static string Headings(INamedTypeSymbol type)
    {
        var lines = new List<string>();
        for (var part = type; part is not null; part = part.ContainingType)
            lines.Insert(0, $"{(part.IsStatic ? "static " : "")}partial class {part.Name}");
        if (!type.ContainingNamespace.IsGlobalNamespace) lines.Insert(0, $"namespace {type.ContainingNamespace.ToDisplayString()}");
        return string.Join("\n", lines);
    }

    private static void Open(Emitter emitter, string headings)
    {
        emitter.Line("// <auto-generated/>");
        emitter.Line("#nullable enable");
        emitter.Line("using Common;");
        emitter.Line();
        foreach (var heading in headings.Split('\n'))
        {
            emitter.Line(heading);
            emitter.Line("{");
        }
    }

    private static void Close(Emitter emitter, string headings)
    {
        foreach (var _ in headings.Split('\n')) emitter.Line("}");
    }

    private static void Add(SourceProductionContext output, Built built)
    {
        foreach (var problem in built.Problems) output.ReportDiagnostic(problem.ToDiagnostic());
        if (built.Source.Length > 0) AddFile(output, built.Name.Replace("global::", ""), built.Source);
    }

    private static void AddTable(SourceProductionContext output, string headings, ImmutableArray<string> messages)
    {
        var emitter = new Emitter();
        Open(emitter, headings);
        emitter.Line("public static global::System.Collections.Generic.IReadOnlyList<TypeMapper> Table { get; } =");
        emitter.Line("[");
        foreach (var message in messages.OrderBy(name => name, StringComparer.Ordinal))
        {
            var name = message.Substring(message.LastIndexOf('.') + 1);
            emitter.Line($"    new(\"{name}\", typeof({message}), static () => new {message}()),");
        }
        emitter.Line("];");
        Close(emitter, headings);
        AddFile(output, headings.Split(' ').Last() + ".Table", emitter.ToString());
    }

    private static void AddFile(SourceProductionContext output, string name, string source) =>
        output.AddSource(name + ".g.cs", SourceText.From(source, Encoding.UTF8));

    /// <summary>What came of one class.</summary>
    private sealed class Built(string name, string? message, string source, ImmutableArray<Problem> problems)
        : IEquatable<Built>
    {
        public string Name { get; } = name;

        /// <summary>The class's full name when it can travel on its own.</summary>
        public string? Message { get; } = message;

        public string Source { get; } = source;

        public ImmutableArray<Problem> Problems { get; } = problems;

        public bool Equals(Built? other) =>
            other is not null && Name == other.Name && Message == other.Message && Source == other.Source
            && Problems.SequenceEqual(other.Problems);

        public override bool Equals(object? other) => Equals(other as Built);

        public override int GetHashCode() => Source.GetHashCode();
    }
}
