/*
 * Goes through the language rows marked as an option and yields a fault for each whose code has no
 * entry among the loaded texts.
 */
namespace Shared.StaticData.Rules;

/// <summary>A language that players may choose has texts.</summary>
public sealed class LanguageRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content) => content.Rows<TableLanguage>()
        .Where(language => language.Option && !content.Texts.ContainsKey(language.Code))
        .Select(language => ContentFault.In(language, nameof(language.Option), $"there are no texts in \"{language.Code}\""));
}
