using Honeymoor.Importer.Design;

namespace Honeymoor.Importer.Tests;

/// <summary>What a change of the design does to the content.</summary>
public sealed class DesignTests
{
    /// <summary>Each of these numbers stands in one place, and all that shows or keeps it follows.</summary>
    [Theory]
    [InlineData("goods.csv", "Somebody wants something gone.,99,3,", "Somebody wants something gone.,99,4,", "tables/TableConstant.json", "\"EventSummonCount\": 4")]
    [InlineData("modes.json", "{\"Against\": 110, \"Damage\": 0.3}", "{\"Against\": 110, \"Damage\": 0.4}", "texts/en/TableText.Dungeon.json", "Damage +40% against Crock")]
    [InlineData("constants.csv", "EventSummonMaxLevel,30,", "EventSummonMaxLevel,31,", "tables/TableEventSummonLevel.json", "\"EventSummonLevel\":31")]
    public void A_number_reaches_all_who_read_it(string file, string old, string changed, string content, string expected) =>
        Assert.Contains(expected, Import(file, old, changed)[content]);

    private static IReadOnlyDictionary<string, string> Import(string file, string old, string changed)
    {
        var folder = Directory.CreateTempSubdirectory("honeymoor-design-");
        try
        {
            var data = folder.CreateSubdirectory("data").FullName;
            foreach (var source in Directory.GetFiles(Path.Combine(RepositoryFolder.Path, "design", "data")))
                File.Copy(source, Path.Combine(data, Path.GetFileName(source)));
            var text = File.ReadAllText(Path.Combine(data, file));
            Assert.Contains(old, text);
            File.WriteAllText(Path.Combine(data, file), text.Replace(old, changed, StringComparison.Ordinal));
            return ContentImport.Run(new DesignFolder(folder.FullName));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
