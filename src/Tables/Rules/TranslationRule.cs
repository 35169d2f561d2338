namespace Shared.StaticData.Rules;

/// <summary>Every language has all texts of the original and no others.</summary>
public sealed class TranslationRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        foreach (var (language, texts) in content.Texts)
        {
            foreach (var id in content.Original.Ids.Except(texts.Ids)) yield return ContentFault.InText(language, id, "not translated");
            foreach (var id in texts.Ids.Except(content.Original.Ids)) yield return ContentFault.InText(language, id, "translates no text");
        }
    }
}
