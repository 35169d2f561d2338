using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>Everyone whom the heroes meet in the fields: monsters, guards and lords.</summary>
public static class Monsters
{
    private const eDefineKeyword GardenGang = eDefineKeyword.Keyword_Party_7;
    private const eDefineKeyword Club = eDefineKeyword.Keyword_Weapon_14;
    private const eDefineKeyword Nature = eDefineKeyword.Keyword_Weapon_15;

    public static void Import(DesignFolder design, GameContent content)
    {
        foreach (var monster in design.Sheet("monsters"))
        {
            var row = Create(monster, eDefineUnitType.NormalMonster, "Monster", content);
            row.LabyrinthLevelLink = Labyrinth.MonsterLevels;
            row.MonsterEssenceLink = Research.EssencePackage(design, monster.ID, content);
            Add(row, monster, content);
        }
        foreach (var boss in design.Sheet("bosses"))
        {
            var row = Create(boss, eDefineUnitType.BossMonster, "Boss", content);
            row.BossTooltip = content.Texts.Add("Boss", "Hint", boss.ID, boss["Mechanic"]);
            row.PartyIcon = row.Icon;
            row.LabyrinthLevelLink = Labyrinth.GuardLevels;
            Add(row, boss, content);
        }
    }

    private static TableCharacter Create(SheetRow monster, eDefineUnitType type, string theme, GameContent content)
    {
        var row = Characters.Create(monster, type, theme, content);
        row.Tier = 0;
        row.Keyword_Party = GardenGang;
        row.Keyword_Weapon = monster["Reach"] == "melee" ? Club : Nature;
        return row;
    }

    private static void Add(TableCharacter row, SheetRow monster, GameContent content)
    {
        content.Add(row);
        content.Add(Characters.Growth(row.LevelLink, monster.Float("HealthPerRank"), monster.Float("AttackPerRank"), monster.Float("DefensePerRank")));
        content.Add(Characters.Level(monster, 1));
    }
}
