/*
 * Searches the texts of each listed language for unwanted words and yields a fault that names the
 * preferred word, once for each matching pair of word and text.
 */
namespace Shared.StaticData.Rules;

/// <summary>One thing has one name, which the design's glossary tells. These words would give it a second one.</summary>
public sealed class WordRule : IContentRule
{
    /// <summary>
    /// Matching is case-sensitive and finds parts of words: "efense" catches both "Defense" and
    /// "defense", and "Skill" also catches "Skills".
    /// </summary>
    private static readonly (string Language, string Word, string Name)[] SecondNames =
    [
        ("en", "efense", "defence"),
        ("de", "Gruppe", "Truppe"), ("de", "Hüterstufe", "Hüterlevel"), ("de", "Eigenschaft", "Eigenheit"), ("de", "Garnknäuel", "Fadenknäuel"),
        ("de", "Arenakarte", "Arenaticket"), ("de", "Skill", "Fähigkeit"),
        ("ko", "일행", "파티"), ("ko", "지킴이", "지기"), ("ko", "실뭉치", "실타래"), ("ko", "경기장", "투기장"), ("ko", "유적", "폐허"),
        ("ko", "코스튬", "의상"), ("ko", "멤버", "크루원"),
    ];

    /// <summary>
    /// A listed language without loaded texts is skipped here, before the lookup that needs its
    /// key.
    /// </summary>
    public IEnumerable<ContentFault> Check(ContentScope content) =>
        from second in SecondNames
        where content.Texts.ContainsKey(second.Language)
        let texts = content.Texts[second.Language]
        from id in texts.Ids
        where texts.FindText(id).Contains(second.Word, StringComparison.Ordinal)
        select ContentFault.InText(second.Language, id, $"\"{second.Word}\" is called \"{second.Name}\"");
}
