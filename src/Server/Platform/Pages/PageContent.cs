using System.Collections.Concurrent;

namespace Honeymoor.Server.Platform;

/// <summary>Rows and texts that the pages show, read when a page first needs them.</summary>
internal sealed class PageContent(string contentFolder)
{
    private const string Original = "en";

    private readonly ContentFolder _folder = new(contentFolder);
    private readonly ConcurrentDictionary<string, Lazy<TextTableData>> _texts = new();
    private readonly ConcurrentDictionary<Type, Lazy<object>> _rows = new();

    public IReadOnlyList<T> Rows<T>() where T : class =>
        (IReadOnlyList<T>)_rows.GetOrAdd(typeof(T), _ => new Lazy<object>(() => TableJson.ReadRows<T>(_folder.ReadTable(typeof(T).Name) ?? "{}"))).Value;

    /// <summary>The pages' language; the first one for a language that has no texts.</summary>
    public (string Language, TextTableData Texts) Texts(string? language)
    {
        var known = language is not null && _folder.Languages.Contains(language) ? language : Original;
        return (known, _texts.GetOrAdd(known, _ => new Lazy<TextTableData>(() => Read(known))).Value);
    }

    /// <summary>Those of the game, and the few words that only the pages have.</summary>
    private TextTableData Read(string language)
    {
        var texts = new TextTableData();
        foreach (var file in _folder.ReadTexts(language).Where(static file => file.Kind == "TableText")) texts.AddJson(file.Text);
        var own = Path.Combine(contentFolder, "platform", "pages", $"{language}.json");
        if (File.Exists(own)) texts.AddJson(File.ReadAllText(own));
        return texts;
    }
}
