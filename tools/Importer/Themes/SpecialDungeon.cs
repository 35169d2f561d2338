/*
 * Builds a dungeon whose numbered levels pit the player against heroes turned into monsters.
 * Import sorts the heroes into bands, writes a monster twin of each, then the dungeon itself, and
 * last, level by level, the row from Level, the enemies and what Heroes.Level makes of them. Twin
 * IDs hold the rows together: portraits, bosses and enemies name the twin and not the hero. The
 * last hero of a band, the one with the highest Style, stands for it as portrait and boss.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The special dungeon: one band of heroes a level, in a bad mood. It opens every second week, also in the one in which the boss rush rests.</summary>
public static class SpecialDungeon
{
    private const long Lock = 128;
    private const int FirstDay = 7;
    private const int OpenDays = 7;
    private const int WaitSeconds = 60;
    private const int HeroLevelsPerLevel = 10;
    private const int LevelsPerGrade = 4;
    private const int MaxGrade = 10;
    private const string SecondRewardPrice = "ruby 300";
    private const string SecondReward = "costume-ticket 10; dice 20";

    public static void Import(DesignFolder design, GameContent content)
    {
        var mode = design.Document("modes").Row("specialDungeon");
        var ground = design.Sheet("mode-maps").Single(map => map.ID == mode.ID)["Ground"];

        // The five best of each band; the common one minds the coats.
        var bands = design.Sheet("heroes")
            .Where(hero => hero.Int("Tier") > 0)
            .GroupBy(hero => hero["Band"])
            .OrderBy(band => band.Key, StringComparer.Ordinal)
            .Select(band => band.OrderBy(hero => hero.Int("Style")).ToList())
            .ToList();
        foreach (var hero in bands.SelectMany(band => band))
        {
            var row = Characters.Twin(hero, Characters.Mode.SpecialDungeon, eDefineUnitType.TowerMonster, "Hero", content);
            // Only the twin loses its tier; the hero's row in the sheet keeps it, and the bonus
            // below is looked up by that one.
            row.Tier = 0;
            content.Add(row);
        }
        // The three portraits take the first three bands in ordinal order of their names, so with
        // fewer than three bands the index fails here.
        content.Add(new TableDungeon
        {
            ID = mode.ID,
            DungeonOrder = (int)eDefineDungeonType.Dungeon_Special,
            DungeonBannerImage = AssetKey.Picture("poster-rehearsal"),
            DungeonBannerName = content.Texts.Add("Dungeon", "Name", mode.ID, mode["Name"]),
            DungeonBannerDesc = content.Texts.Add("Dungeon", "Desc", mode.ID, mode["Text"]),
            DungeonLevelDesc = content.Texts.Add("Dungeon", "Text", "Level", "Level {0}"),
            DungeonType = eDefineDungeonType.Dungeon_Special,
            DungeonMap = mode.ID,
            DungeonMaxLevel = mode.Int("Levels"),
            DungeonBattleTime = 90,
            MetaType = eDefineMetaType.Free,
            ContentUnLockID = Lock,
            StartTime = Calendar.Day(FirstDay),
            EndTime = Calendar.LastInstant(FirstDay + OpenDays),
            BattleCoolTime = WaitSeconds,
            PortraitCharacter_1 = Characters.TwinID(bands[0][^1].ID, Characters.Mode.SpecialDungeon),
            PortraitCharacter_2 = Characters.TwinID(bands[1][^1].ID, Characters.Mode.SpecialDungeon),
            PortraitCharacter_3 = Characters.TwinID(bands[2][^1].ID, Characters.Mode.SpecialDungeon),
            Position_Group = 1,
        });

        // Tier and grade form the key together: a pair listed twice fails here, and one that is
        // missing fails when a level asks for it.
        var grades = design.Sheet("grades").ToDictionary(grade => (grade["Tier"], grade.Int("Grade")), grade => grade.Double("Bonus"));
        for (var level = 1; level <= mode.Int("Levels"); level++)
        {
            // The bands take turns: with five of them, levels 1 and 6 both meet the first.
            var band = bands[(level - 1) % bands.Count];
            // Level 12 of mode 7 gets 7012 and its enemies 70120, 70121 and so on. IDs stay apart
            // as long as there are fewer than 1000 levels and at most ten heroes in a band.
            var id = mode.ID * 1000 + level;
            content.Add(Level(mode, id, level, band, content));
            for (var slot = 0; slot < band.Count; slot++)
            {
                var hero = band[slot];
                var twin = Characters.TwinID(hero.ID, Characters.Mode.SpecialDungeon);
                content.Add(new TableSpecialDungeonEnemy { ID = id * 10 + slot, LEVELID = id, Character = twin, Slot = (short)slot });
                // Whole division makes the grade climb in steps: levels 1 to 3 have grade 0, 4 to
                // 7 have grade 1, and from level 40 on it stays at 10.
                var bonus = grades[(hero["Tier"], Math.Min(level / LevelsPerGrade, MaxGrade))];
                content.Add(Heroes.Level(hero, level * HeroLevelsPerLevel, bonus, twin, level));
            }
        }
    }

    /// <summary>
    /// Only the ID, the number and the boss change from level to level; rewards and price are the
    /// same throughout. Price splits its text into the goods and their amount, which go to MetaID
    /// and Value.
    /// </summary>
    private static TableDungeonLevel Level(SheetRow mode, long id, int level, List<SheetRow> band, GameContent content)
    {
        var (goods, price) = content.Packages.Price(SecondRewardPrice);
        return new TableDungeonLevel
        {
            ID = id,
            DungeonID = mode.ID,
            DungeonType = eDefineDungeonType.Dungeon_Special,
            DungeonLevel = level,
            DungeonBoss = Characters.TwinID(band[^1].ID, Characters.Mode.SpecialDungeon),
            DungeonReward = content.Packages.Of("pickup-hero 1; dice 20"),
            DungeonClearReward = content.Packages.Of("pickup-hero 1; dice 20"),
            MetaType = eDefineMetaType.Goods,
            MetaID = (long)goods,
            Value = price,
            ProductPackageID = content.Packages.Of(SecondReward),
        };
    }
}
