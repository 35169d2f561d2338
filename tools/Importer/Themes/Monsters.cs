/*
 * Builds the character rows of monsters and bosses. Import turns the sheets "monsters" and
 * "bosses" into rows through Create and stores each with its growth and level through Add. Lead is
 * a separate entry, called by Maps for a group of boss spawns: it returns one boss id per spawn
 * and, through Grow, adds boss versions of normal monsters on the way. Those skip Add, because
 * their LevelLink points at a guard.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>Everyone whom the heroes meet in the fields: monsters, guards and lords.</summary>
public static class Monsters
{
    private const eDefineKeyword GardenGang = eDefineKeyword.Keyword_Party_7;
    private const eDefineKeyword Club = eDefineKeyword.Keyword_Weapon_14;
    private const eDefineKeyword Nature = eDefineKeyword.Keyword_Weapon_15;

    private const string GrownSkin = "grown";
    private const long TooBigToStun = 910001;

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

    /// <summary>
    /// Who leads the ranks of each area. A monster of the world among them ate a spark and grew large: it is as strong as the
    /// guard who stands before it in the sheet, and its id follows that guard's.
    /// </summary>
    /// <returns>Ids of the bosses, in the order of the spawns.</returns>
    public static IReadOnlyList<long> Lead(IEnumerable<SheetRow> spawns, DesignFolder design, GameContent content)
    {
        var monsters = design.Sheet("monsters").ToDictionary(monster => monster.ID);
        var grown = new Dictionary<(long Monster, long Guard), long>();
        // Holds the id of the latest guard seen. It starts at 0, so a group has to open with a
        // guard for its grown monsters to get a proper id and LevelLink.
        var (guard, bosses) = (0L, new List<long>());
        foreach (var spawn in spawns)
        {
            var id = spawn.Long("Monster");
            // Whoever is missing from the sheet "monsters" counts as a guard and needs no new row
            // here.
            if (!monsters.TryGetValue(id, out var monster))
            {
                bosses.Add(guard = id);
                continue;
            }
            if (!grown.TryGetValue((id, guard), out var boss))
            {
                // The count runs before the new pair is stored. After guard 500 the first kind of
                // monster becomes 501 and the second 502; if the first comes again under the same
                // guard, it is found and stays 501.
                grown.Add((id, guard), boss = guard + 1 + grown.Keys.Count(pair => pair.Guard == guard));
                content.Add(Grow(monster, boss, guard, content));
            }
            // Repeated bosses are listed again, because Maps picks from this list by the position
            // of the spawn.
            bosses.Add(boss);
        }
        return bosses;
    }

    private static TableCharacter Grow(SheetRow monster, long id, long guard, GameContent content)
    {
        var row = Create(monster, eDefineUnitType.BossMonster, "Monster", content);
        // Create has already set the weapon keyword from the sheet's "Reach", so it can be read
        // here to choose the skills.
        var isMelee = row.Keyword_Weapon == Club;
        (row.ID, row.LevelLink, row.Skin) = (id, guard, GrownSkin);
        row.Icon = row.PartyIcon = AssetKey.Portrait(monster["Figure"], GrownSkin);
        (row.BasicSkill01, row.Critical) = isMelee ? (900111, 900112) : (900101, 900102);
        (row.ActiveSkill01, row.ActiveSkill02) = (TooBigToStun, Skills.SenseOf(row.Keyword_CombatStyle));
        // The text key depends on the style alone, so grown monsters of one style share a hint:
        // the second style gives "Style2".
        row.BossTooltip = content.Texts.Add("Boss", "Hint", "Style" + (int)(row.Keyword_CombatStyle - eDefineKeyword.Keyword_CombatStyle_1 + 1), row.Keyword_CombatStyle switch
        {
            eDefineKeyword.Keyword_CombatStyle_1 => "Thick-skinned: Blades hurt it more.",
            eDefineKeyword.Keyword_CombatStyle_2 => "Fights like a Blade: Charm hurts it more.",
            eDefineKeyword.Keyword_CombatStyle_3 => "Shoots from afar: Guards hurt it more.",
            _ => "Full of tricks: Aim hurts it more.",
        });
        return row;
    }

    private static TableCharacter Create(SheetRow monster, eDefineUnitType type, string theme, GameContent content)
    {
        var row = Characters.Create(monster, type, theme, content);
        row.Tier = 0;
        row.Keyword_Party = GardenGang;
        // Only the exact word "melee" gives Club; any other reach falls to Nature.
        row.Keyword_Weapon = monster["Reach"] == "melee" ? Club : Nature;
        return row;
    }

    private static void Add(TableCharacter row, SheetRow monster, GameContent content)
    {
        content.Add(row);
        // Growth is filed under LevelLink, not under the row's id, so that link must be set before
        // Add is called.
        content.Add(Characters.Growth(row.LevelLink, monster.Float("HealthPerRank"), monster.Float("AttackPerRank"), monster.Float("DefensePerRank")));
        content.Add(Characters.Level(monster, 1));
    }
}
