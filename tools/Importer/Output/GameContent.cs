using Honeymoor.Importer.Design;

namespace Honeymoor.Importer.Output;

/// <summary>Everything the importer writes into the content folder: the rows of all tables, the packages and the texts.</summary>
public sealed class GameContent(DesignFolder design)
{
    private readonly SortedDictionary<string, List<object>> _tables = new(StringComparer.Ordinal);

    public PackageBook Packages { get; } = new(design);

    public TextBook Texts { get; } = new();

    public TableConstant Constants { get; set; } = new();

    public void Add<T>(T row) where T : StaticInfoBase
    {
        var table = typeof(T).Name;
        if (!_tables.TryGetValue(table, out var rows)) _tables[table] = rows = [];
        rows.Add(row);
    }

    public void AddAll<T>(IEnumerable<T> rows) where T : StaticInfoBase
    {
        foreach (var row in rows) Add(row);
    }

    /// <summary>The rows of a table as far as they have been added.</summary>
    public IEnumerable<T> Rows<T>() where T : StaticInfoBase => _tables[typeof(T).Name].Cast<T>();

    /// <summary>Every file by its path below the content folder.</summary>
    public SortedDictionary<string, string> ToFiles()
    {
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal)
        {
            ["tables/TableConstant.json"] = RowWriter.WriteRecord(nameof(TableConstant), Constants),
            ["tables/TablePackage.json"] = RowWriter.Write(nameof(TablePackage), Packages.ToRows()),
        };
        foreach (var (table, rows) in _tables) files.Add($"tables/{table}.json", RowWriter.Write(table, rows));
        foreach (var (name, text) in Texts.ToFiles()) files.Add($"texts/en/{name}", text);
        return files;
    }
}
