namespace Shared.StaticData.Rules;

/// <summary>A text id has a text in every language.</summary>
public sealed class TextIdRule : ColumnRule<TextIdAttribute>
{
    protected override string? Judge(Cell cell, TextIdAttribute attribute, ContentScope content)
    {
        if (cell.Value is not string { Length: > 0 } id)
            return null;
        var missing = content.Texts.Where(texts => !texts.Value.ContainKey(id)).Select(texts => texts.Key).ToArray();
        return missing.Length == 0 ? null : $"\"{id}\" has no text in {string.Join(", ", missing)}";
    }
}
