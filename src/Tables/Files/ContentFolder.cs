using System.Runtime.ExceptionServices;
using System.Text.Json;

namespace Shared.StaticData;

/// <summary>
/// The game's data on disk, which client and server read alike:
/// <code>
/// tables/TableCharacter.json        the rows of one table; the file is named after its row type
/// tables/TableConstant.json         the tuning constants
/// texts/en/TableText.Heroes.json    texts of one theme in one language; any number of files, also the built-in ones
/// texts/en/TableBannedWordChat.json words masked in chat
/// texts/en/TableBannedWordName.json words that names may not hold
/// </code>
/// Each file is one object whose only property holds the rows, <c>{"TableCharacter": [{"ID": 1100601, …}, …]}</c>, or the
/// record. A column that a row leaves out keeps the value of a new row.
/// </summary>
/// <param name="findNewer">Gives the newer version of a file that was downloaded since, by its path below the folder; none when there is none.</param>
public sealed class ContentFolder(string root, Func<string, string?>? findNewer = null)
{
    private readonly string _tables = Path.Combine(root, "tables");
    private readonly string _texts = Path.Combine(root, "texts");

    /// <summary>Both single records and every table of the running game; a table without a file has no rows.</summary>
    /// <exception cref="InvalidDataException">A file doesn't hold what its name says; the message names file and place.</exception>
    public StaticInfoAsset ReadGameTables()
    {
        RefuseStrayFiles();
        return new()
        {
            TableConstant = ReadRecord<TableConstant>(nameof(TableConstant)),
            TableLowSpecModel = ReadRecord<TableLowSpecModel>(nameof(TableLowSpecModel)),
            Lists = ReadLists(TableRegistry.GameTables),
        };
    }

    /// <summary>The tables that only the game server and developers use.</summary>
    /// <exception cref="InvalidDataException">A file doesn't hold what its name says; the message names file and place.</exception>
    public StaticInfoAsset ReadServerTables() => new() { Lists = ReadLists(TableRegistry.ServerTables) };

    /// <summary>The text of one table; null when it has no file.</summary>
    public string? ReadTable(string name)
    {
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    /// <summary>The codes of the languages that have texts.</summary>
    public IReadOnlyList<string> Languages => Directory.Exists(_texts)
        ? [.. Directory.EnumerateDirectories(_texts).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)]
        : [];

    /// <summary>The text files of a language by name; none when the language has no folder.</summary>
    public IReadOnlyList<TextFile> ReadTexts(string languageCode)
    {
        var folder = Path.Combine(_texts, languageCode);
        if (Path.GetFileName(folder) != languageCode || !Directory.Exists(folder)) return [];
        return [.. Directory.EnumerateFiles(folder, "*.json")
            .Order(StringComparer.Ordinal)
            .Select(path => new TextFile(Path.GetFileNameWithoutExtension(path), File.ReadAllText(Newest($"texts/{languageCode}/{Path.GetFileName(path)}"))))];
    }

    /// <summary>The banned words of every language at once, for who can't know in which one somebody writes.</summary>
    public TableBannedText ReadBannedWords()
    {
        var words = new TableBannedText();
        foreach (var file in Languages.SelectMany(ReadTexts)) words.Add(file);
        return words;
    }

    /// <summary>Rows that no table takes would be missing without a word.</summary>
    private void RefuseStrayFiles()
    {
        if (!Directory.Exists(_tables)) return;
        foreach (var file in Directory.EnumerateFiles(_tables, "*.json"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (name is not (nameof(TableConstant) or nameof(TableLowSpecModel)) && TableRegistry.Find(name) is null)
                throw new InvalidDataException($"{Path.GetRelativePath(root, file)}: no table takes these rows.");
        }
    }

    private (TableType, IReadOnlyList<StaticInfoBase>)[] ReadLists(IReadOnlyList<TableType> types)
    {
        var lists = new (TableType, IReadOnlyList<StaticInfoBase>)[types.Count];
        try
        {
            Parallel.For(0, types.Count, i => lists[i] = (types[i], Read(types[i].Name, types[i].ReadRows) ?? types[i].ReadRows("{}"u8)));
        }
        catch (AggregateException errors)
        {
            ExceptionDispatchInfo.Throw(errors.Flatten().InnerExceptions[0]);
        }
        return lists;
    }

    private T? ReadRecord<T>(string name) where T : class, ISpecificInfo => Read(name, TableJson.ReadRecord<T>);

    private T? Read<T>(string name, Func<ReadOnlySpan<byte>, T?> parse) where T : class
    {
        var path = PathOf(name);
        if (!File.Exists(path)) return null;
        try
        {
            return parse(File.ReadAllBytes(path));
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{Path.Combine("tables", name)}.json: {error.Message}", error);
        }
    }

    private string PathOf(string name) => Newest($"tables/{name}.json");

    private string Newest(string file) => findNewer?.Invoke(file) ?? Path.Combine(root, file);
}

/// <summary>One text file; the name's part before the first point says what it holds.</summary>
public readonly record struct TextFile(string Name, string Text)
{
    public string Kind => Name.Split('.', 2)[0];
}
