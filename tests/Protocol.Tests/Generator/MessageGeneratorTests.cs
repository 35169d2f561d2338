/*
 * Runs the message generator on small pieces of source, compiled in memory, and compares the ids
 * of the errors. Build puts the usings in front, adds the references in Platform and returns the
 * generator's errors or, if it reported nothing, those of the compiler. An empty result therefore
 * means that the generated code compiles too.
 */
using Honeymoor.Protocol.Generator;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Honeymoor.Protocol.Tests.Generator;

public sealed class MessageGeneratorTests
{
    /// <summary>
    /// The runtime lists here the paths of the assemblies this process can load, so the snippets
    /// see the framework as well as the game's messages.
    /// </summary>
    private static readonly MetadataReference[] Platform =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(path => MetadataReference.CreateFromFile(path))];

    /// <summary>
    /// In order: types without a form on the wire, bytes without a stated width, even deep inside a
    /// list, a class that is not partial, a plain value without a setter, and attributes that do
    /// not suit the type.
    /// </summary>
    [Theory]
    [InlineData("partial class A : IMessage { public object Any { get; set; } }", "WIRE001")]
    [InlineData("partial class A : IMessage { public (int, int) Pair { get; set; } }", "WIRE001")]
    [InlineData("partial class A : IMessage { public byte State { get; set; } }", "WIRE002")]
    [InlineData("partial class A : IMessage { public List<(long, byte)> States { get; set; } }", "WIRE002")]
    [InlineData("class A : TIDPacket { public long Value { get; set; } }", "WIRE003")]
    [InlineData("partial class A : IMessage { public long Value { get; } }", "WIRE004")]
    [InlineData("partial class A : IMessage { [As<short>] public string Text { get; set; } }", "WIRE005")]
    [InlineData("partial class A : IMessage { [WideCount] public long Value { get; set; } }", "WIRE005")]
    public void What_cannot_travel_fails_the_build(string declaration, string expected)
    {
        Assert.Equal([expected], Build(declaration));
    }

    [Fact]
    public void Another_assembly_builds_on_the_games_messages_and_lists_its_own()
    {
        // Any would be refused like the object above but for NotSent, Self needs no setter because
        // it is a message, and B may contain itself. Use compiles only if the generator has
        // written Table.
        Assert.Empty(Build(
            """
            [MessageTable] public static partial class OtherMessages;
            partial class A : IMessage
            {
                public List<RewardResultPacket> Rewards { get; set; } = [];
                public Dictionary<string, (float, B)> Map { get; set; } = [];
                [NotSent] public object Any { get; set; }
                public B Self { get; } = new();
            }
            partial class B : TIDPacket { public List<B> Inner { get; set; } = []; }
            class Use { object table = OtherMessages.Table; }
            """));
    }

    private static string[] Build(string source)
    {
        var compilation = CSharpCompilation.Create(
            "Other",
            [CSharpSyntaxTree.ParseText("using System.Collections.Generic; using Common;\n" + source)],
            Platform,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        CSharpGeneratorDriver.Create(new MessageGenerator())
            .RunGeneratorsAndUpdateCompilation(compilation, out var result, out var found);
        // A refused class has no Load and Save; only the reason is of interest then.
        return [.. (found.IsEmpty ? result.GetDiagnostics() : found)
            .Where(problem => problem.Severity == DiagnosticSeverity.Error)
            .Select(problem => problem.Id)];
    }
}
