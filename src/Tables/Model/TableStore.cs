using System.Text.Json;

namespace Shared.StaticData;

/// <summary>
/// All static data of one game: design tables, texts of the current language and banned words. Tables that can't be
/// loaded leave the old ones in place.
/// </summary>
public sealed class TableStore
{
    private const string Texts = "TableText";
    private const string ChatWords = "TableBannedWordChat";
    private const string NameWords = "TableBannedWordName";

    public StaticDataContext Context { get; } = new();

    public TextTableData TextTableData { get; } = new();

    public TableBannedText TableBannedText { get; } = new();

    /// <summary>Loads the built-in language table anew, which the first screens need before all others.</summary>
    public void LoadLanguages(string json)
    {
        Context.GetGroup<TableLanguage>()?.Clear();
        Context.Load(nameof(TableLanguage), json);
    }

    /// <summary>Replaces all design tables and the constants.</summary>
    public void LoadTables(StaticInfoAsset asset) => Context.Replace(asset);

    /// <summary>
    /// Replaces texts and banned words by the files of a language. Without any file the old ones stay, so that a
    /// failed download never leaves a game without words.
    /// </summary>
    /// <returns>The names of files that could not be read to their end.</returns>
    public IReadOnlyList<string> LoadTexts(IReadOnlyCollection<TextFile>? files)
    {
        if (files is null or { Count: 0 })
            return [];
        TextTableData.ClearTable();
        TableBannedText.Clear();
        return [.. files.Where(file => !Add(file)).Select(file => file.Name)];
    }

    private bool Add(TextFile file)
    {
        try
        {
            switch (file.Kind)
            {
                case Texts:
                    return TextTableData.AddJson(file.Text);
                case ChatWords:
                    TableBannedText.AddBannedChatWords(file.Text);
                    return true;
                case NameWords:
                    TableBannedText.AddBannedNameWords(file.Text);
                    return true;
                default:
                    return true;
            }
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
