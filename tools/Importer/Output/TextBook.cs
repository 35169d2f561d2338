using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Honeymoor.Importer.Output;

/// <summary>
/// The English texts of the design data, one file a theme. An id reads <c>Theme_What_Key</c>, where the key is the id of
/// the row that shows the text (<c>Hero_Name_1100601</c>) or, for a sentence that many rows share, of the first of them.
/// Translators keep the ids and the placeholders.
/// </summary>
public sealed class TextBook
{
    private static readonly JsonSerializerOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly SortedDictionary<string, Dictionary<string, string>> _themes = new(StringComparer.Ordinal);
    private readonly Dictionary<(string Theme, string What, string Text), string> _sentences = [];

    public static string IdOf(string theme, string what, object key) => FormattableString.Invariant($"{theme}_{what}_{key}");

    /// <summary>Files a text under its own id and answers that id; an empty text has none.</summary>
    public string Add(string theme, string what, object key, string text)
    {
        if (text.Length == 0) return "";
        var id = IdOf(theme, what, key);
        if (!_themes.TryGetValue(theme, out var texts)) _themes[theme] = texts = [];
        if (!texts.TryAdd(id, text) && texts[id] != text)
            throw new InvalidDataException($"{id} has two texts: \"{texts[id]}\" and \"{text}\"");
        return id;
    }

    /// <summary>Files a sentence that other rows may use too: the same words always get the same id.</summary>
    public string Share(string theme, string what, object key, string text)
    {
        if (!_sentences.TryGetValue((theme, what, text), out var id)) _sentences[(theme, what, text)] = id = Add(theme, what, key, text);
        return id;
    }

    /// <summary>The text files by name.</summary>
    public IEnumerable<(string Name, string Text)> ToFiles()
    {
        foreach (var (theme, texts) in _themes)
        {
            var lines = texts.Select(text =>
                $"{{\"ID\": {JsonSerializer.Serialize(text.Key, Options)}, \"Text\": {JsonSerializer.Serialize(text.Value, Options)}}}");
            yield return ($"TableText.{theme}.json", new StringBuilder("{\"TableText\": [\n").AppendJoin(",\n", lines).Append("\n]}\n").ToString());
        }
    }
}
