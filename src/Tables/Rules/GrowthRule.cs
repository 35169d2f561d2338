namespace Shared.StaticData.Rules;

/// <summary>
/// What stats are made of: a character has levels and its tier a grade 0. Heroes have no level 0, which would make
/// them grow with the map.
/// </summary>
public sealed class GrowthRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        var levels = content.Tables.Group<LevelDataGroup>();
        var grades = content.Tables.Group<HeroGradeDataGroup>();
        foreach (var character in content.Rows<TableCharacter>())
        {
            if (character.Type is eDefineUnitType.NPC or eDefineUnitType.Object) continue;
            if (levels?.FindTable(character.LevelLink, 1) is null)
                yield return ContentFault.In(character, nameof(character.LevelLink), "the character has no levels");
            if (character.IsHero && levels?.FindTable(character.LevelLink, 0) is not null)
                yield return ContentFault.In(character, nameof(character.LevelLink), "a hero has a row for level 0");
            if (grades?.FindTable(character.Tier, 0) is null)
                yield return ContentFault.In(character, nameof(character.Tier), $"TableHeroGrade has no grade 0 for tier {character.Tier}");
        }
    }
}
