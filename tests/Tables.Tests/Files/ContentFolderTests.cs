/*
 * Writes small content folders to disk and checks which tables and texts ContentFolder finds in
 * them and how it reports files it can't use. Tables lie in one folder and texts in one folder per
 * language. The rows read are handed to a StaticDataContext, game tables first and server tables
 * added after.
 */
namespace Honeymoor.Tables.Tests.Files;

public sealed class ContentFolderTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each has its own folder, which Dispose deletes.
    /// </summary>
    private readonly string root = Directory.CreateTempSubdirectory("honeymoor").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void Tables_and_texts_are_found_by_name()
    {
        Write("tables/TableSkill.json", """{"TableSkill": [{"ID": 3}]}""");
        Write("tables/TableRegionDrop.json", """{"TableRegionDrop": [{"ID": 4}]}""");
        Write("tables/TableConstant.json", """{"TableConstant": {"PresetSlotMax": 9}}""");
        Write("texts/de/TableText.Shop.json", "shop");
        Write("texts/de/TableBannedWordChat.json", "words");
        var folder = new ContentFolder(root);

        var context = new StaticDataContext();
        context.Replace(folder.ReadGameTables());
        // TableRegionDrop is a server table, so its group is missing until those are added.
        Assert.Null(context.GetGroup<TableRegionDrop>());
        context.AddTables(folder.ReadServerTables());

        Assert.True(context.Has<TableSkill>(3) && context.Has<TableRegionDrop>(4));
        Assert.Equal(9, context.TableConstant?.PresetSlotMax);
        // A game table without a file still gets a group, only an empty one.
        Assert.Equal(0, context.GetGroup<TableMap>()?.Count);
        // The kind is the file name up to its first dot, so TableText.Shop.json is a TableText.
        Assert.Equal([("TableBannedWordChat", "words"), ("TableText", "shop")], folder.ReadTexts("de").Select(file => (file.Kind, file.Text)));
    }

    [Theory]
    [InlineData("fr")]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../tables")]
    [InlineData("/etc")]
    public void Languages_without_a_folder_of_their_own_have_no_texts(string language)
    {
        Write("tables/TableSkill.json", "{}");
        // This file and the table above lie where some of these names would lead, so reading there
        // would give a result.
        Write("texts/loose.json", "{}");
        Assert.Empty(new ContentFolder(root).ReadTexts(language));
    }

    [Fact]
    public void A_broken_file_is_named_with_row_and_column()
    {
        Write("tables/TableSkill.json", """{"TableSkill": [{"ID": 3, "CoolTime": "long"}]}""");
        var error = Assert.Throws<InvalidDataException>(() => new ContentFolder(root).ReadGameTables());
        Assert.StartsWith(Path.Combine("tables", "TableSkill.json") + ": row 3, CoolTime", error.Message);
    }

    [Fact]
    public void Rows_that_no_table_takes_are_refused()
    {
        // The misspelt name matches no table and stops the reading instead of being passed over.
        Write("tables/TableSkil.json", "{}");
        var error = Assert.Throws<InvalidDataException>(() => new ContentFolder(root).ReadGameTables());
        Assert.StartsWith(Path.Combine("tables", "TableSkil.json"), error.Message);
    }

    private void Write(string path, string text)
    {
        path = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
