using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Screens;

public sealed class TextIdTests
{
    /// <summary>A misspelt id would leave a gap on a screen, and nobody would be told.</summary>
    [Fact]
    public void Every_text_that_the_program_asks_for_exists()
    {
        using var game = new TestGame().WithTables();
        var texts = TableManager.Instance.TextTableData;

        var asked = GameCode.Assemblies.Append(typeof(TextTableData).Assembly).SelectMany(static assembly => Literals(assembly.Location))
            .Where(text => text.StartsWith("UI_", StringComparison.Ordinal) || text.StartsWith("System_", StringComparison.Ordinal)).ToHashSet();

        Assert.Contains("UI_Common_Time_1", asked);
        Assert.Empty(asked.Where(id => !texts.ContainKey(id) && !IsBeginningOfIds(id)).Order());

        // A number or a name completes it.
        bool IsBeginningOfIds(string text) => text.EndsWith('_') && texts.Ids.Any(id => id.StartsWith(text, StringComparison.Ordinal));
    }

    /// <summary>The string constants of a program file.</summary>
    private static IEnumerable<string> Literals(string path)
    {
        using var file = new PEReader(File.OpenRead(path));
        var metadata = file.GetMetadataReader();
        for (var handle = metadata.GetNextHandle(default(UserStringHandle)); !handle.IsNil; handle = metadata.GetNextHandle(handle))
            yield return metadata.GetUserString(handle);
    }
}
