/*
 * Compares the committed content with a fresh import of the design, which runs once and is shared
 * by both tests. One goes from the importer's files to the disk, the other from the tables on disk
 * back to the importer.
 */
using Honeymoor.Importer.Design;

namespace Honeymoor.Importer.Tests;

public sealed class ContentImportTests
{
    private static readonly IReadOnlyDictionary<string, string> Files =
        ContentImport.Run(new DesignFolder(Path.Combine(RepositoryFolder.Path, "design")));

    [Fact]
    public void Committed_content_is_what_the_importer_writes()
    {
        var content = Path.Combine(RepositoryFolder.Path, "content");
        // A missing file counts as stale, and is tested first because reading it would throw.
        var stale = Files.Where(file => !File.Exists(Path.Combine(content, file.Key)) || File.ReadAllText(Path.Combine(content, file.Key)) != file.Value);

        Assert.True(!stale.Any(), $"Run the importer: {string.Join(", ", stale.Select(file => file.Key))}");
    }

    [Fact]
    public void Every_table_of_the_content_comes_from_the_design()
    {
        var tables = Directory.GetFiles(Path.Combine(RepositoryFolder.Path, "content", "tables")).Select(file => "tables/" + Path.GetFileName(file));

        Assert.Empty(tables.Except(Files.Keys));
    }
}
