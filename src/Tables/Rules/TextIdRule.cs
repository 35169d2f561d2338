namespace Shared.StaticData.Rules;

/// <summary>A text id has a text in the language that all others are translated from.</summary>
public sealed class TextIdRule : ColumnRule<TextIdAttribute>
{
    protected override string? Judge(Cell cell, TextIdAttribute attribute, ContentScope content) =>
        cell.Value is not string { Length: > 0 } id || content.Original.ContainKey(id) ? null : $"\"{id}\" has no text";
}
